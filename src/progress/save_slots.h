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

// A slot as the slot pages know it.
struct SaveData {
    UserData Userdata;                    // a fresh one where the slot has no readable file
    const Picture* ScreenShot = nullptr;  // where the game was saved last

    // A game that can go on.
    bool IsValid() const { return !Userdata.Version.empty(); }
};

// The files in which games are kept, two for each slot: the record, and a picture. The game manager writes
// the record of the game that is played, a save point its picture; the title reads all and loads the player's
// choice.
class SaveSlotsUi {
public:
    static const PlayerPrefInt SaveSlotIndex;  // the slot that is played
    static inline int Writes = 0;  // files since the program began, with what is still being written

    static std::string SaveFilePath(int slot);
    static std::string ScreenShotPath(int slot);

    // Writes the live record. Where it can't be written, the player is told, the old file stays, and the
    // answer is false. An old file that can't be read in full is kept aside.
    static bool Save();
    // The middle of what the player sees becomes the slot's picture, a moment later.
    static void TakeScreenShot();
    // The slot needs a picture of where the game was saved; the battle's display takes it as soon as the
    // player sees that place.
    static inline bool IsPictureDue = false;
    static PixelArea ScreenShotArea(Resolution screen);

    static std::vector<SaveData> LoadSaveData(int length);
    // The game goes on from that record. Nothing of the game before is left.
    static void Load(const UserData& record);
    // The same from the title, which ends. False, and the player is told, where the slot holds no game.
    static bool Continue(const SaveData& slot, MainTitleManager& title);
};

}  // namespace redev
