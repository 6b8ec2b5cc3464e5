#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/base/log.h"
#include "host/drawing/picture.h"

namespace redev {

// An entry of the older content's lists. AllDataList finds it by its name.
struct DataAsset {
    std::string AssetName;
};

// An item or event, and the experience that the player gets for it.
struct AchievementData {
    std::string Key;
    int Exp = 0;
};

// A list of older data, which src/content fills. After `Init`, code finds it by the type of its entries:
// `AllDataList<T>::Instance`.
template <class T>
class AllDataList {
public:
    static inline AllDataList* Instance = nullptr;  // the list whose `Init` ran last

    std::vector<std::shared_ptr<T>> Datas;  // some are null

    AllDataList() = default;
    AllDataList(const AllDataList&) = delete;
    virtual ~AllDataList() {
        if (Instance == this) {
            Instance = nullptr;
        }
    }

    // Entries that are added later are only found by name after another `Init`.
    virtual void Init() {
        Instance = this;
        _byName.clear();
        for (const auto& data : Datas) {
            if (data && !_byName.emplace(data->AssetName, data).second) {
                LogError("Same name: " + data->AssetName);
            }
        }
    }

    int Count() const { return static_cast<int>(Datas.size()); }
    const std::shared_ptr<T>& operator[](int i) const { return Datas.at(i); }
    auto begin() const { return Datas.begin(); }
    auto end() const { return Datas.end(); }
    // Returns null for an unknown or empty name.
    std::shared_ptr<T> Find(std::string_view name) const {
        auto found = _byName.find(name);
        return name.empty() || found == _byName.end() ? nullptr : found->second;
    }

private:
    std::map<std::string, std::shared_ptr<T>, std::less<>> _byName;
};

// A few images, found by their names.
class Icons {
public:
    std::vector<const Picture*> Sprites;
    const Picture* Default = nullptr;

    const Picture* Find(std::string_view name) const;
    // For items of the game's first tables: returns the image "DesertEagle" for an item without an icon.
    const Picture* FindOlder(std::string_view name) const;
};

}  // namespace redev
