#pragma once

#include <memory>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

class GizmosList;
class IPathfinderContext;
class Monster;
class MonsterNeeds;

// How one monster moves. The monster calls it in each of its steps. `delta` is the way from the monster's
// body to where it wants to be.
class MovingMethodBase {
public:
    virtual ~MovingMethodBase() = default;
    // Returns the rule for where the monster's path may lead; null: through the air.
    virtual const IPathfinderContext* PathfinderContext() const { return nullptr; }
    virtual void Begin(Monster& /*monster*/) {}  // when the monster is made, some time before its first step
    virtual void FixedUpdate(Monster& monster, Vec2 delta, float dt) = 0;
    virtual void DyingUpdate(Monster& /*monster*/, float /*dt*/) {}  // while it is dead
    virtual void Died(Monster& /*monster*/) {}
    virtual void Revived(Monster& /*monster*/) {}
    virtual void UpdateControlled(Monster& /*monster*/) {}  // while it is stunned
    // A step that other code asks for, even if the monster can't act.
    virtual void ForceUpdate(Monster& monster, Vec2 delta, float dt) { FixedUpdate(monster, delta, dt); }
    // Shows developers how it moves.
    virtual void DrawGizmos(const Monster& /*monster*/, GizmosList& /*gizmos*/) const {}
};

// A way of moving as the table describes it. One record serves all monsters of a kind.
class MovingMethodData {
public:
    virtual ~MovingMethodData() = default;
    virtual std::shared_ptr<MovingMethodBase> CreateMovingMethod() const = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}  // the clips that it plays
};

}  // namespace pellorin
