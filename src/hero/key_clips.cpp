/*
 * Plays a one-shot clip of the hero when a chosen key is in a chosen state. Start parses the key's
 * name, and UpdateWith tests the key, looks the clip up in the hero's animation graph and plays it
 * there, with the idle clip to follow. StopJump is independent of this and only tells whether a
 * jump is blocked.
 */
#include "hero/key_clips.h"

#include "cuisine/sword_arts.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"

namespace redev::quastel {

void InputToAnimatorTrigger::Fields(FieldList& fields) {
    fields.Add("Input", Input).Add("InputKeyCondition", InputKeyCondition);
    fields.Add("AnimatorParameter", AnimatorParameter);
}

bool InputToAnimatorTrigger::IsMet() const {
    switch (InputKeyCondition) {
        case InputKeyCondition::Press:
            return keys::Press(_inputName);
        case InputKeyCondition::Down:
            return keys::Down(_inputName);
        case InputKeyCondition::Up:
            return keys::Up(_inputName);
        case InputKeyCondition::None:
            break;
    }
    return false;
}

void InputToAnimatorTrigger::UpdateWith(HeroManager& hero) {
    // While the last clip still plays, a new press is dropped, not queued.
    if (!HeroManager::CanControlled() || _play.IsPlaying() || !IsMet()) {
        return;
    }
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    HeroAnimations& clips = graph.HeroAnimations;
    auto [clip, layer] = clips.FindKeyByOldAnimatorParameter(AnimatorParameter);
    bool rollsNow = HeroManager::IsGrounded() && !GroundDash::Instance;
    if (clip && clip != clips.Jump && (clip != clips.Roll || rollsNow)) {
        _play = graph.PlayOnce(static_cast<int>(layer), clip, clips.Idle);
        pellorin::PerformWhirlwind::Stop();
    }
}

bool InputToAnimatorTrigger::StopJump() {
    const HeroManager& hero = *HeroManager::Instance;
    // In water the hero may jump without ground under him, but a sword art that plays blocks the
    // jump everywhere.
    return hero.HeroAnimationGraph->SwordArt.IsPlaying() || (!HeroManager::IsGrounded() && !hero.InWater());
}

}  // namespace redev::quastel
