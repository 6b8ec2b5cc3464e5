#pragma once

#include <memory>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

class GizmosList;
class IPathfinderContext;
class Monster;
class MonsterNeeds;

// Moves one monster. The monster calls these functions in each step. `delta` is the vector from the monster
// to its target position.
class MovingMethodBase {
public:
    virtual ~MovingMethodBase() = default;
    // Returns the rule that decides where the monster's path may lead. Null: the path may also lead through
    // the air.
    virtual const IPathfinderContext* PathfinderContext() const { return nullptr; }
    virtual void Begin(Monster& /*monster*/) {}  // called when the monster is created, before its first step
    virtual void FixedUpdate(Monster& monster, Vec2 delta, float dt) = 0;
    // Called instead of FixedUpdate while the monster is dead.
    virtual void DyingUpdate(Monster& /*monster*/, float /*dt*/) {}
    virtual void Died(Monster& /*monster*/) {}
    virtual void Revived(Monster& /*monster*/) {}
    // Called instead of FixedUpdate while the monster is stunned.
    virtual void UpdateControlled(Monster& /*monster*/) {}
    // Like `FixedUpdate`, but also moves a monster that can't act at the moment.
    virtual void ForceUpdate(Monster& monster, Vec2 delta, float dt) { FixedUpdate(monster, delta, dt); }
    // Draws lines that show the movement to developers.
    virtual void DrawGizmos(const Monster& /*monster*/, GizmosList& /*gizmos*/) const {}
};

// The data of a way to move. All monsters of a kind share it.
class MovingMethodData {
public:
    virtual ~MovingMethodData() = default;
    virtual std::shared_ptr<MovingMethodBase> CreateMovingMethod() const = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}  // adds the clips that this way of moving needs
};

}  // namespace pellorin
