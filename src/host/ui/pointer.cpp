#include "host/ui/pointer.h"

#include <algorithm>

#include "host/input/input.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/ui/interface_state.h"

namespace host {
namespace {

constexpr float kDragDistance = 8;  // points by which a pressed pointer may move and still click
// points; a finger's second tap within this distance counts as the same position
constexpr float kFingertipRadius = 40;
constexpr double kDoubleClickTime = 0.4;  // greatest time in seconds between the two clicks of a double click
constexpr int kButtons = 3;

// The state of one button of a pointer.
struct Held {
    Ref<Object> Pressed;  // the object that was pressed
    Ref<Object> Clicked;  // the object that is clicked if the pointer is still on it at the release
    Ref<Object> Dragged;
    bool IsDragging = false;
    Vec2 From;
};
struct PointerState {
    int Id;
    Vec2 Place;
    std::vector<Ref<Object>> Hovered;  // the objects that the pointer has entered, from the root inwards
    Ref<Object> Under;                 // the object under the pointer now
    Held Buttons[kButtons];
    Ref<Object> LastClicked;
    double LastClickTime = -1;
    int Clicks = 0;
};
std::vector<PointerState> states;

// The last press of any pointer.
struct {
    Ref<Object> Heard;
    Vec2 Place;
    double When = -1;
} lastPress;

// Calls the listeners of one kind on the first object that has any, from `object` upwards. Returns that
// object.
template <class Listener, class Call>
Object* CallListeners(Object* object, Call call) {
    for (; object; object = object->Parent()) {
        static std::vector<Ref<Component>> heard;
        size_t base = heard.size();
        for (Component* component : object->Components()) {
            if (component->IsActive() && As<Listener>(*component)) {
                heard.emplace_back(*component);
            }
        }
        bool any = heard.size() > base;
        for (size_t i = base, end = heard.size(); i < end; ++i) {
            if (Component* component = heard[i].Get()) {
                try {
                    call(*As<Listener>(*component));
                } catch (...) {
                    LogCaughtException(*component, "pointer event");
                }
            }
        }
        heard.resize(base);
        if (any) {
            return object;
        }
    }
    return nullptr;
}

template <class Listener>
Object* Hearer(Object* object) {
    return CallListeners<Listener>(object, [](Listener&) {});
}

// Returns the object of the frontmost graphic at this position, or null. Searches `object` and its children.
Object* HitBelow(const Object& object, const Mat& toScreen, Vec2 place, bool canBeHit) {
    const Rect* rect = nullptr;
    const Graphic* graphic = nullptr;
    bool masked = false;
    for (Component* component : object.Components()) {
        if (auto* found = As<Rect>(*component)) {
            rect = found;
        } else if (!component->IsActive()) {
            continue;
        } else if (auto* drawn = As<Graphic>(*component)) {
            graphic = drawn->TakesPointer ? drawn : graphic;
        } else if (auto* group = As<CanvasGroup>(*component)) {
            canBeHit = group->BlocksPointer && (canBeHit || group->IgnoresParents);
        } else if (As<Mask>(*component)) {
            masked = true;
        }
    }
    Vec2 local;
    bool inside = rect && (graphic || masked) && LocalPlace(toScreen, object, place, local) &&
                  rect->Inner().Contains(local);
    if (masked && !inside) {
        return nullptr;
    }
    auto children = object.Children();
    for (size_t i = children.size(); i-- > 0;) {
        const Object& child = *children[i];
        if (!child.IsActive()) {
            continue;
        }
        const auto* canvas = child.Get<Canvas>();
        if (canvas && (!canvas->IsActive() || !canvas->TakesPointer || IsDrawnSeparately(*canvas))) {
            continue;
        }
        if (Object* hit = HitBelow(child, toScreen, place, canBeHit)) {
            return hit;
        }
    }
    return inside && graphic && canBeHit ? &graphic->Owner() : nullptr;
}

// Updates the list of objects that the pointer is on, and notifies them. If `enters` is false, the player
// hasn't moved the pointer, but an object has moved under it. Then only the objects that the pointer has left
// are notified.
void Hover(PointerState& state, Object* under, const PointerEvent& event, bool enters) {
    static std::vector<Ref<Object>> now;
    now.clear();
    for (Object* object = under; object; object = object->Parent()) {
        now.emplace_back(*object);
    }
    std::reverse(now.begin(), now.end());
    size_t same = 0;
    while (same < now.size() && same < state.Hovered.size() && now[same] == state.Hovered[same]) {
        ++same;
    }
    if (!enters) {
        now.resize(same);
    }
    auto tellOne = [&](Object& object, void (PointerHoverListener::*call)(const PointerEvent&)) {
        for (size_t i = 0; i < object.Components().size(); ++i) {
            Component& component = *object.Components()[i];
            auto* listener = component.IsActive() ? As<PointerHoverListener>(component) : nullptr;
            if (listener) {
                try {
                    (listener->*call)(event);
                } catch (...) {
                    LogCaughtException(component, "pointer event");
                }
            }
        }
    };
    std::vector<Ref<Object>> entered(now.begin() + static_cast<ptrdiff_t>(same), now.end());
    std::vector<Ref<Object>> left(state.Hovered.begin() + static_cast<ptrdiff_t>(same), state.Hovered.end());
    state.Hovered.swap(now);
    for (size_t i = left.size(); i-- > 0;) {
        if (Object* object = left[i].Get()) {
            tellOne(*object, &PointerHoverListener::OnPointerExit);
        }
    }
    for (Ref<Object>& object : entered) {
        if (object) {
            tellOne(*object, &PointerHoverListener::OnPointerEnter);
        }
    }
    if (event.Moved != Vec2{}) {
        CallListeners<PointerHoverListener>(
            under, [&](PointerHoverListener& listener) { listener.OnPointerMove(event); });
    }
}

Object* PressHearer(Object* under) {
    Object* clicked = Hearer<PointerClickListener>(under);
    return clicked ? clicked : Hearer<PointerPressListener>(under);
}

// Returns true if a press was probably meant for another object. For example, the first press of a double
// click may have opened a page, and the second press hits this page. The two presses may be some points
// apart, because fingers never hit exactly the same point. The buttons for playing on a phone receive every
// press.
bool IsMeantForAnother(Object* under, const PointerEvent& event) {
    const float reach = event.Pointer < 0 ? kDragDistance : kFingertipRadius;
    if (event.When - lastPress.When >= kDoubleClickTime || Distance(lastPress.Place, event.Place) >= reach) {
        return false;
    }
    const Object* last = lastPress.Heard.Get();
    if (!last) {  // the first press closed its page, so the second mustn't hit what was behind the page
        return !Hearer<PointerPressListener>(under) || Hearer<PointerClickListener>(under);
    }
    const auto* rect = last->Get<Rect>();
    return last != PressHearer(under) && rect && rect->Inner().Contains(ScreenToLocal(*last, event.Place));
}

void Press(Held& held, Object* under, const PointerEvent& event) {
    held = {};
    if (Object* hearer = PressHearer(under)) {
        lastPress = {hearer, event.Place, event.When};
    }
    held.From = event.Place;
    held.Clicked = Hearer<PointerClickListener>(under);
    held.Dragged = Hearer<PointerDragListener>(under);
    held.Pressed = CallListeners<PointerPressListener>(
        under, [&](PointerPressListener& listener) { listener.OnPointerDown(event); });
}

void Drag(Held& held, const PointerEvent& event) {
    if (!held.IsDragging && held.Dragged && Distance(held.From, event.Place) > kDragDistance) {
        held.IsDragging = true;
        held.Clicked = nullptr;
        CallListeners<PointerDragListener>(
            held.Dragged.Get(), [&](PointerDragListener& listener) { listener.OnBeginDrag(event); });
    }
    if (held.IsDragging && event.Moved != Vec2{}) {
        CallListeners<PointerDragListener>(held.Dragged.Get(),
                                           [&](PointerDragListener& listener) { listener.OnDrag(event); });
    }
}

void Release(PointerState& state, Held& held, Object* under, PointerEvent event) {
    CallListeners<PointerPressListener>(held.Pressed.Get(),
                                        [&](PointerPressListener& listener) { listener.OnPointerUp(event); });
    if (held.IsDragging) {
        CallListeners<PointerDragListener>(held.Dragged.Get(),
                                           [&](PointerDragListener& listener) { listener.OnEndDrag(event); });
    }
    Object* clicked = held.Clicked.Get();
    if (clicked && clicked == Hearer<PointerClickListener>(under)) {
        bool again =
            state.LastClicked.Get() == clicked && Time().UnscaledNow - state.LastClickTime < kDoubleClickTime;
        state.Clicks = again ? state.Clicks + 1 : 1;
        state.LastClicked = clicked;
        state.LastClickTime = Time().UnscaledNow;
        event.Clicks = state.Clicks;
        CallListeners<PointerClickListener>(
            clicked, [&](PointerClickListener& listener) { listener.OnPointerClick(event); });
    }
    held = {};
}

void Run(const std::vector<PointerCallbacks::Callback>& callbacks, const PointerEvent& event) {
    for (size_t i = 0; i < callbacks.size(); ++i) {
        PointerCallbacks::Callback call = callbacks[i];  // a copy, because the call may change the list
        call(event);
    }
}

}  // namespace

void PointerCallbacks::OnPointerEnter(const PointerEvent& event) {
    Run(Enter, event);
}
void PointerCallbacks::OnPointerExit(const PointerEvent& event) {
    Run(Exit, event);
}
void PointerCallbacks::OnPointerDown(const PointerEvent& event) {
    Run(Down, event);
}
void PointerCallbacks::OnPointerUp(const PointerEvent& event) {
    Run(Up, event);
}
void PointerCallbacks::OnPointerClick(const PointerEvent& event) {
    Run(Click, event);
}

void DragCallbacks::OnBeginDrag(const PointerEvent& event) {
    Run(Begin, event);
}
void DragCallbacks::OnDrag(const PointerEvent& event) {
    Run(Drag, event);
}
void DragCallbacks::OnEndDrag(const PointerEvent& event) {
    Run(End, event);
}

Object* InterfaceAt(Vec2 place) {
    const std::vector<Canvas*>& canvases = SortedCanvases();
    for (size_t i = canvases.size(); i-- > 0;) {
        const Canvas& canvas = *canvases[i];
        if (canvas.TakesPointer && IsDrawnSeparately(canvas)) {
            const Object& root = canvas.Owner();
            if (Object* hit = HitBelow(root, ScreenMapOf(canvas), place, CanBeHit(root.Parent()))) {
                return hit;
            }
        }
    }
    return nullptr;
}

bool IsPointerOverInterface() {
    return std::any_of(states.begin(), states.end(),
                       [](const PointerState& state) { return static_cast<bool>(state.Under); });
}

namespace {

void StepPointers() {
    for (const Pointer& pointer : Pointers()) {
        auto state =
            std::find_if(states.begin(), states.end(), [&](auto& known) { return known.Id == pointer.Id; });
        if (state == states.end()) {
            states.push_back({pointer.Id, pointer.Place, {}, {}, {}, {}});
            state = states.end() - 1;
        }
        Object* under = pointer.Present || pointer.Left.Up ? InterfaceAt(pointer.Place) : nullptr;
        PointerEvent event;
        event.Place = pointer.Place;
        event.Wheel = pointer.Wheel;
        event.Pointer = pointer.Id;
        event.Under = under;
        event.When = Time().UnscaledNow;
        event.Moved = pointer.Place - std::exchange(state->Place, pointer.Place);
        bool presses = pointer.Left.Down || pointer.Right.Down || pointer.Middle.Down;
        if (presses && IsMeantForAnother(under, event)) {
            lastPress.When = event.When;  // so that a third quick press is ignored, too
            presses = false;
        }
        const bool acts = event.Moved != Vec2{} || event.Wheel != Vec2{} || presses;
        state->Under = under;
        Hover(*state, under, event, acts);
        if (event.Wheel != Vec2{}) {
            CallListeners<PointerWheelListener>(
                under, [&](PointerWheelListener& listener) { listener.OnPointerWheel(event); });
        }
        const PointerButton* buttons[] = {&pointer.Left, &pointer.Right, &pointer.Middle};
        for (int button = 0; button < kButtons; ++button) {
            event.Button = button;
            Held& held = state->Buttons[button];
            if (buttons[button]->Down && presses) {
                Press(held, under, event);
            }
            if (buttons[button]->Held || buttons[button]->Up) {
                Drag(held, event);
            }
            if (buttons[button]->Up) {
                Release(*state, held, under, event);
            }
        }
        if (!pointer.Present) {
            state->Under = nullptr;
            Hover(*state, nullptr, event, false);
        }
    }
    std::erase_if(states, [](const PointerState& state) {
        auto pointers = Pointers();
        return std::none_of(pointers.begin(), pointers.end(), [&](const Pointer& pointer) {
            return pointer.Id == state.Id && pointer.Present;
        });
    });
}

}  // namespace

void StartPointers() {
    states.clear();
    lastPress = {};
    AddStep(Stage::Input, [](float) { StepPointers(); });
}

}  // namespace host
