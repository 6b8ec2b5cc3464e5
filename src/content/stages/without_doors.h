#pragma once

#include "host/scene/object.h"

// The places where the hero leaves a stage, or arrives in it, without a door.
namespace content {

// The hero takes a run-up and leaps into the crack in the road, while the others are still talking.
void DressCrack(host::Object& trigger);

// A swan boat lands: Rob steers it, and the hero gets out once they have arrived.
void DressArkShip(host::Object& actor);

}  // namespace content
