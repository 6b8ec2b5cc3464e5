#pragma once

#include <string>
#include <vector>

// Cooks and forges with the things that the player has found. The conditions are those of the pages at stove
// and forge: the player must own all that a recipe names, but doesn't use it up.
namespace player {

// Whether something can be made that the hero hasn't made yet: the stove and the forge then show an icon.
bool CanCookAnew();
bool CanForgeAnew();

// Cooks all that the hero can, eats the best of it, and upgrades that with half of his experience.
void Cook();
// Forges all that the hero can, and puts the best of it into his hands.
void Forge();

extern std::vector<std::string> made;  // all that was cooked and forged so far, by key

}  // namespace player
