#pragma once

#include <string>
#include <vector>

namespace player {

// People whom one meets at two places of the stage.
std::vector<std::string> TwinsInStage();

// Once a frame: checks that nobody who has a name is in the picture twice. Prints each fault once in a stage.
void WatchForTwins();
// All who were printed so far.
const std::vector<std::string>& SeenTwins();

}  // namespace player
