#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace player {

// Once a frame: checks that players see who speaks. In the talking window as in a bubble the speaker has to
// be in the picture for most of the time, and below his bubble. No large face may cover him or the hero, nor
// move while one reads. Prints each fault once in a conversation, and "unseen" in the state lists who it was.
void WatchSpeakers();
// All who were printed so far.
const std::vector<std::string>& UnseenSpeakers();
// The conversations of which one has read a line, by their keys.
const std::set<std::string>& SaidSoFar();
void ForgetSpeakers();  // empties both lists

// From then on takes a picture of each line that is said, once all its letters are there, into that folder.
// An empty name ends it.
void PictureLines(std::string_view folder);
bool AreLinesPictured();
// True while a line waits for its picture: don't go on reading.
bool AwaitsPicture();

}  // namespace player
