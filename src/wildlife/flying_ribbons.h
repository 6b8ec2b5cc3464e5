#pragma once

#include "bullets/older/bullet_receivers.h"
#include "combat/defensive.h"
#include "components/animation_event.h"
#include "wildlife/light_creature.h"
#include "wildlife/wall_climbing.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// A wasp. It flies in soft curves to where its brain sends it. Its clip first aims, then stings. It sucks at
// corpses, and comes back to them until they have disappeared. A wasp with the name "Wasp_Hero_pelko" was
// summoned by the hero and fights for him.
class FlyRibbon : public LightCreature {
public:
    Ref<host::Collider> StingRange;  // the area in which the animal can sting and suck

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override { return redev::Feeling::Hunger; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    Vec2 WanderOffset() const override;
    void Act(const redev::ActionArgs& action) override;

private:
    class Suck : public CasterMelee {
    public:
        explicit Suck(FlyRibbon& owner) : _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        FlyRibbon& _owner;
    };
    void SuckAtTheDead();

    SerializedBehaviour _sting;
    std::array<IBehaviour*, 1> _behaviours{&_sting};
    Suck _suck{*this};
    AttackSender _observer;
    Ref<IDefensive> _breadingTarget;  // the corpse at which the animal has sucked last
    float _suckCounter = 0;           // seconds until the sting reaches the victim
    float _flyingSpeed = 1;
};

// For a wasp that fights for the hero: copies the health of its newer `Defensive`. After the wasp's death,
// its own health goes on falling until it is removed.
class FlyRibbonDefensive : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::FlyRibbon> FlyRibbon;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Defensive->CurrentHealth.SetRate(1); }
    void Update(float) override;
};

// A mosquito. It flies around the position where it appeared, and dies after one hit of any kind. A mosquito
// with the name "MozzieHero" was summoned by the hero and fights for him.
class SimpleRibbon : public LightCreature, public IAnimationEventListener {
public:
    Ref<redev::Fx> HitFx, DeadFx;
    Ref<host::Collider> BiteRange;
    Ref<AnimationEvent> Events;  // passes the calls of the animal's clips to this component
    Ref<quastel::RigidController> RigidController;
    pellorin::Ingredient3* Remains = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override { return redev::Feeling::Hunger; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    Vec2 WanderOffset() const override { return _startPosition - Owner().Position().XY(); }
    bool CanBreed() const override { return IsVital(); }
    void Act(const redev::ActionArgs& action) override;

    void Callback() override;  // called each time that the animal beats its wings
    void CallbackWithNumber(int) override {}

private:
    SerializedBehaviour _bite;
    std::array<IBehaviour*, 1> _behaviours{&_bite};
    GroundChecker _groundChecker;
    Vec2 _startPosition;
    Ref<quastel::Defensive> _defensive;
};

// Kills the mosquito (`SimpleRibbon`) on the same object when an older bullet touches it. Not used by any
// stage.
class SimpleRibbonHitEvent : public bullethell2d::BulletHitEvent {
public:
    Ref<quastel::SimpleRibbon> SimpleRibbon;

    void Fields(FieldList& fields) override;
    void Hitting() override;
};

}  // namespace redev::quastel
