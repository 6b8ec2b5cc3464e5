#pragma once

#include "combat/defensive.h"
#include "host/scene/object.h"

namespace content {

// Registers the scene "Fx". Its root objects are templates of effects, which the hero and stages copy.
void RegisterEffects();

// Lets green crosses rise over the hero when something heals him.
void AddHealMarks(redev::quastel::Defensive& hero);

// Makes the template of the effect that shows where the hero's vacuum has sucked something in.
host::Object& MakeVacuumFx();

}  // namespace content
