/*
 * Compares the two hints with the device in use at each update, so that a change of device in the
 * middle of the tutorial swaps them.
 */
#include "world/tutorial_move.h"

#include "hero/keys.h"

namespace redev::quastel {

void TutorialMove::Refresh() {
    const bool isJoystick = keys::IsUsingJoystick();
    for (int i = 1; i < static_cast<int>(Hints.size()); ++i) {
        const bool isShown = (i == 1 && isJoystick) || (i == 2 && !isJoystick);
        if (Hints[i] && Hints[i]->ActiveSelf() != isShown) {
            Hints[i]->SetActive(isShown);
        }
    }
}

}  // namespace redev::quastel
