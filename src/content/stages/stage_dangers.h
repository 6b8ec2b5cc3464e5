#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace pellorin {
class StageNeeds;
}

// Dangerous things on the ground of a stage. They are built at their marks in the stage's map. The stage's
// description says what happens when the hero touches them. `place` is on the ground.
namespace content {

// Places a row of forks that stand in the ground. It is `cells` cells long, and begins at `place`. If `cells`
// is 0, the object stays empty, because these forks are part of a row that begins at an earlier mark.
host::Object& PlaceSpikes(std::string_view name, host::Vec2 place, int cells);

// Places a floor over a gap. The floor is two cells wide. In its animator's state "Break" it falls apart.
// After some seconds it is whole again, so that the hero can't get stuck.
host::Object& PlaceCracker(std::string_view name, host::Vec2 place);

// Places a platform that moves to and fro between `from` and `to`. `path` names the platform and its parents.
// The topmost parent stays at `from`.
host::Object& PlacePlate(std::string_view path, host::Vec2 from, host::Vec2 to);

// Places a sweet that makes the hero faster.
host::Object& PlaceCandy(std::string_view name, host::Vec2 place);

// Places a portal. It is a bowl with turning noodles. The hero goes in here, and comes out of another bowl.
host::Object& PlacePortal(std::string_view name, host::Vec2 place);
// Call this after all bowls were placed. At the edge of each bowl, adds a noodle that points to the bowl
// where the hero comes out. Bowls for the way back become red.
void PointPortals(host::Scene& stage, const pellorin::StageNeeds& needs);

}  // namespace content
