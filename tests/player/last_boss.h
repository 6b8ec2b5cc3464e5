#pragma once

#include <string>
#include <string_view>

namespace player {

// In the last stage: lets the boss do one thing alone, again and again, while the fight stands still. Empty
// when that was done; else why not.
//   "card 0 1"          the second card of the first state
//   "action 1 3"        the fourth action of the second
//   "floors"            of souls, which the boss doesn't make in the fight
//   "nothing"           ends it
//   "shaft", "arena"    the fight goes on from there
std::string LetPutrid(std::string_view what);

}  // namespace player
