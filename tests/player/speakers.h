#pragma once

#include <string>
#include <vector>

namespace player {

// Once a frame: who speaks, in the talking window or in a bubble, stands in the picture for most of the time,
// and below his bubble. Else it is told, once for each conversation, and "unseen" in the state lists who it
// was.
void WatchSpeakers();
// All who were told so far.
const std::vector<std::string>& UnseenSpeakers();

}  // namespace player
