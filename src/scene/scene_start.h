#pragma once

namespace pellorin {

class SceneData;

// Something that a stage does once, each time it starts. The scene table holds it for the whole run.
class SceneStart {
public:
    virtual ~SceneStart() = default;
    virtual void Start(SceneData& scene) = 0;
};

}  // namespace pellorin
