#pragma once

#include <string>
#include <string_view>

namespace player {

// Puts a weapon into the hand that it belongs to; the older one of that name where those are. Answers what
// keeps him from it; empty if nothing does.
std::string Take(std::string_view key);
bool IsForMainHand(std::string_view key);

// Whoever has been struck so far is as healthy as at first.
void HealMonsters();

}  // namespace player
