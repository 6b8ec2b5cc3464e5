#pragma once

#include <memory>

#include "engine/main_engine.h"
#include "host/scene/component.h"

namespace pellorin {

class AssetManager;

// Where the game begins: stands in the first scene, makes the engine, and gives it each frame from then on,
// through all scenes. It comes last among the frame callbacks, so that a component that asks for an input in
// its own sees the same press as the engine's pages.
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
