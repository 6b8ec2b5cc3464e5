#pragma once

#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// Returns the stages from the deep ruins to the end. Each call creates new objects.
std::vector<Pair<SceneData*>> ScenesOfChapter3();

}  // namespace pellorin
