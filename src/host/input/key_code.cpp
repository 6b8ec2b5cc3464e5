/*
 * Translates key codes to names and back with one table, which is built from `kRows` and the
 * controllers' numbering when it is first needed. The names have to match the enumerators in
 * key_code.h by hand, since nothing here compares them.
 */
#include "host/input/key_code.h"

#include <array>
#include <sstream>
#include <string>
#include <vector>

namespace host {
namespace {

struct Row {
    int First;
    std::string_view Names;  // names of the key codes, beginning with `First`
};

// Names in a row get consecutive codes, so each gap in the numbers needs a new row. "Backspace
// Tab" from 8 fills 8 and 9, and Clear starts again at 12.
constexpr Row kRows[] = {
    {0, "None"},
    {8, "Backspace Tab"},
    {12, "Clear Return"},
    {19, "Pause"},
    {27, "Escape"},
    {32,
     "Space Exclaim DoubleQuote Hash Dollar Percent Ampersand Quote LeftParen RightParen "
     "Asterisk Plus Comma Minus Period Slash"},
    {48, "Alpha0 Alpha1 Alpha2 Alpha3 Alpha4 Alpha5 Alpha6 Alpha7 Alpha8 Alpha9"},
    {58, "Colon Semicolon Less Equals Greater Question At"},
    {91, "LeftBracket Backslash RightBracket Caret Underscore BackQuote"},
    {97, "A B C D E F G H I J K L M N O P Q R S T U V W X Y Z"},
    {123, "LeftCurlyBracket Pipe RightCurlyBracket Tilde Delete"},
    {256,
     "Keypad0 Keypad1 Keypad2 Keypad3 Keypad4 Keypad5 Keypad6 Keypad7 Keypad8 Keypad9 "
     "KeypadPeriod KeypadDivide KeypadMultiply KeypadMinus KeypadPlus KeypadEnter KeypadEquals"},
    {273, "UpArrow DownArrow RightArrow LeftArrow"},
    {277, "Insert Home End PageUp PageDown"},
    {282, "F1 F2 F3 F4 F5 F6 F7 F8 F9 F10 F11 F12 F13 F14 F15"},
    {300,
     "Numlock CapsLock ScrollLock RightShift LeftShift RightControl LeftControl RightAlt "
     "LeftAlt RightMeta LeftMeta"},
    {313, "AltGr"},
    {315, "Help Print SysReq Break Menu"},
    {323, "Mouse0 Mouse1 Mouse2 Mouse3 Mouse4 Mouse5 Mouse6"},
};

struct Table {
    std::array<std::string, kKeyCodes> Names;
    std::vector<KeyCode> Codes;

    Table() {
        for (const Row& row : kRows) {
            std::istringstream names{std::string(row.Names)};
            // The read after the last word fails and ends the loop without changing that entry.
            for (int code = row.First; names >> Names[code]; ++code) {
            }
        }
        // Pad 0 gives names without a number, such as "JoystickButton0". The last code is 330 + 8
        // * 20 + 19 = 509, which just fits into the table.
        for (int pad = 0; pad <= kPads; ++pad) {
            std::string start = "Joystick" + (pad ? std::to_string(pad) : "") + "Button";
            for (int button = 0; button < kButtonsOfPad; ++button) {
                Names[static_cast<int>(ButtonCode(button, pad))] = start + std::to_string(button);
            }
        }
        // Counting upwards yields the ascending order that AllKeyCodes promises.
        for (int code = 0; code < kKeyCodes; ++code) {
            if (!Names[code].empty()) {
                Codes.push_back(static_cast<KeyCode>(code));
            }
        }
    }
};

// The table lives until the program ends, so the views and spans taken from it stay valid.
const Table& Keys() {
    static const Table table;
    return table;
}

}  // namespace

std::span<const KeyCode> AllKeyCodes() {
    return Keys().Codes;
}

std::string_view KeyName(KeyCode code) {
    auto number = static_cast<int>(code);
    // A number in range that isn't a code, such as 1, has an empty entry.
    return number >= 0 && number < kKeyCodes ? Keys().Names[number] : std::string_view();
}

KeyCode KeyNamed(std::string_view name) {
    // Searches only codes that have a name, so an empty `name` gives None. Upper and lower case
    // must match.
    for (KeyCode code : AllKeyCodes()) {
        if (KeyName(code) == name) {
            return code;
        }
    }
    return KeyCode::None;
}

}  // namespace host
