#pragma once

#include "combat/battle_manager.h"
#include "framework/creature_minds.h"

// How creatures of the wild think: by what they feel they wander, flee, hunt or attack. A brain reads its
// creature as a sensor and steers it as a nerve.
namespace redev::quastel {

using redev::Feeling;

// An area in which a creature notices others.
class Sight : public Caster {
public:
    Sight() { OwnFilter = FactionFilter::Enemy; }
};

// Something that a creature can do when an enemy is in its reach, or at any time if it has none, and then not
// again for a while. It is the attack, too.
class SerializedBehaviour : public Counter, public redev::IBehaviour, public CasterMelee {
public:
    float CooldownDuration = 4;  // seconds

    explicit SerializedBehaviour(int index = 0) : _index(index) {}

    quastel::ICaster* Caster() override { return this; }
    bool Ready() override { return !Running(); }
    int Index() const override { return _index; }
    void Execute() { Counter::Start(CooldownDuration); }

private:
    int _index;
};

class ISensor {
public:
    virtual ~ISensor() = default;
    virtual bool IsVital() const = 0;
    virtual const ICaster& NearSight() = 0;
    virtual std::span<SerializedBehaviour* const> Behaviours() = 0;
    virtual const AttackResult& Result() const = 0;  // the last hit that it took
    virtual Collider* MovingCollider() const = 0;
    virtual redev::Feeling Feeling() const = 0;
    virtual Vec2 WanderOffset() const { return {}; }
};

// One of a species, as its manager counts it.
class IReproducible {
public:
    virtual ~IReproducible() = default;
    virtual bool CanBreed() const = 0;  // it is about, and lives
};

class IMotorNerve : public redev::IMotorNerve {
public:
    virtual void Look(Vec2 /*position*/) {}
    virtual void SetPassThrogh(bool /*passes*/) {}
};

class BasicAI_mod : public Component, public IUpdate {
public:
    std::vector<const Faction*> _RunawayFrom;
    float ThinkCooldown = 0.2f, ThinkCooldownNoise = 0.4f;  // seconds
    float StopDistance = 1, KeepDistance = 1;               // units

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;
    void UpdateWith(float dt) override;

    // Where a body has to go so that its reach covers the place.
    static Vec2 MoveTarget(const Collider& moving, const Collider& reach, Vec2 position);

protected:
    virtual void Think();
    virtual Vec2 GetPeaceTarget();
    virtual bool RandomJump() const { return true; }

    void Wander();
    void Stand() { _movingTarget = Place(); }
    void Flee(Vec2 position);
    void Hunt();
    void Chase(Vec2 position);
    bool TryAct();
    IDefensive* FindPredator();
    Vec2 Place() const { return Sensor->MovingCollider()->Bounds().Center(); }

    Ref<IMotorNerve> Creature;
    Ref<ISensor> Sensor;
    redev::Feeling _feeling = redev::Feeling::None;
    Vec2 _lookingTarget, _movingTarget;

private:
    bool IsNearPlayer() const;
    void Steer();
    void Attack();

    AttackSender _observer;
    SerializedBehaviour* _action = nullptr;  // for the next frame
    SerializedBehaviour* _toMove = nullptr;  // whose reach it tries to bring onto its target
    std::vector<SerializedBehaviour*> _ready;
    float _thinkCounter = 0, _randomJumpCounter = 20;  // seconds
    bool _awake = false;
    int _patience = kPatience;  // thoughts until it gives up a place it can't reach

    static constexpr int kPatience = 30, kHungryPatience = 20;
    int _patienceMax = kPatience;
};

}  // namespace redev::quastel
