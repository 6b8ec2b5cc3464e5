#pragma once

#include <cstdint>
#include <vector>

#include "framework/behaviour.h"
#include "framework/game_side.h"
#include "framework/timers.h"
#include "host/physics/physics.h"

// How wild creatures decide what to do. Each feeling is a member of a DecisionCouncil. The strongest feeling
// controls the creature until the next decision. This feeling uses a BasicAi, which walks to a target, jumps
// now and then, and uses the creature's behaviours.
namespace redev {

class CreatureAi;

class ICouncilor {
public:
    virtual ~ICouncilor() = default;
    virtual const CreatureAi* Ai() const { return nullptr; }  // null: the feeling doesn't move the creature
    virtual Feeling StandFor() const = 0;
    virtual uint8_t PriorityWeight() const = 0;
    virtual void UpdateWith(float deltaSeconds) = 0;
};

class DecisionCouncil : public RedevBehaviour {
public:
    float thinkingCooldown = 0.5f;  // seconds between decisions; up to one more second is added at random

    void Fields(FieldList& fields) override { fields.Add("thinkingCooldown", thinkingCooldown); }
    void Start() override;
    void Update(float dt) override;

    ICouncilor* ChairMan() const { return _chairMan.Get(); }
    redev::Feeling Feeling() const { return _chairMan ? _chairMan->StandFor() : redev::Feeling::None; }
    // Returns the feeling with the highest weight. If several have the same weight, returns the first of them
    // on the object.
    ICouncilor* ChooseChairMan() const;

private:
    std::vector<Ref<ICouncilor>> _concilers;
    Ref<ICouncilor> _chairMan;
    float _thinkCounter = 0;
};

// A feeling with a very low weight. It is only chosen if the creature feels nothing else.
class DoNothing : public Component, public ICouncilor {
public:
    Feeling StandFor() const override { return Feeling::None; }
    uint8_t PriorityWeight() const override { return 1; }
    void UpdateWith(float) override {}
};

// --- What a feeling steers ---

// A behaviour that has a cooldown after each use.
class ICreatureBehaviour : public IBehaviour {
public:
    virtual bool Running() const = 0;  // true during the cooldown
    virtual void Execute() = 0;
    virtual void Update(float dt) = 0;
};

struct ActionArgs {
    Vec3 Positon;
    int Index = 0;
};

class IMotorNerve {
public:
    virtual ~IMotorNerve() = default;
    virtual void SetStick(Vec2 direction) = 0;
    virtual void Jump() = 0;
    virtual void Act(const ActionArgs& action) = 0;
};

class ISense {
public:
    virtual ~ISense() = default;
    virtual Collider* MovingCollider() const = 0;
    // Returns the number of defenders in the area that are hostile to the creature.
    virtual int CountHostilesIn(ICaster& area) const = 0;
};

class CreatureAi {
public:
    virtual ~CreatureAi() = default;

    Vec2 Target;
    std::vector<ICreatureBehaviour*> Behaviours;  // all behaviours that this creature can use

    void Update(float deltaSeconds, float randomJumpCooldown);
    // Starts the first behaviour that isn't on cooldown and can reach an enemy, and returns it. If there is
    // none, returns a random behaviour that isn't on cooldown, but doesn't start it: the creature first walks
    // to a place where this behaviour would reach the target.
    IBehaviour* ChooseBehaviour();
    // If `challenger` is nearer to the creature than `nearest`, copies it to `nearest` and returns true.
    bool CamparerNearest(Vec2& nearest, Vec2 challenger) const;
    Vec2 MyPosition() const { return Sense().MovingCollider()->Owner().Position().XY(); }

protected:
    virtual Vec2 FindTarget() = 0;
    virtual IMotorNerve& Motor() const = 0;
    virtual ISense& Sense() const = 0;

private:
    float _renewTargetCounter = 0, _randomJumpCounter = 0, _actionChangeCounter = 0;
    IBehaviour* _aciton = nullptr;
    std::vector<IBehaviour*> _candiates;
};

// A CreatureAi that gets the body and the senses of its creature from one object, `Nerve`. T is an interface
// that includes both IMotorNerve and ISense.
template <class T>
class BasicAi : public CreatureAi {
public:
    Ref<T> Nerve;

protected:
    IMotorNerve& Motor() const override { return *Nerve; }
    ISense& Sense() const override { return *Nerve; }
};

class IAngerNerve : public IMotorNerve, public ISense {
public:
    virtual float AngerRate() const = 0;  // 1 means fully angry
    virtual bool WasHurt() const = 0;     // true if the last hit cost health; bites of animals don't count
};

// Walks to the hero if the creature sees an enemy or was hurt. Otherwise the creature wanders about.
class Anger : public RedevBehaviour, public ICouncilor {
public:
    class Updater : public BasicAi<IAngerNerve> {
    public:
        Ref<ICaster> Sight;
        Vec2 FindTarget() override;
    };
    Updater Mind;

    const CreatureAi* Ai() const override { return &Mind; }
    Feeling StandFor() const override { return Feeling::Anger; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float deltaSeconds) override;
};

class IMatingMember {
public:
    virtual ~IMatingMember() = default;
    virtual Vec2 WorldPosition() const = 0;
};

class ICourtshipNerve : public IMotorNerve, public ISense, public IMatingMember {
public:
    virtual float CorutingRate() const = 0;
};

template <class T>
class IColliderPairFinder {
public:
    virtual ~IColliderPairFinder() = default;
    virtual T* Find(Collider& collider) = 0;  // returns null if the collider doesn't belong to a T
};

// Walks to the nearest animal that FindMember accepts. If there is none, the creature wanders about.
class MemberAi : public BasicAi<ICourtshipNerve> {
public:
    Ref<Collider> SerchRange;
    int Count = 0;  // how many animals the last search found

    Vec2 FindTarget() override;

protected:
    virtual bool FindMember(Collider& collider, Vec2& place) = 0;

private:
    std::vector<Collider*> _colliders;
};

template <class T>
class ClosedMemberSearcher : public MemberAi {
protected:
    virtual IColliderPairFinder<T>& Finder() = 0;
    bool FindMember(Collider& collider, Vec2& place) override {
        T* member = Finder().Find(collider);
        if (member) {
            place = member->WorldPosition();
        }
        return member;
    }
};

// --- What a creature remembers ---

// A grid of cells around the place where the creature started. Each cell is marked as explored or not.
class Map {
public:
    Vec2 StartPosition;
    int Width = 60, Height = 10;
    Vec2 Size{1, 1};  // size of a cell, in units

    void Fields(FieldList& fields);
    std::vector<bool>& Explored();  // one value for each cell, row by row

    // Returns the index of the nearest cell. For a position beyond the right edge of the grid it returns a
    // cell of the next row.
    int GetIndex(Vec2 worldPosition) const;
    Vec2 GetPosition(int index) const;
    bool Contains(Vec2 position) { return Explored()[GetIndex(position)]; }
    // Returns a random position ten units from `positionStart`. It is in an explored cell, unless a hundred
    // attempts didn't find one.
    Vec2 RandomValidPosition(Vec2 positionStart);
    static bool CamparerNearest(Vec2& nearest, Vec2 anchor, Vec2 challenger);

private:
    std::vector<bool> _explored;
};

class Memory : public RedevBehaviour {
public:
    redev::Map Map;

    void Fields(FieldList& fields) override { fields.Add("Map", Map); }
    void Start() override { Map.StartPosition = Position().XY(); }
};

}  // namespace redev
