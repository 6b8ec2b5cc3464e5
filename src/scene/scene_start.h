#pragma once

#include "scene/stage_needs.h"

namespace pellorin {

class SceneData;

// An action that a stage runs each time it starts. The scene table holds it for the whole run.
class SceneStart {
public:
    virtual ~SceneStart() = default;
    virtual void Start(SceneData& scene) = 0;
    virtual void Update(SceneData& /*scene*/, Vec2 /*hero*/) {}  // called in each frame in the stage
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

}  // namespace pellorin
