#pragma once

#include "progress/experience.h"

namespace content {

// The orbs of experience and who throws them, with what one sees and hears of them. The battle's scene needs
// them once.
redev::quastel::ExpManager& BuildExperience();

}  // namespace content
