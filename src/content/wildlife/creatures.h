#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

namespace redev::quastel {
class Faction;
}

// The animals and plants of the early stages.
namespace content {

// The two sides in fights with older animals.
const redev::quastel::Faction& HeroSide();
const redev::quastel::Faction& WildSide();

std::vector<std::string> CreatureNames();  // also contains the names of plants
// Creates an animal or a plant. `place` is on the ground, or in the air for animals that fly.
host::Object& PlaceCreature(std::string_view species, host::Vec2 place);
// Like PlaceCreature, but some minutes after the animal's death a new one appears there, when its place is
// out of view.
void PlaceReturningCreature(std::string_view species, host::Vec2 place);

// Builds the objects with which older animals and the hero can hit each other. Called once, by the battle's
// scene.
void BuildOlderFights();

}  // namespace content
