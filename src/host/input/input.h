#pragma once

#include <span>
#include <string>
#include <string_view>

#include "host/base/math.h"
#include "host/input/key_code.h"

// The player's input, which stays the same for a whole frame. It is read once at the start of the frame from
// what the devices reported (devices.h). A press lasts at least one frame, however short it was. Positions
// are in the screen's 1280 x 720 points, with y up from the lower left corner.
namespace host {

// Adds the reading of input to a new world's frame, with everything released. Call it once for each world.
void StartInput();

// --- Keys, mouse buttons and numbered controller buttons ---
bool KeyDown(KeyCode code);  // pressed since the last frame
bool KeyHeld(KeyCode code);
bool KeyUp(KeyCode code);  // released since the last frame
// KeyDown, and again and again while the keyboard repeats a held key: for moving through text.
bool KeyTyped(KeyCode code);
bool AnyKeyDown();  // also true when a finger touches the screen
bool AnyKeyHeld();  // also true while a finger is on the screen

// --- Text for input fields ---
// Typed since the last frame, in UTF-8, without control characters.
std::string_view TypedText();
// The word that an input method is composing; it is not typed yet.
std::string_view ComposedText();
// Call it when a field starts and stops to take text: without a field an input method would swallow the
// game's keys.
void WantText(bool wanted);
bool TextWanted();
// The clipboard, which other programs use, too.
std::string Clipboard();
void SetClipboard(std::string_view text);

// --- Named axes, from -1 to 1 ---
// "Horizontal" and "Vertical" (arrows, WASD and left stick; a key moves the value gradually, within a third
// of a second), "Horizontal_xbox", "Vertical_xbox" and "VerticalMacSony" (left stick alone), and what moved
// since the last frame: "Mouse X", "Mouse Y", "Mouse ScrollWheel".
float Axis(std::string_view name);
float AxisRaw(std::string_view name);  // a key moves the value at once
// "Fire1", "Fire2", an axis with one of its keys held, or "joystick 1 button 5".
bool ButtonHeld(std::string_view name);

// --- Mouse, touches and both as one ---
Vec2 MousePlace();
Vec2 MouseWheel();  // notches since the last frame, up and right are positive

enum class TouchPhase { Began, Moved, Resting, Ended };
struct Touch {
    int Finger = 0;
    Vec2 From;  // where it touched the screen
    Vec2 Place;
    Vec2 Moved;  // since the last frame
    TouchPhase Phase = TouchPhase::Began;
};
// The fingers on the screen, in the order in which they touched it; each stays for one more frame as Ended.
// Even a fast finger begins where it touched the screen.
std::span<const Touch> Touches();

struct PointerButton {
    bool Down = false, Held = false, Up = false;
};
struct Pointer {
    static constexpr int kMouse = -1;

    int Id = kMouse;  // or the finger's number
    Vec2 Place;
    Vec2 Wheel;
    PointerButton Left, Right, Middle;  // a finger counts as the left button
    bool Present = true;                // false in the frame in which a finger leaves the screen
};
// The mouse first, then the fingers.
std::span<const Pointer> Pointers();

}  // namespace host
