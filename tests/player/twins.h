#pragma once

namespace player {

// Once a frame: whoever has a name is in the picture once. Else it is told, once for each stage.
void WatchForTwins();

}  // namespace player
