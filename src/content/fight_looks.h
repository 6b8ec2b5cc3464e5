#pragma once

#include "combat/built_in_modules.h"
#include "combat/damage_numbers.h"

// What one sees of a fight besides its fighters.
namespace content {

// The numbers that fly up over monsters and over the hero. The battle's scene needs them once.
redev::quastel::DamageNumberManagers& BuildDamageNumbers();

// The sparks of hits, a template for each kind of damage. Likewise.
redev::quastel::DefaultFxManager& BuildHitSparks();

// The template of the stars around somebody's head who is stunned.
host::Object& MakeStunStars();

// Gives a camera the look of a world that swims before the hero's eyes; off until somebody enables it.
void AddDizziness(host::Object& camera);

}  // namespace content
