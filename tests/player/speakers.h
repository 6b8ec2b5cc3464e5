#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace player {

// Call it once a frame: checks that players see who speaks. Whether the words are in the dialogue window or
// in a bubble, the speaker must be on the screen for most of the time, and below his bubble. No large face
// may cover him or the hero, nor move while the player reads. Prints each fault once in a conversation, and
// "unseen" in the state lists the speakers.
void WatchSpeakers();
// All speakers that were printed so far.
const std::vector<std::string>& UnseenSpeakers();
// The keys of all conversations of which a line was shown.
const std::set<std::string>& SaidSoFar();
void ForgetSpeakers();  // empties both lists

// From then on saves a picture of each line that is said, once all its letters are there, in that folder. An
// empty name ends this.
void PictureLines(std::string_view folder);
bool AreLinesPictured();
// True while a line waits for its picture: don't skip it yet.
bool AwaitsPicture();

}  // namespace player
