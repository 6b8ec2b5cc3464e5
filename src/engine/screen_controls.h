#pragma once

#include <array>

#include "framework/names.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "host/ui/rect.h"
#include "localization/text_localizer.h"

namespace pellorin {

class UserInput;
class UserInputKey;

// A button on the screen, which is pressed while a finger is on it.
class VirtualButton : public Component, public PointerPressListener, public PointerHoverListener {
public:
    bool Pressing = false;

    void OnPointerDown(const PointerEvent&) override { Pressing = true; }
    void OnPointerUp(const PointerEvent&) override { Pressing = false; }
    void OnPointerExit(const PointerEvent&) override { Pressing = false; }
};

// The screen area in which a finger can use the stick. The stick's centre is where the finger first touched.
// If the hero enters the next stage while the player's thumb is down, the stick of the new stage takes the
// thumb over. Other fingers in the area are ignored.
class LeftStickButton : public Component, public PointerPressListener, public PointerHoverListener {
public:
    bool Pressing = false;
    Vec2 PositionRoot, PositionTip;  // where the finger first touched, and where it is now, on the screen

    void Awake() override;
    void Update(float dt) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override { Pressing &= event.Pointer != _finger; }
    void OnPointerMove(const PointerEvent& event) override {
        if (event.Pointer == _finger) {
            PositionTip = event.Place;
        }
    }

private:
    static constexpr int kMouse = -1;
    int _finger = kMouse;  // the finger that holds the stick
};

// The on-screen buttons and the on-screen stick, for players without a keyboard. This component belongs on
// the canvas of the scene "VirtualInput". It passes what the player touches to `UserInput`. It is updated
// first in a frame, so that all other components see the same presses.
class ScreenControls : public Component {
public:
    static constexpr int kOrder = -1'000'000;

    void Awake() override;
    void Update(float dt) override;
    void OnDestroy() override;

    // Shows the hero's two weapons on the buttons that use them.
    void RefreshIcons();
    bool IsSpecialKeyDown() const;

private:
    void MoveStick(UserInput& input);

    Ref<LeftStickButton> _leftButton;
    Ref<Rect> _leftRootRect, _leftTipRect;
    Ref<Object> _rotation;
    float _sizeLeft = 1;  // how far a finger must move for the stick's full tilt, in points
    Ref<VirtualButton> _Dash, _Jump, _MainAttack, _SubAttack, _interativeButton, _specialMoveButton;
    redev::TextLocalizer _use;  // label of the interact button
    std::string_view _verb;     // the untranslated text of `_use`
    std::array<Ref<Image>, 2> _weaponIcons;
    Ref<Image> _specialMoveIcon;
};

}  // namespace pellorin
