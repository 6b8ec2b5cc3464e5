#pragma once

#include "combat/defensive_fx.h"
#include "components/animation_event.h"
#include "wildlife/light_creature.h"
#include "world/ground_checks.h"

namespace pellorin {
class Ingredient3;
}

namespace redev::quastel {

// An animal that lives in ponds. It swims to where its brain sends it, points in the direction of its
// movement, can't breathe on land, and remembers a hit for ten seconds.
class Swimmer : public LightCreature {
public:
    Ref<host::Collider> BiteRange;
    int BiteDamage = 5;
    quastel::Stomach Stomach;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Hurt(const AttackResult& result) override;

    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void Roll(bool faceRight);  // lets the animal dash, at most once in ten seconds

protected:
    void Bite();
    void GrowOlder(float dt);
    void PointAhead(float dt);
    // Returns true if the animal can notice water. The physics of its body pauses when it is five units from
    // the camera, about as far as the corners of the view. No water is noticed then, and without this check
    // the animal would suffocate in its pond.
    bool FeelsWater() const { return Rigidbody->Simulated; }
    bool IsInBattle() const { return _battleCooldown > 0; }
    float Age = 0;  // seconds since its birth

private:
    SerializedBehaviour _bite;
    std::array<IBehaviour*, 1> _behaviours{&_bite};
    Vec2 _lookAt, _turning;
    // seconds until the animal forgets the last hit, and until it can dash again
    float _battleCooldown = 0, _dashCooldown = 0;
};

// A fish that stays near the position where it appeared, and strikes back. It drops `WholeFish`.
class SimpleFish : public Swimmer, public redev::IAnimationEventListener {
public:
    Ref<redev::AnimationEvent> Events;  // the clip of the bite calls `Callback` through this
    Ref<quastel::DefensiveFx> DefensiveFx;
    pellorin::Ingredient3* WholeFish = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Hurt(const AttackResult& result) override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    bool CanBreed() const override { return false; }
    Vec2 WanderOffset() const override { return _startPosition - Owner().Position().XY(); }
    void Act(const redev::ActionArgs& action) override;
    void Callback() override { Bite(); }
    void CallbackWithNumber(int) override {}

private:
    void Swim(float dt);
    void Flop(float dt);

    GroundChecker _groundCheck;
    Ref<host::Collider> _water;
    Vec2 _startPosition;
};

// A young toad. Each hit scares it. It drops nothing.
class Tadpole : public Swimmer {
public:
    void UpdateWith(float dt) override;
    void Hurt(const AttackResult& result) override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    void Act(const redev::ActionArgs&) override { Bite(); }
};

}  // namespace redev::quastel
