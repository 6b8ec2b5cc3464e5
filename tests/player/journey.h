#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace player {

// The game from where he stands up to the entrance of a stage, at his own risk, with nothing but what he
// finds, kills, cooks and forges on the way. Prints how each stage went. Tells why he can't go on, if so.
// Whoever has died fifteen times in a stage is spared there, so that one learns how the rest goes.
std::string Journey(std::string_view until);
// The fight of one boss's room alone, by its scene: he comes there with a blade of that time, calls whoever
// waits there, and goes on once that one is down. Tells what keeps him there, or in what the fight has lied.
// `again`: as on a second journey; `mortal`: else nobody can kill him.
std::string BossFight(std::string_view scene, bool again, bool mortal);
// All its stages, in the order in which he comes there.
std::vector<std::string> WholeWay();

}  // namespace player
