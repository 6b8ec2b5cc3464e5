#pragma once

#include "scene/stage_needs.h"

namespace pellorin {

class SceneData;

// An action that runs each time a stage starts. It exists for as long as the program runs.
class SceneStart {
public:
    virtual ~SceneStart() = default;
    virtual void Start(SceneData& scene) = 0;
    virtual void Update(SceneData& /*scene*/, Vec2 /*hero*/) {}  // called in each frame of the stage
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

}  // namespace pellorin
