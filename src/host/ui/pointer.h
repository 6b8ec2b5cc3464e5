#pragma once

#include <functional>
#include <vector>

#include "host/scene/component.h"

// How the mouse and fingers reach the user interface. A component derives from one of the listeners below to
// receive events. Enter and exit events go to the object under the pointer and all its parents. Any other
// event only goes to the nearest of these objects that has a listener for it.
//
// If an object moves under a resting pointer, it is only entered when the pointer moves, presses or scrolls.
// So a page that opens there doesn't react to the mouse of a player who uses keys.
namespace host {

struct PointerEvent {
    Vec2 Place;  // position on the screen in points
    Vec2 Moved;  // movement since the last frame
    Vec2 Wheel;
    int Pointer = -1;   // -1: the mouse; otherwise the finger's number
    int Button = 0;     // 0: left, 1: right, 2: middle
    int Clicks = 1;     // 2: this is the second click of a double click
    double When = 0;    // unscaled time in seconds, as in Time()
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

// Lets code receive pointer events without a component class of its own.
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

// Like PointerCallbacks, but for drags. A ScrollView around the object doesn't receive these drags.
class DragCallbacks : public Component, public PointerDragListener {
public:
    std::vector<PointerCallbacks::Callback> Begin, Drag, End;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
};

// Returns the object of the frontmost graphic at this position on the screen that the pointer can hit, or
// null.
Object* InterfaceAt(Vec2 place);
// Returns true if the mouse or a finger is over the user interface.
bool IsPointerOverInterface();

}  // namespace host
