#pragma once

#include <memory>

#include "engine/main_engine.h"
#include "host/scene/component.h"

namespace pellorin {

class AssetManager;

// Stands in the first scene and starts the game: makes the engine, and then updates it in each frame, in all
// scenes. Its Update runs last in a frame, so that components see the same key presses as the engine's pages.
class GameEntry : public Component {
public:
    static constexpr int kOrder = 1'000'000;

    std::shared_ptr<AssetManager> assetManager;  // set by the scene

    void Start() override;
    void Update(float dt) override;
    void OnDestroy() override;

private:
    std::unique_ptr<MainEngine> _engine;
};

}  // namespace pellorin
