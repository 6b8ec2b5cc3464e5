#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// A stage to try things out in, which no way leads to and no saved game names.
struct SceneData_Hide {
    static SceneData& Example();
};

}  // namespace pellorin
