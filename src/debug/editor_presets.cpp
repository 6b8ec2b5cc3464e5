/*
 * Helpers with which developers move the hero by hand and pass on the monster templates that are
 * set in a MonsterRoomEditor. The templates go either to the running AssetManager or into a data
 * asset.
 */
#include "debug/editor_presets.h"

#include "combat/battle_manager.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/input/input.h"

namespace redev::quastel::editor {

void EditorUtility::Start() {
    _camera = Camera::Main();
}

void EditorUtility::Update(float) {
    IHero* hero = BattleManager::Instance().Hero();
    // Does nothing while there is no hero or no main camera was found at the start.
    if (KeyHeld(KeyCode::F) && hero && _camera) {
        hero->SetWorldPosition(_camera->ScreenToWorld(MousePlace()).XY());
    }
}

void MonsterRoomEditor::Fields(FieldList& fields) {
    fields.Add("PrefabCell", PrefabCell).Add("Cells", Cells).Add("MonsterPrefabs", MonsterPrefabs);
    fields.Add("CellSize", CellSize).Add("MonsterInstances", MonsterInstances);
    fields.Method("ToAssetManager", &MonsterRoomEditor::ToAssetManager);
}

void MonsterRoomEditor::ToAssetManager() {
    if (auto* assets = pellorin::AssetManager::Instance) {
        assets->MonsterPrefabsBackward = MonsterPrefabs;
    }
}

void MonsterDataGenerator::Fields(FieldList& fields) {
    fields.Add("monsterbasicDatas", monsterbasicDatas).Method("Generate", &MonsterDataGenerator::Generate);
}

void MonsterDataGenerator::Generate() {
    if (!_MonsterRoomEditor) {
        _MonsterRoomEditor = Owner().Get<MonsterRoomEditor>();
    }
    // Replaces the earlier list. Needs monsterbasicDatas to be set and a MonsterRoomEditor on the
    // same object.
    monsterbasicDatas->PrefabsToGenerate = _MonsterRoomEditor->MonsterPrefabs;
}

}  // namespace redev::quastel::editor
