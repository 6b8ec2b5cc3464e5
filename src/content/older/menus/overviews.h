#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// A menu for the player's progress, and a menu with all scenes.
namespace content {

redev::quastel::FlowStep& BuildProgress(host::Object& canvas);
redev::quastel::FlowStep& BuildScenes(host::Object& canvas);

}  // namespace content
