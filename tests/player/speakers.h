#pragma once

namespace player {

// Once a frame: while somebody speaks in the talking window, he stands in the picture. Else it is told, once
// for each conversation, and "unseen" in the state lists who it was.
void WatchSpeakers();

}  // namespace player
