#pragma once

#include "monsters/moving_method.h"
#include "monsters/path_finder.h"

// Ways of moving for monsters that don't walk: hovering, swimming, and crawling up walls.
namespace pellorin {

// The monster glides after its target as if on a spring, and waits where rock is in its way. Bosses with
// spell cards, the hero's friends, and monsters that chase the car of an escort pass through everything.
class Floating : public MovingMethodData {
public:
    float SmoothTime = 2;           // seconds by which the monster lags behind its target
    Vec2 Offset{0, 1};              // from the target to the monster's place, if it looks to the right
    std::string AnimationClipLoop;  // replaces the clips for standing and walking
    bool OnlyMoveWhenCanAct = false;
    bool DieToFall = false;

    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// The monster floats in water, and flops about on land. When it is dead, it drifts up.
class FloatingInWater : public MovingMethodData {
public:
    pellorin::Floating Floating;

    explicit FloatingInWater(pellorin::Floating floating = {}) : Floating(std::move(floating)) {
        Floating.Offset = {};
    }
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// The monster creeps along floors, walls and ceilings, which it detects with feelers.
class WallClimber : public MovingMethodData, public IPathfinderContext {
public:
    float Speed = 0.3f;              // units per second
    float DistanceToGround = 0.14f;  // length of the feelers that reach down, in units

    WallClimber() = default;
    explicit WallClimber(float speed, float distanceToGround = 0.14f)
        : Speed(speed), DistanceToGround(distanceToGround) {}
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    // A climber's path leads over floors, and beside walls.
    bool IsWalkable(const PathfinderCell& cell) const override;
};

}  // namespace pellorin
