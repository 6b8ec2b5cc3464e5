#pragma once

#include <map>
#include <vector>

#include "components/game/fx_pool.h"
#include "host/drawing/sprite.h"
#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Three honest people appear, each with a gun, and shoot bullets at the hero in the form of a fan. Now and
// then a long hand sweeps past him. When the action is over, they fade out, and stay in the scene as
// invisible objects until the next time.
class DeathOfTheHonestController : public Pattern {
public:
    DeathOfTheHonestController(const Data::DeathOfTheHonest& data, SceneDataFinalStage& stage);

    void Enter(SceneDataFinalStage& stage) override;
    void UpdateActive(float dt, SceneDataFinalStage& stage, float rate) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override { Destroy(); }
    void Destroy() override;

private:
    void Shoot(SceneDataFinalStage& stage, float rate);
    void ShootFan(SceneDataFinalStage& stage, Vec2 from, int count, float sway);
    void SweepHand(SceneDataFinalStage& stage);

    const Data::DeathOfTheHonest& _data;
    Ref<Object> _root;
    std::vector<Ref<Object>> _gunPoints;
    std::vector<Ref<host::Sprite>> _spriteRenderers;
    int _index = -1;
    std::unique_ptr<Fx> _hands;
    std::map<const FxItem*, float> _turns;  // the direction in which each hand turns; 1: counter-clockwise
    float _direction = 1;                   // the direction in which the last hand turned
    // Seconds until the next fan and the next hand, and seconds that are left for fading in and out.
    float _rateCounter = 0, _rateOfHandCounter = 0, _fadeInCounter = 0, _counterToFadeOut = 0;
};

}  // namespace pellorin::final_boss
