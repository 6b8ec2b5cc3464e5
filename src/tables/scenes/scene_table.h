#pragma once

#include <span>
#include <string_view>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// The descriptions of all stages. The key of a description is the name of its scene. Saved games contain it,
// also in the keys of triggers, so misspelt ones stay. The descriptions live for the whole run.
struct SceneData2 {
    static std::span<const Pair<SceneData*>> Table();  // in the order of the story
    static SceneData* Find(std::string_view key);      // null for an unknown key
};

// Returns everything that a stage's scene must contain: the objects in its own description, and the entrances
// to which other stages lead. The code that builds the scenes creates exactly these. Empty for an unknown
// key.
StageNeeds NeedsOfStage(std::string_view key);

// Registers all descriptions, so that they can be looked up by scene name. Call it once, at the program's
// start.
void RegisterScenes();

}  // namespace pellorin
