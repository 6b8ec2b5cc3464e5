/*
 * Sets up the tables and the assets, then makes the engine and passes each frame on to it. Only
 * the entry that made the engine holds it; where Start returned early, `_engine` stays null, and
 * Update and OnDestroy do nothing.
 */
#include "engine/game_entry.h"

#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "host/scene/scene.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/monsters/monster_list.h"
#include "tables/scenes/scene_table.h"
#include "tables/weapons/weapon_tables.h"

namespace pellorin {

void GameEntry::Start() {
    if (MainEngine::Instance()) {
        return;  // the engine exists already
    }
    // `SaveUniversal::Current` outlives a game, so each new game resets it.
    SaveUniversal::Current = SaveUniversal::Default;
    RegisterMonsters();
    RegisterScenes();
    RegisterWeapons();
    RegisterCuisines();
    assetManager->Enable();
    _engine = std::make_unique<MainEngine>();
    _engine->AssetManager = assetManager;
    _engine->Initialize();
    KeepForever(Owner());
}

void GameEntry::Update(float dt) {
    if (_engine) {
        _engine->Update(dt);
    }
}

void GameEntry::OnDestroy() {
    if (_engine) {
        // Destroy runs while `_engine` still points to the engine; clearing the pointer then frees
        // it.
        _engine->Destroy();
        _engine = nullptr;
    }
}

}  // namespace pellorin
