#pragma once

#include "engine/input_state.h"
#include "engine/joystick.h"
#include "localization/text_localizer.h"

// The page over the title that finds out the controller's make. It asks the player to press the button that
// confirms, the button that denies, and the first button again. Each step is an input state. A wrong button
// leads back to the step before.
namespace pellorin {

// The first step, which also owns the page. If the player presses Escape, the game ignores the controller
// until one of its buttons is pressed.
class JoystickDetecive : public UserInputState, public std::enable_shared_from_this<JoystickDetecive> {
public:
    explicit JoystickDetecive(Object& root) : Root(root) {}

    Ref<Object> Root;  // the panel; it is hidden until the first Enter

    void Enter(pellorin::MainEngine& engine) override;
    void Initialize(pellorin::MainEngine&) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

    // Closes the page. The title's menu gets the input again.
    void Leave(pellorin::MainEngine& engine);

private:
    void SetScenario(JoystickScenario scenario, pellorin::MainEngine& engine);

    TextLocalizer _ugui;
};

class XboxDenyCheck : public UserInputState, public std::enable_shared_from_this<XboxDenyCheck> {
public:
    XboxDenyCheck(std::shared_ptr<JoystickDetecive> back, TextLocalizer text)
        : _text(std::move(text)), _back(std::move(back)) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

private:
    TextLocalizer _text;
    std::shared_ptr<JoystickDetecive> _back;
};

class DoubleCheck : public UserInputState {
public:
    DoubleCheck(std::shared_ptr<XboxDenyCheck> back, TextLocalizer text)
        : _text(std::move(text)), _back(std::move(back)) {}

    void Update(float deltaTime, pellorin::MainEngine& engine) override;

private:
    TextLocalizer _text;
    std::shared_ptr<XboxDenyCheck> _back;
};

class Finished : public UserInputState {
public:
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

}  // namespace pellorin
