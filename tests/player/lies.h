#pragma once

#include <string>
#include <vector>

namespace player {

// Once a frame: checks that a fight tells the truth. If a number rises over somebody, that blow has cost him
// health, and his bar sinks. If his bar is empty, he is down or begins something new within a second. If
// blows come to nothing for longer, something says why. Prints each kind of lie once for a boss and card.
void WatchForLies();
// All lies that were printed so far.
const std::vector<std::string>& ToldLies();

}  // namespace player
