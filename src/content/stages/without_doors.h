#pragma once

#include "host/scene/object.h"

// Places where the hero leaves a stage or arrives in it without a door.
namespace content {

// Builds the crack in the road. The hero runs and jumps into it while the others still talk.
void DressCrack(host::Object& trigger);

// Builds a boat like a swan, which lands. Rob steers it. The hero gets out after the landing.
void DressArkShip(host::Object& actor);

}  // namespace content
