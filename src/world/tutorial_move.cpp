#include "world/tutorial_move.h"

#include <algorithm>

#include "host/input/input.h"

namespace redev::quastel {
namespace {

constexpr KeyCode kKeyboards[] = {KeyCode::A,      KeyCode::W,      KeyCode::S,     KeyCode::D,
                                  KeyCode::Mouse0, KeyCode::Mouse1, KeyCode::Mouse2};
constexpr int kJoystickButtons = 17;  // of the first controller

}  // namespace

bool TutorialMove::IsJoystick() {
    for (int button = 0; button < kJoystickButtons; ++button) {
        if (KeyHeld(ButtonCode(button, 1))) {
            return _isJoystick = true;
        }
    }
    return _isJoystick = _isJoystick && !std::ranges::any_of(kKeyboards, KeyHeld);
}

void TutorialMove::Refresh() {
    IsJoystick();
    for (int i = 1; i < static_cast<int>(Hints.size()); ++i) {
        if (Hints[i] && Hints[i]->ActiveSelf() != GetOnOff(i)) {
            Hints[i]->SetActive(GetOnOff(i));
        }
    }
}

}  // namespace redev::quastel
