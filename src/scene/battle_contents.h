#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/scene/object.h"
#include "scene/monster_spawners.h"

namespace pellorin {

class BattleManager2Component;
class MainEngine;

// Prepares the pages in the battle's scene, and the objects of the stage whose names contain a tag, such as
// "[ImportantItem]". BattleManager2Component owns this object, and calls Init when the stage starts.
class BattleManager2 {
public:
    static constexpr std::string_view BattleManagerPelko2 = "BattleManagerPelko2";  // the battle's scene
    static inline Ref<Object> CanvasRoot;  // parent object of the pages

    pellorin::SpawnersUpdater SpawnersUpdater;

    // Loads the battle's scene in addition to the stage.
    static void Awake();
    void Init(BattleManager2Component& runtime, MainEngine& engine);
};

}  // namespace pellorin
