#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/names.h"
#include "host/ui/pointer.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;

// A mode in which the player's input has its own meaning: walking in a stage, a menu page, a question.
// Exactly one state is current, and only this one is updated; see MainEngine for how states change. A page
// creates its states once and can enter them again and again. The engine keeps the current state alive, so a
// state may delete its own page.
class UserInputState {
public:
    pellorin::MainEngine* Engine = nullptr;      // the engine that last entered this state
    std::weak_ptr<UserInputState> UpgradeState;  // `EatState` only: the state that the up key returns to

    virtual ~UserInputState() = default;

    // An override must call this function first. Don't request another state in here, because the request
    // would be lost: do it in the first Update.
    virtual void Enter(pellorin::MainEngine& engine);
    virtual void Initialize(pellorin::MainEngine&) {}  // called once, by the first Enter
    virtual void Update(float deltaTime, pellorin::MainEngine& engine) = 0;
    virtual void Exit() {}

    // Called when the pointer uses a rectangle that has a MouseInput, even if the rectangle belongs to
    // another state.
    virtual void Click(Rect&, pellorin::MainEngine&) {}
    virtual void Hover(Rect&, pellorin::MainEngine&) {}
    virtual void DoubleClick(Rect&, pellorin::MainEngine&) {}
    virtual void HoverExit(Rect&, pellorin::MainEngine&) {}

protected:
    // Moves the cursor through a grid of rectangles (see GridNavigate), for a page that draws its own cursor.
    static bool GridNavigateWithOutHover(int width, std::span<const Ref<Rect>> rects, int& index,
                                         pellorin::MainEngine& engine);

private:
    bool _initialized = false;
};

// Rectangles on a page that all belong to one input state.
struct UiRemakeNav {
    std::vector<Ref<Rect>> Rects;
    std::shared_ptr<UserInputState> State;
};

// Passes pointer events on this object's rectangle to the current input state. If the player has moved the
// cursor away with keys, it returns to this rectangle as soon as the pointer moves or clicks here.
class MouseInput : public Component,
                   public PointerClickListener,
                   public PointerHoverListener,
                   public PointerPressListener {
public:
    void Update(float dt) override;
    void OnPointerClick(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerMove(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override { ChooseByPointer(); }

private:
    void ChooseByPointer();

    double _counter = 0;  // seconds (unscaled) in which another click would make a double click
    // True after the deny key was pressed. Then moving the pointer doesn't choose this rectangle, until the
    // pointer enters it again.
    bool _steppedBack = false;
};

}  // namespace pellorin

namespace redev::quastel {

// Scenes may contain this component, but it does nothing.
class MouseInputDisableer : public Component {};

}  // namespace redev::quastel
