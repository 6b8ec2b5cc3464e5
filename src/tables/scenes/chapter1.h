#pragma once

#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// The stages from the tutorial to the burning village. Each call creates them anew.
std::vector<Pair<SceneData*>> ScenesOfChapter1();

}  // namespace pellorin
