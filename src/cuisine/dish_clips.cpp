/*
 * Plays a dish's clip on the hero while its conditions are met, and launches bullets when a clip
 * switches on an object. Initialize looks up the clip that Update starts, and both pass the call
 * on to the callbacks, as Equip does. The bullet callback places a component on the gun point that
 * shares its emitter.
 */
#include "cuisine/dish_clips.h"

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"

namespace pellorin {

void CuisinePlayAnimationClip::Initialize(CuisineData& dish) {
    const auto clips = dish.GetClips();
    const auto found = std::ranges::find(clips, AnimationClipName, &Clip::Name);
    // If no clip has this name, Update starts no animation, but the callbacks still run.
    _clip = found == clips.end() ? nullptr : *found;
    for (const auto& callback : OnEnableToCallbacks) {
        callback->Initialize(dish);
    }
}

void CuisinePlayAnimationClip::Equip(CuisineData& dish) {
    for (const auto& callback : OnEnableToCallbacks) {
        callback->Equip(dish);
    }
}

void CuisinePlayAnimationClip::Update(CuisineData& dish, float dt) {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // The conditions are only checked between two plays, so this code doesn't stop a clip that has
    // begun.
    if (hero && hero->HeroAnimationGraph && _clip && !_play.IsPlaying() && dish.IsConditionOkay()) {
        HeroAnimationGraph& graph = *hero->HeroAnimationGraph;
        graph.TryPlayOnce(_clip, graph.HeroAnimations.Idle, 0,
                          hero->IsGrounded() ? AnimationPriority::GroundDashSkill : Priority, _play);
    }
    for (const auto& callback : OnEnableToCallbacks) {
        callback->Update(dish, dt);
    }
}

class CuisinePlayAnimationClipCallbackBulletLaunch::Callback : public Component {
public:
    std::shared_ptr<BulletEmitter2> Data;

    void OnEnable() override {
        // Data is null until Equip has assigned it to the new component.
        if (Data) {
            Data->Launch(BulletHellFaction::Hero, Owner().Position().XY());
        }
    }
};

CuisinePlayAnimationClipCallbackBulletLaunch::CuisinePlayAnimationClipCallbackBulletLaunch(
    std::string gunPoint)
    : BulletEmitter(std::make_shared<BulletEmitter2>()) {
    BulletEmitter->GunpointPath = std::move(gunPoint);
    BulletEmitter->TotalWave = 0;  // the emitter only shoots when a clip calls it
}

void CuisinePlayAnimationClipCallbackBulletLaunch::Equip(CuisineData& dish) {
    BulletEmitter->Equip(dish);
    if (Object* part = IHero::Instance->Figure()->Find(BulletEmitter->GunpointPath)) {
        // Equip runs repeatedly, so an existing component is reused; a second one would launch the
        // bullets twice.
        part->GetOrAdd<Callback>().Data = BulletEmitter;
    }
}

}  // namespace pellorin
