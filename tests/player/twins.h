#pragma once

#include <string>
#include <vector>

namespace player {

// Whom one meets at two places of the stage.
std::vector<std::string> TwinsInStage();

// Once a frame: whoever has a name is in the picture once. Else it is told, once for each stage.
void WatchForTwins();
// All who were told so far.
const std::vector<std::string>& SeenTwins();

}  // namespace player
