#pragma once

#include <string>
#include <vector>

namespace player {

// Once a frame: a fight tells the truth. Over whom a number rises has lost health by that blow, and his bar
// sinks; whose bar is empty is down, or something new has begun, a second later; and where blows come to
// nothing for longer, something says why. Else it is told, once for each boss, card and kind.
void WatchForLies();
// All that were told so far.
const std::vector<std::string>& ToldLies();

}  // namespace player
