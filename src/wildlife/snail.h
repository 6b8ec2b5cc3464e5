#pragma once

#include "wildlife/dragging_trail.h"
#include "wildlife/hero_base.h"
#include "wildlife/wall_climbing.h"

namespace redev::quastel {

// A snail. It crawls over floors, walls and ceilings, and bites. After a hit it hides in its shell, falls off
// the wall and rolls around. If it has lost much health, it then waits a moment longer before it crawls
// again. It drops its meat or its shell.
class Snail : public HeroBase, public IFixedUpdate {
public:
    Ref<host::Collider> BiteRange;
    SurfaceGrip Grip;
    Ref<DraggingTrail> Trail;
    Ref<Object> LightningMark;  // visible when the snail has lost much health

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void FixedUpdateWith(float dt) override;
    void Revive() override;
    void Hurt(const AttackResult& result) override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override { _stick = direction; }
    void SetPassThrough(bool) override {}  // a snail can't drop through planks, because it clings to them
    void Jump() override {}
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int) override { Strike(_bite); }
    void SetHiding(bool hides);
    bool IsHiding() const { return _isHiding; }

private:
    class Bite : public Meal {
    public:
        explicit Bite(Snail& owner) : Meal(owner), _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        Snail& _owner;
    };

    void Fall();

    Bite _bite{*this};
    std::array<IBehaviour*, 1> _behaviours{&_bite};
    Vec2 _stick;
    // In seconds. Until `_anger` is over, the snail doesn't crawl. Until `_hurtCooldown` is over, it is
    // angry. Until `_turnCooldown` is over, it can't turn round.
    float _anger = 0, _hurtCooldown = 0, _turnCooldown = 0;
    bool _isHiding = false;
};

// Passes the calls of a snail's clips to the snail. Belongs on the snail's animated object.
class SnailAnimationListener : public Component {
public:
    Ref<Snail> Owned;

    void Fields(FieldList& fields) override;
    void HidingComplete() { Owned->SetHiding(true); }
    void StopHiding() { Owned->SetHiding(false); }
    void Release();
};

// Slime near the position where a snail appears. It hurts everybody who steps into it, and disappears after
// three hits. If there is no ground below the slime, it moves to the other side of the snail.
class Slime : public RedevBehaviour, public IOffensive {
public:
    Ref<Snail> LaidBy;

    void Fields(FieldList& fields) override { fields.Add("Snail", LaidBy); }
    void OnEnable() override { _health = 3; }
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;

    Vec3 PositionFrom() const override { return Owner().Position(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return _data; }
    Vec3 Velocity() const override { return {}; }
    void HitCallback(const AttackResult&) override { LaidBy->Feed(); }

private:
    bool IsGround(Vec2 place) const;

    std::shared_ptr<quastel::AttackData> _data = std::make_shared<quastel::AttackData>();
    int _health = 3;
};

}  // namespace redev::quastel
