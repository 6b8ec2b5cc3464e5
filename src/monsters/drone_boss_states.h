#pragma once

#include "components/game/fx_pool.h"
#include "monsters/defensive_modules.h"
#include "monsters/transform_state.h"

// The two forms of the laboratory's drone boss: it is small and flies where there is little space, and grows
// where there is enough.
namespace pellorin {

// --- When the boss changes its form ---

class ToBigMode : public TransformCondition {
public:
    ToBigMode(int width, int height) : _width(width), _height(height) {}
    bool IsOkay(MonsterTransformState& state, float dt) override;

private:
    int _width, _height;
};

class MovingTargetGridSmallerThan : public TransformCondition {
public:
    MovingTargetGridSmallerThan(int width, int height) : _width(width), _height(height) {}
    bool IsOkay(MonsterTransformState& state, float dt) override;

private:
    int _width, _height;
};

// --- What the boss does in a form ---

// Spikes grow from the ground below the boss while it flies low.
class SpawnOnGround : public TransformStateUpdator {
public:
    std::shared_ptr<Fx> Effect;
    float Seconds;   // from one spike to the next
    float Distance;  // units above the ground that count as low

    SpawnOnGround(std::shared_ptr<Fx> effect, int perSecond, float distance)
        : Effect(std::move(effect)), Seconds(1 / static_cast<float>(perSecond)), Distance(distance) {}
    std::shared_ptr<TransformStateUpdator> Copy() const override;
    void Initialize(MonsterTransformState& state) override;
    void Update(MonsterTransformState& state, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(*Effect); }

private:
    float _counter = 0;
};

// Effects fly from the boss at a hero who is close.
class SummonEffectAndRotateToHero : public TransformStateUpdator {
public:
    std::shared_ptr<Fx> Effect;
    int AngleOffset;  // degrees
    int Range;        // units
    float Seconds;    // from one effect to the next

    SummonEffectAndRotateToHero(std::shared_ptr<Fx> effect, int angleOffset, int range, int perSecond)
        : Effect(std::move(effect)),
          AngleOffset(angleOffset),
          Range(range),
          Seconds(1 / static_cast<float>(perSecond)) {}
    std::shared_ptr<TransformStateUpdator> Copy() const override;
    void Initialize(MonsterTransformState& state) override;
    void Update(MonsterTransformState& state, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(*Effect); }

private:
    float _counter = 0;
};

// Protects the boss from damage and stuns while its barrier is up.
class Barrier : public TransformStateUpdator {
public:
    std::shared_ptr<TransformStateUpdator> Copy() const override;
    void Initialize(MonsterTransformState& state) override;
    void Update(MonsterTransformState& state, float dt) override;

private:
    std::shared_ptr<DefensiveScalar> _scalar;
};

}  // namespace pellorin
