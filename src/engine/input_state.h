#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/names.h"
#include "host/ui/pointer.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;

// A mode in which the player's input means something of its own: walking in a stage, a menu page, a question.
// Exactly one is current and gets the frame; see MainEngine for how they follow each other. A state is made
// once by its page and entered as often as needed. The engine shares it while it is current, so a state may
// drop its own page.
class UserInputState {
public:
    pellorin::MainEngine* Engine = nullptr;      // the engine that entered the state last
    std::weak_ptr<UserInputState> UpgradeState;  // the state to which a page of the status book leads back

    virtual ~UserInputState() = default;

    // An override must call this one first. A request for another state that is made in here is lost: make it
    // in the first Update.
    virtual void Enter(pellorin::MainEngine& engine);
    virtual void Initialize(pellorin::MainEngine&) {}  // called once, by the first Enter
    virtual void Update(float deltaTime, pellorin::MainEngine& engine) = 0;
    virtual void Exit() {}

    // Called for the pointer on any rectangle that has a MouseInput, also on one of another state.
    virtual void Click(Rect&, pellorin::MainEngine&) {}
    virtual void Hover(Rect&, pellorin::MainEngine&) {}
    virtual void DoubleClick(Rect&, pellorin::MainEngine&) {}
    virtual void HoverExit(Rect&, pellorin::MainEngine&) {}

protected:
    // Moves through a grid of rectangles (see GridNavigate) for a page that draws its own cursor.
    static bool GridNavigateWithOutHover(int width, std::span<const Ref<Rect>> rects, int& index,
                                         pellorin::MainEngine& engine);

private:
    bool _initialized = false;
};

// Rectangles of a page that belong to one state.
struct UiRemakeNav {
    std::vector<Ref<Rect>> Rects;
    std::shared_ptr<UserInputState> State;
};

// Passes the pointer's events on this object's rectangle to the current state. If keys have moved the choice
// to another rectangle, the pointer takes it back as soon as it moves or presses.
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
    void OnPointerDown(const PointerEvent&) override { TakeBack(); }

private:
    void TakeBack();

    double _counter = 0;  // seconds left for a second click that makes a double click, in unscaled time
    // Whether the deny key was pressed; then moves of the pointer don't count until it enters again.
    bool _steppedBack = false;
};

}  // namespace pellorin

namespace redev::quastel {

// An empty component that scenes may have. Nothing reads it.
class MouseInputDisableer : public Component {};

}  // namespace redev::quastel
