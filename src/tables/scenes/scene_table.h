#pragma once

#include <span>
#include <string_view>

#include "framework/containers.h"
#include "scene/scene_data.h"

namespace pellorin {

// The descriptions of all stages. A record's name is that of its scene; saved games contain it, and so do the
// keys of triggers that have fired for good, so it is never corrected. The records live for the whole run.
struct SceneData2 {
    static std::span<const Pair<SceneData*>> Table();  // in the order of the story
    static SceneData* Find(std::string_view key);      // null for an unknown key
};

// Returns all that a stage must hold: the things that its own description names, and the places to which
// others lead. The code that makes stages makes exactly these. Empty for an unknown key.
StageNeeds NeedsOfStage(std::string_view key);

// Registers them for the code that looks stages up by their scenes. Call it once, at the program's start.
void RegisterScenes();

}  // namespace pellorin
