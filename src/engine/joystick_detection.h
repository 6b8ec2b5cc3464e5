#pragma once

#include "engine/input_state.h"
#include "engine/joystick.h"
#include "localization/text_localizer.h"

// The page over the title that learns a controller's make from the player: press the button that confirms,
// the one that denies, and the first one again. Each step is an input state; a wrong button leads a step
// back.
namespace pellorin {

// The first step, which also owns the page. After Escape the controller isn't used until one of its buttons
// is pressed.
class JoystickDetecive : public UserInputState, public std::enable_shared_from_this<JoystickDetecive> {
public:
    explicit JoystickDetecive(Object& root) : Root(root) {}

    Ref<Object> Root;  // the panel; it is hidden until the first Enter

    void Enter(pellorin::MainEngine& engine) override;
    void Initialize(pellorin::MainEngine&) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

    // Closes the page, and gives the input back to the title's menu.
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
