#pragma once

#include <string>
#include <vector>

namespace player {

// Call it once a frame: checks that the display tells the truth about a fight. If a number rises over a foe,
// the blow has cost him health, and his bar sinks. If his bar is empty, he falls or begins his next spell
// card within a second. If blows have no effect for longer, the display says why. Prints each kind of lie
// once for a boss and spell card.
void WatchForLies();
// All lies that were printed so far.
const std::vector<std::string>& ToldLies();

}  // namespace player
