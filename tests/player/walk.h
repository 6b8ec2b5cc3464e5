#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace player {

// Plays the hero from where he stands to an object of the stage, with the keys alone. Empty when he is there;
// else why not.
std::string WalkHeroTo(std::string_view object);
// The same at his own risk: he strikes whom he meets, and dodges.
std::string FightHeroTo(std::string_view object);
// Likewise, past everybody.
std::string HurryHeroTo(std::string_view object);

// Strikes whoever comes near, and stays about the middle of what he stands on. False when the time is up
// first.
bool FightUntil(float seconds, const std::function<bool()>& isOver);

}  // namespace player
