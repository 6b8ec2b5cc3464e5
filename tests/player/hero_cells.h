#pragma once

#include <string_view>

#include "host/base/math.h"

// What the sheets of weapons and dishes have in common: a hero who stands beside a target and does something.
namespace player {

// A shooting range in plain light.
void EnterRange();
// In good health he stands so many units from the target and aims there, or elsewhere: in units from his
// middle.
void Stand(float fromTarget, host::Vec2 aim = {1, 0.05f});
void HeroCell(std::string_view name);

}  // namespace player
