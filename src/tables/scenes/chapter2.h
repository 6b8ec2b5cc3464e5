#pragma once

#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// Return the stages of chapter 2 in two parts. Each call creates new objects.
std::vector<Pair<SceneData*>> StagesFromMountainToLake();
std::vector<Pair<SceneData*>> StagesFromLabToHighway();

}  // namespace pellorin
