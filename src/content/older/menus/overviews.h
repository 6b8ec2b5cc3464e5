#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// Menus that show how far the player has come, and which scenes the game has.
namespace content {

redev::quastel::FlowStep& BuildProgress(host::Object& canvas);
redev::quastel::FlowStep& BuildScenes(host::Object& canvas);

}  // namespace content
