#pragma once

#include <memory>

#include "engine/main_engine.h"
#include "host/scene/component.h"

namespace pellorin {

class AssetManager;

// Where the game begins: stands in the first scene, makes the engine, and updates it in each frame from then
// on, through all scenes. Its Update runs last in a frame, so that all other components see the same key
// presses as the engine's pages.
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
