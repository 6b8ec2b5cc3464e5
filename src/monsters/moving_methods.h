#pragma once

#include <limits>
#include <vector>

#include "combat/range.h"
#include "monsters/moving_method.h"

// The simple ways in which monsters move. Swimmers, hoverers and climbers have files of their own.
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

// Flies all the time, and turns gradually towards its target.
class Fly : public MovingMethodData {
public:
    Range Speed = 2;
    float Slerping = 0.2f;  // fraction of the turn, per step

    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// Flies like `Fly`, but at a constant speed, and only while the monster does nothing else. For older kinds.
class OlderFly : public MovingMethodData {
public:
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// Circles about the hero, whatever is in its way.
class CameraFollower : public MovingMethodData {
public:
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
};

// Walks, and jumps if its target is above it.
class GroundMoverData : public MovingMethodData {
public:
    float MovingSpeed = 0.46f;
    float JumpingChance = 0.008f;  // chance of a jump in each step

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
    int _canJumpCount = 0;  // jumps left in the air
};

// Keeps a clinging monster at its victim, with its mouth on the victim.
class MovingMethodBaseStickingInstance : public MovingMethodBase {
public:
    Vec2 Offset;  // from the monster's body to its mouth
    Ref<Object> Target;
    Vec2 Direction;

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override;
};

// --- One way of moving near the target, another one farther off ---

// The distance by which a `Transformer` chooses: from the monster to its target, or from the target down to
// the ground.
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
        float Threshold = std::numeric_limits<float>::max();  // this method is used below this distance
    };

    explicit Transformer(std::vector<RangePair> pairs) : _pairs(std::move(pairs)) {}
    std::shared_ptr<MovingMethodBase> CreateMovingMethod() const override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::vector<RangePair> _pairs;
};

}  // namespace pellorin
