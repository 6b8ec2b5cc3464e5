#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace player {

// Plays from where the hero stands up to the entrance of a stage, at his own risk, with nothing but what he
// finds, kills, cooks and forges on the way. Prints how each stage went. Returns why the hero can't go on, or
// nothing. After fifteen deaths in a stage he can't die there any more, so that the rest of the game is
// tested, too.
std::string Journey(std::string_view until);
// Plays only the fight in one boss's room, given by its scene: the hero arrives with a blade of that part of
// the game, calls the boss, and goes on once the boss is down. Returns why the hero can't go on, or the
// fight's lies (see lies.h). `again`: as on a second journey; `mortal`: the hero can die.
std::string BossFight(std::string_view scene, bool again, bool mortal);
// All stages of the game, in the order in which the hero reaches them.
std::vector<std::string> WholeWay();

}  // namespace player
