#pragma once

#include <array>

#include "components/game/fx_pool.h"
#include "stages/final_boss/exploding_blood.h"

// Actions of the boss with their own code. The settings contain the names of these classes.
namespace pellorin::final_boss {

// Seven pairs of arms strike out of the boss. The first one aims at the hero, each further one is turned a
// little more.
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
    int _count = 0;  // pairs of arms that are still to come
    float _interval = 0, _theta = 0;
    float _delayToExit = 0;  // seconds until the action ends
};

// Two eyes above the hero, which follow him. While they are wide open, each one shoots a spiral of bullets.
class PutridActionEyes : public PutridAction {
public:
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    void Emit(float dt, SceneDataFinalStage& stage);

    std::array<Ref<Object>, 2> _gunPoints;  // the eyes; the right one is first
    Ref<Object> _root, _emiting;            // `_emiting` is active while the eyes shoot
    int _index = -1;
    float _interval = 0, _theta = 0, _duration = 0;
    bool _emitted = false;  // true: the eyes have shot bullets
};

// Three spiral arms of bullets around the boss fly inwards, and out again on the other side.
class Implosion : public PutridAction {
public:
    float MaxDistance = 1, DistanceGrowth = 1 / 75.0f;  // units, and units that are added in each frame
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
    float _counterToExit = 0;  // seconds until the action ends
};

// A grid of bullets fills the screen. Then a centre moves to where the hero was, and attracts all bullets,
// even those of other actions.
class GravityField : public PutridAction {
public:
    float Speed = 1;      // speed of the centre in units per second
    float size = 10;      // width and height of the grid in units
    float GridCount = 5;  // number of bullets in a row or column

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
    float _distance = 0;  // width and height of the part of the grid that is already drawn, in units
    float _interval = 0, _counterToExit = 0;
};

// A ball that chases the hero, a little slower than he runs, with a string of bullets behind it.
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
    // seconds until the ball starts, then until it stops chasing the hero, and then until it has faded out
    float _delay = 0, _counterGrow = 0, _counterToExit = 0;
};

// A mouth appears above the hero, opens and closes, and then lets drops fall on him. The clip of the mouth
// switches on the hit box.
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
    // seconds until the mouth stops following the hero, and after that until the action ends
    float _duration = 0, _fadingDuration = 0;
};

// Three monsters of one kind come out of the boss.
class SummonMinion : public PutridAction {
public:
    void Init(int, SceneDataFinalStage&) override {}
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;

private:
    float _duration = 0, _durationToSommon = 0;  // seconds until the action ends, and until the monsters come
};

// Souls that move towards the hero, and burst into blood when their time is over.
class HumanBatteriesArmy : public HumanBatteriesForLadders {
public:
    explicit HumanBatteriesArmy(int count);
    // Updates the souls and the blood in each frame.
    void Step(float dt, ExplodingBlood& blood);

protected:
    Vec2 LocalPosition(Unit& unit, Vec2 localPosition, float dt) override;
};

// A single ring of souls.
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
    float _delayToExit = 0;  // seconds until the action ends
};

}  // namespace pellorin::final_boss
