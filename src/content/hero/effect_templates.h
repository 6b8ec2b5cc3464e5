#pragma once

#include "combat/defensive.h"
#include "host/scene/object.h"

namespace content {

// Registers the scene "Fx". Its root objects are templates of effects. The hero and the stages copy them.
void RegisterEffects();

// Makes green crosses rise over the hero each time that he is healed.
void AddHealMarks(redev::quastel::Defensive& hero);

// Makes the template of the effect at the place where the hero's vacuum cleaner has sucked something in.
host::Object& MakeVacuumFx();

}  // namespace content
