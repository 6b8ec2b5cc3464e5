#pragma once

#include "combat/offensive.h"

// Checks that the hero is only hit by attacks that the player could see coming.
namespace player {

// Once a frame: keeps what was in the picture for the last second.
void WatchForAmbushes();
// Judges a blow, beam or trap that has hit the hero. In the second before, it or its striker has to have been
// in the picture for a moment, and near him. Otherwise it prints a line, once for each striker in a stage.
void JudgeHit(const redev::quastel::Offensive& attack);

}  // namespace player
