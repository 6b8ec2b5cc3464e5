#pragma once

#include <string>
#include <string_view>

namespace player {

// Puts a weapon into the hand that it belongs to. In scenes with older weapons, that is the older one of that
// name. Returns why that can't be done, or nothing.
std::string Take(std::string_view key);
bool IsForMainHand(std::string_view key);

// Gives all monsters their full health again.
void HealMonsters();

}  // namespace player
