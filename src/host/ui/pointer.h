#pragma once

#include <functional>
#include <vector>

#include "host/scene/component.h"

// How the mouse and fingers reach the interface. A component receives events by deriving from one of the
// listeners below. Enter and exit events go to the object under the pointer and all its parents; any other
// event goes to the first of them that has a listener for it. An object that slides under a resting pointer
// is entered only once the pointer moves, presses or scrolls, so that a page that opens there doesn't react
// to the mouse of a player who uses keys.
namespace host {

struct PointerEvent {
    Vec2 Place;  // on the screen, in points
    Vec2 Moved;  // since the last frame
    Vec2 Wheel;
    int Pointer = -1;   // -1 is the mouse, else the finger's number
    int Button = 0;     // left, right, middle
    int Clicks = 1;     // 2 for the second of a double click
    double When = 0;    // unscaled seconds, as in Time()
    Ref<Object> Under;  // the object under the pointer
};

class PointerHoverListener {
public:
    virtual ~PointerHoverListener() = default;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
    virtual void OnPointerMove(const PointerEvent&) {}
};
class PointerPressListener {
public:
    virtual ~PointerPressListener() = default;
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}  // also called if the pointer has left the object
};
class PointerClickListener {
public:
    virtual ~PointerClickListener() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};
class PointerDragListener {
public:
    virtual ~PointerDragListener() = default;
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnEndDrag(const PointerEvent&) {}
};
class PointerWheelListener {
public:
    virtual ~PointerWheelListener() = default;
    virtual void OnPointerWheel(const PointerEvent&) = 0;
};

// Lets code receive pointer events without a class of its own.
class PointerCallbacks : public Component,
                         public PointerHoverListener,
                         public PointerPressListener,
                         public PointerClickListener {
public:
    using Callback = std::function<void(const PointerEvent&)>;
    std::vector<Callback> Enter, Exit, Down, Up, Click;

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
};

// The same for drags, which then don't reach a ScrollView above.
class DragCallbacks : public Component, public PointerDragListener {
public:
    std::vector<PointerCallbacks::Callback> Begin, Drag, End;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
};

// Returns the object of the topmost graphic at this position on the screen that takes the pointer, or null.
Object* InterfaceAt(Vec2 place);
// Whether the mouse or a finger is over the interface.
bool IsPointerOverInterface();

}  // namespace host
