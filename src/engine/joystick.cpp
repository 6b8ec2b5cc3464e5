/*
 * Keeps the names of the controllers seen last, the player's wish to use one, and the make. Check
 * compares the connected names with the remembered ones and picks the make again when they differ.
 * The names and the wish live in memory, while the make goes to the preferences.
 */
#include "engine/joystick.h"

#include <algorithm>
#include <string>
#include <vector>

#include "framework/text.h"
#include "host/input/pads.h"
#include "host/storage/preferences.h"

namespace redev {
namespace {

constexpr std::string_view kScenarioKey = "PlayerPrefs_JoystickScenario";

bool wanted = true;              // whether the player wants to use the controller
std::vector<std::string> known;  // names of the controllers that were connected at the last `Check`

bool IsXbox(std::string_view name) {
    constexpr std::string_view kMark = "xbox";
    // Adding on the left side keeps the unsigned size from wrapping below zero when the name is
    // shorter than the mark.
    for (size_t i = 0; i + kMark.size() <= name.size(); ++i) {
        if (IsSameIgnoringCase(name.substr(i, kMark.size()), kMark)) {
            return true;
        }
    }
    return false;
}

}  // namespace

bool Joystick::IsConnected() {
    return !known.empty();
}
bool Joystick::IsUsing() {
    return IsConnected() && wanted;
}
void Joystick::SetUsing(bool isUsing) {
    wanted = isUsing;
}

JoystickScenario Joystick::Scenario() {
    return PreferenceInt(kScenarioKey) == 1 ? JoystickScenario::PlayStation : JoystickScenario::XBox;
}
void Joystick::SetScenario(JoystickScenario scenario) {
    // Writes a first choice even if it equals what Scenario already returns, so that the
    // preference exists from then on.
    if (scenario != Scenario() || !HasPreference(kScenarioKey)) {
        SetPreference(kScenarioKey, static_cast<int>(scenario));
    }
}

void Joystick::Check() {
    std::span<const std::string> names = PadNames();
    if (std::ranges::equal(names, known)) {
        return;
    }
    known.assign(names.begin(), names.end());
    // When the last controller goes, the stored make stays. Among several controllers, one Xbox
    // name is enough to choose Xbox; without one, the make is PlayStation.
    if (!known.empty()) {
        SetScenario(std::ranges::any_of(known, IsXbox) ? JoystickScenario::XBox
                                                       : JoystickScenario::PlayStation);
    }
}

bool Joystick::InRange(std::span<const KeyCode> keys) {
    // Button 9 is in range for PlayStation, which goes up to 12, but not for Xbox, which ends at
    // 7.
    auto inRange = IsPlayStation() ? KeyConfigPlaystation::InRange : KeyConfigXbox::InRange;
    return IsUsing() && std::ranges::any_of(keys, inRange);
}

void Joystick::Forget() {
    wanted = true;
    known.clear();
}

}  // namespace redev
