#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// A stage for experiments. No exit leads there, and no saved game contains its name.
struct SceneData_Hide {
    static SceneData& Example();
};

}  // namespace pellorin
