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

// The area of the stick on the screen. Its centre is where the finger touched the screen. When the hero walks
// into the next stage with the player's thumb still down, the new stage's stick takes the thumb over. Other
// fingers in the area don't change the stick.
class LeftStickButton : public Component, public PointerPressListener, public PointerHoverListener {
public:
    bool Pressing = false;
    Vec2 PositionRoot, PositionTip;  // on the screen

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

// The controls on the screen for players without keys: joins the objects of the scene "VirtualInput", on
// whose canvas it is, to the named inputs. It is updated first in a frame, so that all components see the
// same press.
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
    float _sizeLeft = 1;  // half the stick area's width
    Ref<VirtualButton> _Dash, _Jump, _MainAttack, _SubAttack, _interativeButton, _specialMoveButton;
    redev::TextLocalizer _use;  // label of the interact button
    std::string_view _verb;     // the label's text, untranslated
    std::array<Ref<Image>, 2> _weaponIcons;
    Ref<Image> _specialMoveIcon;
};

}  // namespace pellorin
