#pragma once

#include <array>

#include "components/game/fx_pool.h"
#include "stages/final_boss/exploding_blood.h"

// Actions of the boss that have code of their own. The settings name these classes.
namespace pellorin::final_boss {

// Seven pairs of arms strike out from the boss: the first at the hero, each further one turned a bit more.
class Hand : public PutridAction {
public:
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Destroy() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    void Strike(Vec2 from, Vec2 direction);

    std::unique_ptr<Fx> _fx;
    int _count = 0;  // pairs of arms that will still appear
    float _interval = 0, _theta = 0;
    float _delayToExit = 0;  // seconds
};

// Two eyes above the hero. While they are wide open each sprays a spiral of bullets, and they follow him.
class PutridActionEyes : public PutridAction {
public:
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    void Emit(float dt, SceneDataFinalStage& stage);

    std::array<Ref<Object>, 2> _gunPoints;  // the eyes, the right one first
    Ref<Object> _root, _emiting;            // `_emiting`: active while the eyes spray bullets
    int _index = -1;
    float _interval = 0, _theta = 0, _duration = 0;
    bool _emitted = false;  // true once the eyes have sprayed bullets
};

// Three arms of bullets wind around the boss, fly inward, and out again on the other side.
class Implosion : public PutridAction {
public:
    float MaxDistance = 1, DistanceGrowth = 1 / 75.0f;  // units, and units gained in each frame
    float MaxSqrSpeed = 1;

    void Init(int, SceneDataFinalStage&) override {}
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    bool IsGrown() const { return _distance > MaxDistance; }

private:
    void Emit(SceneDataFinalStage& stage);

    int _index = -1, _count = 0;
    float _theta = 0, _distance = 0;
    float _counterToExit = 0;  // seconds
};

// A grid of bullets fills the screen. Then a centre drifts to where the hero was, and attracts all bullets,
// also those of other actions.
class GravityField : public PutridAction {
public:
    float Speed = 1;      // speed of the centre, in units per second
    float size = 10;      // width and height of the grid, in units
    float GridCount = 5;  // bullets in a row or column

    void Init(int, SceneDataFinalStage&) override {}
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;

private:
    void DrawLines(SceneDataFinalStage& stage);
    void DrawPoint(SceneDataFinalStage& stage, Vec2 place);
    void Pull(Bullet& bullet) const;

    Vec2 _startPosition, _center, _direction;
    int _index = -1;
    float _distance = 0;  // width and height of the part that is already drawn, in units
    float _interval = 0, _counterToExit = 0;
};

// A ball that hunts the hero, a little slower than he runs, and trails a string of bullets.
class SpinString : public PutridAction {
public:
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void BulletClear() override;
    void Destroy() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    void Hunt(float dt, SceneDataFinalStage& stage);

    Ref<Object> _head;
    Ref<host::Sprite> _headRenderer;
    Vec2 _center;
    int _index = -1;
    float _delay = 0, _counterGrow = 0, _counterToExit = 0;  // seconds
};

// A mouth appears above the hero, opens and shuts, and then lets drops fall on him. The mouth's clip switches
// the hit box on.
class PouringShit : public PutridAction {
public:
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Destroy() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    Ref<Object> _root;
    Ref<host::Sprite> _spriteMouth;
    float _duration = 0, _fadingDuration = 0;  // seconds
};

// Three monsters of one kind come out of the boss.
class SummonMinion : public PutridAction {
public:
    void Init(int, SceneDataFinalStage&) override {}
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;

private:
    float _duration = 0, _durationToSommon = 0;  // seconds
};

// Souls that close in on the hero, and burst into blood when their time is over.
class HumanBatteriesArmy : public HumanBatteriesForLadders {
public:
    explicit HumanBatteriesArmy(int count);
    // Updates the souls and the blood for a frame.
    void Step(float dt, ExplodingBlood& blood);

protected:
    Vec2 LocalPosition(Unit& unit, Vec2 localPosition, float dt) override;
};

// One ring of souls.
class SoulLadders : public PutridAction {
public:
    BulletList Bullets() override { return {_explodingBlood.Bullets()}; }
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void BulletClear() override;
    void Destroy() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    ExplodingBlood _explodingBlood;
    std::unique_ptr<HumanBatteriesArmy> _humanBatteries;
    float _delayToExit = 0;  // seconds
};

}  // namespace pellorin::final_boss
