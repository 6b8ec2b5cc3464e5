#pragma once

#include <map>
#include <vector>

#include "components/game/fx_pool.h"
#include "host/drawing/sprite.h"
#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Three honest people appear, each with a gun, and shoot fans at the hero; a long hand sweeps past him now
// and then. They fade out when the action is over, and stay hidden in the scene until the next time.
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
    std::map<const FxItem*, float> _turns;  // direction in which each hand sweeps; 1: counter-clockwise
    float _direction = 1;                   // the side to which the last hand sweeps
    // Seconds.
    float _rateCounter = 0, _rateOfHandCounter = 0, _fadeInCounter = 0, _counterToFadeOut = 0;
};

}  // namespace pellorin::final_boss
