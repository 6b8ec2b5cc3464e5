#pragma once

#include <span>
#include <string_view>

// The codes of everything that can be pressed: keys, mouse buttons, and the numbered buttons of controllers.
// The settings file stores these numbers, so they must never change.
namespace host {

enum class KeyCode : int {
    None = 0,
    Backspace = 8,
    Tab = 9,
    Clear = 12,
    Return = 13,
    Pause = 19,
    Escape = 27,
    Space = 32,
    Exclaim = 33,
    DoubleQuote = 34,
    Hash = 35,
    Dollar = 36,
    Percent = 37,
    Ampersand = 38,
    Quote = 39,
    LeftParen = 40,
    RightParen = 41,
    Asterisk = 42,
    Plus = 43,
    Comma = 44,
    Minus = 45,
    Period = 46,
    Slash = 47,
    Alpha0 = 48,
    Alpha1,
    Alpha2,
    Alpha3,
    Alpha4,
    Alpha5,
    Alpha6,
    Alpha7,
    Alpha8,
    Alpha9,
    Colon = 58,
    Semicolon = 59,
    Less = 60,
    Equals = 61,
    Greater = 62,
    Question = 63,
    At = 64,
    LeftBracket = 91,
    Backslash = 92,
    RightBracket = 93,
    Caret = 94,
    Underscore = 95,
    BackQuote = 96,
    A = 97,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    LeftCurlyBracket = 123,
    Pipe = 124,
    RightCurlyBracket = 125,
    Tilde = 126,
    Delete = 127,
    Keypad0 = 256,
    Keypad1,
    Keypad2,
    Keypad3,
    Keypad4,
    Keypad5,
    Keypad6,
    Keypad7,
    Keypad8,
    Keypad9,
    KeypadPeriod = 266,
    KeypadDivide = 267,
    KeypadMultiply = 268,
    KeypadMinus = 269,
    KeypadPlus = 270,
    KeypadEnter = 271,
    KeypadEquals = 272,
    UpArrow = 273,
    DownArrow = 274,
    RightArrow = 275,
    LeftArrow = 276,
    Insert = 277,
    Home = 278,
    End = 279,
    PageUp = 280,
    PageDown = 281,
    F1 = 282,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    F13,
    F14,
    F15,
    Numlock = 300,
    CapsLock = 301,
    ScrollLock = 302,
    RightShift = 303,
    LeftShift = 304,
    RightControl = 305,
    LeftControl = 306,
    RightAlt = 307,
    LeftAlt = 308,
    RightMeta = 309,
    LeftMeta = 310,
    AltGr = 313,
    Help = 315,
    Print = 316,
    SysReq = 317,
    Break = 318,
    Menu = 319,
    Mouse0 = 323,  // left button
    Mouse1,        // right button
    Mouse2,        // middle button
    Mouse3,
    Mouse4,
    Mouse5,
    Mouse6,
    JoystickButton0 = 330,   // the first of 20 codes for the buttons of any controller; see ButtonCode
    Joystick1Button0 = 350,  // the first of 20 codes for each of eight controllers
};

inline constexpr int kKeyCodes = 510;
inline constexpr int kPads = 8;
inline constexpr int kButtonsOfPad = 20;

// Returns the code of a controller's numbered button. Controller 1 is the first one; 0 stands for any
// controller.
constexpr KeyCode ButtonCode(int button, int controller = 0) {
    return static_cast<KeyCode>(static_cast<int>(KeyCode::JoystickButton0) + controller * kButtonsOfPad +
                                button);
}

// Returns all codes in ascending order, beginning with None.
std::span<const KeyCode> AllKeyCodes();
// Returns the name of a code, such as "Space", "LeftShift", "Mouse0", "JoystickButton0" or
// "Joystick1Button0". Returns an empty text if the number isn't a code.
std::string_view KeyName(KeyCode code);
// Returns the code with exactly this name, or None.
KeyCode KeyNamed(std::string_view name);

}  // namespace host
