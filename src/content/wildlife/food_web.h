#pragma once

#include <string_view>
#include <vector>

#include "combat/faction.h"

// Which animals eat which others. Each kind of animal is a side of its own. It attacks the animals that it
// eats. It also attacks the hero, unless it lives in a herd. A breed, such as a boar, is on the side of its
// kind.
namespace content::wild {

const redev::quastel::Faction& SideOf(std::string_view animal);
// Returns the sides of the animals that eat this one. It runs away from them.
std::vector<const redev::quastel::Faction*> HuntersOf(std::string_view animal);
std::vector<const redev::quastel::Faction*> PreyOf(std::string_view animal);
// Returns two sides that are enemies of each other. Each new bull is put on the other side than the last one,
// so that bulls fight each other.
const std::vector<const redev::quastel::Faction*>& FightingBulls();

}  // namespace content::wild
