#pragma once

#include <memory>

#include "engine/input_manager.h"

namespace content {

// The key schemes of the older half of the game, ready to use.
std::shared_ptr<redev::quastel::InputScenarioDecider> MakeKeySchemes();

}  // namespace content
