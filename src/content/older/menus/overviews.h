#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// Menus for the player's progress, and for the list of all scenes.
namespace content {

redev::quastel::FlowStep& BuildProgress(host::Object& canvas);
redev::quastel::FlowStep& BuildScenes(host::Object& canvas);

}  // namespace content
