#pragma once

#include <span>
#include <string>
#include <string_view>

#include "host/base/math.h"
#include "host/input/key_code.h"

// The player's input. It is read once at the start of each frame from what the devices have reported
// (devices.h), and stays the same for the whole frame. Even the shortest press lasts one frame. Positions are
// in points on the screen of 1280 x 720 points; (0, 0) is the lower left corner, and y points up.
namespace host {

// Makes a new world read the input in each frame, and starts with all keys released. Call this once for each
// world.
void StartInput();

// --- Keys, mouse buttons and numbered controller buttons ---
bool KeyDown(KeyCode code);  // pressed since the last frame
bool KeyHeld(KeyCode code);
bool KeyUp(KeyCode code);  // released since the last frame
// True when the key is pressed, and again each time the keyboard repeats the held key. For moving through
// text.
bool KeyTyped(KeyCode code);
bool AnyKeyDown();  // also true when a finger touches the screen
bool AnyKeyHeld();  // also true while a finger is on the screen

// --- Text for input fields ---
// Returns the text that the player has typed since the last frame, in UTF-8, without control characters.
std::string_view TypedText();
// Returns the word that the player is still composing with an input method.
std::string_view ComposedText();
// Call this with true when a text field starts to take text, and with false when it stops. The input method
// is only active between these two calls. Otherwise it would catch the keys with which the player controls
// the hero.
void SetTypingText(bool wanted);
bool IsTypingText();
// The clipboard, which other programs use, too.
std::string Clipboard();
void SetClipboard(std::string_view text);

// --- Named axes, from -1 to 1 ---
// "Horizontal" and "Vertical": arrows, WASD and left stick. If a key is pressed, the value changes gradually,
// within a third of a second. "Horizontal_xbox", "Vertical_xbox" and "VerticalMacSony": only the left stick.
// "Mouse X", "Mouse Y" and "Mouse ScrollWheel": how far the mouse or its wheel has moved since the last
// frame.
float Axis(std::string_view name);
float AxisRaw(std::string_view name);  // like Axis, but without smoothing
// `name`: "Fire1", a button such as "joystick 1 button 5", or an axis. An axis counts as held while the
// player holds any of its keys.
bool ButtonHeld(std::string_view name);

// --- Mouse, touches and both as one ---
Vec2 MousePlace();
Vec2 MouseWheel();  // how far the wheel has turned in this frame, in notches; up and right are positive

enum class TouchPhase { Began, Moved, Resting, Ended };
struct Touch {
    int Finger = 0;
    Vec2 From;  // where the finger first touched the screen
    Vec2 Place;
    Vec2 Moved;  // movement since the last frame
    TouchPhase Phase = TouchPhase::Began;
};
// Returns the fingers on the screen, in the order in which they touched it. After a finger is lifted, it
// stays in the list for one more frame as Ended. In the first frame of a finger, `Place` is where it touched
// the screen, even if it has already moved on.
std::span<const Touch> Touches();

struct PointerButton {
    bool Down = false, Held = false, Up = false;
};
struct Pointer {
    static constexpr int kMouse = -1;

    int Id = kMouse;  // kMouse or the number of the finger
    Vec2 Place;
    Vec2 Wheel;
    PointerButton Left, Right, Middle;  // a finger counts as the left button
    bool Present = true;                // false in the frame in which a finger leaves the screen
};
// Returns the mouse first, and then the fingers.
std::span<const Pointer> Pointers();

}  // namespace host
