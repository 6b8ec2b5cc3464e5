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

// An entry in the lists of older data. AllDataList finds it by its name.
struct DataAsset {
    std::string AssetName;
};

// An item or an event, and the experience that the player gets for it.
struct AchievementData {
    std::string Key;
    int Exp = 0;
};

// A list of older data. Code in src/content fills it. After `Init`, other code finds the list by the type of
// its entries: `AllDataList<T>::Instance`.
template <class T>
class AllDataList {
public:
    static inline AllDataList* Instance = nullptr;  // the list whose `Init` was called last

    std::vector<std::shared_ptr<T>> Datas;

    AllDataList() = default;
    AllDataList(const AllDataList&) = delete;
    virtual ~AllDataList() {
        if (Instance == this) {
            Instance = nullptr;
        }
    }

    // If entries are added later, a search by name doesn't find them until `Init` is called again.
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
    // Returns null if the name is unknown or empty.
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
    // For items of the oldest tables. If an item has no icon, returns the image "DesertEagle".
    const Picture* FindOlder(std::string_view name) const;
};

}  // namespace redev
