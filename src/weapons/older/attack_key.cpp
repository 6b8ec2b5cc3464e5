/*
 * Turns a key press into an attack clip. `Update_` remembers the press in `_pressed` and waits
 * until the hero can be controlled and the abort clip isn't playing. Then it hands the weapon to
 * the hero's animation delegate, starts the clip and turns the hero. `_playable` tracks the clip
 * that `Play` started.
 */
#include "weapons/older/attack_key.h"

#include "hero/hero_manager.h"
#include "hero/keys.h"

namespace redev::quastel::arms {
namespace {

constexpr int kMainLayer = 0, kShootingLayer = 2;

}  // namespace

void InputToAttack::Fields(FieldList& fields) {
    fields.Add("InputKey", InputKey).Add("Clip", Clip).Add("AnimationLayer", Layer);
    fields.Add("AnimatorParameterName", AnimatorParameterName).Add("IsHeld", IsHeld);
}

void InputToAttack::Start() {
    Handheld = Owner().GetAbove<HandheldComponent>();
}

bool InputToAttack::MainHand() const {
    // Without weapon data, a key name other than the main attack means the other hand.
    return Handheld && Handheld->WeaponData ? Handheld->WeaponData->MainHand
                                            : ParseInputName(InputKey) == InputName::MainAttack;
}

void InputToAttack::Update_() {
    const bool main = MainHand();
    if (keys::Press(main ? InputName::MainAttack : InputName::SubAttack)) {
        _pressed = true;
    }
    // Comes after the key check, so that a press during the running clip is dropped, not saved for
    // its end.
    if (_playable.IsPlaying()) {
        _pressed = false;
    }
    if (!_pressed || !HeroManager::CanControlled() || pellorin::HeroAnimationGraph::AbortAttack.IsPlaying()) {
        return;
    }
    HeroManager& hero = *HeroManager::Instance;
    hero.HeroAnimationDelegate->Handhelds[main ? 0 : 1] = Handheld;
    Clip ? PlayClip() : PlayBackcapacity();
    // When the look direction has no sideways part, or during a roll, the hero keeps his facing.
    const float aside = HeroLookingTarget::CurrentLookingDirection().x;
    if (aside != 0 && !hero.HeroAnimationDelegate->isRolling()) {
        hero.FaceManager->SetFaceRight(aside > 0);
    }
}

void InputToAttack::PlayClip() {
    const bool main = static_cast<int>(Layer) == kMainLayer;
    Play(static_cast<int>(Layer), *Clip,
         main ? HeroManager::Instance->HeroAnimationGraph->HeroAnimations.Idle : nullptr);
}

void InputToAttack::PlayBackcapacity() {
    pellorin::HeroAnimationGraph& graph = *HeroManager::Instance->HeroAnimationGraph;
    const auto [clip, of] = graph.HeroAnimations.FindKeyByOldAnimatorParameter(AnimatorParameterName);
    const int layer = static_cast<int>(of);
    if (IsHeld) {
        graph.Replace(layer, clip);
    } else if (clip && layer >= kMainLayer && layer <= kShootingLayer) {
        // The checks above let only a clip that was found, on a layer from 0 to 2, be dereferenced
        // here.
        Play(layer, *clip, layer == kMainLayer ? graph.HeroAnimations.Idle : nullptr);
    }
}

void InputToAttack::Play(int layer, const host::Clip& clip, const host::Clip* loopClip) {
    if (!_playable.IsPlaying()) {
        _playable = HeroManager::Instance->HeroAnimationGraph->PlayOnce(layer, &clip, loopClip);
        // Cleared at the start of the clip, so that one press starts one clip.
        _pressed = false;
    }
}

}  // namespace redev::quastel::arms
