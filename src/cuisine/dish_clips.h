#pragma once

#include "bullets/bullet_emitter.h"
#include "cuisine/dish_parts.h"
#include "hero/animation_graph.h"

namespace pellorin {

// A clip of the dish's asset, which the hero plays again and again while the dish works. Its callbacks act
// when the clip switches their parts on. No dish has it.
class CuisinePlayAnimationClip : public CuisineUpdater {
public:
    std::string AnimationClipName;
    AnimationPriority Priority = AnimationPriority::Base;  // in mid-air; GroundDashSkill on the ground
    std::vector<std::shared_ptr<CuisineUpdater>> OnEnableToCallbacks;

    void Initialize(CuisineData& dish) override;
    void Equip(CuisineData& dish) override;
    void Update(CuisineData& dish, float dt) override;

private:
    const Clip* _clip = nullptr;
    ClipPlayer _play;
};

// Shoots bullets whenever a clip shows the part of the hero that is the emitter's gun point.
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
