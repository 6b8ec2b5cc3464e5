/*
 * Finds the picture for a controller button, starting from a control, a numbered button or an
 * input. Tables of member pointers link controls and numbers to the fields of the two picture
 * sets, and the make from Joystick chooses the set. The lookup by input builds on the other two:
 * it tries the input's own controls first and then the keys from GetKeyConfigPairs.
 */
#include "engine/joystick_buttons.h"

#include <span>

#include "engine/key_config.h"
#include "engine/user_input.h"

namespace redev {
namespace {

template <class Glyphs>
using Glyph = const Picture* Glyphs::*;
template <class Glyphs>
struct ControlGlyph {
    PadControl Control;
    Glyph<Glyphs> Look;
};

constexpr ControlGlyph<Xbox> kXboxControls[] = {
    {PadControl::LeftTrigger, &Xbox::LeftTrigger}, {PadControl::RightTrigger, &Xbox::RightTrigger},
    {PadControl::LeftBumper, &Xbox::LeftBumper},   {PadControl::RightBumper, &Xbox::Right_Bumper},
    {PadControl::Action1, &Xbox::A_Button},        {PadControl::Action2, &Xbox::B_Button},
    {PadControl::Action3, &Xbox::X_Button},        {PadControl::Action4, &Xbox::Y_Button},
    {PadControl::LeftMenu, &Xbox::Back_Button},    {PadControl::RightMenu, &Xbox::Start_Button},
};
// Controls and button numbers are counted differently: Action1 is x here, but ButtonCode(0) in
// kPlayStationButtons is square, so the two tables can't replace each other.
constexpr ControlGlyph<PlayStation> kPlayStationControls[] = {
    {PadControl::LeftTrigger, &PlayStation::l2}, {PadControl::RightTrigger, &PlayStation::r2},
    {PadControl::LeftBumper, &PlayStation::L1},  {PadControl::RightBumper, &PlayStation::r1},
    {PadControl::Action1, &PlayStation::x},      {PadControl::Action2, &PlayStation::o},
    {PadControl::Action3, &PlayStation::square}, {PadControl::Action4, &PlayStation::triangle},
    {PadControl::LeftMenu, &PlayStation::share}, {PadControl::RightMenu, &PlayStation::options},
};

// The image at index n belongs to ButtonCode(n).
constexpr Glyph<Xbox> kXboxButtons[] = {
    &Xbox::A_Button,   &Xbox::B_Button,     &Xbox::X_Button,    &Xbox::Y_Button,
    &Xbox::LeftBumper, &Xbox::Right_Bumper, &Xbox::Back_Button, &Xbox::Start_Button,
};
constexpr Glyph<PlayStation> kPlayStationButtons[] = {
    &PlayStation::square, &PlayStation::x,  &PlayStation::o,  &PlayStation::triangle, &PlayStation::L1,
    &PlayStation::r1,     &PlayStation::l2, &PlayStation::r2, &PlayStation::share,    &PlayStation::options,
    &PlayStation::L3,     &PlayStation::R3, &PlayStation::PS,
};

template <class Glyphs>
const Picture* OfControl(const Glyphs& glyphs, std::span<const ControlGlyph<Glyphs>> table,
                         PadControl control) {
    auto row = std::ranges::find(table, control, &ControlGlyph<Glyphs>::Control);
    // The arrow binds before .* here, so this reads the row's member pointer and then that field
    // of glyphs. The field itself may also be null.
    return row != table.end() ? glyphs.*row->Look : nullptr;
}
template <class Glyphs>
const Picture* OfButton(const Glyphs& glyphs, std::span<const Glyph<Glyphs>> table, KeyCode button) {
    // A code below ButtonCode(0) gives a negative difference, which becomes a huge unsigned
    // number, so the single test below rejects codes on both sides of the table.
    auto number = static_cast<size_t>(static_cast<int>(button) - static_cast<int>(ButtonCode(0)));
    return number < table.size() ? glyphs.*table[number] : nullptr;
}

}  // namespace

const Picture* Xbox::GetSprite(PadControl control) const {
    return OfControl<Xbox>(*this, kXboxControls, control);
}
const Picture* PlayStation::GetSprite(PadControl control) const {
    return OfControl<PlayStation>(*this, kPlayStationControls, control);
}

const Picture* KeyConfigXbox::GetSprite(KeyCode code, const Xbox& glyphs) {
    return OfButton<Xbox>(glyphs, kXboxButtons, code);
}
const Picture* KeyConfigPlaystation::GetSprite(KeyCode code, const PlayStation& glyphs) {
    return OfButton<PlayStation>(glyphs, kPlayStationButtons, code);
}

const Picture* JoyStickButtons::GetSprite(PadControl control) const {
    // Keeps an input without a button apart from a control without a picture: the first gives
    // Nothing, the second null.
    if (control == PadControl::None) {
        return Nothing;
    }
    return Joystick::IsPlayStation() ? PlayStation.GetSprite(control) : Xbox.GetSprite(control);
}
const Picture* JoyStickButtons::GetSprite(KeyCode numberedButton) const {
    return Joystick::IsPlayStation() ? KeyConfigPlaystation::GetSprite(numberedButton, PlayStation)
                                     : KeyConfigXbox::GetSprite(numberedButton, Xbox);
}

const Picture* JoyStickButtons::GetSprite(quastel::InputName name) const {
    const pellorin::UserInputKey* input = quastel::InputKey::GetInputKey(name);
    if (Joystick::IsUsing() && input) {
        // Takes the first control that has a picture. A None control ends the search if Nothing is
        // set.
        for (PadControl control : input->GetJoystickButtons()) {
            if (const Picture* glyph = GetSprite(control)) {
                return glyph;
            }
        }
    }
    // Also reached with a controller in use, if none of its controls gave a picture. Keys outside
    // the button table give null and are passed over.
    for (const KeyConfigPair& pair : GetKeyConfigPairs()) {
        if (pair.InputName != name) {
            continue;
        }
        for (KeyCode key : pair.KeyCodes) {
            if (const Picture* glyph = GetSprite(key)) {
                return glyph;
            }
        }
    }
    return nullptr;
}

}  // namespace redev
