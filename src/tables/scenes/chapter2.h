#pragma once

#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// The second chapter, in two parts. Each call creates them anew.
std::vector<Pair<SceneData*>> StagesFromMountainToLake();
std::vector<Pair<SceneData*>> StagesFromLabToHighway();

}  // namespace pellorin
