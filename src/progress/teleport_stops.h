#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "dialogue/dialogues2.h"
#include "engine/asset_lists.h"
#include "host/base/math.h"
#include "host/drawing/picture.h"
#include "localization/localization_manager.h"
#include "progress/key_items.h"

namespace pellorin {
class AssetManager;
class TelportingStopData;
}  // namespace pellorin

namespace redev {

// A travel stop in the form that older teleport pages need.
class TelportingTempleData : public DataAsset {
public:
    std::string Scene;
    TranslationRow Name;
    const Picture* Sanpshot = nullptr;
    pellorin::TelportingStopData* Data = nullptr;  // the stop that this object represents

    // Returns the key that was set with SetKey. If there is none, returns the name of the asset.
    const std::string& Key() const { return _key.empty() ? AssetName : _key; }
    void SetKey(std::string_view key) { _key = key; }
    // returns whether the stop is unlocked in UserStatus or in the older part of the saved game
    bool IsUnlocked() const;

private:
    std::string _key;
};

using TelportingTempleDatas = AllDataList<TelportingTempleData>;

}  // namespace redev

namespace pellorin {

class TelportingTempleDatas2;

// A stop: a place in a stage to which the player can travel once it is unlocked. The table of stops keeps
// these objects until the program ends. A stop's name in this table is also its key in saved games.
class TelportingStopData {
public:
    std::string Key;
    std::string Name;  // untranslated
    const Picture* ScreenShot = nullptr;
    std::shared_ptr<TelportingTempleData> oldData;
    const Picture* Snap = nullptr;
    int Exp = 9;             // how many experience points the player gets for unlocking the stop
    std::string SpriteName;  // name of the screenshot; if empty, the stop's key is used
    std::string Story;       // untranslated
    // These appear on pages about this place.
    std::vector<std::string> MonsterIcons;
    std::vector<ImportantItem2*> ImportantItems;
    std::vector<Dialogues2*> Dialogues;

    TelportingStopData() = default;
    explicit TelportingStopData(std::shared_ptr<TelportingTempleData> old);

    // The setters also change `oldData`, the same stop as an older record.
    const std::string& SceneName() const { return _sceneName; }
    void SetSceneName(std::string_view name);
    // Returns the name of the object that marks the stop in its scene. By default this is "[TelportingStop]"
    // followed by the key.
    std::string GameObjectName() const;
    void SetGameObjectName(std::string_view name);

    static constexpr host::Color kDanger{1, 0, 0, 1};  // the lamps of stops with a main event are red
    host::Color Color() const { return _color; }
    void SetColorString(std::string_view hex);  // `hex` is a colour such as "5FFFA2"
    const std::string& GetSpriteKey() const { return SpriteName.empty() ? Key : SpriteName; }
    bool IsLocked();
    // Returns how much of this place the player knows, from 0 to 1: the fraction of its items and dialogues
    // that the player has found or heard.
    float GetProgress();

    // --- All stops ---
    static inline TelportingStopData* CurrentSelected = nullptr;  // the stop that is selected on a page

    // Gives all stops in the table their keys, images and `oldData`. A stop that already has an `oldData`
    // keeps it, so this may be called again.
    static void Init(const TelportingTempleDatas* oldDataList, const AssetManager* assets);
    static std::span<TelportingStopData* const> Datas();
    static TelportingStopData* FindByKey(std::string_view key);  // returns null if the key is unknown
    // Returns the stops that were made from older data, followed by those in the table.
    static std::span<TelportingStopData* const> IncludingOldDatas2();
    static const TelportingTempleDatas2& IncludingOldDatas();  // the same stops as older records
    // Returns the stops for the teleport pages. In debug mode there is also a stop for each scene.
    static std::span<TelportingStopData* const> DataIncludingOldData();

private:
    static void BackwardInit(const TelportingTempleDatas* oldDataList);

    std::string _sceneName;
    std::string _gameObjectName;
    host::Color _color;
};

// A list of all stops for the older teleport pages.
class TelportingTempleDatas2 {
public:
    TelportingTempleDatas2() = default;
    // Every stop must have its `oldData`, because the list consists of these.
    explicit TelportingTempleDatas2(std::span<TelportingStopData* const> stops);

    int Count() const { return static_cast<int>(_array.size()); }
    TelportingTempleData* operator[](int i) const;        // returns null if `i` is out of range
    int IndexOf(const TelportingTempleData* data) const;  // returns 0 if the data isn't in the list
    TelportingTempleData* Find(std::string_view key) const;
    auto begin() const { return _array.begin(); }
    auto end() const { return _array.end(); }

private:
    std::vector<TelportingTempleData*> _array;
};

}  // namespace pellorin
