#pragma once

#include <cstdint>
#include <string>

namespace player {

// Plays somebody who hits the game's keys and any others, and clicks wherever something may be pressed. So
// moments come up for which nobody made the game. The same seed hits the same. Afterwards the keys have to
// lead him out of whatever has opened. Returns the errors that the log has, or why the hero can't go on, with
// the last things that were done; empty if all went well.
std::string Fumble(float seconds, uint64_t seed);

}  // namespace player
