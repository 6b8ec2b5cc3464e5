#pragma once

#include "components/game/fx_pool.h"
#include "monsters/defensive_modules.h"
#include "monsters/transform_state.h"

// The two forms of the drone boss in the laboratory. Where there is little space, it is small and flies.
// Where there is enough space, it grows.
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

// While the boss flies low, spikes grow from the ground under it.
class SpawnOnGround : public TransformStateUpdator {
public:
    std::shared_ptr<Fx> Effect;
    float Seconds;   // seconds between two spikes
    float Distance;  // in units; spikes only grow while the boss is at most this far above the ground

    SpawnOnGround(std::shared_ptr<Fx> effect, int perSecond, float distance)
        : Effect(std::move(effect)), Seconds(1 / static_cast<float>(perSecond)), Distance(distance) {}
    std::shared_ptr<TransformStateUpdator> Copy() const override;
    void Initialize(MonsterTransformState& state) override;
    void Update(MonsterTransformState& state, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(*Effect); }

private:
    float _counter = 0;
};

// If the hero is near the boss, effects fly from the boss towards him.
class SummonEffectAndRotateToHero : public TransformStateUpdator {
public:
    std::shared_ptr<Fx> Effect;
    int AngleOffset;  // added to the direction of the hero, in degrees
    int Range;        // how near the hero must be, in units
    float Seconds;    // seconds between two effects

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

// Protects the boss from damage and from being stunned while its barrier is up.
class Barrier : public TransformStateUpdator {
public:
    std::shared_ptr<TransformStateUpdator> Copy() const override;
    void Initialize(MonsterTransformState& state) override;
    void Update(MonsterTransformState& state, float dt) override;

private:
    std::shared_ptr<DefensiveScalar> _scalar;
};

}  // namespace pellorin
