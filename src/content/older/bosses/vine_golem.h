#pragma once

#include "older_bosses/vine_golem.h"

namespace content::elders {

// Builds the older vine golem with all his moves, and the things that he throws. He does nothing until his
// component is enabled.
redev::quastel::vinegolem::BossVineGolem& BuildVineGolem(host::Vec2 place);

// Keeps the golem asleep, even if he is hit. He wakes when a line of dialogue plays "Open" on the object
// "Golem's eyes".
void LetSleep(host::Object& figure);

}  // namespace content::elders
