#pragma once

#include "combat/battle_manager.h"
#include "framework/creature_minds.h"
#include "wildlife/digestion.h"
#include "world/drop_items.h"

// How animals and walking plants think: their feelings decide whether they wander, flee, hunt or attack. A
// brain reads the state of its creature through `ISensor`, and steers it through `IMotorNerve`.
namespace redev::quastel {

using redev::Feeling;

// An area in which a creature notices others.
class Sight : public Caster {
public:
    Sight() { OwnFilter = FactionFilter::Enemy; }
};

// An area in which a creature notices others of its own side.
class LoveSight : public Caster {
public:
    LoveSight() { OwnFilter = FactionFilter::Ally; }
};

// Something that a creature can do, such as an attack.
class IBehaviour : public redev::IBehaviour {
public:
    quastel::ICaster* Caster() override = 0;  // the area where it needs a target; null if it needs none
};

// A behaviour that is ready while an enemy is in its range, or at any time if it has no range, and then has
// to cool down. The class is also the attack itself.
class SerializedBehaviour : public Counter, public IBehaviour, public CasterMelee {
public:
    float CooldownDuration = 4;  // seconds

    explicit SerializedBehaviour(int index = 0) : _index(index) {}

    quastel::ICaster* Caster() override { return Range ? this : nullptr; }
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
    virtual std::span<IBehaviour* const> Behaviours() = 0;
    virtual const AttackResult& Result() const = 0;  // the last hit that the creature took
    virtual Collider* MovingCollider() const = 0;
    virtual redev::Feeling Feeling() const = 0;
    virtual Vec2 WanderOffset() const { return {}; }
    virtual Object* FindMate() { return nullptr; }
};

// A creature that `SpecisManager` counts.
class IReproducible {
public:
    virtual ~IReproducible() = default;
    virtual bool CanBreed() const = 0;  // returns whether the creature is active and alive
};

class IMotorNerve : public redev::IMotorNerve {
public:
    virtual void Look(Vec2 /*position*/) {}
    virtual void SetPassThrough(bool /*passes*/) {}
};

class BasicAI_mod : public Component, public IUpdate {
public:
    std::vector<const Faction*> _RunawayFrom;
    std::vector<const Faction*> _ToLove;  // the members of these factions are its mates
    // Seconds between two decisions, and the random part of this time.
    float ThinkCooldown = 0.2f, ThinkCooldownNoise = 0.4f;
    // Units from its target at which the creature slows down; units that it keeps from others.
    float StopDistance = 1, KeepDistance = 1;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;
    void UpdateWith(float dt) override;

    // Returns where the body `moving` has to go so that `reach` covers the position.
    static Vec2 MoveTarget(const Collider& moving, const Collider& reach, Vec2 position);
    Vec2 LookingTarget() const { return _lookingTarget; }
    Vec2 MovingTarget() const { return _movingTarget; }
    // Returns the creature's mate, or else the farthest creature in sight that belongs to a faction in
    // `_ToLove`.
    Object* FindAlly() const;

protected:
    virtual void Think();
    virtual Vec2 GetPeaceTarget();
    virtual bool RandomJump() const { return true; }

    void Wander();
    void Stand() { _movingTarget = Place(); }
    void Flee(Vec2 position);
    void Hunt();
    void Chase(Vec2 position);
    void KeepDistanceWith(const Collider& other);
    bool TryAct();
    // Returns everything in the animal's sight that can be hit, friends and foes alike. Valid until the next
    // call.
    const std::vector<IDefensive*>& Around() const;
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
    void ChaseBoss();
    OverlapResult FindFoes();
    void StepBackFrom(Vec2 position);

    AttackSender _observer;
    IBehaviour* _action = nullptr;  // the behaviour that the animal begins in the next frame
    IBehaviour* _toMove = nullptr;  // the creature moves so that this behaviour reaches its target
    std::vector<IBehaviour*> _ready;
    // Seconds until the next decision, and until a random jump.
    float _thinkCounter = 0, _randomJumpCounter = 20;
    bool _awake = false, _stepsRight = true;
    float _stoodAt = 0;
    // Number of decisions until the creature gives up a place that it can't reach.
    int _patience = kMaxPatience;

    static constexpr int kMaxPatience = 30, kMaxHungryPatience = 20;
    int _patienceMax = kMaxPatience;
};

// Hunts without fear, and goes for food on the ground.
class Predator : public BasicAI_mod {
public:
    std::vector<std::shared_ptr<FoodData>> _SerachFor;

    void Fields(FieldList& fields) override;

protected:
    void Think() override;
    Vec2 GetPeaceTarget() override;

private:
    Ref<DropItem> _dropItem;
};

// Goes to water before it mates.
class Amphibia : public Predator {
protected:
    void Think() override;
};

// Lives on dead creatures, and hunts everything that isn't an animal.
class CorpseEater : public Predator {
protected:
    void Think() override;

private:
    IDefensive* Find() const;
};

}  // namespace redev::quastel
