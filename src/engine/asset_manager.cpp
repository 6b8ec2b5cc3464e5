#include "engine/asset_manager.h"

#include "host/base/log.h"
#include "progress/named_pictures.h"

namespace pellorin {

// PENDING: for pages and scenes to come: templates of pages by name (GetUIAsset), monsters and dishes by their
// older numbers, and a start without a battle (InitializeWithoutBattleManager)

AssetManager::~AssetManager() {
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
        if (!_portraits.emplace(ShortName(*portrait), portrait).second) {
            LogError("two portraits have the same name", portrait->Name());
        }
    }
}

const Picture* AssetManager::FindDialoguesPortrait(std::string_view name) const {
    auto found = _portraits.find(std::string(name));
    return found != _portraits.end() ? found->second : nullptr;
}

}  // namespace pellorin
