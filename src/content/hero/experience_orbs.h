#pragma once

#include "progress/experience.h"

namespace content {

// Builds the orbs of experience and the manager that spawns them, with their sprites and sounds. Called once,
// by the battle's scene.
redev::quastel::ExpManager& BuildExperience();

}  // namespace content
