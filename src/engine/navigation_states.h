#pragma once

#include "engine/input_state.h"

namespace pellorin {

// The input state for menus that are grids. It is requested when such a menu opens while the player walks,
// and stays until no such menu is open.
class UINavi : public UserInputState {
public:
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// Asks the player whether to continue or to return to the title. No page uses it.
class PauseGame : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// Hides its own object when Escape is pressed. No page uses it.
class EscToDeactive : public Component {
public:
    void Update(float dt) override;
};

}  // namespace pellorin
