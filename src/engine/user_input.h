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

// Where an input's presses count (presses.h).
enum class PressRule {
    Anywhere,  // directions: a player who holds one while a page closes wants the hero to walk on
    Alone,     // the hero's moves: each quick press counts by itself, because the hero can jump in the air
    Pages,     // opens and closes pages: quick presses can close several pages, but don't reach the game
    OnePage,   // chooses: a quick second press could pay for something that the player hasn't read
};

// Something that the player can do, on any device: by keys, a controller, or the controls on the screen. Its
// functions return the same value throughout a frame.
class UserInputKey {
public:
    std::string_view Name;  // untranslated
    std::vector<KeyCode> DefaultKeys;
    std::vector<PadControl> PadControls;        // the default controls
    PadControl PadAxis = PadControl::None;      // direction of the left stick that counts, too
    std::string_view Axis, AxisPlayStationMac;  // for GetAxisAsButton
    bool Positive = false;                      // the axis's direction
    int KeyBoardIndex = -1;  // its index in the settings' lists; -1: it can't be configured
    int IndexOfJoystick = -1;
    PressRule Rule = PressRule::Anywhere;
    bool VirtualSignal = false;  // whether it is pressed on the screen's controls
    static inline bool UsingVirtualButtons = false;

    virtual ~UserInputKey() = default;

    bool IsPressing() const;
    virtual bool IsDown() const;  // pressed since the last frame
    bool IsUp() const;
    // Remembers whether the input is pressed, to compare it in the next frame.
    void ApplyLast();
    void Follow() const;  // notices a press that has begun
    void Spend(double seconds = 0) { _press.Spend(seconds); }

    // Returns the keys that count now: the configured ones or, if there are none, the default keys. Valid
    // until the next call.
    std::span<const KeyCode> Keys() const;
    bool Configured() const;
    std::array<KeyCode, 2> UserConfigKey() const;
    std::span<const PadControl> GetJoystickButtons() const;
    // Returns this input's name, or None if it isn't one of the running engine's.
    InputName Index() const;
    bool GetAxisAsButton() const;

    // True if the left stick points in that direction. An exact diagonal points in none.
    static bool PadAxes(PadControl direction);

private:
    bool IsHeld() const;
    bool Counts() const;

    mutable std::array<KeyCode, 2> _keys{};
    mutable std::array<PadControl, 1> _joysticks{};
    mutable Press _press;             // the present one, or the last
    mutable bool _isNoticed = false;  // whether Follow knows the present press
    bool _last = false;               // whether it was held in the last frame
};

// The input for "deny". If it has no `PadControls`, a controller's deny button counts, too.
class UserInputKeyDeny : public UserInputKey {
public:
    bool IsDown() const override;
};

// The thirteen inputs of the game. The engine owns the live one; the key configuration makes others to read
// the defaults from.
class UserInput {
public:
    static constexpr int kInputs = 13;

    UserInputKey Right, Left, Confirm, Down, Up;
    UserInputKeyDeny Deny;
    UserInputKey OpenStatusUi, Quit, SubAttack, Jump, MainAttack, Dodge, Interact;
    Vec2 LookingDireciton;  // where the stick on the screen aims, -1 to 1 each way

    UserInput();

    // The engine calls JoystickCheck at the beginning of each frame, and UpdateLast at its end.
    static void JoystickCheck();
    void UpdateLast();

    // For the controls on the screen: call VirtualStickUpdate once a frame while they are needed, then
    // Destroy.
    void VirtualStickUpdate();
    void Destroy();
    void RefreshIcons();  // call it after a change of weapons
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

// One of the keys of an older key scheme (input_manager.h). Its object has the name of the input that it
// reads.
class InputKey : public Component {
public:
    // Returns the running engine's input of that name, or null if it has none. Throws for a number that isn't
    // a name.
    static pellorin::UserInputKey* GetInputKey(InputName name);

    InputName Name() const;  // None if the object isn't named after an input
    bool Down() const;
    bool Press() const;
    bool Up() const;

private:
    mutable InputName _name = InputName::None;
};

}  // namespace redev::quastel
