#pragma once

#include <string>
#include <vector>

// What a player makes of what he has found, by the conditions of the pages at stove and forge: one has to
// have all that a recipe names, and it takes none of it away.
namespace player {

// Something can be made that he hasn't made yet: the stations show a mark then.
bool CanCookAnew();
bool CanForgeAnew();

// Cooks all that he can, eats the best of it, and brings that up with half of his experience.
void Cook();
// Forges all that he can, and takes the best of it into his hands.
void Forge();

extern std::vector<std::string> made;  // so far, by key

}  // namespace player
