#pragma once

#include "monsters/moving_method.h"
#include "monsters/path_finder.h"

// Ways of moving for monsters that hover, swim, or crawl up walls.
namespace pellorin {

// The monster follows its target smoothly, and waits if rock is in the way. Bosses with spell cards, the
// hero's friends, and monsters that chase the car in an escort can pass through everything.
class Floating : public MovingMethodData {
public:
    float SmoothTime = 2;           // seconds that the monster needs to catch up with its target
    Vec2 Offset{0, 1};              // monster's place relative to its target; mirrored when it looks left
    std::string AnimationClipLoop;  // if set, this clip plays instead of those for standing and walking
    bool OnlyMoveWhenCanAct = false;
    bool DieToFall = false;

    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// The monster floats in water, and jumps about helplessly on land. A dead monster floats up.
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
    float DistanceToGround = 0.14f;  // how far below itself the monster looks for the surface, in units

    WallClimber() = default;
    explicit WallClimber(float speed, float distanceToGround = 0.14f)
        : Speed(speed), DistanceToGround(distanceToGround) {}
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    // The path of a climber leads over floors and along walls.
    bool IsWalkable(const PathfinderCell& cell) const override;
};

}  // namespace pellorin
