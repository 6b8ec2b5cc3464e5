#pragma once

#include <functional>
#include <string>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"

// Controls that a player uses with the pointer. Each is a component beside a Graphic that takes the pointer.
// It calls its callbacks when the player does something; they may destroy the object itself.
namespace host {

class Button : public Component,
               public PointerClickListener,
               public PointerHoverListener,
               public PointerPressListener {
public:
    bool Interactable = true;
    // Colours that multiply that of its own graphic: normally, under the pointer, held down, and switched
    // off.
    Color Normal, Hovered{0.96f, 0.96f, 0.96f, 1}, Pressed{0.78f, 0.78f, 0.78f, 1},
        Disabled{0.78f, 0.78f, 0.78f, 0.5f};
    std::vector<std::function<void()>> Clicked;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    void Update(float dt) override;
    void OnPointerEnter(const PointerEvent&) override { _hovered = true; }
    void OnPointerExit(const PointerEvent&) override { _hovered = false; }
    void OnPointerDown(const PointerEvent& event) override { _pressed = event.Button == 0; }
    void OnPointerUp(const PointerEvent&) override { _pressed = false; }
    void OnPointerClick(const PointerEvent& event) override;
    // Acts as if it had been clicked, if it is interactable.
    void Press();

private:
    bool _hovered = false, _pressed = false;
};

class Slider : public Component, public PointerPressListener, public PointerDragListener {
public:
    float Min = 0, Max = 1;
    bool WholeNumbers = false;
    bool Vertical = false;
    bool Interactable = true;
    Ref<Rect> Fill;    // stretched from the beginning to the value
    Ref<Rect> Handle;  // moved to the value
    std::vector<std::function<void(float)>> Changed;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(); }
    void Start() override { Show(); }
    float Value() const { return _value; }
    void SetValue(float value);  // calls the callbacks if the value changes
    void SetValueQuietly(float value);
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { OnPointerDown(event); }

private:
    void Show();
    float _value = 0;
};

// A line of text that the player types. It has the keyboard from a click, or Focus, until Return, Escape or a
// click elsewhere.
class InputField : public Component, public PointerClickListener {
public:
    Ref<Text> Words;        // shows what was typed
    Ref<Text> Placeholder;  // shown while it is empty
    int MostLetters = 0;    // 0: any number
    bool Interactable = true;
    std::vector<std::function<void(const std::string&)>> Changed, Ended;

    void Fields(FieldList& fields) override;
    void OnDisable() override { Blur(); }
    void Update(float dt) override;
    void OnPointerClick(const PointerEvent&) override { Focus(); }

    const std::string& Typed() const { return _typed; }
    void SetTyped(std::string_view text);
    bool IsFocused() const { return _focused; }
    void Focus();
    void Blur();

private:
    void Show();
    std::string _typed;
    bool _focused = false;
    float _blink = 0;
};

// Moves a content that is larger than its own area, by dragging and by the wheel, and glides on after a
// throw.
class ScrollView : public Component, public PointerDragListener, public PointerWheelListener {
public:
    Ref<Rect> Content;
    bool Horizontal = false;
    bool Vertical = true;
    float WheelStep = 60;                            // points per notch
    bool Glides = true;                              // after a throw
    float Glide = 0.135f;                            // fraction of the speed that is left after a second
    std::vector<std::function<void(Vec2)>> Changed;  // gets the position, also if code has moved the content

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void LateUpdate(float dt) override;
    void OnBeginDrag(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override { _dragged = false; }
    void OnPointerWheel(const PointerEvent& event) override;

    // (0, 1) shows the content's upper left corner, (1, 0) its lower right one.
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    // Scrolls just far enough to show all of the item.
    void Reveal(const Rect& item);
    void StopGliding() { _speed = {}; }

private:
    Vec2 Room() const;  // how much larger the content is than the view
    void MoveBy(Vec2 way);
    Vec2 _speed;  // units per second
    Vec2 _told{0, 1};
    bool _dragged = false;
};

}  // namespace host
