#pragma once

#include <string_view>

#include "host/scene/object.h"

// Builds the parts of the ride up the mountain: the car with the clips that move it, the display of its
// health, and the people at its start and its end.
namespace content {

// A place on the car's road in a section of the ride: "SECTION", or "SECTION <" if the car drives to the left
// there. The car passes a section's places one after the other, and its clips are made from them.
host::Object& PlaceRoad(std::string_view section, host::Vec2 place);

// The parked car, with the people who ask the hero to come along.
host::Object& PlaceMissionStart(std::string_view conversation, host::Vec2 place);

// The puddle that the patient has left at a stop.
host::Object& PlacePuddle(std::string_view ingredient, host::Vec2 place);

void DressMission(host::Object& mission);
void DressGrillChat(host::Object& place);  // the place where the patient sits after the ride, and talks
void BuildCarHealth();

}  // namespace content
