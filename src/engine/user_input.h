#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input_name.h"
#include "engine/presses.h"
#include "engine/screen_controls.h"
#include "host/base/math.h"
#include "host/input/key_code.h"
#include "host/input/pads.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

// Where the presses of an input count: only on the page on which they began, or elsewhere, too. See
// presses.h.
enum class PressRule {
    Anywhere,  // for directions: the hero walks on if a key is held while a page closes
    Alone,     // for the hero's moves: each press counts by itself, because a double jump needs quick presses
    Pages,     // for opening and closing pages: quick presses can close several pages
    OnePage,   // for confirming: a press only counts on its own page, so that nothing is bought by mistake
};

// An input: something that the player can do with a key, a controller or the on-screen controls. Its
// functions return the same value during a whole frame.
class UserInputKey {
public:
    std::string_view Name;  // untranslated
    std::vector<KeyCode> DefaultKeys;
    std::vector<PadControl> PadControls;        // the default buttons on a controller
    PadControl PadAxis = PadControl::None;      // a direction of the left stick that also triggers this input
    std::string_view Axis, AxisPlayStationMac;  // names of the stick's axis, for GetAxisAsButton
    bool Positive = false;                      // whether positive or negative values of the axis count
    int KeyBoardIndex = -1;  // index of this input in the lists of the settings; -1 if it can't be configured
    int IndexOfJoystick = -1;
    PressRule Rule = PressRule::Anywhere;
    bool VirtualSignal = false;  // whether the player presses it on the on-screen controls
    static inline bool UsingVirtualButtons = false;

    virtual ~UserInputKey() = default;

    bool IsPressing() const;
    virtual bool IsDown() const;  // true only in the frame in which the press begins
    bool IsUp() const;
    // Remembers whether the input is pressed, to compare it in the next frame.
    void ApplyLast();
    void StorePage() const;  // if a new press has begun, stores the page on which it began
    void Spend(double seconds = 0) { _press.Spend(seconds); }

    // Returns the keys that the player has configured or, if there are none, the default keys. The result is
    // valid until the next call.
    std::span<const KeyCode> Keys() const;
    bool Configured() const;
    std::array<KeyCode, 2> UserConfigKey() const;
    std::span<const PadControl> GetJoystickButtons() const;
    // Returns the InputName of this input, or None if it isn't one of the engine's inputs.
    InputName Index() const;
    bool GetAxisAsButton() const;

    // True if the left stick points in this direction. An exact diagonal counts as no direction.
    static bool PadAxes(PadControl direction);

private:
    bool IsHeld() const;
    bool Counts() const;

    mutable std::array<KeyCode, 2> _keys{};
    mutable std::array<PadControl, 1> _joysticks{};
    mutable Press _press;             // the current press, or the last one
    mutable bool _isNoticed = false;  // whether StorePage has already recorded the current press
    bool _last = false;               // whether it was held in the last frame
};

// The input for "deny". If `PadControls` is empty, the controller's usual deny button works, too.
class UserInputKeyDeny : public UserInputKey {
public:
    bool IsDown() const override;
};

// All thirteen inputs of the game. The engine owns the instance in use; the key settings create others to
// read the default keys.
class UserInput {
public:
    static constexpr int kInputs = 13;

    UserInputKey Right, Left, Confirm, Down, Up;
    UserInputKeyDeny Deny;
    UserInputKey OpenStatusUi, Quit, SubAttack, Jump, MainAttack, Dodge, Interact;
    Vec2 LookingDireciton;  // direction of the on-screen stick, from -1 to 1 on each axis

    UserInput();

    // The engine calls JoystickCheck at the beginning of each frame, and UpdateLast at its end.
    static void JoystickCheck();
    void UpdateLast();

    // For the on-screen controls: call VirtualStickUpdate in each frame in which they are needed, and Destroy
    // afterwards.
    void VirtualStickUpdate();
    void Destroy();
    void RefreshIcons();  // call this when the hero's weapons have changed
    bool IsSpecialKeyDown() const;

    // The inputs that the player can configure, in the order in which the settings store them.
    std::array<UserInputKey*, 10> InputsCanConfigInKeyboard();
    std::array<UserInputKey*, 6> InputsForJoystick();
    std::array<UserInputKey*, 4> GetAxis() { return {&Up, &Left, &Down, &Right}; }
    std::array<UserInputKey*, kInputs> All();

private:
    SceneLoader _scene{"VirtualInput"}, _icons{"WeaponIcons"}, _dishIcons{"CuisineIconsScene"};
    Ref<ScreenControls> _controls;
};

}  // namespace pellorin

namespace redev::quastel {

// A key of an older key scheme (input_manager.h). Its object has the name of the input that this key reads.
class InputKey : public Component {
public:
    // Returns the running engine's input with this name, or null if the engine has none. Throws if `name`
    // isn't a valid InputName.
    static pellorin::UserInputKey* GetInputKey(InputName name);

    InputName Name() const;  // returns None if the object's name isn't the name of an input
    bool Down() const;
    bool Press() const;
    bool Up() const;

private:
    mutable InputName _name = InputName::None;
};

}  // namespace redev::quastel
