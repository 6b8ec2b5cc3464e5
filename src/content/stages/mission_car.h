#pragma once

#include <string_view>

#include "host/scene/object.h"

// Builds the parts of the ride up the mountain: the car, the clips that move it, the display of its health,
// and the people at the start and at the end.
namespace content {

// Places a point of the car's road. `section` is the name of a section of the ride, or "SECTION <" if the car
// drives to the left there. The car drives from one point of a section to the next. Its clips are made from
// these points.
host::Object& PlaceRoad(std::string_view section, host::Vec2 place);

// Places the parked car, and the people who ask the hero to come with them.
host::Object& PlaceMissionStart(std::string_view conversation, host::Vec2 place);

// Places the puddle that the patient has left where the car stopped.
host::Object& PlacePuddle(std::string_view ingredient, host::Vec2 place);

void DressMission(host::Object& mission);
void DressGrillChat(host::Object& place);  // adds the people who talk at `place` after the ride
void BuildCarHealth();

}  // namespace content
