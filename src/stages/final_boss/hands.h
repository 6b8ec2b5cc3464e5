#pragma once

#include "components/game/fx_pool.h"
#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Creates an effect with `count` copies of the scene's object `prefab`. The copies hurt the hero.
std::unique_ptr<Fx> MakeHands(SceneDataFinalStage& stage, std::string_view prefab, int count, int damage);
// Launches the next hand at `place`. `turn` is its direction in degrees.
FxItem& LaunchHand(Fx& hands, Vec2 place, float turn);

// Rings of hands that appear around the boss one after another. Each ring is larger than the one before. One
// hand in each ring is in the direction of the hero.
class WebOfHands : public Pattern {
public:
    WebOfHands(const Data::WebOfHand& data, SceneDataFinalStage& stage);

    void Enter(SceneDataFinalStage&) override { Layer = 0; }
    void UpdateActive(float dt, SceneDataFinalStage& stage, float rate) override;

    int Layer = 0;  // how many rings have appeared since the action began

private:
    const Data::WebOfHand& _data;
    std::unique_ptr<Fx> _hands;
    float _counter = 0;  // seconds until the next ring
};

// The big hand in the arena, which comes down on the hero. Each time it grabs the hero, he has to survive in
// the arena for one second longer. The hand's clip decides when it attacks.
class HandGrabController : public Pattern {
public:
    explicit HandGrabController(const Data::HandGrab& data) : _data(data) {}

    void Enter(SceneDataFinalStage& stage) override;
    void Exit() override;
    void Update(float dt, SceneDataFinalStage& stage) override;

private:
    void Find(SceneDataFinalStage& stage);

    const Data::HandGrab& _data;
    Ref<Object> _root;
    float _counter = 0;  // seconds until the hand is hidden
};

}  // namespace pellorin::final_boss
