#pragma once

#include <string>
#include <vector>

namespace player {

// Returns the people who are at two places of the stage.
std::vector<std::string> TwinsInStage();

// Call it once a frame: checks that no person is on the screen twice. Prints each fault once in a stage.
void WatchForTwins();
// All faults that were printed so far.
const std::vector<std::string>& SeenTwins();

}  // namespace player
