#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace pellorin {
class StageNeeds;
}

// The dangers of a stage's own ground. Each is made at its marks in the stage's map; the stage's description
// says what happens at a touch. Places are on the ground.
namespace content {

// Forks that stand in the ground, as wide as a cell. They strike in so many cells from there on to the right;
// in none, if they belong to the row of others.
host::Object& PlaceSpikes(std::string_view name, host::Vec2 place, int cells);

// A cracker over a gap, as wide as two cells: its state "Break" lets it crumble. Some seconds later it lies
// there again, so that nobody is shut in.
host::Object& PlaceCracker(std::string_view name, host::Vec2 place);

// A plate on a belt between two places, for ever there and back. It is the last part of the path, and moves
// below the first.
host::Object& PlacePlate(std::string_view path, host::Vec2 from, host::Vec2 to);

// A sweet that makes the hero quick.
host::Object& PlaceCandy(std::string_view name, host::Vec2 place);

// A bowl that one falls into, and out of another one. The noodles in it turn.
host::Object& PlacePortal(std::string_view name, host::Vec2 place);
// Once all stand: a noodle on each rim points to the other bowl, and the ones that lead back are red.
void PointPortals(host::Scene& stage, const pellorin::StageNeeds& needs);

}  // namespace content
