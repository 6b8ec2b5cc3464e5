#pragma once

#include "combat/defensive_fx.h"
#include "framework/switches.h"
#include "wildlife/brain.h"
#include "world/ground_checks.h"
#include "world/water.h"

namespace pellorin {
class Ingredient3;
}

namespace redev::quastel {

// What lives in ponds. It swims where its brain steers it, points along its way, suffocates on land, and
// remembers a hit for ten seconds.
class Swimmer : public RedevBehaviour, public IDefensive, public IUpdate, public ISensor, public IMotorNerve {
public:
    // --- What an editor sets ---
    Ref<Body> Rigidbody;
    Ref<host::Collider> Shape, DamageReciever, SightRange, BiteRange;
    Ref<Object> Rotator;  // holds the figure, whose body has a RendererVisibleEvent
    RedevRadioData Health;
    const quastel::Faction* Side = nullptr;
    int BiteDamage = 5;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Health.SetRate(1); }
    void Start() override;

    // --- As others know it ---
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    const RedevRadioData* HealthGauge() const override { return &Health; }
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;

    // --- For its brain ---
    bool IsVital() const override { return Owner().IsActive() && Enabled(); }
    const ICaster& NearSight() override { return _sight; }
    std::span<SerializedBehaviour* const> Behaviours() override { return _behaviours; }
    const AttackResult& Result() const override { return _result; }
    host::Collider* MovingCollider() const override { return Shape.Get(); }
    void SetStick(Vec2 direction) override { _stick = direction; }
    void Jump() override {}
    void Roll(bool faceRight);  // a dash, once in ten seconds

    void SendAttack();  // it bites; called by clips, too

protected:
    virtual float ElectricityScaler() const = 0;
    bool IsSeen(float dt);  // unseen, it rests after a while
    void GrowOlder(float dt);
    void Stroke(float force);
    void PointAhead(float dt);

    AttackResult _result;
    float _battleCooldown = 0;  // seconds

private:
    DisablingRigidbodyWhenInvisible _rest;
    Sight _sight;
    SerializedBehaviour _bite;
    std::array<SerializedBehaviour*, 1> _behaviours{&_bite};
    Vec2 _stick;
    Vec2 _lookAt, _turning;
    float _dashCooldown = 0;  // seconds
};

// Stays around the place where it began, and strikes back. It leaves itself whole.
class SimpleFish : public Swimmer {
public:
    Ref<redev::Animator> Animator;  // with "Speed", and a state "SimpleFishBite" that calls SendAttack
    Ref<quastel::DefensiveFx> DefensiveFx;
    pellorin::Ingredient3* WholeFish = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    Vec2 WanderOffset() const override { return _startPosition - Owner().Position().XY(); }
    void Act(const redev::ActionArgs& action) override;

private:
    float ElectricityScaler() const override { return 3; }
    void Swim(float dt);
    void Flop(float dt);

    GroundChecker _groundCheck;
    Ref<host::Collider> _water;
    Vec2 _startPosition;
};

// A toad's child. Whoever hits it scares it; it leaves nothing.
class Tadpole : public Swimmer {
public:
    void UpdateWith(float dt) override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    void Act(const redev::ActionArgs&) override { SendAttack(); }

private:
    float ElectricityScaler() const override { return 2; }

    WaterChecker _waterChecker;
};

}  // namespace redev::quastel
