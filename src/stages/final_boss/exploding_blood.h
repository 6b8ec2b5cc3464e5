#pragma once

#include <memory>
#include <vector>

#include "bullets/human_batteries.h"
#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Bursts of blood that consist of bullets. Some bullets fly off at once, the others follow one by one in a
// spiral. They become slower, and disappear after a second. The boss's action or spell card that owns this
// object must update it, and must list its bullets among those that can hurt the hero.
class ExplodingBlood {
public:
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

    void ExplodingBloodBulletsInit();
    void ExplodingBloodEmit(Vec2 position);
    void ExplodingBloodBulletsUpdate(float dt);
    void Clear();  // replaces each flying bullet by an experience orb
    void Destroy();

private:
    void Launch(Vec2 position, Vec2 velocity);

    static inline float _theta = 0;  // current angle of the spiral; all bursts share it

    std::shared_ptr<BulletPool> _bullets;
    int _bulletIndex = -1;
    Vec2 _position;
    int _count = 0;  // how many bullets of the spiral haven't been shot yet
    int _direction = 1;
};

// Souls that move slowly. They can only hit the hero while they are clearly visible.
class HumanBatteriesForLadders : public quastel::HumanBatteries {
protected:
    Vec2 LocalPosition(Unit& unit, Vec2 localPosition, float dt) override;
};

// Creates a platform of souls under the hero every five seconds. When the platform disappears, its souls
// burst. The boss's settings don't contain this action.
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
