#pragma once

#include <span>
#include <string>

#include "host/base/math.h"

// Controllers of any make, by the meaning of each control: for the controls' page and for playing. What is
// held and pressed stays the same from one UpdatePads to the next.
namespace host {

// The settings file stores these numbers, so they never change.
enum class PadControl : int {
    None = 0,
    LeftStickUp = 1,
    LeftStickDown = 2,
    LeftStickLeft = 3,
    LeftStickRight = 4,
    LeftStickPress = 5,
    RightStickUp = 6,
    RightStickDown = 7,
    RightStickLeft = 8,
    RightStickRight = 9,
    RightStickPress = 10,
    PadUp = 11,
    PadDown = 12,
    PadLeft = 13,
    PadRight = 14,
    LeftTrigger = 15,
    RightTrigger = 16,
    LeftBumper = 17,
    RightBumper = 18,
    Action1 = 19,  // the lowest of the four
    Action2 = 20,  // right
    Action3 = 21,  // left
    Action4 = 22,  // top
    LeftMenu = 307,
    RightMenu = 308,
    Home = 309,
    TouchPad = 310,
};

// Which layout the buttons' numbers and pictures follow. Unknown makes count as Xbox.
enum class PadMake { Xbox, PlayStation };

// Until this is called with true, UpdatePads runs at the beginning of each frame.
void UpdatePadsByHand(bool byHand);
bool PadsUpdatedByHand();
void UpdatePads();

// These functions report the active controller, which is the one last used; without one nothing is pressed.
bool HasPad();
bool PadDown(PadControl control);  // pressed since the last update
bool PadHeld(PadControl control);
float PadAmount(PadControl control);  // 0 to 1
Vec2 LeftStick();                     // y is up
Vec2 RightStick();

// The names of all connected controllers. Those with the Xbox layout have "Xbox" in theirs.
std::span<const std::string> PadNames();

}  // namespace host
