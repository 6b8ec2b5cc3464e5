#pragma once

#include "content/older/older_meals.h"
#include "hero/older/creature_hero.h"

namespace content {

// Builds the older hero at `place`, with everything that he can hold and eat. The component that reads the
// player's keys is on his object.
redev::quastel::CreatureHero& BuildOlderHero(host::Vec2 place, const OlderMeals& meals);
// Returns whether the hero holds this weapon in his main hand. This is also true for arrows, because the
// other hand holds the bow.
bool GoesInMainHand(const redev::WeaponData& weapon);

}  // namespace content
