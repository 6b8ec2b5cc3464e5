#pragma once

#include "bullets/bullet_emitter.h"
#include "cuisine/dish_parts.h"
#include "hero/animation_graph.h"

namespace pellorin {

// A clip from the dish's template. The hero plays it again and again while the dish's conditions are met. A
// callback runs when the clip switches on the callback's object in the hero's figure. No dish uses it.
class CuisinePlayAnimationClip : public CuisineUpdater {
public:
    std::string AnimationClipName;
    // this priority is for mid-air; on the ground it is GroundDashSkill
    AnimationPriority Priority = AnimationPriority::Base;
    std::vector<std::shared_ptr<CuisineUpdater>> OnEnableToCallbacks;

    void Initialize(CuisineData& dish) override;
    void Equip(CuisineData& dish) override;
    void Update(CuisineData& dish, float dt) override;

private:
    const Clip* _clip = nullptr;
    ClipPlayer _play;
};

// Shoots bullets each time that a clip switches on the part of the hero that is the emitter's gun point.
class CuisinePlayAnimationClipCallbackBulletLaunch : public CuisineUpdater {
public:
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    explicit CuisinePlayAnimationClipCallbackBulletLaunch(std::string gunPoint);
    void Equip(CuisineData& dish) override;
    void Update(CuisineData& dish, float dt) override { BulletEmitter->Update(dt, dish); }

private:
    class Callback;
};

}  // namespace pellorin
