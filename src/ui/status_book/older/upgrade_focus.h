#pragma once

#include <memory>

#include "engine/input_state.h"

// The two buttons beside a dish on the page of the second chapter. The upper one upgrades the dish, the lower
// one cooks it. If the player chooses a dish that the hero has already eaten, the cursor moves to the upper
// button.
namespace pellorin {

class EatState : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

class UpgradeState : public UserInputState, public std::enable_shared_from_this<UpgradeState> {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;

private:
    const std::shared_ptr<EatState> _eat = std::make_shared<EatState>();
};

}  // namespace pellorin
