#pragma once

#include <map>
#include <string>
#include <string_view>

// Counts what the hero has died of on his journey.
namespace player {

// Once a frame: notes who hurts the hero, and whether he died of it. After fifteen deaths since the last
// count he is spared.
void WatchHero();
// For a defeat in which the hero doesn't die, but has to begin again.
void CountLoss(std::string_view by);
// How many there were since the last count.
int Losses();
// By whom, and how often, since the last call. Begins a new count.
std::map<std::string, int> TakeLosses();

}  // namespace player
