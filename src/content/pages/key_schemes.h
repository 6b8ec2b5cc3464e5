#pragma once

#include <memory>

#include "engine/input_manager.h"

namespace content {

// Returns the key assignments for the older half of the game.
std::shared_ptr<redev::quastel::InputScenarioDecider> MakeKeySchemes();

}  // namespace content
