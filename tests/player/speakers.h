#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace player {

// Once a frame: who speaks, in the talking window or in a bubble, stands in the picture for most of the time,
// and below his bubble; no large face covers him or the hero, nor moves while one reads. Else it is told,
// once for each of them in a conversation, and "unseen" in the state lists who it was.
void WatchSpeakers();
// All who were told so far.
const std::vector<std::string>& UnseenSpeakers();
// The conversations of which one has read a line, by their keys.
const std::set<std::string>& SaidSoFar();
void ForgetSpeakers();  // both begin anew

// From then on each line that is said gets a picture in that folder, once it stands there whole. No name ends
// it.
void PictureLines(std::string_view folder);
bool AreLinesPictured();
// Whoever reads waits with his key meanwhile.
bool AwaitsPicture();

}  // namespace player
