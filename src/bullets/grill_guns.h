#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"
#include "monsters/timeline_action.h"

// Attacks of the newer King of the Forest with his arm, which is a gun, and rings that follow the hero.
namespace pellorin {

// Shoots a single bullet in the direction of the gun, and sparks in all directions.
class BossGrillMachineGun : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override;
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<BulletHellManagerLinner> _bulletHellManager;
};

// Rings with a gap, for as long as the part is on. The gap is in the direction of the hero, so that the ring
// misses him if he doesn't move.
class HellBurst : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// --- The charged shot: bullets gather round the gun from the edges of the screen, and then the gun sprays
// ---

class GunStep : public TimelineNode {
public:
    using TimelineNode::TimelineNode;
    void AddNeeds(MonsterNeeds& needs) const override;
    void CutOff() override;

protected:
    void FollowHero(float side);  // moves the king beside the hero, to that side
};

class BossGrillCharging : public GunStep {
public:
    using GunStep::GunStep;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<BossGrillCharging>(*this); }
    void Init() override;
    void Enter() override;
    void UpdateWith(float dt) override;

private:
    void Gather();
    void Pull();

    std::shared_ptr<BulletManagerDamping> _bulletHellManager;
    float _mirrorScaler = 1;
    int _count = 0;  // bullets that are still to come
};

class BossGrillChargedShot : public GunStep {
public:
    using GunStep::GunStep;
    std::shared_ptr<TimelineNode> Copy() const override {
        return std::make_shared<BossGrillChargedShot>(*this);
    }
    void Init() override;
    void Enter() override;
    void UpdateWith(float dt) override;
    void Exit() override { CutOff(); }

private:
    std::shared_ptr<BulletHellManagerLinner> _bulletManager;
    Vec2 _place;
    float _start = 0, _degreeAngle = 0;  // degrees
};

}  // namespace pellorin
