#pragma once

#include <string>
#include <string_view>

namespace player {

// Pauses the last stage's fight, and lets the boss repeat one thing alone. Returns why that can't be done, or
// nothing.   "card 0 1"          the second spell card of the boss's first state   "action 1 3"        the
// fourth action of his second state   "floors"            floors of souls, which the boss doesn't make in the
// fight   "nothing"           ends what he does   "shaft", "arena"    ends the pause: the fight goes on in
// that room
std::string LetPutrid(std::string_view what);

}  // namespace player
