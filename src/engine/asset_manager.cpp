/*
 * Publishes one set of assets through a static pointer and answers lookups in it. Enable sets the
 * pointer and indexes the portraits by their short names. The portrait search reads only this
 * index, so a portrait that is added later isn't found until Init runs again. Static methods that
 * read the pointer don't check it, so Enable must run before them.
 */
#include "engine/asset_manager.h"

#include <algorithm>

#include "hero/keys.h"
#include "host/base/log.h"
#include "monsters/monster_data2.h"
#include "progress/named_pictures.h"
#include "progress/without_battle.h"
#include "scene/monster_spawners.h"
#include "scene/scene_event.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {

namespace {

// Updates the key assignments in scenes without a battle. In other scenes the battle does this.
class InputScenarioDeciderUpdater : public redev::WithoutBattle {
public:
    void Update(float) override { quastel::UpdateKeySchemes(); }
};

}  // namespace

AssetManager::~AssetManager() {
    // If another manager was enabled later, its pointer must stay.
    if (Instance == this) {
        Instance = nullptr;
    }
}

void AssetManager::Enable() {
    Instance = this;
    Init();
}

void AssetManager::Init() {
    _portraits.clear();
    for (const Picture* portrait : DialoguesPortraits) {
        // With a duplicate name, the first portrait stays in the index and the later one is only
        // logged.
        if (!_portraits.emplace(ShortName(*portrait), portrait).second) {
            LogError("two portraits have the same name", portrait->Name());
        }
    }
}

void AssetManager::InitializeWithoutBattleManager() {
    // The game's data may already be initialized, and then this step is left out.
    if (!redev::QSManager::Inited()) {
        Instance->QSManager->Initalize();
    }
    UINavigatorInput::Instance().Init();
    CreateObject("InputScenarioDeciderUpdater").Add<InputScenarioDeciderUpdater>();
}

const Picture* AssetManager::FindDialoguesPortrait(std::string_view name) const {
    auto found = _portraits.find(std::string(name));
    return found != _portraits.end() ? found->second : nullptr;
}

CuisineAsset AssetManager::GetCuisineAsset(CuisineID dish) {
    const std::vector<CuisineAsset>& all = Instance->CuisineAssets;
    const auto own = std::ranges::find(all, dish, &CuisineAsset::ID);
    if (own != all.end()) {
        return *own;
    }
    // An empty list gives a default CuisineAsset, because front() needs at least one entry.
    return all.empty() ? CuisineAsset() : all.front();
}

std::shared_ptr<Spawner> AssetManager::GetSpanwer(Sprite& marker) {
    const Object& place = marker.Owner();
    // Without a current scene event the ID stays empty, the same as for an unknown image. Both
    // cases are logged, and a spawner is still returned, so the caller gets an object either way.
    const MonsterAsset asset =
        SceneEvent::Current ? SceneEvent::Current->FindBySprite(marker.Image) : MonsterAsset{};
    if (asset.ID.empty()) {
        LogError("nobody knows the monster of this marker", place.Path());
    }
    auto spawner =
        std::make_shared<Spawner>(MonsterData2::FindByString(asset.ID), place.Position().XY(), place.Name());
    spawner->Marker = marker;
    spawner->EulerAnglesY = place.Angles().y;
    return spawner;
}

}  // namespace pellorin
