#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"

// Functions to read and write whole text files in the player's data folder, and single values in the
// preferences.
namespace redev {

// Reads and writes files in `FolderPath`. `FileName` is the file that was used last, and may contain a
// folder.
class DiskSaveLoad {
public:
    std::string FolderPath;  // ends with "/"; if empty, the first use sets it to the player's data folder
    std::string FileName = "gamesave.save";

    std::string SaveFilePath() { return GetSaveFilePath(FileName); }
    std::string GetSaveFilePath(std::string_view fileName);
    // Writes the text to a new file first, and replaces the old file when the new one is complete. Throws if
    // the file can't be written.
    void SaveToFile(std::string_view text, std::string_view filename);
    // Returns an empty text if the file doesn't exist.
    std::string LoadFromTextFile(std::string_view filename);
};

class PlayerPrefInt {
public:
    std::string Key;
    int DefaultValue = 0;

    int Value() const;
    void SetValue(int value) const;
};

// A stored setting that is either on or off. It is on only if the stored number is 1.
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
