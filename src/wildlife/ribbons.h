#pragma once

#include "combat/older_bullets.h"
#include "components/animation_event.h"
#include "wildlife/hero_base.h"
#include "wildlife/light_creature.h"

namespace redev::quastel {

// The green ribbon, a leafhopper: hops to where it is steered, and sucks at everybody within its reach.
class Ribbon : public HeroBase {
public:
    Ref<host::Collider> SuckRange;
    std::vector<const quastel::Faction*> BreedingTargets;  // after sucking at these, it is ready to mate
    pellorin::Ingredient3* Wing = nullptr;                 // half of the animals drop it

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;

    redev::Feeling Feeling() const override;
    bool IsVital() const override { return Motor().Rigidbody->Simulated && !Motor().Dead; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override;
    void SetPassThrough(bool passes) override { _passes = passes; }
    void Jump() override;
    void RealJump() override;
    void Act(const redev::ActionArgs& action) override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

private:
    // The cooldown begins only when the attack has hit somebody.
    class SuckBehaviour : public SerializedBehaviour {
    public:
        explicit SuckBehaviour(Ribbon& owner) : _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        Ribbon& _owner;
    };

    SuckBehaviour _suck{*this};
    std::array<IBehaviour*, 1> _behaviours{&_suck};
    bool _inLove = false, _passes = false;
};

// The red ribbon, a butterfly fairy: flutters and shoots at its enemies. Magic doesn't hurt it. A fairy with
// a name that begins with "RedRibbon_Hero" was summoned by the hero and fights for him.
class RedRibbon : public LightCreature, public IAnimationEventListener {
public:
    PoolBullet Bullets;
    Ref<host::Collider> ShotRange;
    Ref<AnimationEvent> Events;  // passes on the calls of the animal's clips
    Ref<redev::Fx> DeadFx;
    std::array<pellorin::Ingredient3*, 2> Remains{};  // the animal drops one of them
    int Nectar = 0;                                   // the nectar that it carries; no flower gives any yet
    Ref<Object> NectarMark;                           // shows while it carries nectar

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override { return redev::Feeling::Anger; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void Act(const redev::ActionArgs& action) override;

    void Callback() override;               // called at each beat of its wings
    void CallbackWithNumber(int) override;  // called by the clip when the shot is fired

private:
    SerializedBehaviour _shot;
    std::array<IBehaviour*, 1> _behaviours{&_shot};
    void LoseNectar();

    Vec2 _targetPosition;
    Ref<quastel::Defensive> _defensive;
};

}  // namespace redev::quastel
