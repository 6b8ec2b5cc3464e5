/*
 * Keeps each saved game as a numbered pair of files, a record and a PNG picture. The record is
 * written immediately, while the picture arrives later and is packed on another thread, whose
 * result waits in the shared future. Code that replaces, deletes or reads pictures therefore waits
 * for that thread first. In the other direction, the slots are read into a list, and the chosen
 * one overwrites the live UserData, from which UserStatus is then filled again.
 */
#include "progress/save_slots.h"

#include <future>

#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "host/base/log.h"
#include "host/drawing/photo.h"
#include "host/storage/files.h"
#include "progress/game_manager.h"
#include "progress/title/main_title_manager.h"
#include "progress/user_status.h"

namespace redev {
namespace {

constexpr std::string_view kFailed = "存檔失敗！原有的存檔仍然保留。";

// Another thread compresses the screenshot and writes it to a file. If the program ends, it first waits for
// this thread. The result is an error message, or empty if the file was written.
std::future<std::string> screenShot;

// Blocks until the thread is done. get() leaves the future invalid, so a second call returns at
// once and a failure is logged only once.
void FinishScreenShot() {
    const std::string reason = screenShot.valid() ? screenShot.get() : "";
    if (!reason.empty()) {
        // This is only a warning, because the game itself was saved.
        LogWarning("the slot keeps its old picture, or none: " + reason);
    }
}

void ShowMessage(std::string_view message) {
    if (auto* engine = pellorin::MainEngine::Instance()) {
        engine->Ui->PopMessage(message);
    }
}

}  // namespace

const PlayerPrefInt SaveSlotsUi::SaveSlotIndex{"SaveSlotIndex", 0};

// Slot 2 gives "savedata_2.sav". Saved games are found only by this name, so a changed pattern
// would hide existing ones.
std::string SaveSlotsUi::SaveFilePath(int slot) {
    return "savedata_" + std::to_string(slot) + ".sav";
}

std::string SaveSlotsUi::ScreenShotPath(int slot) {
    return "screenshot_" + std::to_string(slot) + ".png";
}

bool SaveSlotsUi::Save() {
    using enum host::OldFile;
    const std::string file = SaveFilePath(SaveSlotIndex.Value());
    const auto old = host::ReadFile(file, host::kLargestRecord);
    // True if there is a file that can't be read, or only in part. An empty slot has nothing to
    // keep, so its first save counts as a plain replacement.
    const bool keepsAside = host::FileExists(file) && !(old && UserData::IsReadCompletely(*old));
    if (!host::WriteFile(file, QSManager::Instance->UserData.Write(), keepsAside ? KeptAside : Replaced)) {
        ShowMessage(kFailed);
        return false;
    }
    ++Writes;
    if (host::CountDamagedFiles() > 0) {
        ShowMessage("這個欄位原有的存檔無法完整讀取，已另外保留。");
    }
    return true;
}

// Takes two thirds of each side and centres it: 1920 x 1080 gives 1280 x 720 at (320, 180).
// Divisions round down.
PixelArea SaveSlotsUi::ScreenShotArea(Resolution screen) {
    const int width = 2 * screen.Width / 3, height = 2 * screen.Height / 3;
    return {(screen.Width - width) / 2, (screen.Height - height) / 2, width, height};
}

void SaveSlotsUi::TakeScreenShot() {
    // The path is fixed now, because the photo is developed later and the current slot could be
    // another one by then.
    const std::string path = host::DataFolder() + "/" + ScreenShotPath(SaveSlotIndex.Value());
    const auto develop = [path](std::shared_ptr<SDL_Surface> pixels) {
        // Collects the previous picture's result before the future is overwritten; otherwise its
        // error message would be lost.
        FinishScreenShot();
        screenShot = std::async(std::launch::async, [pixels, path] {
            const std::vector<std::byte> png = host::PackPng(*pixels);
            return png.empty() ? "it can't be packed" : host::ReplaceFile(path, png);
        });
        ++Writes;
    };
    host::TakePhoto(ScreenShotArea(host::DrawnPixels()), develop, host::kDrawInterface);
}

void SaveSlotsUi::DropScreenShot() {
    // Without this wait, the thread could write the picture again after it was deleted.
    FinishScreenShot();
    host::DeleteFile(ScreenShotPath(SaveSlotIndex.Value()));
}

std::vector<SaveData> SaveSlotsUi::LoadSaveData(int length) {
    FinishScreenShot();
    std::vector<SaveData> slots(length);
    for (int i = 0; i < length; ++i) {
        SaveData& slot = slots[i];
        const std::string shot = ScreenShotPath(i);
        slot.ScreenShot = host::RegisterPicture(shot, host::ReadFile(shot).value_or(""));
        if (!host::FileExists(SaveFilePath(i))) {
            continue;
        }
        auto text = host::ReadFile(SaveFilePath(i), host::kLargestRecord);
        if (!text || !UserData::Read(*text, slot.Userdata)) {
            LogWarning("the file of slot " + std::to_string(i) + " can't be read");
            continue;
        }
        // One readable slot is enough to show that the player has already been through a game.
        SaveUniversal::Current.Tutored = true;
        // Only slots with a readable game get this far, so an empty slot never shows the
        // placeholder.
        if (!slot.ScreenShot && pellorin::AssetManager::Instance) {
            slot.ScreenShot = pellorin::AssetManager::Instance->autoAsset.uiAsset.screenShotPlaceholder;
        }
    }
    return slots;
}

void SaveSlotsUi::Load(const UserData& record) {
    UserData& live = QSManager::Instance->UserData;
    live = record;
    live.Cache();
    // The status is reset before the saved values are loaded, so that nothing of the previous game
    // remains. It reads from the live copy, not from the slot's record.
    pellorin::UserStatus& status = pellorin::UserStatus::Current();
    status.StartAnew();
    status.Load(live.UserStatusData);
}

bool SaveSlotsUi::Continue(const SaveData& slot, MainTitleManager& title) {
    if (!slot.IsValid()) {
        ShowMessage("Please select valid save");
        return false;
    }
    Load(slot.Userdata);
    title.PlayBlackCover();
    return true;
}

}  // namespace redev
