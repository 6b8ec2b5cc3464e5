#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// How far the player has come, and which scenes there are.
namespace content {

redev::quastel::FlowStep& BuildProgress(host::Object& canvas);
redev::quastel::FlowStep& BuildScenes(host::Object& canvas);

}  // namespace content
