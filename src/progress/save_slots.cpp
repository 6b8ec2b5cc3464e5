#include "progress/save_slots.h"

#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "host/base/log.h"
#include "host/storage/files.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace redev {
namespace {

void Tell(std::string_view message) {
    if (auto* engine = pellorin::MainEngine::Instance()) {
        engine->Ui->PopMessage(message);
    }
}

}  // namespace

const PlayerPrefInt SaveSlotsUi::SaveSlotIndex{"SaveSlotIndex", 0};

std::string SaveSlotsUi::SaveFilePath(int slot) {
    return "savedata_" + std::to_string(slot) + ".sav";
}

bool SaveSlotsUi::Save() {
    const std::string file = SaveFilePath(SaveSlotIndex.Value());
    UserData damaged;
    auto old = host::ReadFile(file);
    const bool keepsAside = old && !UserData::Read(*old, damaged);
    if ((keepsAside && !host::KeepAside(file)) ||
        !host::WriteFile(file, QSManager::Instance->UserData.Write())) {
        Tell("存檔失敗！原有的存檔仍然保留。");
        return false;
    }
    if (keepsAside) {
        Tell("這個欄位的存檔已損毀，已另外保留。");
    }
    return true;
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
