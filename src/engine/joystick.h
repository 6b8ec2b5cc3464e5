#pragma once

#include <span>

#include "framework/names.h"
#include "host/input/key_code.h"

namespace host {
class Picture;
}

namespace redev {

struct PlayStation;
struct Xbox;

// The make of the player's controller. The number is saved in the settings.
enum class JoystickScenario : int { XBox = 0, PlayStation = 1 };

// The state of the player's controller, for the whole program.
struct Joystick {
    // True if a controller is plugged in.
    static bool IsConnected();
    // True if a controller is plugged in and the player hasn't declined to use it.
    static bool IsUsing();
    static void SetUsing(bool isUsing);
    // The make of the controller: Xbox or PlayStation. It is recognized by the controller's name when a
    // controller is plugged in. The player can change it, and the settings store it.
    static JoystickScenario Scenario();
    static void SetScenario(JoystickScenario scenario);
    static bool IsPlayStation() { return Scenario() == JoystickScenario::PlayStation; }

    // Looks for new controllers. Costs almost nothing if nothing was plugged in or out.
    static void Check();
    // True if one of the keys is a button of the controller in use.
    static bool InRange(std::span<const KeyCode> keys);
    // Forgets which controllers are connected, and whether the player has declined to use them. The
    // controller's make stays in the settings.
    static void Forget();
};

// The button numbers of Xbox and PlayStation controllers. Button 1 means "deny" on both.
struct KeyConfigXbox {
    static constexpr KeyCode A_Button = ButtonCode(0), Confirm = A_Button;
    static constexpr KeyCode B_Button = ButtonCode(1), Deny = B_Button;
    static constexpr KeyCode X_Button = ButtonCode(2), MainAttack = X_Button;
    static constexpr KeyCode Y_Button = ButtonCode(3);
    static constexpr KeyCode Left_Bumper = ButtonCode(4), Right_Bumper = ButtonCode(5);
    static constexpr KeyCode Back_Button = ButtonCode(6), Start_Button = ButtonCode(7);

    static bool InRange(KeyCode code) { return code >= A_Button && code <= Start_Button; }
    static const Picture* GetSprite(KeyCode code, const Xbox& glyphs);
};
struct KeyConfigPlaystation {
    static constexpr KeyCode Square = ButtonCode(0), MainAttack = Square;
    static constexpr KeyCode Deny = ButtonCode(1);     // cross
    static constexpr KeyCode Confirm = ButtonCode(2);  // circle
    static constexpr KeyCode Triangle = ButtonCode(3);
    static constexpr KeyCode L1 = ButtonCode(4), R1 = ButtonCode(5), L2 = ButtonCode(6), R2 = ButtonCode(7);
    static constexpr KeyCode Share = ButtonCode(8), Options = ButtonCode(9);
    static constexpr KeyCode L3 = ButtonCode(10), R3 = ButtonCode(11), PS = ButtonCode(12);
    static constexpr KeyCode PadPress = ButtonCode(13);  // pressing the touch pad; the game ignores it

    static bool InRange(KeyCode code) { return code >= Square && code <= PS; }
    static const Picture* GetSprite(KeyCode code, const PlayStation& glyphs);
};

}  // namespace redev
