#pragma once

#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Rings of big bullets that curve, each ring to the other side. All big bullets shed a small one at the same
// time and in the same direction. A big bullet that has hit flies on, but no longer hurts.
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
    float _direction = 1;  // the side to which the next ring curves
};

}  // namespace pellorin::final_boss
