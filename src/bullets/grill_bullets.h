#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"
#include "monsters/timeline_action.h"

// Bullets with which the newer King of the Forest fills the air. His attacks share their pools.
namespace pellorin {

// Their templates.
inline constexpr const char *kGrillShot = "BossGrillBulletSnipper", *kGrillOrb = "BossGrillBullet",
                            *kGrillSpark = "BulletBasic";

// Orbs in a ring, which start slowly, and sparks among them.
class BossGrillFireOrb : public MonsterAnimationOnEnableCallback {
public:
    static inline std::shared_ptr<BulletHellManagerLinner> bulletManager, bulletManagerNoize;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

    // Make the pools unless this stage has them.
    static void Init(const pellorin::Monster& monster);
    static void CreateNoiseBullets(const pellorin::Monster& monster);
};

// Two streams, at right angles to the way in which the king flies.
class UtsuhoEmitter {
public:
    void Update(float dt, Vec2 position, Vec2 velocity);

private:
    static void Emit(Vec2 position, float degree);

    float _counter = 0;  // seconds until they come again
};

// --- "Utsuho": the king flies off in a bow, crosses the picture twice, returns and shoots rings ---

// A step of that flight, in which the king leaves the streams behind him.
class UtsuhoFlight : public TimelineNode {
public:
    using TimelineNode::TimelineNode;
    void Init() override { BossGrillFireOrb::CreateNoiseBullets(*Monster); }
    void CutOff() override;  // the king is free again
    void AddNeeds(MonsterNeeds& needs) const override;

protected:
    void Fly(Vec2 position, Vec2 velocity, float dt);
    void Hold(bool hold);  // stops the king's own way of moving, and his fires on the ground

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
    Vec2 _position;  // of the point that pulls the king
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

// Rings of seventeen, all in the directions of the first.
class EmitOdds : public UtsuhoFlight {
public:
    using UtsuhoFlight::UtsuhoFlight;
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<EmitOdds>(*this); }
    void Init() override { BossGrillFireOrb::Init(*Monster); }
    void Enter() override;
    void UpdateWith(float dt) override;
    void Exit() override { Hold(false); }

private:
    float _counter = 0, _start = 0;  // seconds until the next; degrees
};

}  // namespace pellorin
