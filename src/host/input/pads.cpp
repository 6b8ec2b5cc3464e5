/*
 * Keeps the state of up to eight controllers and answers the game's questions from one of them,
 * the active one. MovePad records reports between frames, and UpdatePads turns them into the
 * values of the frame and makes the controller used last the active one. Numbered buttons are also
 * passed on as key codes through InputFeed::Key, and these work for inactive controllers, too.
 */
#include "host/input/pads.h"

#include <array>
#include <string>
#include <vector>

#include "host/input/devices.h"
#include "host/input/switch.h"

namespace host {
namespace {

constexpr float kPressThreshold = 0.5f;  // how far a trigger or stick must be moved to count as pressed

constexpr int kFirstMenu = static_cast<int>(PadControl::LeftMenu);
constexpr int kLastMenu = static_cast<int>(PadControl::TouchPad);
constexpr int kLastPlain = static_cast<int>(PadControl::Action4);
// Two ranges of PadControl are packed into one array: 0 to Action4, followed directly by LeftMenu
// to TouchPad. IndexOf must use the same layout.
constexpr int kControls = kLastPlain + 1 + kLastMenu - kFirstMenu + 1;

// The controls that belong to a controller's button numbers. The index is the number. Each make has its own
// list.
using Numbering = std::array<PadControl, 14>;
// The four entries left out become control 0, which MovePad rejects before it searches the list.
constexpr Numbering kXboxButtons = {
    PadControl::Action1,        PadControl::Action2,         PadControl::Action3,  PadControl::Action4,
    PadControl::LeftBumper,     PadControl::RightBumper,     PadControl::LeftMenu, PadControl::RightMenu,
    PadControl::LeftStickPress, PadControl::RightStickPress,
};
// The same control can have another number here: Action1 is button 1, but button 0 on an Xbox
// controller.
constexpr Numbering kPlayStationButtons = {
    PadControl::Action3,    PadControl::Action1,     PadControl::Action2,        PadControl::Action4,
    PadControl::LeftBumper, PadControl::RightBumper, PadControl::LeftTrigger,    PadControl::RightTrigger,
    PadControl::LeftMenu,   PadControl::RightMenu,   PadControl::LeftStickPress, PadControl::RightStickPress,
    PadControl::Home,       PadControl::TouchPad,
};

struct Control {
    // `Reported` changes at any time, `Amount` only in UpdatePads.
    float Reported = 0;
    float Amount = 0;
    Switch Button;
};

struct Pad {
    bool Connected = false;
    PadMake Make = PadMake::Xbox;
    std::string Name;
    std::array<Control, kControls> Controls;
};

// The index starts at 0, but key codes count controllers from 1, hence `pad + 1` below.
std::array<Pad, kPads> pads;
std::vector<std::string> names;
bool byHand = false;
// The controller on which a control was last pressed or released, or -1 if none is connected. It
// becomes `active` in the next UpdatePads.
int lastUsed = -1;
int active = -1;  // number of the controller whose input counts in this frame, or -1

// Returns the index of a control in the array. Returns 0 for an unknown number; the control at 0 is never
// pressed.
int IndexOf(PadControl control) {
    auto number = static_cast<int>(control);
    if (number >= kFirstMenu && number <= kLastMenu) {
        return kLastPlain + 1 + number - kFirstMenu;
    }
    return number > 0 && number <= kLastPlain ? number : 0;
}

// Without an active controller, every control is at rest.
const Control& Active(PadControl control) {
    static const Control none;
    return active < 0 ? none : pads[active].Controls[IndexOf(control)];
}

// Takes a copy, because it is changed to lower case. The lambda's unsigned char matters, since
// tolower is undefined for negative values.
bool NamesXbox(std::string name) {
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
    return name.find("xbox") != std::string::npos;
}

void GatherNames() {
    names.clear();
    for (const Pad& pad : pads) {
        if (pad.Connected) {
            names.push_back(pad.Name);
        }
    }
}

}  // namespace

void UpdatePadsByHand(bool isByHand) {
    byHand = isByHand;
}
bool PadsUpdatedByHand() {
    return byHand;
}

void UpdatePads() {
    active = lastUsed;
    // Inactive controllers are read as well, so that old presses don't appear as new when one of
    // them becomes active.
    for (Pad& pad : pads) {
        for (Control& control : pad.Controls) {
            control.Amount = control.Reported;
            control.Button.Read();
        }
    }
}

bool HasPad() {
    return active >= 0;
}
bool PadDown(PadControl control) {
    return Active(control).Button.Down;
}
bool PadHeld(PadControl control) {
    return Active(control).Button.Held;
}
float PadAmount(PadControl control) {
    return Active(control).Amount;
}

Vec2 LeftStick() {
    // Each direction is its own control from 0 to 1, so the difference runs from -1 to 1.
    return {PadAmount(PadControl::LeftStickRight) - PadAmount(PadControl::LeftStickLeft),
            PadAmount(PadControl::LeftStickUp) - PadAmount(PadControl::LeftStickDown)};
}

Vec2 RightStick() {
    return {PadAmount(PadControl::RightStickRight) - PadAmount(PadControl::RightStickLeft),
            PadAmount(PadControl::RightStickUp) - PadAmount(PadControl::RightStickDown)};
}

std::span<const std::string> PadNames() {
    return names;
}

// --- What the devices report ---

int InputFeed::PlugIn(std::string_view name, PadMake make) {
    // Takes the lowest free number, so numbers of unplugged controllers are used again.
    for (int i = 0; i < kPads; ++i) {
        if (!pads[i].Connected) {
            pads[i] = {.Connected = true, .Make = make, .Name = std::string(name)};
            if (make == PadMake::Xbox && !NamesXbox(pads[i].Name)) {
                pads[i].Name += " (Xbox layout)";
            }
            // A further controller doesn't take over until one of its controls is pressed.
            lastUsed = lastUsed < 0 ? i : lastUsed;
            GatherNames();
            return i;
        }
    }
    return -1;
}

void InputFeed::PlugOut(int pad) {
    if (pad < 0 || pad >= kPads || !pads[pad].Connected) {
        return;
    }
    // The key switches are outside `pads`, so a button held while unplugging would otherwise stay
    // held.
    for (int button = 0; button < kButtonsOfPad; ++button) {
        Key(ButtonCode(button, pad + 1), false);
    }
    pads[pad] = {};
    GatherNames();
    if (lastUsed == pad) {
        auto next = std::find_if(pads.begin(), pads.end(), [](const Pad& other) { return other.Connected; });
        lastUsed = next == pads.end() ? -1 : static_cast<int>(next - pads.begin());
    }
    // Changes at once instead of in the next UpdatePads, so that no query reads the emptied slot.
    active = active == pad ? lastUsed : active;
}

void InputFeed::MovePad(int pad, PadControl control, float amount) {
    int index = IndexOf(control);
    if (pad < 0 || pad >= kPads || !pads[pad].Connected || index == 0) {
        return;
    }
    bool pressed = amount >= kPressThreshold;
    Control& moved = pads[pad].Controls[index];
    moved.Reported = amount;
    // Only crossing the threshold counts as use. A stick that drifts to 0.3 changes its amount but
    // doesn't make its controller the active one.
    if (pressed != moved.Button.Last()) {
        moved.Button.Report(pressed);
        lastUsed = pad;
    }
    const Numbering& buttons = pads[pad].Make == PadMake::Xbox ? kXboxButtons : kPlayStationButtons;
    // The position in the list is the button's number. Action1 on the first PlayStation controller
    // is found at 1, so its key code is 330 + 20 + 1 = 351.
    auto button = std::find(buttons.begin(), buttons.end(), control);
    if (button != buttons.end()) {
        Key(ButtonCode(static_cast<int>(button - buttons.begin()), pad + 1), pressed);
    }
}

// Leaves the numbered buttons to ReleaseAll, which releases all key switches itself. The
// controllers stay connected, and `lastUsed` stays as it is.
void InputFeed::ReleasePads() {
    for (Pad& pad : pads) {
        for (Control& control : pad.Controls) {
            control.Reported = 0;
            control.Button.Report(false);
        }
    }
}

}  // namespace host
