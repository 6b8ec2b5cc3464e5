#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/storage.h"
#include "progress/user_data.h"

namespace redev {

// What the slot pages know of one slot.
// PENDING: its picture, and TakeScreenShot, which a save point calls to make it
struct SaveData {
    UserData Userdata;  // a fresh one where the slot has no readable file

    // A game that can go on.
    bool IsValid() const { return !Userdata.Version.empty() && Userdata.Tutored; }
};

// The files in which games are kept, one for each slot. The game manager writes the one that is played; the
// title reads all and loads the player's choice.
class SaveSlotsUi {
public:
    static const PlayerPrefInt SaveSlotIndex;  // the slot that is played

    static std::string SaveFilePath(int slot);
    // Writes the live record. False, and the old file stays, where it can't be written.
    static bool Save();
    static std::vector<SaveData> LoadSaveData(int length);
    // The game goes on from that record. Nothing of the game before is left.
    static void Load(const UserData& record);
};

}  // namespace redev
