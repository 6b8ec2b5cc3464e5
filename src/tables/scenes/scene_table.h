#pragma once

#include <span>
#include <string_view>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// The data of all stages. The key of a stage is the name of its scene. Saved games contain these keys, also
// as parts of other keys, so names with spelling mistakes must stay as they are. The data exists until the
// program ends.
struct SceneData2 {
    static std::span<const Pair<SceneData*>> Table();  // returns the stages in the order of the story
    static SceneData* Find(std::string_view key);      // returns null if the key is unknown
};

// Returns everything that the scene of a stage must contain: the objects that the stage's data mentions, and
// the entrances to which other stages lead. The code that builds the scenes creates exactly these things.
// Returns an empty list if the key is unknown.
StageNeeds NeedsOfStage(std::string_view key);

// Registers the data of all stages, so that other code can find it by the name of the scene. Call this once,
// at the start of the program.
void RegisterScenes();

}  // namespace pellorin
