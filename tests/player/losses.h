#pragma once

#include <map>
#include <string>
#include <string_view>

// What the hero has died of on his journey.
namespace player {

// Once a frame: notes who hurts him, and whether that was the end. Who has died fifteen times since the last
// count is spared from then on.
void WatchHero();
// He has to begin again, though he lives.
void CountLoss(std::string_view by);
// So many since the last count.
int Losses();
// By whom, and how often, since the last call.
std::map<std::string, int> TakeLosses();

}  // namespace player
