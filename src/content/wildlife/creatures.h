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

// The two sides of the older fights.
const redev::quastel::Faction& HeroSide();
const redev::quastel::Faction& WildSide();

std::vector<std::string> CreatureNames();  // plants are among them
// The place is on the ground, or where it flies.
host::Object& PlaceCreature(std::string_view species, host::Vec2 place);
// The same for a creature that is there again some minutes after its end, while nobody looks.
void SettleCreature(std::string_view species, host::Vec2 place);

// Builds what lets older creatures and the hero hit each other. The battle's scene needs it once.
void BuildOlderFights();

}  // namespace content
