#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input_name.h"
#include "host/drawing/screen.h"
#include "host/input/key_code.h"
#include "host/storage/json.h"

namespace redev {

struct KeyConfigPair;

// The sizes that a player can choose for the window.
inline constexpr Resolution kResolutions[] = {
    {854, 480}, {1280, 720}, {1366, 768}, {1600, 900}, {1920, 1080}};

// Settings that belong to the player's installation and not to a saved game: keys, language, screen and
// volumes. All code reads them from `Current`. Code that changes `Current` must also call Save.
struct SaveUniversal {
    // Each list has one number for every input that the player can configure. An input has its default keys
    // if its number is 0 or missing.
    std::vector<int> keyboardKeyConfigs;   // key code of the first key of each input
    std::vector<int> keyboardKeyConfigs2;  // key code of the second key of each input
    std::vector<int> joystickConfigs;      // the controller button of each input
    bool showChapter2Weapons = false;      // unused, but still in the settings file
    bool showChapter2Cuisine = false;      // unused, but still in the settings file
    bool Tutored = false;                  // whether the player has finished the tutorial in any saved game
    int MaxDifficulty = 2;  // the highest difficulty that the player may choose; the lowest is 0
    std::string Language_String = "English";
    bool FullScreen = true;
    int ScreenWidth = 1280;
    int SFXVolume = 100;  // 0 to 100
    int BGMVolume = 100;
    int ScreenHeight = 700;

    static const SaveUniversal Default;
    static SaveUniversal Current;

    // Writes the settings file. If this fails, the error is logged once, and the game continues.
    void Save() const;
    // Reads the settings file into `Current` and applies it. If the file is missing or damaged, applies
    // `Current` as it is and returns false.
    static bool Load();

    Json Write() const;
    // If a setting is missing, it becomes zero or empty, not its default. If a setting has a wrong type, it
    // gets its default, and `isWhole` becomes false.
    static SaveUniversal Read(const Json& json, bool* isWhole = nullptr);

    // --- The keyboard's bindings, as the key configuration shows them ---
    static std::span<const KeyConfigPair> KeyConfig();
    // Returns an empty pair if there is none for this input.
    static KeyConfigPair FindBy(quastel::InputName name);
    static bool HasKey(KeyCode key);
    static bool SameKey(KeyCode key, quastel::InputName name);
    // Returns the index of the first pair with this key, or -1.
    static int FindKeyPair(KeyCode key);
};

}  // namespace redev
