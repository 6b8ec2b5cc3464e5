#pragma once

#include "combat/offensive.h"

// Checks that the hero is only hit by attacks that the player could see coming.
namespace player {

// Call it once a frame: remembers what was on the screen during the last second.
void WatchForAmbushes();
// Judges a blow, beam or trap that has hit the hero. During the last second the attack or its attacker must
// have been on the screen for a moment, and near the hero. Otherwise prints a line, once for each attacker in
// a stage.
void JudgeHit(const redev::quastel::Offensive& attack);

}  // namespace player
