#pragma once

#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Rings of big bullets that fly in curves. Each ring curves to the other side than the one before. All big
// bullets drop a small bullet at the same time and in the same direction. If a big bullet has hit the hero,
// it flies on but is harmless.
class ScarletZovizuvuController : public Pattern {
public:
    explicit ScarletZovizuvuController(const Data::ScarletZovizuvu& data);

    void Enter(SceneDataFinalStage&) override { _counter = 0; }
    void UpdateActive(float dt, SceneDataFinalStage& stage, float rate) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override { _bullets->ClearBullets(); }
    std::shared_ptr<BulletPool> Bullets() override { return _bullets; }

private:
    void ShootRing(SceneDataFinalStage& stage);
    void Shed(SceneDataFinalStage& stage, Vec2 place);

    const Data::ScarletZovizuvu& _data;
    std::shared_ptr<BulletPool> _bullets;
    int _index = -1, _indexSub = -1;
    float _counter = 0, _subCounter = 0;  // seconds until the next ring, and until the next small bullets
    int _subWave = 0;
    float _direction = 1;  // the side to which the next ring curves: 1 or -1
};

}  // namespace pellorin::final_boss
