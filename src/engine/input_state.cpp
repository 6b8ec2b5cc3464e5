/*
 * Prepares input states when they are entered and turns pointer events on rectangles into calls of
 * the current state. The receiver is whichever state is current at that moment, even if another
 * one owns the rectangle. Between events, MouseInput::Update runs down the time for a double click
 * and remembers a press of the deny key.
 */
#include "engine/input_state.h"

#include "engine/main_engine.h"
#include "engine/page_sounds.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {
namespace {

constexpr double kDoubleClickSeconds = 0.5;
constexpr float kMoveThreshold = 3;  // points in one frame; smaller movements of the pointer are ignored

// Passes a pointer event to the current input state. Does nothing while no game runs.
void PassPointerEvent(const Component& input, void (UserInputState::*event)(Rect&, MainEngine&)) {
    if (MainEngine* engine = MainEngine::Instance()) {
        // Keeps the state alive, because it may close its own page during this call.
        std::shared_ptr<UserInputState> current = engine->CurrentState();
        (current.get()->*event)(*input.Owner().Get<Rect>(), *engine);
    }
}

}  // namespace

void UserInputState::Enter(pellorin::MainEngine& engine) {
    // Set before Initialize, so that an override can already use it.
    Engine = &engine;
    if (!_initialized) {
        Initialize(engine);
        _initialized = true;
    }
}

bool UserInputState::GridNavigateWithOutHover(int width, std::span<const Ref<Rect>> rects, int& index,
                                              pellorin::MainEngine& engine) {
    bool moved = GridNavigate(width, rects, index, engine);
    engine.Ui->Hover(nullptr);
    return moved;
}

void MouseInput::Update(float) {
    _counter -= Time().UnscaledDelta;
    const MainEngine* engine = MainEngine::Instance();
    // Stays true until the pointer enters again, because the mouse may move many frames after the
    // key press.
    _steppedBack = _steppedBack || (engine && engine->Input->Deny.IsDown());
}
void MouseInput::OnPointerClick(const PointerEvent&) {
    PageSounds::Click();
    PassPointerEvent(*this, &UserInputState::Click);
    // With clicks at 0, 0.3 and 0.6 seconds, the second finds about 0.2 left and is double. It
    // sets the counter to 0, so the third starts a new pair instead of making another double
    // click.
    bool isDouble = _counter > 0;
    if (isDouble) {
        PassPointerEvent(*this, &UserInputState::DoubleClick);
    }
    _counter = isDouble ? 0 : kDoubleClickSeconds;
}
void MouseInput::OnPointerEnter(const PointerEvent&) {
    _steppedBack = false;
    PassPointerEvent(*this, &UserInputState::Hover);
}
void MouseInput::OnPointerExit(const PointerEvent&) {
    PassPointerEvent(*this, &UserInputState::HoverExit);
}
void MouseInput::OnPointerMove(const PointerEvent& event) {
    if (event.Moved.Length() > kMoveThreshold && !_steppedBack) {
        ChooseByPointer();
    }
}
void MouseInput::ChooseByPointer() {
    const MainEngine* engine = MainEngine::Instance();
    const auto owner = MainEngine::RectToInputState.find(Owner().Get<Rect>());
    // Rectangles without a registered state are skipped. If the owner is already current, no
    // further Hover is sent.
    if (engine && owner != MainEngine::RectToInputState.end() && owner->second != engine->CurrentState()) {
        PassPointerEvent(*this, &UserInputState::Hover);
    }
}

}  // namespace pellorin
