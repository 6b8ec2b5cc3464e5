/*
 * Implements a button, a slider, a text field and a scroll view. Pointer handlers change a
 * control's state at once, while the updates in each frame do the shading, typing, blinking and
 * gliding. What is visible is derived from the state again after a change. Callbacks that report a
 * value run after it is stored, so they can already read it from the control.
 */
#include "host/ui/controls.h"

#include <algorithm>
#include <cmath>

#include "host/input/input.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kBlinkInterval = 0.5f;  // seconds for which the text cursor is visible, and then hidden

// Returns the position of `value` between `from` and `to`, from 0 to 1.
float ShareOf(float from, float to, float value) {
    // This also works if `from` is greater than `to`: between 10 and 0, the value 7.5 gives -2.5 /
    // -10 = 0.25. An empty range gives 0 instead of a division by zero.
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

// Counts characters, not bytes: in UTF-8 the bytes after the first one of a character have the
// form 10xxxxxx. A letter with the bytes 0xC3 0xA9 counts once.
size_t LetterCount(const std::string& text) {
    return static_cast<size_t>(
        std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xc0) != 0x80; }));
}

void DropLastLetter(std::string& text) {
    while (!text.empty() && (text.back() & 0xc0) == 0x80) {
        text.pop_back();
    }
    if (!text.empty()) {
        text.pop_back();
    }
}

template <class List, class... A>
void RunAll(const List& list, A&&... arguments) {
    List calls = list;  // a copy, because a callback may change the list or destroy its owner
    for (const auto& call : calls) {
        call(arguments...);
    }
}

}  // namespace

// --- Button ---

void Button::Fields(FieldList& fields) {
    fields.Add("Interactable", Interactable).Add("Clicked", Clicked);
    fields.Add("Normal", Normal).Add("Hovered", Hovered).Add("Pressed", Pressed).Add("Disabled", Disabled);
}

void Button::OnDisable() {
    // A button that is enabled again must not still look hovered or pressed.
    _hovered = _pressed = false;
    if (auto* graphic = Owner().Get<Graphic>()) {
        graphic->Shade = {};
    }
}

void Button::Update(float) {
    if (auto* graphic = Owner().Get<Graphic>()) {
        graphic->Shade = !Interactable || !IsInteractable(Owner()) ? Disabled
                         : _pressed                                ? Pressed
                         : _hovered                                ? Hovered
                                                                   : Normal;
    }
}

void Button::OnPointerClick(const PointerEvent& event) {
    if (event.Button == 0) {
        Press();
    }
}

void Button::Press() {
    if (IsActive() && Interactable && IsInteractable(Owner())) {
        RunAll(Clicked);
    }
}

// --- Slider ---

void Slider::Fields(FieldList& fields) {
    fields.Add("Min", Min).Add("Max", Max).Add("WholeNumbers", WholeNumbers).Add("Vertical", Vertical);
    fields.Add("Interactable", Interactable).Add("Fill", Fill).Add("Handle", Handle).Add("Value", _value);
    fields.Add("Changed", Changed);
}

void Slider::SetValueQuietly(float value) {
    // `std::clamp` needs ordered limits, but Min may be greater than Max. Infinity and NaN become
    // Min.
    value = std::clamp(std::isfinite(value) ? value : Min, std::min(Min, Max), std::max(Min, Max));
    _value = WholeNumbers ? std::round(value) : value;
    Show();
}

void Slider::SetValue(float value) {
    float before = _value;
    SetValueQuietly(value);
    // The comparison uses the limited and rounded value, so moving within the same whole number
    // calls nobody.
    if (_value != before) {
        RunAll(Changed, _value);
    }
}

void Slider::Show() {
    // With Min 0, Max 10 and the value 2.5, the share is 0.25: a horizontal fill is anchored from
    // (0, 0) to (0.25, 1), and the handle at (0.25, 0.5).
    float share = ShareOf(Min, Max, _value);
    Vec2 at = Vertical ? Vec2{0.5f, share} : Vec2{share, 0.5f};
    if (Fill) {
        Fill->SetAnchors({0, 0}, Vertical ? Vec2{1, share} : Vec2{share, 1});
    }
    if (Handle) {
        Handle->SetAnchor(at);
    }
}

void Slider::OnPointerDown(const PointerEvent& event) {
    const Rect* rect = Owner().Get<Rect>();
    if (!rect || !Interactable || !IsInteractable(Owner())) {
        return;
    }
    Area inner = rect->Inner();
    Vec2 place = ScreenToLocal(Owner(), event.Place);
    // In an area from -100 to 100, x = 50 gives the share 0.75. With Min 0 and Max 10 that is 7.5,
    // or 8 in whole numbers.
    float share =
        Vertical ? ShareOf(inner.min.y, inner.max.y, place.y) : ShareOf(inner.min.x, inner.max.x, place.x);
    SetValue(Lerp(Min, Max, share));
}

// --- InputField ---

void InputField::Fields(FieldList& fields) {
    fields.Add("Words", Words).Add("Placeholder", Placeholder).Add("MostLetters", MostLetters);
    fields.Add("Interactable", Interactable).Add("Typed", _typed).Add("Changed", Changed).Add("Ended", Ended);
}

void InputField::SetTyped(std::string_view text) {
    _typed = text;
    while (MostLetters > 0 && LetterCount(_typed) > static_cast<size_t>(MostLetters)) {
        DropLastLetter(_typed);
    }
    Show();
}

void InputField::Focus() {
    if (Interactable && IsInteractable(Owner()) && !_focused) {
        _focused = true;
        _blink = 0;
        SetTypingText(true);
        Show();
    }
}

void InputField::Blur() {
    if (_focused) {
        // This is cleared before the callbacks run, so one that calls `Blur` again doesn't start
        // them a second time.
        _focused = false;
        SetTypingText(false);
        Show();
        RunAll(Ended, _typed);
    }
}

void InputField::Update(float) {
    if (!_focused) {
        return;
    }
    _blink += Time().UnscaledDelta;
    if (!TypedText().empty() || KeyTyped(KeyCode::Backspace)) {
        std::string now = _typed + std::string(TypedText());
        if (KeyTyped(KeyCode::Backspace)) {
            DropLastLetter(now);
        }
        std::string before = _typed;
        SetTyped(now);
        // Letters beyond the limit are cut off again: with "abc" and a limit of 3, typing "d"
        // leaves "abc", and `Changed` isn't called.
        if (_typed != before) {
            _blink = 0;
            RunAll(Changed, _typed);
        }
    }
    Show();
    const Rect* rect = Owner().Get<Rect>();
    bool elsewhere =
        KeyDown(KeyCode::Mouse0) && rect && !rect->Inner().Contains(ScreenToLocal(Owner(), MousePlace()));
    if (KeyDown(KeyCode::Return) || KeyDown(KeyCode::KeypadEnter) || KeyDown(KeyCode::Escape) || elsewhere) {
        Blur();
    }
}

void InputField::Show() {
    bool caret = _focused && std::fmod(_blink, 2 * kBlinkInterval) < kBlinkInterval;
    if (Words) {
        Words->Style.Tags = false;  // tags that the player types are shown as plain text
        Words->Words = _typed;
        // Composed text and the cursor are only added to the shown words. They aren't in `_typed`,
        // so callbacks don't receive them.
        if (_focused) {
            Words->Words += ComposedText();
        }
        if (caret) {
            Words->Words += '|';
        }
    }
    if (Placeholder) {
        Placeholder->SetEnabled(_typed.empty() && !_focused);
    }
}

// --- ScrollView ---

void ScrollView::Fields(FieldList& fields) {
    fields.Add("Content", Content).Add("Horizontal", Horizontal).Add("Vertical", Vertical);
    fields.Add("WheelStep", WheelStep).Add("Glides", Glides).Add("Glide", Glide).Add("Changed", Changed);
}

Vec2 ScrollView::Room() const {
    const Rect* own = Owner().Get<Rect>();
    if (!Content || !own) {
        return {};
    }
    Vec2 more = Content->Size() - own->Size();
    return {Horizontal ? std::max(0.0f, more.x) : 0, Vertical ? std::max(0.0f, more.y) : 0};
}

// Returns how far the content is scrolled, from (0, 0) at the lower left end to (1, 1) at the upper right
// end.
Vec2 ScrollView::Position() const {
    Vec2 room = Room();
    const Rect* own = Owner().Get<Rect>();
    if (!Content || !own) {
        return {0, 1};
    }
    // If the view reaches from 0 to 100 and the content is 300 high, the room is 200. With its
    // lower edge at -200 the content's top is visible, and y is 1; at 0 its bottom is visible, and
    // y is 0. Without room the position is (0, 1), the upper left end.
    Vec2 low = Content->Owner().LocalPosition().XY() + Content->Inner().min;
    Vec2 outside = own->Inner().min - low;
    return {room.x > 0 ? Clamp01(outside.x / room.x) : 0, room.y > 0 ? Clamp01(outside.y / room.y) : 1};
}

void ScrollView::SetPosition(Vec2 position) {
    Vec2 room = Room(), now = Position();
    MoveBy((now - position) * room);
}

void ScrollView::MoveBy(Vec2 way) {
    const Rect* own = Owner().Get<Rect>();
    if (!Content || !own) {
        return;
    }
    Area view = own->Inner();
    Vec2 room = Room(), low = Content->Owner().LocalPosition().XY() + Content->Inner().min;
    Vec2 wanted{Horizontal ? std::clamp(low.x + way.x, view.min.x - room.x, view.min.x) : low.x,
                Vertical ? std::clamp(low.y + way.y, view.min.y - room.y, view.min.y) : low.y};
    // Content that is smaller than the view stays at the top.
    if (Vertical && room.y == 0) {
        wanted.y = view.max.y - Content->Size().y;
    }
    // Only the difference is added, so the result doesn't depend on the content's anchors.
    Content->SetAnchoredPosition(Content->AnchoredPosition() + wanted - low);
}

void ScrollView::Reveal(const Rect& item) {
    const Rect* own = Owner().Get<Rect>();
    if (!own) {
        return;
    }
    Area view = own->Inner(), inner = item.Inner();
    Vec2 low = Owner().ToLocal(item.Owner().ToWorld(inner.min)).XY();
    Vec2 high = Owner().ToLocal(item.Owner().ToWorld(inner.max)).XY();
    // In a view from 0 to 100, an item from -30 to -10 is shifted by 30, one from 110 to 130 by
    // -30, and a fully visible one not at all.
    auto shift = [](float from, float to, float least, float most) {
        return from < least ? least - from : to > most ? most - to : 0;
    };
    StopGliding();
    MoveBy({shift(low.x, high.x, view.min.x, view.max.x), shift(low.y, high.y, view.min.y, view.max.y)});
}

void ScrollView::OnBeginDrag(const PointerEvent&) {
    _dragged = true;
    _speed = {};
}

void ScrollView::OnDrag(const PointerEvent& event) {
    Vec2 way = ScreenToLocal(Owner(), event.Place) - ScreenToLocal(Owner(), event.Place - event.Moved);
    MoveBy(way);
    // Averaging with the earlier speed evens out single jerks. A steady drag at 100 points per
    // second gives 50, 75, 87.5 and so on.
    _speed = Lerp(_speed, way / kFrameSeconds, 0.5f);
}

void ScrollView::OnPointerWheel(const PointerEvent& event) {
    _speed = {};
    MoveBy({event.Wheel.x * WheelStep, -event.Wheel.y * WheelStep});
}

void ScrollView::Update(float) {
    if (Glides && !_dragged && _speed.LengthSquared() > 1) {
        float dt = Time().UnscaledDelta;
        // `Glide` is the part of the speed that is left after one second. The power makes the
        // slowing independent of the frame rate.
        _speed *= std::pow(Glide, dt);
        MoveBy(_speed * dt);
    }
}

void ScrollView::LateUpdate(float) {
    // Comparing once in each frame reports several moves as one, and also notices when a change of
    // size has shifted the position.
    Vec2 position = Position();
    if (position != _told) {
        _told = position;
        RunAll(Changed, position);
    }
}

}  // namespace host
