#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

namespace redev::quastel {
class Faction;
}

// The wildlife of the early stages.
namespace content {

// The two sides in fights with the older creatures.
const redev::quastel::Faction& HeroSide();
const redev::quastel::Faction& WildSide();

std::vector<std::string> CreatureNames();  // plants are among them
// Creates a creature. `place` is on the ground, or in the air for a species that flies.
host::Object& PlaceCreature(std::string_view species, host::Vec2 place);
// Like PlaceCreature, but the creature comes back some minutes after its death, when its place is out of
// view.
void SettleCreature(std::string_view species, host::Vec2 place);

// Builds what lets older creatures and the hero hit each other. The battle's scene needs it once.
void BuildOlderFights();

}  // namespace content
