#pragma once

#include <memory>
#include <vector>

#include "bullets/human_batteries.h"
#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Bursts of blood, made of bullets: some fly off at once, the others one by one in a spiral. They slow down,
// and disappear after a second. The action that owns this object updates it, and adds the bullets to those
// that can hurt the hero.
class ExplodingBlood {
public:
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

    void ExplodingBloodBulletsInit();
    void ExplodingBloodEmit(Vec2 position);
    void ExplodingBloodBulletsUpdate(float dt);
    void Clear();  // turns each bullet that still flies into an orb of experience
    void Destroy();

private:
    void Launch(Vec2 position, Vec2 velocity);

    static inline float _theta = 0;  // the spiral's angle, shared by all bursts

    std::shared_ptr<BulletPool> _bullets;
    int _bulletIndex = -1;
    Vec2 _position;
    int _count = 0;  // bullets of the spiral that haven't been shot yet
    int _direction = 1;
};

// Souls that drift slowly. They can only hit while they are clearly visible.
class HumanBatteriesForLadders : public quastel::HumanBatteries {
protected:
    Vec2 LocalPosition(Unit& unit, Vec2 localPosition, float dt) override;
};

// Makes a platform of souls below the hero every five seconds. The souls burst when the platform ends. The
// boss's settings don't use this action.
class SoulPlatform : public PutridAction {
public:
    ~SoulPlatform() override;
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage&) override {}
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;

private:
    std::vector<Ref<Object>> _instance;
    int _index = -1;
    float _interval = 0;  // seconds until the next platform
    ExplodingBlood _explodingBlood;
};

}  // namespace pellorin::final_boss
