#pragma once

#include "combat/battle_manager.h"
#include "framework/creature_minds.h"
#include "wildlife/digestion.h"
#include "world/drop_items.h"

// How animals and walking plants decide what to do. Their feelings decide whether they wander, flee, hunt or
// attack. A brain reads the state of its animal through `ISensor`, and controls it through `IMotorNerve`.
namespace redev::quastel {

using redev::Feeling;

// The area in which an animal notices others.
class Sight : public Caster {
public:
    Sight() { OwnFilter = FactionFilter::Enemy; }
};

// The area in which an animal notices others of its own side.
class LoveSight : public Caster {
public:
    LoveSight() { OwnFilter = FactionFilter::Ally; }
};

// Something that an animal can do, such as an attack.
class IBehaviour : public redev::IBehaviour {
public:
    // the area in which there must be a target; null: no target is needed
    quastel::ICaster* Caster() override = 0;
};

// An action of an animal, with a cooldown. If `Range` is set, a target must be in this area. If the action is
// an attack, this object is also the attacker that `SendAttack` needs.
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
    virtual const AttackResult& Result() const = 0;  // returns the last hit on the animal
    virtual Collider* MovingCollider() const = 0;
    virtual redev::Feeling Feeling() const = 0;
    virtual Vec2 WanderOffset() const { return {}; }
    virtual Object* FindMate() { return nullptr; }
};

// An animal that `SpecisManager` counts.
class IReproducible {
public:
    virtual ~IReproducible() = default;
    virtual bool CanBreed() const = 0;  // returns true if the animal is active and alive
};

class IMotorNerve : public redev::IMotorNerve {
public:
    virtual void Look(Vec2 /*position*/) {}
    virtual void SetPassThrough(bool /*passes*/) {}
};

class BasicAI_mod : public Component, public IUpdate {
public:
    std::vector<const Faction*> _RunawayFrom;
    std::vector<const Faction*> _ToLove;  // the members of these factions can be its mates
    // Shortest time between two decisions, and the most that is added to it at random, in seconds.
    float ThinkCooldown = 0.2f, ThinkCooldownNoise = 0.4f;
    // A `StopDistance` above 1 makes the animal slower. `KeepDistance` is how far it stays away from others,
    // in units.
    float StopDistance = 1, KeepDistance = 1;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;
    void UpdateWith(float dt) override;

    // Returns the position to which the body `moving` must go, so that `reach` includes `position`.
    static Vec2 MoveTarget(const Collider& moving, const Collider& reach, Vec2 position);
    Vec2 LookingTarget() const { return _lookingTarget; }
    Vec2 MovingTarget() const { return _movingTarget; }
    // Returns the animal's mate. If it has none, returns the animal that is farthest away among those that it
    // sees and whose faction is in `_ToLove`.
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
    // Returns everything in sight that can be hit, friends and enemies. The result is valid until the next
    // call.
    const std::vector<IDefensive*>& VisibleDefenders() const;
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
    void WalkPast(Vec2 position);

    AttackSender _observer;
    IBehaviour* _action = nullptr;  // the behaviour that the animal starts in the next frame
    IBehaviour* _toMove = nullptr;  // the animal moves so that it can use this behaviour on its target
    std::vector<IBehaviour*> _ready;
    // Seconds until the next decision, and until a random jump.
    float _thinkCounter = 0, _randomJumpCounter = 20;
    bool _awake = false, _stepsRight = true;
    float _stoodAt = 0;
    // How many more decisions the animal spends on the way to its present target before it chooses another
    // one.
    int _patience = kMaxPatience;

    static constexpr int kMaxPatience = 30, kMaxHungryPatience = 20;
    int _patienceMax = kMaxPatience;
};

// Hunts without fear, and walks to food on the ground.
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

// Eats corpses, and hunts everything that isn't an animal.
class CorpseEater : public Predator {
protected:
    void Think() override;

private:
    IDefensive* Find() const;
};

}  // namespace redev::quastel
