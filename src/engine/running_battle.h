#pragma once

#include <functional>
#include <memory>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

class AssetManager;
class HeroControlState;

// A battle in a stage. HeroControlState creates it, and updates it until the battle's scene is destroyed.
class BattleRuntime {
public:
    // `owner` is an object in the battle's scene.
    using Maker = std::function<std::shared_ptr<BattleRuntime>(AssetManager& assets, Object& owner)>;
    static inline Maker Make;  // creates the battle; set by the code of the stages

    virtual ~BattleRuntime() = default;
    // Prepares the stage over several frames, and then shows it to the player.
    virtual Routine Start(std::shared_ptr<HeroControlState> state) = 0;
    virtual void Update(float deltaTime, HeroControlState& state) = 0;
    virtual void FixedUpdate() = 0;
    virtual void OnDestroy() = 0;
};

}  // namespace pellorin
