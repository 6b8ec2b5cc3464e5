#include "engine/settings.h"

#include <algorithm>
#include <optional>

#include "components/game/music.h"
#include "engine/key_config.h"
#include "host/drawing/screen.h"
#include "host/storage/files.h"

namespace redev {
namespace {

constexpr std::string_view kFile = "SaveUniversal.sav";

constexpr int kFullVolume = 100;

// Calls `visit` for each setting, in the order of the settings file. Used for reading and writing.
template <class Settings, class Visitor>
void VisitMembers(Settings& settings, Visitor&& visit) {
    visit("keyboardKeyConfigs", settings.keyboardKeyConfigs);
    visit("keyboardKeyConfigs2", settings.keyboardKeyConfigs2);
    visit("joystickConfigs", settings.joystickConfigs);
    visit("showChapter2Weapons", settings.showChapter2Weapons);
    visit("showChapter2Cuisine", settings.showChapter2Cuisine);
    visit("Tutored", settings.Tutored);
    visit("MaxDifficulty", settings.MaxDifficulty);
    visit("Language_String", settings.Language_String);
    visit("FullScreen", settings.FullScreen);
    visit("ScreenWidth", settings.ScreenWidth);
    visit("SFXVolume", settings.SFXVolume);
    visit("BGMVolume", settings.BGMVolume);
    visit("ScreenHeight", settings.ScreenHeight);
}

bool IsNumber(const Json& json) {
    using enum Json::Kind;
    return json.Type() == Int || json.Type() == Float || json.Type() == Double;
}

// Reads a setting. If the file has a value of another type there, for example because it is damaged, returns
// false and doesn't change the setting.
bool Take(const Json& json, bool& value) {
    value = json.ToBool(value);
    return json.Type() == Json::Kind::Bool;
}
bool Take(const Json& json, int& value) {
    value = json.ToInt(value);
    return IsNumber(json);
}
bool Take(const Json& json, std::string& value) {
    value = json.ToText(value);
    return json.Type() == Json::Kind::Text;
}
bool Take(const Json& json, std::vector<int>& values) {
    if (!std::ranges::all_of(json.Items(), IsNumber)) {
        return false;
    }
    for (const Json& item : json.Items()) {
        values.push_back(item.ToInt());
    }
    return json.Type() == Json::Kind::List;
}

// Applies the settings to everything that started before the settings file was read.
void Apply(const SaveUniversal& settings) {
    quastel::BGMManager::SetBGMUserVolume(std::clamp(settings.BGMVolume, 0, kFullVolume));
    quastel::BGMManager::SetSFXUserVolume(std::clamp(settings.SFXVolume, 0, kFullVolume));

    Resolution wanted{settings.ScreenWidth, settings.ScreenHeight};
    if (std::ranges::find(kResolutions, wanted) == std::end(kResolutions)) {
        wanted = WindowSize();
    }
    // Only changes the window if the settings differ from the last ones. `WindowSize` returns the size that
    // was set last. So if the player has dragged the window to another size, the window keeps it.
    const WindowMode mode = settings.FullScreen ? WindowMode::Borderless : WindowMode::Window;
    if (wanted != WindowSize() || mode != CurrentWindowMode()) {
        SetWindow(wanted, mode);
    }
}

}  // namespace

const SaveUniversal SaveUniversal::Default;
SaveUniversal SaveUniversal::Current;

Json SaveUniversal::Write() const {
    Json json = Json::Object();
    VisitMembers(*this, [&](std::string_view name, const auto& value) { json.Add(name, value); });
    return json;
}

SaveUniversal SaveUniversal::Read(const Json& json, bool* isWhole) {
    SaveUniversal settings;
    VisitMembers(settings, [&](std::string_view name, auto& value) {
        const Json* member = json.Find(name);
        if (!member || member->IsNull()) {
            value = {};
        } else if (!Take(*member, value) && isWhole) {
            *isWhole = false;
        }
    });
    return settings;
}

void SaveUniversal::Save() const {
    WriteFile(kFile, Write().Write());
}

bool SaveUniversal::Load() {
    if (!FileExists(kFile)) {
        Apply(Current);
        return false;
    }
    const std::optional<std::string> text = ReadFile(kFile, kLargestRecord);
    Json json;
    if (!text || !Json::Read(*text, json) || json.Type() != Json::Kind::Object) {
        RenameDamagedFile(kFile);
        Apply(Current);
        return false;
    }
    bool isWhole = true;
    Current = Read(json, &isWhole);
    if (!isWhole) {
        WriteFile(kFile, Current.Write().Write(), OldFile::KeptAside);
    }
    Apply(Current);
    return true;
}

std::span<const KeyConfigPair> SaveUniversal::KeyConfig() {
    return GetKeyConfigPairs();
}

KeyConfigPair SaveUniversal::FindBy(quastel::InputName name) {
    auto pairs = KeyConfig();
    auto found = std::ranges::find(pairs, name, &KeyConfigPair::InputName);
    return found != pairs.end() ? *found : KeyConfigPair();
}

bool SaveUniversal::HasKey(KeyCode key) {
    return FindKeyPair(key) >= 0;
}

bool SaveUniversal::SameKey(KeyCode key, quastel::InputName name) {
    return FindBy(name).Has(key);
}

int SaveUniversal::FindKeyPair(KeyCode key) {
    auto pairs = KeyConfig();
    auto found = std::ranges::find_if(pairs, [&](const KeyConfigPair& pair) { return pair.Has(key); });
    return found != pairs.end() ? static_cast<int>(found - pairs.begin()) : -1;
}

}  // namespace redev
