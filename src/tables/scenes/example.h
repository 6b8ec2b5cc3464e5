#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// A stage for experiments. No way leads there, and no saved game names it.
struct SceneData_Hide {
    static SceneData& Example();
};

}  // namespace pellorin
