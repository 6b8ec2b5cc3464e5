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

// A slot as the slot pages show it.
struct SaveData {
    UserData Userdata;                    // a fresh one if the slot has no readable file
    const Picture* ScreenShot = nullptr;  // where the game was saved last

    // Whether the slot has a game that can go on.
    bool IsValid() const { return !Userdata.Version.empty(); }
};

// The files in which games are kept, two for each slot: the record, and a picture. The game manager writes
// the record of the game that is played, a save point its picture; the title reads all and loads the player's
// choice.
class SaveSlotsUi {
public:
    static const PlayerPrefInt SaveSlotIndex;  // the slot of the current game
    static inline int Writes = 0;  // files written since the program began, or still being written

    static std::string SaveFilePath(int slot);
    static std::string ScreenShotPath(int slot);

    // Writes the live record. If that fails, it tells the player, keeps the old file, and returns false. If
    // the old file can't be read completely, a copy of it is kept.
    static bool Save();
    // Saves the middle of what the player sees as the slot's picture, a moment later.
    static void TakeScreenShot();
    // True while the slot needs a picture of where the game was saved; the battle's display takes it as soon
    // as the player sees that place.
    static inline bool IsPictureDue = false;
    // A new game has taken the slot: the picture there showed the game before.
    static void DropScreenShot();
    static PixelArea ScreenShotArea(Resolution screen);

    static std::vector<SaveData> LoadSaveData(int length);
    // Continues the game from that record, and clears everything of the game before.
    static void Load(const UserData& record);
    // The same from the title, which ends. If the slot holds no game, tells the player and returns false.
    static bool Continue(const SaveData& slot, MainTitleManager& title);
};

}  // namespace redev
