#pragma once

#include <string_view>

#include "host/base/math.h"

// Shared by the sheets of weapons and dishes: a hero stands beside a target and does something.
namespace player {

// Loads a shooting range in plain light.
void EnterRange();
// Heals the hero, puts him so many units left of the target, and aims at `aim`, in units from his middle.
void Stand(float fromTarget, host::Vec2 aim = {1, 0.05f});
void HeroCell(std::string_view name);

}  // namespace player
