#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace pellorin {
class StageNeeds;
}

// The dangers of a stage's own ground. Each is built at its marks in the stage's map; the stage's description
// says what happens when the hero touches it. Places are on the ground.
namespace content {

// Forks that stand in the ground, one cell wide. Their hit box covers `cells` cells to the right. 0: they
// have no hit box, because that of the first forks in the row covers them, too.
host::Object& PlaceSpikes(std::string_view name, host::Vec2 place, int cells);

// A cracker that covers a gap, two cells wide. In its state "Break" it crumbles. It is back some seconds
// later, so that the hero can't get stuck.
host::Object& PlaceCracker(std::string_view name, host::Vec2 place);

// A platform that moves between two places, there and back, for ever. The path's last object is the platform;
// it moves relative to the path's first object.
host::Object& PlacePlate(std::string_view path, host::Vec2 from, host::Vec2 to);

// A sweet that makes the hero quick.
host::Object& PlaceCandy(std::string_view name, host::Vec2 place);

// A portal: a bowl of turning noodles that takes the hero in, and lets him out of another bowl.
host::Object& PlacePortal(std::string_view name, host::Vec2 place);
// Call this once all bowls are placed. It adds a noodle on each bowl's rim that points to the other bowl, and
// makes the bowls that lead back red.
void PointPortals(host::Scene& stage, const pellorin::StageNeeds& needs);

}  // namespace content
