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

// What belongs to the player's installation and not to a saved game: keys, language, screen and volumes.
// There is one live copy, Current, that everybody reads at the moment of use; whoever changes it saves it.
struct SaveUniversal {
    // Indexed by an input's place among those that can be configured; 0 and a list too short mean its
    // defaults.
    std::vector<int> keyboardKeyConfigs;   // key codes
    std::vector<int> keyboardKeyConfigs2;  // the second key of each
    std::vector<int> joystickConfigs;      // controls of a controller
    bool showChapter2Weapons = false;      // kept for the file
    bool showChapter2Cuisine = false;      // kept for the file
    bool Tutored = false;                  // some game here has passed the tutorial
    int MaxDifficulty = 2;                 // the highest that may be chosen, from 0
    std::string Language_String = "English";
    bool FullScreen = true;
    int ScreenWidth = 1280;
    int SFXVolume = 100;  // 0 to 100
    int BGMVolume = 100;
    int ScreenHeight = 700;

    static const SaveUniversal Default;
    static SaveUniversal Current;

    // Writes the settings file. A failure is told once, and the game goes on with what it has.
    void Save() const;
    // Takes the settings file into Current and applies it. Where there is no file or it is damaged, Current
    // stays as it is and is applied; false then.
    static bool Load();

    Json Write() const;
    // Members that the text lacks are zero or empty, not the defaults. Those of another kind than ours have
    // the defaults; `isWhole` is false then.
    static SaveUniversal Read(const Json& json, bool* isWhole = nullptr);

    // --- The keyboard's bindings, as the key configuration shows them ---
    static std::span<const KeyConfigPair> KeyConfig();
    // An empty pair where the input has none.
    static KeyConfigPair FindBy(quastel::InputName name);
    static bool HasKey(KeyCode key);
    static bool SameKey(KeyCode key, quastel::InputName name);
    // The place of the first pair with that key, or -1.
    static int FindKeyPair(KeyCode key);
};

}  // namespace redev
