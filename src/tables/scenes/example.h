#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// A stage for experiments. No exit leads to it, and it is in no saved game.
struct SceneData_Hide {
    static SceneData& Example();
};

}  // namespace pellorin
