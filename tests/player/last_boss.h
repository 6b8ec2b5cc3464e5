#pragma once

#include <string>
#include <string_view>

namespace player {

// In the last stage: lets the boss do one thing alone, again and again, while the fight stands still. "card 0
// 1" is the second card of the first state, "action 1 3" the fourth action of the second, "nothing" ends it.
// "shaft" and "arena" go on with the fight from there.
// Empty when that was done; else why not.
std::string LetPutrid(std::string_view what);

}  // namespace player
