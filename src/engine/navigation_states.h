#pragma once

#include "engine/input_state.h"

namespace pellorin {

// Gives the input to the menus that are grids, for as long as one of them is current. It is requested when
// such a menu opens while the player walks.
class UINavi : public UserInputState {
public:
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// Asks whether to continue the game or to return to the title. No page uses it.
class PauseGame : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// Hides its own object on Escape. No page uses it.
class EscToDeactive : public Component {
public:
    void Update(float dt) override;
};

}  // namespace pellorin
