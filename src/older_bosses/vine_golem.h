#pragma once

#include <vector>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/older_bullets.h"
#include "components/fx_manager.h"
#include "components/game/game_fx_items.h"
#include "framework/action_councils.h"
#include "framework/layers.h"
#include "framework/pools.h"
#include "older_bosses/creature_status.h"

// The vine golem in his first fight. The fight has three steps, each with its own health and two groups of
// actions (vine_golem_moves.h): one before the spell card, and one during it.
namespace redev::quastel::vinegolem {

class Chase;
class Spells;
class BossVineGolem;

// --- The golem's bullets and vines ---

class BulletPool : public Component {
public:
    std::vector<Ref<Bullet>> _bulets;

    void Fields(FieldList& fields) override { fields.Add("bulets", _bulets); }
    int Count() const { return static_cast<int>(_bulets.size()); }
    Bullet& operator[](int index) const { return *_bulets.at(static_cast<size_t>(index)); }
    Bullet* FifoSpawn();
    void Setup();  // collects the bullets from the pool

private:
    Ref<PoolMananger> _poolManager;
};

// A vine that grows out of the ground, hits everybody who touches it, and throws a seed. Its clip calls these
// methods.
class Vine : public Component, public ISpawnee, public ICaster, public IOffensive {
public:
    Ref<Object> Root;  // is moved to where the vine grows
    Ref<vinegolem::BossVineGolem> BossVineGolem;
    Ref<BulletPool> _bulletPool;
    Ref<FxManager> _fxLanch;
    Ref<host::Collider> _collider;
    std::shared_ptr<quastel::AttackData> Data;

    void Fields(FieldList& fields) override;
    void Launch(Vec3 position);
    void SendAttack();
    void End();

    void Spawning() override { End(); }
    host::Collider* Collider() const override { return _collider.Get(); }
    int Filter() const override { return FactionFilter::Basic; }
    const quastel::Faction* Faction() const override;
    IDefensive* Self() const override;
    Vec3 PositionFrom() const override { return Root->LocalPosition(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override;
    void HitCallback(const AttackResult&) override {}

private:
    AttackSender _sender;
};

class VinePool : public FifoPool<Vine> {
public:
    Ref<vinegolem::BossVineGolem> BossVineGolem;
    Ref<BulletPool> bulletpool;
    Ref<VinePool> Stronger;  // if not null, its vines grow instead of these

    void Fields(FieldList& fields) override;
    void Start() override;
    void DisableAll();
};

// --- The golem's steps ---

class SpellStep : public Component {
public:
    Ref<ActionCouncil> NormalActionCouncil, SpellCardCouncil;
    float Health = 100;
    float SpellCardThreshold = 0.3f;  // fraction of `Health` at which the golem casts a spell card

    void Fields(FieldList& fields) override;
};

class Spells : public Component {
public:
    std::vector<Ref<SpellStep>> SpellSteps;
    int Index = 0;
    bool HealhFulled = false;  // true: the health was refilled for the present step
    Ref<BulletPool> _bulletsPool;
    Ref<VinePool> _vinePool;
    Ref<Object> _RapidFire;  // switched on during a spell card
    std::vector<Ref<Pipeline2BeltFloat>> HealthMaxPipeline;
    Ref<vinegolem::BossVineGolem> BossVineGolem;
    Ref<FxManager> _fxSpecllCast, FxBreak;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    SpellStep& Current();
    redev::ActionCouncil* ActionCouncil();
    float MaxHealth() { return HealthOf(Current()); }
    float HealthFrom(int index) const;  // returns the health of the step at `index` and all later ones
    bool IsLasSpell();
    void Break();    // ends the present step; the next one begins one second later
    void EndCard();  // ends the spell card, and removes its bullets and vines

private:
    float HealthOf(const SpellStep& step) const;
    void Cast();
    void Next();

    float _nextCounter = 0, _lastHealth = 0;
};

// --- The golem himself ---

class BossVineGolem : public Component, public IDefensive {
public:
    static constexpr float kWakingTime = 1.5f;  // seconds after waking up in which hits do no damage

    Ref<Animator> _animator;
    Ref<vinegolem::Chase> _chase;
    bool InSpellCard = false;
    Ref<redev::Locomotion> Locomotion;
    Ref<vinegolem::Spells> _spells;
    const quastel::Faction* Side = nullptr;
    Ref<host::Collider> _damgeCollider, _movingCollider;
    Ref<quastel::Defensive> _Defensive;
    // layers of `_movingCollider` for a dead and a living golem
    int DeadLayer = FallingLayer, LiveLayer = BodyLayer;
    Ref<DefensiveFx> _defensiveFx;
    Ref<ICreatureStatusEvent> StatusEvent;
    Ref<FxManager> _defeatFx;
    bool Defeated = false;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    float Health() const { return _Defensive->CurrentHealth.value; }
    void SetHealth(float health) { _Defensive->CurrentHealth.value = health; }
    bool FaceRight() const;
    void SetFaceRight(bool right);
    vinegolem::Spells& Spells() const { return *_spells; }
    void Defeat();
    void Setup();  // disables the golem's ActionCouncils, because his own code chooses the actions
    void GetAllAnimatorTriggers();
    void ResetTriggers();

    DamageTypes Scaler() const override;
    // Only shows the hit. `AttackFormulaBelt` reduces the health.
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return _damgeCollider.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Locomotion->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Locomotion->SetVelocity(velocity); }

private:
    void CheckBreak();
    void Act(float dt);
    Routine Defeating();

    float _counter = 0;  // seconds until the golem tries to act again
    float _lastHealth = 0;
    std::vector<Ref<FxAnimatorTrigger>> _animatorTriggers;
};

}  // namespace redev::quastel::vinegolem
