#pragma once

#include "combat/offensive.h"

// Nobody is hit by what he couldn't see coming.
namespace player {

// Once a frame: keeps what was in the picture for the last second.
void WatchForAmbushes();
// A blow, beam or trap has hit the hero. In the second before, it or whoever strikes was in the picture for a
// moment, and came near him. Else it is told, once for each in a stage.
void JudgeHit(const redev::quastel::Offensive& attack);

}  // namespace player
