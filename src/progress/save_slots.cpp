#include "progress/save_slots.h"

#include "engine/settings.h"
#include "host/base/log.h"
#include "host/storage/files.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace redev {

const PlayerPrefInt SaveSlotsUi::SaveSlotIndex{"SaveSlotIndex", 0};

std::string SaveSlotsUi::SaveFilePath(int slot) {
    return "savedata_" + std::to_string(slot) + ".sav";
}

bool SaveSlotsUi::Save() {
    const std::string file = SaveFilePath(SaveSlotIndex.Value());
    UserData damaged;
    if (auto old = host::ReadFile(file); old && !UserData::Read(*old, damaged) && !host::KeepAside(file)) {
        return false;
    }
    // PENDING: a message tells the player of a failure
    return host::WriteFile(file, QSManager::Instance->UserData.Write());
}

std::vector<SaveData> SaveSlotsUi::LoadSaveData(int length) {
    std::vector<SaveData> slots(length);
    for (int i = 0; i < length; ++i) {
        auto text = host::ReadFile(SaveFilePath(i));
        if (!text) {
            continue;
        }
        if (UserData::Read(*text, slots[i].Userdata)) {
            SaveUniversal::Current.Tutored = true;
        } else {
            LogWarning("the file of slot " + std::to_string(i) + " is damaged");
        }
    }
    return slots;
}

void SaveSlotsUi::Load(const UserData& record) {
    UserData& live = QSManager::Instance->UserData;
    live = record;
    live.Cache();
    pellorin::UserStatus& status = pellorin::UserStatus::Current();
    status.StartAnew();
    status.Load(live.UserStatusData);
}

}  // namespace redev
