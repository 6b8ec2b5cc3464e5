#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"
#include "monsters/timeline_action.h"

// Attacks of the newer King of the Forest: shots from his arm, which is a gun, and rings of bullets.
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

// Shoots rings of bullets as long as the part is on. Each ring has a gap towards the hero, so that it misses
// him if he doesn't move.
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
    // moves the king to the hero's right if `side` is 1, and to his left if it is -1
    void FollowHero(float side);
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
    int _count = 0;  // number of bullets that are still to be shot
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
    // direction of the shots, and their greatest deviation from it, in degrees
    float _start = 0, _degreeAngle = 0;
};

}  // namespace pellorin
