#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace pellorin {
class StageNeeds;
}

// The dangers of a stage's own ground. Each is made at its marks in the stage's map; the stage's description
// says what happens at a touch. Places are on the ground.
namespace content {

// Forks that stand in the ground, one cell wide. Their hit box covers `cells` cells from there on to the
// right. 0: the first forks of the row have the hit box for these, too.
host::Object& PlaceSpikes(std::string_view name, host::Vec2 place, int cells);

// A cracker over a gap, as wide as two cells: its state "Break" lets it crumble. Some seconds later it lies
// there again, so that nobody is shut in.
host::Object& PlaceCracker(std::string_view name, host::Vec2 place);

// A plate that moves between two places, there and back, for ever. The path's last part is the plate; it
// moves relative to the first part.
host::Object& PlacePlate(std::string_view path, host::Vec2 from, host::Vec2 to);

// A sweet that makes the hero quick.
host::Object& PlaceCandy(std::string_view name, host::Vec2 place);

// A bowl that takes the hero in, and lets him out of another bowl. The noodles in it turn.
host::Object& PlacePortal(std::string_view name, host::Vec2 place);
// Call this once all bowls are placed. It adds a noodle on each bowl's rim that points to the other bowl, and
// makes the bowls that lead back red.
void PointPortals(host::Scene& stage, const pellorin::StageNeeds& needs);

}  // namespace content
