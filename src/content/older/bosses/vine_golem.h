#pragma once

#include "older_bosses/vine_golem.h"

namespace content::elders {

// The older vine golem, with all that he does and throws. He rests until somebody enables him.
redev::quastel::vinegolem::BossVineGolem& BuildVineGolem(host::Vec2 place);

// The golem's picture sleeps, even if it is struck, until a line of a talk says that "Golem's eyes" play
// "Open".
void LetSleep(host::Object& figure);

}  // namespace content::elders
