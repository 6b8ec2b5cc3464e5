/*
 * Turns mouse, touch and key states into messages, actions and markers. In each frame, Update
 * first lets hover store the pointer's position, then asks isDown, isUp and isHold, and acts on
 * the answers. These questions are virtual, so a subclass can change what counts as a press
 * without changing Update. They don't depend on hover: a press away from `colTarget` counts too,
 * and then works with the last stored position.
 */
#include "components/pointer_input.h"

#include <algorithm>

#include "host/drawing/camera.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/physics/physics.h"

namespace redev {
namespace {

constexpr KeyCode kPressKeys[] = {KeyCode::Mouse0, KeyCode::LeftShift, KeyCode::RightShift, KeyCode::Space,
                                  KeyCode::Z};

void SwitchAll(const std::vector<Ref<Object>>& objects, bool on) {
    for (const Ref<Object>& object : objects) {
        if (object) {
            object->SetActive(on);
        }
    }
}

}  // namespace

void RedevInput::Fields(FieldList& fields) {
    fields.Add("locator", locator).Add("locatorOnHold", locatorOnHold);
    fields.Add("onDown", onDown).Add("onHolding", onHolding);
    fields.Add("onInputDown", onInputDown).Add("onInputHold", onInputHold);
    fields.Add("colTarget", colTarget).Add("ccc", ccc).Add("mouseRight", mouseRight);
}

void RedevInput::Update(float) {
    hover();
    bool hold = isHold();
    if (isDown()) {
        Owner().Send("OnInputDown");
        SwitchAll(onDown, true);
        if (onInputDown) {
            onInputDown->execute();
        }
    }
    if (isUp()) {
        Owner().Send("OnInputUp");
    }
    if (hold) {
        if (locatorOnHold) {
            locatorOnHold->SetPosition(_hit);
        }
        if (onInputHold) {
            onInputHold->execute();
        }
    }
    // Runs in each frame, so these objects are switched off as soon as the press ends. The ones in
    // `onDown` are only switched on here.
    SwitchAll(onHolding, hold);
    if (ccc) {
        ccc->targetPersitant = hold ? locator : nullptr;
    }
}

bool RedevInput::hover() {
    const Camera* camera = Camera::Main();
    if (!camera || !colTarget) {
        return false;
    }
    Vec3 place = camera->ScreenToWorld(MousePlace());
    if (!Contains(*colTarget, place.XY())) {
        return false;
    }
    _hit = place;
    if (locator) {
        locator->SetPosition(place);
    }
    return true;
}

bool RedevInput::AnyPress(bool (*asked)(KeyCode)) const {
    // The right button counts for isDown, isUp and isHold alike, because all three ask here.
    return std::ranges::any_of(kPressKeys, asked) || (mouseRight && asked(KeyCode::Mouse1));
}
bool RedevInput::isDown() const {
    // Only the first finger counts, so a second one that touches the screen later doesn't trigger
    // another press.
    return AnyPress(KeyDown) || (!Touches().empty() && Touches()[0].Phase == TouchPhase::Began);
}
bool RedevInput::isUp() const {
    return AnyPress(KeyUp);
}
bool RedevInput::isHold() const {
    return AnyPress(KeyHeld) || !Touches().empty();
}
bool RedevInput::isCancel() const {
    return KeyDown(KeyCode::Escape) || KeyDown(KeyCode::X) || (mouseRight && KeyDown(KeyCode::Mouse1));
}
bool RedevInput::isSkip() const {
    return KeyHeld(KeyCode::LeftControl);
}

Vec2 RedevInput::coorMouse() {
    Vec2 place = Touches().empty() ? MousePlace() : Touches()[0].Place;
    // Flips y: on a screen 1080 high, y = 1000 becomes 80.
    return {place.x, kScreenSize.y - place.y};
}

void RedevInputToggler::Fields(FieldList& fields) {
    fields.Add("onHolding", onHolding).Add("input", input);
}
int RedevInputToggler::add(Object& object) {
    onHolding = {object};
    return static_cast<int>(onHolding.size());
}

}  // namespace redev
