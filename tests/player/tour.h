#pragma once

#include <string>
#include <string_view>

namespace player {

// From then on he knows and has what that saved game does. False: it can't be read.
bool Remember(const std::string& file);

// Comes to every stage again, or only to that one, with what he knew later: at the next stage's entrance, at
// the next chapter's, and at the end. The journey whose files he has kept these games. He uses whatever a
// stage has for him. Tells what a player would point at: who speaks unseen, is seen twice, or is there though
// he has left, what holds the hero, and errors.
std::string Tour(std::string_view onlyStage);

}  // namespace player
