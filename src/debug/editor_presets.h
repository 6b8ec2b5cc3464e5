#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/asset_lists.h"
#include "host/drawing/camera.h"
#include "host/scene/object.h"

namespace redev {
struct BuffData;
}
namespace redev::quastel {
struct MonsterBasicData;
}

// Presets for developers: versions of the older hero, and rooms full of monsters.
namespace redev::quastel::editor {

// --- A build of the older hero ---

struct WeaponPreset : DataAsset {};

struct FxLink {
    std::string RelativePathUnderHero;
    Ref<Object> Fx;  // template of the effect
};
struct BuffPreset : DataAsset {
    std::shared_ptr<BuffData> Buff;
    std::vector<FxLink> FxLinks;
};

class HeroBuilder : public Component {
public:
    Ref<Object> BasicPrefab;
    std::vector<std::shared_ptr<WeaponPreset>> Weapons;
    std::vector<std::shared_ptr<BuffPreset>> Buffs;
    Ref<Object> Output;

    void Fields(FieldList& fields) override { fields.Method("Build", &HeroBuilder::Build); }
    void Build() {}  // does nothing; the developers' mode shows a button for it
};

// --- Any hero ---

// Moves the hero to the pointer while the developer holds F down.
class EditorUtility : public Component {
public:
    void Start() override;
    void Update(float dt) override;

private:
    Ref<Camera> _camera;
};

// --- Monsters ---

struct MonsterBasicDatas : DataAsset {
    std::vector<std::shared_ptr<MonsterBasicData>> Datas;
    std::vector<Ref<Object>> Prefabs, PrefabsToGenerate;
};

class MonsterRoomEditor : public Component {
public:
    Ref<Object> PrefabCell;
    std::vector<Ref<Object>> Cells, MonsterPrefabs, MonsterInstances;
    Vec2 CellSize{2, 2};

    void Fields(FieldList& fields) override;
    void ToAssetManager();  // copies `MonsterPrefabs` to the AssetManager
};

// Writes the monsters of the MonsterRoomEditor on the same object into a list.
class MonsterDataGenerator : public Component {
public:
    std::shared_ptr<MonsterBasicDatas> monsterbasicDatas;

    void Fields(FieldList& fields) override;
    void Generate();

private:
    Ref<quastel::editor::MonsterRoomEditor> _MonsterRoomEditor;
};

}  // namespace redev::quastel::editor
