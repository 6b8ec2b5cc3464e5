#pragma once

#include <string_view>
#include <vector>

#include "combat/faction.h"

// Which animals eat which. Each kind has a side of its own: it fights the hero and the animals that it eats,
// and leaves all others in peace. Only the herds leave the hero in peace, too. A breed, such as a boar, is on
// the side of its kind.
namespace content::wild {

const redev::quastel::Faction& SideOf(std::string_view animal);
// The sides of the animals that eat this one, and from which it runs away.
std::vector<const redev::quastel::Faction*> HuntersOf(std::string_view animal);
std::vector<const redev::quastel::Faction*> PreyOf(std::string_view animal);
// Two hostile sides. Bulls are put on them in turn, so that they fight each other.
const std::vector<const redev::quastel::Faction*>& FightingBulls();

}  // namespace content::wild
