/*
 * Joins two generations of travel stops. Init() fills the lookup from the table, then
 * BackwardInit() makes sure that each table stop has an older record and each older record has a
 * stop. From both it builds one combined list, and a parallel list of older records for older
 * pages. The lists hold plain pointers to stops that live in the table or in a map, so they can be
 * rebuilt while the stops stay where they are.
 */
#include "progress/teleport_stops.h"

#include <fmt/format.h>

#include <charconv>
#include <map>

#include "engine/asset_manager.h"
#include "framework/collections.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/teleporting_stop_database.h"

namespace pellorin {
namespace {

RecordTable<TelportingStopData> stops;                       // the travel stops in the table
RecordTable<TelportingStopData> olderStops;                  // stops that were made from older records
std::map<std::string, TelportingStopData> olderStopRecords;  // by key, so that each stop is made only once
std::vector<TelportingStopData*> allStops;
TelportingTempleDatas2 allAsOlderRecords;

// Returns the travel stop for a scene. It is created only once, because UserStatus may have a pointer to it.
TelportingStopData& StopOfScene(const std::string& path) {
    static std::map<std::string, TelportingStopData> made;
    TelportingStopData& stop = made[path];
    if (stop.Name.empty()) {
        // "Maps/Town" gives "Town". Without a slash, rfind returns npos, and adding 1 wraps to 0,
        // so the whole path becomes the name.
        stop.Name = path.substr(path.rfind('/') + 1);
        stop.SetSceneName(path);
    }
    return stop;
}

}  // namespace
}  // namespace pellorin

namespace redev {

// Either source is enough: the current status knows the stop itself, while the older list contains
// only keys.
bool TelportingTempleData::IsUnlocked() const {
    const auto& older = QSManager::Instance->UserData.TelporingTempleUnlocked;
    return pellorin::UserStatus::Current().TelportingStopUnlocked.Contains(Data) ||
           std::ranges::find(older, Key()) != older.end();
}

}  // namespace redev

namespace pellorin {

// Members are initialised in the order of their declaration, so `oldData` must stay declared after
// the members that read from `old`; the move leaves `old` null.
TelportingStopData::TelportingStopData(std::shared_ptr<TelportingTempleData> old)
    : Key(old->Key()), Name(old->Name.Original), ScreenShot(old->Sanpshot), oldData(std::move(old)) {
    _sceneName = oldData->Scene;
    _gameObjectName = Key;
}

void TelportingStopData::SetSceneName(std::string_view name) {
    _sceneName = name;
    // Stops that StopOfScene() made have no older record, and neither does a table stop before
    // BackwardInit().
    if (oldData) {
        oldData->Scene = name;
    }
}

std::string TelportingStopData::GameObjectName() const {
    return _gameObjectName.empty() ? "[TelportingStop]" + Key : _gameObjectName;
}

void TelportingStopData::SetGameObjectName(std::string_view name) {
    _gameObjectName = name;
    if (oldData) {
        oldData->SetKey(name);
    }
}

// The whole text must be hexadecimal: "5FFFA2" is accepted, but "#5FFFA2", "12G" and an empty text
// are logged and leave the colour unchanged.
void TelportingStopData::SetColorString(std::string_view hex) {
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), number, 16);
    if (error != std::errc() || end != hex.data() + hex.size()) {
        LogError(fmt::format("'{}' is no colour", hex), Key);
        return;
    }
    _color = host::Color::Hex(number);
}

bool TelportingStopData::IsLocked() {
    return !UserStatus::Current().TelportingStopUnlocked.Contains(this);
}

// Three items and one dialogue, of which two items are obtained and the dialogue was heard, give 3
// / 4 = 0.75. A locked stop gives 0 whatever was found, and an unlocked stop with nothing to find
// gives 1, which also avoids dividing by zero.
float TelportingStopData::GetProgress() {
    if (IsLocked()) {
        return 0;
    }
    size_t all = ImportantItems.size() + Dialogues.size();
    if (all == 0) {
        return 1;
    }
    auto done = std::ranges::count_if(ImportantItems, [](auto* item) { return item->IsObtained(); }) +
                std::ranges::count_if(Dialogues, [](auto* dialogue) { return dialogue->IsTalked(); });
    return static_cast<float>(done) / static_cast<float>(all);
}

void TelportingStopData::Init(const TelportingTempleDatas* oldDataList, const AssetManager* assets) {
    stops.Clear();
    const auto pictures = assets ? std::span<const Picture* const>(assets->teleportingStopsScreenshots)
                                 : std::span<const Picture* const>();
    // Pictures are matched by position in the table, so the index advances for every entry, even
    // one whose name was refused.
    for (int i = 0; const auto& [name, stop] : TeleportingStopDatabase::Table()) {
        if (!stops.Add(name, *stop)) {
            LogError("two teleport stops are named '" + name + "'");
        }
        stop->ScreenShot = GetOrDefault(pictures, i++);
    }
    // Must come last, because it goes through the stops that were just added.
    BackwardInit(oldDataList);
}

void TelportingStopData::BackwardInit(const TelportingTempleDatas* oldDataList) {
    // The number in a generated key is the stop's position in the table. Stops that keep their
    // record are counted too, so they don't shift the keys of those after them.
    for (int i = 0; TelportingStopData * stop : stops.All()) {
        if (!stop->oldData) {
            stop->oldData = std::make_shared<TelportingTempleData>();
            stop->oldData->SetKey("TelportingStop_" + std::to_string(i));
            stop->oldData->Name.Original = stop->Name;
            stop->oldData->Data = stop;
        }
        ++i;
    }
    allStops.clear();
    olderStops.Clear();
    if (oldDataList) {
        for (const auto& old : *oldDataList) {
            if (!old) {
                continue;
            }
            // If the key is already known, try_emplace ignores the new record and returns the stop
            // made earlier, so pointers to it remain valid when Init() runs again.
            TelportingStopData& stop = olderStopRecords.try_emplace(old->Key(), old).first->second;
            old->Data = &stop;
            olderStops.Add(old->Key(), stop);
            allStops.push_back(&stop);
        }
    }
    allStops.insert(allStops.end(), stops.All().begin(), stops.All().end());
    // Comes after both loops, because the constructor reads the `oldData` of every stop in the
    // list.
    allAsOlderRecords = TelportingTempleDatas2(allStops);
}

std::span<TelportingStopData* const> TelportingStopData::Datas() {
    return stops.All();
}

// A stop in the table wins over an older one with the same key.
TelportingStopData* TelportingStopData::FindByKey(std::string_view key) {
    TelportingStopData* stop = stops.Find(key);
    return stop ? stop : olderStops.Find(key);
}

std::span<TelportingStopData* const> TelportingStopData::IncludingOldDatas2() {
    return allStops;
}

const TelportingTempleDatas2& TelportingStopData::IncludingOldDatas() {
    return allAsOlderRecords;
}

std::span<TelportingStopData* const> TelportingStopData::DataIncludingOldData() {
    if (!QSManager::Instance || !QSManager::Instance->DebugMode || !AssetManager::Instance) {
        return allStops;
    }
    static std::vector<TelportingStopData*> list;
    // The list is rebuilt on each call, so a span from an earlier debug call must not be kept.
    // Scene stops are added only to this copy, since they have no `oldData` for the list of older
    // records.
    list = allStops;
    for (const std::string& path : AssetManager::Instance->AllScenses) {
        list.push_back(&StopOfScene(path));
    }
    return list;
}

// Stores borrowed pointers; the stops own the records and must keep them while this list is in
// use.
TelportingTempleDatas2::TelportingTempleDatas2(std::span<TelportingStopData* const> stops) {
    for (const TelportingStopData* stop : stops) {
        _array.push_back(stop->oldData.get());
    }
}

TelportingTempleData* TelportingTempleDatas2::operator[](int i) const {
    return i >= 0 && i < Count() ? _array[i] : nullptr;
}

// A result of 0 can also mean the first entry, so it doesn't show whether the data was found.
int TelportingTempleDatas2::IndexOf(const TelportingTempleData* data) const {
    auto found = std::ranges::find(_array, data);
    return found == _array.end() ? 0 : static_cast<int>(found - _array.begin());
}

TelportingTempleData* TelportingTempleDatas2::Find(std::string_view key) const {
    auto found = std::ranges::find_if(_array, [key](auto* data) { return data->Key() == key; });
    return found == _array.end() ? nullptr : *found;
}

}  // namespace pellorin
