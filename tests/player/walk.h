#pragma once

#include <string>
#include <string_view>

namespace player {

// Plays the hero from where he stands to an object of the stage, with the keys alone. Empty when he is there;
// else why not.
std::string WalkHeroTo(std::string_view object);
// The same at his own risk: he strikes whom he meets, and dodges.
std::string FightHeroTo(std::string_view object);

}  // namespace player
