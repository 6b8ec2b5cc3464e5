#pragma once

#include <string>
#include <string_view>

namespace player {

// Puts the dish into the first empty place of the hero's stomach, as if he had cooked it; "nothing" empties
// the stomach. A number after the key says how often to upgrade the dish. Returns why that can't be done, or
// nothing.
std::string Eat(std::string_view dish);

}  // namespace player
