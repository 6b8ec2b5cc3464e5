#pragma once

#include <string>
#include <string_view>

namespace player {

// From then on the hero knows and has what he does in that saved game. False if it can't be read.
bool Remember(const std::string& file);

// The hero visits every stage again, or only that one, with what he knew later: at the next stage's entrance,
// at the next chapter's, and at the end. A journey has to have kept these saved games. He uses whatever a
// stage has for him. Prints faults that a player would point at: somebody who speaks unseen, is there twice,
// or is there though he has left; anything that holds the hero; errors.
std::string Tour(std::string_view onlyStage);

}  // namespace player
