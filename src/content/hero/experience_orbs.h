#pragma once

#include "progress/experience.h"

namespace content {

// The orbs of experience and the manager that throws them, with their looks and sounds. The battle's scene
// needs them once.
redev::quastel::ExpManager& BuildExperience();

}  // namespace content
