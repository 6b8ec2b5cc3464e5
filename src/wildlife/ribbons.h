#pragma once

#include "combat/older_bullets.h"
#include "components/animation_event.h"
#include "wildlife/hero_base.h"
#include "wildlife/light_creature.h"

namespace redev::quastel {

// The green ribbon, a leafhopper. It jumps to where its brain sends it, and sucks at everybody within its
// reach.
class Ribbon : public HeroBase {
public:
    Ref<host::Collider> SuckRange;
    // after sucking at members of these factions, the animal is ready to mate
    std::vector<const quastel::Faction*> BreedingTargets;
    pellorin::Ingredient3* Wing = nullptr;  // half of the animals drop this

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
    // The cooldown only starts when the attack has hit somebody.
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

// The red ribbon, a butterfly fairy. It flies around and shoots at its enemies. Magic doesn't hurt it. If its
// name begins with "RedRibbon_Hero", it was summoned by the hero and fights for him.
class RedRibbon : public LightCreature, public IAnimationEventListener {
public:
    PoolBullet Bullets;
    Ref<host::Collider> ShotRange;
    Ref<AnimationEvent> Events;  // passes the calls of the animal's clips to this component
    Ref<redev::Fx> DeadFx;
    std::array<pellorin::Ingredient3*, 2> Remains{};  // the animal drops one of these
    int Nectar = 0;          // the nectar that the animal carries; no flower gives any yet
    Ref<Object> NectarMark;  // visible while the animal carries nectar

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override { return redev::Feeling::Anger; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void Act(const redev::ActionArgs& action) override;

    void Callback() override;               // called each time that the animal beats its wings
    void CallbackWithNumber(int) override;  // called by the clip at the moment of the shot

private:
    SerializedBehaviour _shot;
    std::array<IBehaviour*, 1> _behaviours{&_shot};
    void LoseNectar();

    Vec2 _targetPosition;
    Ref<quastel::Defensive> _defensive;
};

}  // namespace redev::quastel
