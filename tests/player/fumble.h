#pragma once

#include <cstdint>
#include <string>

namespace player {

// Presses random keys, also those without a meaning, and clicks on random buttons, to bring up situations
// that nobody planned for. The same seed gives the same input. Afterwards the usual keys must close whatever
// has opened. Returns the log's last error, or why the hero can't go on, with the last inputs; "" if all went
// well.
std::string Fumble(float seconds, uint64_t seed);

}  // namespace player
