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

// A destination as the older teleport pages know it.
class TelportingTempleData : public DataAsset {
public:
    std::string Scene;
    TranslationRow Name;
    const Picture* Sanpshot = nullptr;
    pellorin::TelportingStopData* Data = nullptr;  // the stop that it stands for

    // Returns its own key if one was set, otherwise its asset's name.
    const std::string& Key() const { return _key.empty() ? AssetName : _key; }
    void SetKey(std::string_view key) { _key = key; }
    bool IsUnlocked() const;  // in UserStatus, or in the older part of the saved game

private:
    std::string _key;
};

using TelportingTempleDatas = AllDataList<TelportingTempleData>;

}  // namespace redev

namespace pellorin {

class TelportingTempleDatas2;

// A teleport stop in a stage. The player can travel between those that are unlocked. The stop table holds one
// object for each, until the program ends; its name there is its key in saved games.
class TelportingStopData {
public:
    std::string Key;
    std::string Name;  // untranslated
    const Picture* ScreenShot = nullptr;
    std::shared_ptr<TelportingTempleData> oldData;
    const Picture* Snap = nullptr;
    int Exp = 9;             // for unlocking it
    std::string SpriteName;  // name of its screenshot; if empty, the key
    std::string Story;       // untranslated
    // These are shown on pages about the place.
    std::vector<std::string> MonsterIcons;
    std::vector<ImportantItem2*> ImportantItems;
    std::vector<Dialogues2*> Dialogues;

    TelportingStopData() = default;
    explicit TelportingStopData(std::shared_ptr<TelportingTempleData> old);

    // Setting the scene's name or the object's name changes `oldData` as well.
    const std::string& SceneName() const { return _sceneName; }
    void SetSceneName(std::string_view name);
    // Returns the name of the object that marks the stop: "[TelportingStop]" and the key, until another one
    // is set.
    std::string GameObjectName() const;
    void SetGameObjectName(std::string_view name);

    static constexpr host::Color kDanger{1, 0, 0, 1};  // the colour of a warning lamp
    host::Color Color() const { return _color; }
    void SetColorString(std::string_view hex);  // "5FFFA2"
    const std::string& GetSpriteKey() const { return SpriteName.empty() ? Key : SpriteName; }
    bool IsLocked();
    // Returns which fraction of the place's items and talks the player has got and heard.
    float GetProgress();

    // --- All stops ---
    static inline TelportingStopData* CurrentSelected = nullptr;  // the one selected on a page

    // Gives the table's stops their keys and images, and an `oldData` each. It may be called again: each stop
    // keeps its `oldData`.
    static void Init(const TelportingTempleDatas* oldDataList, const AssetManager* assets);
    static std::span<TelportingStopData* const> Datas();
    static TelportingStopData* FindByKey(std::string_view key);  // null for an unknown key
    // Returns the stops that were made from older data, then the table's.
    static std::span<TelportingStopData* const> IncludingOldDatas2();
    static const TelportingTempleDatas2& IncludingOldDatas();  // the `oldData` of the same stops
    // Returns the stops that teleport pages list; in debug mode all scenes, too.
    static std::span<TelportingStopData* const> DataIncludingOldData();

private:
    static void BackwardInit(const TelportingTempleDatas* oldDataList);

    std::string _sceneName;
    std::string _gameObjectName;
    host::Color _color;
};

// The stops as the older teleport pages list them.
class TelportingTempleDatas2 {
public:
    TelportingTempleDatas2() = default;
    // Every stop needs an `oldData`.
    explicit TelportingTempleDatas2(std::span<TelportingStopData* const> stops);

    int Count() const { return static_cast<int>(_array.size()); }
    TelportingTempleData* operator[](int i) const;        // null outside the list
    int IndexOf(const TelportingTempleData* data) const;  // 0 if it isn't listed
    TelportingTempleData* Find(std::string_view key) const;
    auto begin() const { return _array.begin(); }
    auto end() const { return _array.end(); }

private:
    std::vector<TelportingTempleData*> _array;
};

}  // namespace pellorin
