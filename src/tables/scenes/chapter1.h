#pragma once

#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// Returns the stages from the tutorial to the burning village. Each call creates new objects.
std::vector<Pair<SceneData*>> ScenesOfChapter1();

}  // namespace pellorin
