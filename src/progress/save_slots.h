#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/storage.h"
#include "host/drawing/picture.h"
#include "host/drawing/screen.h"
#include "progress/user_data.h"

namespace redev {

class MainTitleManager;

// The content of a slot, for the pages that show the slots.
struct SaveData {
    UserData Userdata;                    // has default values if the slot has no readable file
    const Picture* ScreenShot = nullptr;  // shows the place where the game was last saved

    // Whether the slot contains a game that can be continued.
    bool IsValid() const { return !Userdata.Version.empty(); }
};

// The files of the saved games. Each slot has two: the UserData and a screenshot. QSManager writes the
// UserData of the current game, and a save point writes the screenshot. The title screen reads all files, and
// loads the game that the player chooses.
class SaveSlotsUi {
public:
    static const PlayerPrefInt SaveSlotIndex;  // number of the current game's slot
    // How many files have been written since the program began, including those that are still being written.
    static inline int Writes = 0;

    static std::string SaveFilePath(int slot);
    static std::string ScreenShotPath(int slot);

    // Writes the UserData of the current game. If that fails, shows the player a message, keeps the old file,
    // and returns false. If the old file can't be read completely, a copy of it is kept.
    static bool Save();
    // A moment later, saves the middle of the screen as the screenshot of the current slot.
    static void TakeScreenShot();
    // True while the slot needs a screenshot of the place where the game was saved. The battle's display
    // takes the screenshot as soon as the player sees that place.
    static inline bool IsPictureDue = false;
    // Deletes the screenshot of the current slot. Call this when a new game has replaced another one in this
    // slot.
    static void DropScreenShot();
    static PixelArea ScreenShotArea(Resolution screen);

    static std::vector<SaveData> LoadSaveData(int length);
    // Makes this saved game the current one. It replaces all data of the game that was played before.
    static void Load(const UserData& record);
    // Continues the game in this slot, and closes the title screen. If the slot has no game, shows the player
    // a message and returns false.
    static bool Continue(const SaveData& slot, MainTitleManager& title);
};

}  // namespace redev
