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

// The content of a slot, as the slot pages show it.
struct SaveData {
    UserData Userdata;                    // has its defaults if the slot has no readable file
    const Picture* ScreenShot = nullptr;  // shows where the game was saved last

    // Whether the slot has a game that can be continued.
    bool IsValid() const { return !Userdata.Version.empty(); }
};

// The files of the saved games, two for each slot: the UserData, and a screenshot. QSManager writes the
// UserData of the game that is being played, a save point writes the screenshot; the title reads all files
// and loads the player's choice.
class SaveSlotsUi {
public:
    static const PlayerPrefInt SaveSlotIndex;  // the slot of the current game
    static inline int Writes = 0;  // files written since the program began, or still being written

    static std::string SaveFilePath(int slot);
    static std::string ScreenShotPath(int slot);

    // Writes the UserData of the game that is being played. If that fails, it tells the player, keeps the old
    // file, and returns false. If the old file can't be read completely, a copy of it is kept.
    static bool Save();
    // Saves the middle of the screen as the slot's screenshot, a moment later.
    static void TakeScreenShot();
    // True while the slot needs a screenshot of where the game was saved; the battle's display takes it as
    // soon as the player sees that place.
    static inline bool IsPictureDue = false;
    // Deletes the slot's screenshot. Call it when a new game has taken the slot of another one.
    static void DropScreenShot();
    static PixelArea ScreenShotArea(Resolution screen);

    static std::vector<SaveData> LoadSaveData(int length);
    // Continues that saved game, and clears everything of the game before.
    static void Load(const UserData& record);
    // Continues the slot's game from the title, which then closes. If the slot holds no game, tells the
    // player and returns false.
    static bool Continue(const SaveData& slot, MainTitleManager& title);
};

}  // namespace redev
