#pragma once

#include <span>
#include <string>

#include "host/base/math.h"

// Xbox, PlayStation and other controllers. Code uses the names in `PadControl`, which are the same for all
// controllers. The state of all controls only changes when UpdatePads is called.
namespace host {

// The settings file stores these numbers, so they must never change.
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
    Action1 = 19,  // the lowest of the four buttons on the right
    Action2 = 20,  // the right one
    Action3 = 21,  // the left one
    Action4 = 22,  // the top one
    LeftMenu = 307,
    RightMenu = 308,
    Home = 309,
    TouchPad = 310,
};

// The make decides which numbers and images the buttons have. Controllers of an unknown make count as Xbox.
enum class PadMake { Xbox, PlayStation };

// Normally UpdatePads runs at the beginning of each frame. After `UpdatePadsByHand(true)` it only runs when
// other code calls it.
void UpdatePadsByHand(bool byHand);
bool PadsUpdatedByHand();
void UpdatePads();

// These functions report on the controller that the player used last. Without a controller nothing is
// pressed.
bool HasPad();
bool PadDown(PadControl control);  // pressed since the last update
bool PadHeld(PadControl control);
float PadAmount(PadControl control);  // returns 0 to 1
Vec2 LeftStick();                     // y points up
Vec2 RightStick();

// Returns the names of all connected controllers. The names of controllers with the Xbox layout contain
// "Xbox".
std::span<const std::string> PadNames();

}  // namespace host
