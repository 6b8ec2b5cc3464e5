#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"
#include "monsters/timeline_action.h"

// Attacks of the newer King of the Forest that fill the air with bullets. These attacks share their pools of
// bullets.
namespace pellorin {

// The names of the bullets' templates.
inline constexpr const char *kGrillShot = "BossGrillBulletSnipper", *kGrillOrb = "BossGrillBullet",
                            *kGrillSpark = "BulletBasic";

// Shoots a ring of orbs that start slowly, with sparks between them.
class BossGrillFireOrb : public MonsterAnimationOnEnableCallback {
public:
    static inline std::shared_ptr<BulletHellManagerLinner> bulletManager, bulletManagerNoize;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

    // These two functions create the pools of bullets, unless this stage already has them.
    static void Init(const pellorin::Monster& monster);
    static void CreateNoiseBullets(const pellorin::Monster& monster);
};

// While the king flies, shoots two streams of bullets, at right angles to his direction.
class UtsuhoEmitter {
public:
    void Update(float dt, Vec2 position, Vec2 velocity);

private:
    static void Emit(Vec2 position, float degree);

    float _counter = 0;  // seconds until the next bullets
};

// --- "Utsuho": the king flies off in a curve, crosses the screen twice, returns and shoots rings ---

// One step of the flight "Utsuho", in which the king leaves two streams of bullets behind him.
class UtsuhoFlight : public TimelineNode {
public:
    using TimelineNode::TimelineNode;
    void Init() override { BossGrillFireOrb::CreateNoiseBullets(*Monster); }
    void CutOff() override;  // lets the king move by himself again when the flight is aborted
    void AddNeeds(MonsterNeeds& needs) const override;

protected:
    void Fly(Vec2 position, Vec2 velocity, float dt);
    void Hold(bool hold);  // true: the king doesn't move by himself, and his fires on the ground are off

private:
    UtsuhoEmitter _emitter;
};

class StartToLeft : public UtsuhoFlight {
public:
    using UtsuhoFlight::UtsuhoFlight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<StartToLeft>(*this); }
    void Enter() override;
    void UpdateWith(float dt) override;

private:
    Vec2 _position;  // position of the invisible point that the king follows
    float _time = 0;
};

class ToRight : public UtsuhoFlight {
public:
    using UtsuhoFlight::UtsuhoFlight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<ToRight>(*this); }
    void Enter() override;
    void UpdateWith(float dt) override;

protected:
    Vec2 vel{3, 0.3f};
};

class ToLeft : public ToRight {
public:
    using ToRight::ToRight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<ToLeft>(*this); }
    void Enter() override;
};

class ToCenter : public UtsuhoFlight {
public:
    using UtsuhoFlight::UtsuhoFlight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<ToCenter>(*this); }
    void Enter() override;
    void UpdateWith(float dt) override;

private:
    Vec2 _target, _vel;
};

// Shoots rings of seventeen bullets, one ring after the other. All rings use the same seventeen directions.
class EmitOdds : public UtsuhoFlight {
public:
    using UtsuhoFlight::UtsuhoFlight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<EmitOdds>(*this); }
    void Init() override { BossGrillFireOrb::Init(*Monster); }
    void Enter() override;
    void UpdateWith(float dt) override;
    void Exit() override { Hold(false); }

private:
    float _counter = 0, _start = 0;  // seconds until the next ring; direction of the first bullet in degrees
};

}  // namespace pellorin
