#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/scene/object.h"
#include "scene/monster_spawners.h"

namespace pellorin {

class BattleManager2Component;
class MainEngine;

// Sets up the things that a stage marks by tags in its objects' names, and the pages of the battle's scene.
// The battle's runtime owns this object and fills it at the stage's start.
class BattleManager2 {
public:
    static constexpr std::string_view BattleManagerPelko2 = "BattleManagerPelko2";  // the battle's scene
    static inline Ref<Object> CanvasRoot;                                           // parent of its pages

    pellorin::SpawnersUpdater SpawnersUpdater;

    // Loads the battle's scene beside the stage.
    static void Awake();
    void Init(BattleManager2Component& runtime, MainEngine& engine);
};

}  // namespace pellorin
