#pragma once

#include "combat/older_bullets.h"
#include "components/animation_event.h"
#include "wildlife/hero_base.h"
#include "wildlife/light_creature.h"

namespace redev::quastel {

// The green ribbon, a leafhopper: hops wherever it is steered, and sucks at everybody whom it reaches.
class Ribbon : public HeroBase {
public:
    Ref<host::Collider> SuckRange;
    std::vector<const quastel::Faction*> BreedingTargets;  // whose juice puts it in love
    pellorin::Ingredient3* Wing = nullptr;                 // what half of them leave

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
    // It rests only after it has hit.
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

// The red ribbon, a butterfly fairy: flutters and shoots at its enemies. Magic does nothing to it. One whose
// name begins with "RedRibbon_Hero" was called by the hero and fights for him.
class RedRibbon : public LightCreature, public IAnimationEventListener {
public:
    PoolBullet Bullets;
    Ref<host::Collider> ShotRange;
    Ref<AnimationEvent> Events;  // of its clips
    Ref<redev::Fx> DeadFx;
    std::array<pellorin::Ingredient3*, 2> Remains{};  // it leaves one of them
    int Nectar = 0;                                   // that it carries: no flower gives any yet
    Ref<Object> NectarMark;                           // shows that

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override { return redev::Feeling::Anger; }
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void Act(const redev::ActionArgs& action) override;

    void Callback() override;               // a beat of its wings
    void CallbackWithNumber(int) override;  // the shot

private:
    SerializedBehaviour _shot;
    std::array<IBehaviour*, 1> _behaviours{&_shot};
    void LoseNectar();

    Vec2 _targetPosition;
    Ref<quastel::Defensive> _defensive;
};

}  // namespace redev::quastel
