#pragma once

#include <string>
#include <string_view>

namespace player {

// Puts the dish into the first empty place of the hero's stomach, as if he had cooked it; "nothing" empties
// the stomach. With upgrades, if a number of them stands after the key. Empty when that was done; else why
// not.
std::string Eat(std::string_view dish);

}  // namespace player
