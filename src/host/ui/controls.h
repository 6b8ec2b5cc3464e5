#pragma once

#include <functional>
#include <string>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"

// Controls that a player uses with the pointer. A control needs a Graphic on the same object, which the
// pointer can hit. When the player uses a control, its callbacks are called; they may destroy the control.
namespace host {

class Button : public Component,
               public PointerClickListener,
               public PointerHoverListener,
               public PointerPressListener {
public:
    bool Interactable = true;
    // Colours that are multiplied with the graphic's own colour: normally, under the pointer, while pressed,
    // and while switched off.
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
    // Acts as if the player had clicked the button, if it is interactable.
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
    Ref<Rect> Fill;    // extends from the beginning to the value
    Ref<Rect> Handle;  // moves to the value
    std::vector<std::function<void(float)>> Changed;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(); }
    void Start() override { Show(); }
    float Value() const { return _value; }
    void SetValue(float value);  // also calls the callbacks if the value changes
    void SetValueQuietly(float value);
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { OnPointerDown(event); }

private:
    void Show();
    float _value = 0;
};

// A line of text that the player can type. It receives the keyboard after a click or a call of Focus, until
// Return, Escape or a click elsewhere.
class InputField : public Component, public PointerClickListener {
public:
    Ref<Text> Words;        // shows the typed text
    Ref<Text> Placeholder;  // visible while the text is empty
    int MostLetters = 0;    // greatest number of letters; 0: no limit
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

// Scrolls content that is larger than the view, by dragging or with the mouse wheel. After a quick drag the
// content continues to move for a while.
class ScrollView : public Component, public PointerDragListener, public PointerWheelListener {
public:
    Ref<Rect> Content;
    bool Horizontal = false;
    bool Vertical = true;
    float WheelStep = 60;  // points for each step of the mouse wheel
    bool Glides = true;    // true: the content continues to move after a quick drag
    float Glide = 0.135f;  // fraction of the speed that is left after one second
    // callbacks that get the new position, also if code has moved the content
    std::vector<std::function<void(Vec2)>> Changed;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void LateUpdate(float dt) override;
    void OnBeginDrag(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override { _dragged = false; }
    void OnPointerWheel(const PointerEvent& event) override;

    // Returns the scroll position: (0, 1) shows the upper left corner of the content, (1, 0) the lower right
    // one.
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    // Scrolls just as far as necessary to show the whole item.
    void Reveal(const Rect& item);
    void StopGliding() { _speed = {}; }

private:
    Vec2 Room() const;  // how far the content can scroll
    void MoveBy(Vec2 way);
    Vec2 _speed;  // units per second
    Vec2 _told{0, 1};
    bool _dragged = false;
};

}  // namespace host
