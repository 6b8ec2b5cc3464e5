#pragma once

#include <memory>

#include "engine/input_manager.h"

namespace content {

// The older half's key schemes, ready to be asked.
std::shared_ptr<redev::quastel::InputScenarioDecider> MakeKeySchemes();

}  // namespace content
