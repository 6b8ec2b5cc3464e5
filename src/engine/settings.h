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
// volumes. All code reads them from Current, the only copy in use. Code that changes Current also has to save
// it.
struct SaveUniversal {
    // Each list has an entry for every input that the player can configure. An input whose entry is 0 or
    // missing has its default keys.
    std::vector<int> keyboardKeyConfigs;   // key codes
    std::vector<int> keyboardKeyConfigs2;  // the second key of each
    std::vector<int> joystickConfigs;      // controls of a controller
    bool showChapter2Weapons = false;      // unused; kept for the file
    bool showChapter2Cuisine = false;      // unused; kept for the file
    bool Tutored = false;                  // one of the saved games has passed the tutorial
    int MaxDifficulty = 2;                 // the highest difficulty that the player may choose, from 0
    std::string Language_String = "English";
    bool FullScreen = true;
    int ScreenWidth = 1280;
    int SFXVolume = 100;  // 0 to 100
    int BGMVolume = 100;
    int ScreenHeight = 700;

    static const SaveUniversal Default;
    static SaveUniversal Current;

    // Writes the settings file. A failure is logged once, and the game goes on.
    void Save() const;
    // Reads the settings file into Current and applies it. Returns false if there is no file, or it is
    // damaged; then Current is applied as it is.
    static bool Load();

    Json Write() const;
    // Missing members are zero or empty, not the defaults. Members of a wrong type have the defaults;
    // `isWhole` is false then.
    static SaveUniversal Read(const Json& json, bool* isWhole = nullptr);

    // --- The keyboard's bindings, as the key configuration shows them ---
    static std::span<const KeyConfigPair> KeyConfig();
    // Returns an empty pair if the input has none.
    static KeyConfigPair FindBy(quastel::InputName name);
    static bool HasKey(KeyCode key);
    static bool SameKey(KeyCode key, quastel::InputName name);
    // Returns the index of the first pair with that key, or -1.
    static int FindKeyPair(KeyCode key);
};

}  // namespace redev
