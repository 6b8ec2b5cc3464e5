#pragma once

#include <limits>
#include <vector>

#include "combat/range.h"
#include "monsters/moving_method.h"

// The simple ways in which monsters move. Those of swimming, hovering and climbing monsters are in other
// files.
namespace pellorin {

class DontMove : public MovingMethodData {
public:
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};
class DontMoveInstance : public MovingMethodBase {
public:
    void Begin(Monster& monster) override { FixedUpdate(monster, {}, 0); }  // switches gravity off at once
    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override;
};

// The monster always flies, and turns gradually towards its target.
class Fly : public MovingMethodData {
public:
    Range Speed = 2;
    float Slerping = 0.2f;  // in each step, the monster turns by this fraction of the angle to its target

    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// Like `Fly`, but with constant speed, and only while the monster does nothing else. Used by older monsters.
class OlderFly : public MovingMethodData {
public:
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// The monster flies in circles around the hero, even through obstacles.
class CameraFollower : public MovingMethodData {
public:
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// The monster walks, and jumps if its target is above it.
class GroundMoverData : public MovingMethodData {
public:
    float MovingSpeed = 0.46f;
    float JumpingChance = 0.008f;  // chance of a random jump in each step

    GroundMoverData() = default;
    explicit GroundMoverData(float speed) : MovingSpeed(speed) {}
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    void AddNeeds(MonsterNeeds& needs) const override;
};
class GroundMoverInstance : public MovingMethodBase {
public:
    explicit GroundMoverInstance(GroundMoverData data) : _data(data) {}
    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override;
    void ForceUpdate(Monster& monster, Vec2 delta, float dt) override;

private:
    void Walk(Monster& monster, Vec2 delta, bool stopsThere);
    void TryJump(Monster& monster, Vec2 delta);

    GroundMoverData _data;
    int _canJumpCount = 0;  // remaining jumps in the air
};

// Keeps a clinging monster on its victim, so that its mouth touches the victim.
class MovingMethodBaseStickingInstance : public MovingMethodBase {
public:
    Vec2 Offset;  // position of the mouth relative to the body
    Ref<Object> Target;
    Vec2 Direction;

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override;
};

// --- One way of moving near the target, another one farther off ---

// The distance by which a `Transformer` chooses the way of moving: from the monster to its target, or from
// the target down to the ground.
class TransformerAlignWith {
public:
    static const TransformerAlignWith &Distance, &Ground;

    virtual ~TransformerAlignWith() = default;
    virtual float GetDistance(const Monster& monster) const = 0;
};

class Transformer : public MovingMethodData {
public:
    struct RangePair {
        std::shared_ptr<pellorin::MovingMethodData> MovingMethodData;
        // This way of moving is used while the distance (see TransformerAlignWith) is below this number of
        // units.
        float Threshold = std::numeric_limits<float>::max();
    };

    explicit Transformer(std::vector<RangePair> pairs) : _pairs(std::move(pairs)) {}
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::vector<RangePair> _pairs;
};

}  // namespace pellorin
