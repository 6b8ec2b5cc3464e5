#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace player {

// Plays from where the hero stands up to the entrance of a stage, at his own risk, with nothing but what he
// finds, kills, cooks and forges on the way. Prints how each stage went. Returns why the hero can't go on, if
// so. After fifteen deaths in a stage he can't die there any more, so that one learns how the rest of the
// game goes.
std::string Journey(std::string_view until);
// Plays the fight of one boss's room alone, by its scene: the hero comes there with a blade of that time,
// calls the boss, and goes on once the boss is down. Returns what keeps him there, or in what the fight has
// lied. `again`: as on a second journey; `mortal`: otherwise nobody can kill him.
std::string BossFight(std::string_view scene, bool again, bool mortal);
// All stages of the game, in the order in which the hero comes there.
std::vector<std::string> WholeWay();

}  // namespace player
