#pragma once

#include "host/scene/object.h"

// Places where the hero leaves a stage or arrives in it without a door.
namespace content {

// Builds the crack in the road. The hero runs and jumps into it while the others still talk.
void DressCrack(host::Object& trigger);

// Builds a flying ship that looks like a swan. Rob steers it. It lands, and then the hero gets out.
void DressArkShip(host::Object& actor);

}  // namespace content
