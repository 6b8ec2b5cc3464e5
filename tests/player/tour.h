#pragma once

#include <string>
#include <string_view>

namespace player {

// Loads a saved game, with all that the hero knows and has in it. Returns false if it can't be read.
bool Remember(const std::string& file);

// The hero visits every stage again, or only `onlyStage`, with saved games from later in the story: from the
// next stage's entrance, the next chapter's, and the end. A journey must have kept these. The hero uses
// everything that a stage has for him. Prints faults that a player would notice: people who speak unseen, are
// there twice, or are there though they have left; anything that stops the hero for good; errors.
std::string Tour(std::string_view onlyStage);

}  // namespace player
