#pragma once

#include "older_bosses/vine_golem.h"

namespace content::elders {

// Builds the older vine golem with all his moves and all things that he throws. He does nothing until his
// component is enabled.
redev::quastel::vinegolem::BossVineGolem& BuildVineGolem(host::Vec2 place);

// Lets the golem sleep, even if he is hit. He wakes up when a line of a dialogue plays "Open" on the object
// "Golem's eyes".
void LetSleep(host::Object& figure);

}  // namespace content::elders
