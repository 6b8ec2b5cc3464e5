#pragma once

#include <map>
#include <string>
#include <string_view>

// Counts the hero's deaths on a journey, by their causes.
namespace player {

// Call it once a frame: notes who hurts the hero, and whether he dies of it. After fifteen deaths since the
// last `TakeLosses` he can't die any more.
void WatchHero();
// For a defeat in which the hero doesn't die, but has to begin again.
void CountLoss(std::string_view by);
// The number of deaths and defeats since the last `TakeLosses`.
int Losses();
// Returns how often each attacker has defeated the hero since the last call, and begins a new count.
std::map<std::string, int> TakeLosses();

}  // namespace player
