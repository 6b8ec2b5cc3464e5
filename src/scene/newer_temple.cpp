/*
 * Lights a temple's fire if the temple is unlocked or as soon as the hero enters, and records the
 * visit in both the older list and the newer set of unlocked stops. `Interact` opens the list of
 * temples, or closes it if it is showing.
 */
#include "scene/newer_temple.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/older/temple_list.h"

namespace pellorin {

TelportingTemple::TelportingTemple(redev::TelportingTempleID id, Object& root)
    : HoverHintInteractable(root, AssetManager::Instance ? AssetManager::Instance->TelportingHint : nullptr),
      ID(id),
      FxActivated(root.Find("FxActivated")) {
    Toggle(FxActivated.Get(), !redev::TelportingTempleDataExtention::FindData(id).IsLocked());
}

void TelportingTemple::Enter(MainEngine& engine) {
    HoverHintInteractable::Enter(engine);
    Toggle(FxActivated.Get(), true);
    const std::string key = redev::TelportingTempleDataExtention::FindData(ID).Key();
    auto& older = QSManager::Instance->UserData.TelporingTempleUnlocked;
    // Keeps one entry for each key, however often the hero returns.
    if (std::ranges::find(older, key) == older.end()) {
        older.push_back(key);
    }
    // A temple without such a stop is recorded in the older list only.
    if (TelportingStopData* stop = TelportingStopData::FindByKey(key)) {
        UserStatus::Current().TelportingStopUnlocked.Add(stop);
    }
}

void TelportingTemple::Interact(MainEngine&) {
    using List = quastel::TelportingUI;
    List::Showing() ? List::Hide() : List::Show(ID);
}

}  // namespace pellorin
