#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"

// Whole text files in the player's data folder, and single values of the preference store.
namespace redev {

// Reads and writes files in `FolderPath`, and keeps the name of the last one. The name may begin with a
// folder.
class DiskSaveLoad {
public:
    std::string FolderPath;  // with a "/" at the end; empty: the data folder, filled in at the first use
    std::string FileName = "gamesave.save";

    std::string SaveFilePath() { return GetSaveFilePath(FileName); }
    std::string GetSaveFilePath(std::string_view fileName);
    // The old file stays until the new one is complete. Throws if it can't be written.
    void SaveToFile(std::string_view text, std::string_view filename);
    // Returns an empty text if there is no such file.
    std::string LoadFromTextFile(std::string_view filename);
};

class PlayerPrefInt {
public:
    std::string Key;
    int DefaultValue = 0;

    int Value() const;
    void SetValue(int value) const;
};

// A switch that is on only if the stored number is 1.
class PlayerPrefsBool {
public:
    std::string Mute_Key;

    bool OnOff() const;
    void SetOnOff(bool on) const;
};

// Shows a file or folder in the desktop's file browser. For developers.
struct OpenInFileBrowser {
    static void Open(const std::string& path);
    static void OpenWithApplication(const std::string& path);
};

}  // namespace redev
