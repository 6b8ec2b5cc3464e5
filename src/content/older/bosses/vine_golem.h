#pragma once

#include "older_bosses/vine_golem.h"

namespace content::elders {

// The older vine golem, with all his moves and the things that he throws. He does nothing until his component
// is enabled.
redev::quastel::vinegolem::BossVineGolem& BuildVineGolem(host::Vec2 place);

// Keeps the golem asleep, even if he is struck, until a line of dialogue lets the object "Golem's eyes" play
// "Open".
void LetSleep(host::Object& figure);

}  // namespace content::elders
