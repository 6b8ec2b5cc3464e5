/*
 * Builds the list of temples in the older format and answers questions about it by key or by
 * number. BackwardCapacity refills the shared list Datas and gives each entry that it converts a
 * number through GetID and the table below. FindData then searches that list through IndexOf, so
 * it finds nothing until the list has been filled. IsLocked doesn't depend on the list: it looks
 * the key up in the newer stops and in the saved game at each call.
 */
#include "progress/temple_records.h"

#include <algorithm>

#include "progress/game_manager.h"

namespace redev {
namespace {

using enum TelportingTempleID;

constexpr std::pair<std::string_view, TelportingTempleID> kNumbers[] = {
    {"Home", TrainingCamp},
    {"East", SlimyTunnel},
    {"Center", ShrimpPonds},
    {"West", ToadPools},
    {"DragonNutGarden", DragonfruitOrchard},
    {"Slum_Shrimplake", ZBreakfastFoods},
    {"Slum_Park", LOHASProjectsPark},
    {"Slum_Park_Street", LOHASCourtyardEntry},
    {"BauZhanYenTunnel", LOHASPhaseII},
    {"TunnelCity2", LOHASMarketplace},
    {"RainCityPoppyGarden", PoppyPlantations},
    {"RainCitySmallLake", HalcyonHeightsAlleyways},
    {"AreShanEntrance", MtAsanAreaEntry},
    {"AreShanBoar", BoarReservation},
    {"AreShanLevelCrossing", RailCrossing},
    {"AreShanCave", AsanCave},
    {"AhShanToGrillRoom", AsanRanch},
    {"FrozenSoilLab", SorbettFacility},
    {"AreShan Grazing District", AsanFields},
};

const TelportingTempleData2 kExamples[] = {
    {"Example_1[TelportingTemple]", "", nullptr, "_Example", Example_1, "範例小廟_1"},
    {"Example_2[TelportingTemple]", "", nullptr, "_Example", Example_2, "範例小廟_2"},
    {"Example_3[TelportingTemple]", "", nullptr, "_Example", Example_3, "範例小廟_3"},
    {"Example_4[TelportingTemple]", "", nullptr, "_Example", Example_4, "範例小廟_4"},
};

}  // namespace

void TelportingTempleData2::BackwardCapacity(const TelportingTempleDatas* temples) {
    // Starts from nothing, so that a second call doesn't double the entries. Positions returned by
    // an earlier IndexOf may no longer fit afterwards.
    Datas.clear();
    if (!temples) {
        for (const pellorin::TelportingStopData* stop : pellorin::TelportingStopData::Datas()) {
            Datas.push_back({stop->GameObjectName(), "", stop->ScreenShot, stop->SceneName(),
                             GetID(stop->Key), stop->Name});
        }
    }
    // Null entries are skipped, so a temple's position in Datas can be lower than its position in
    // the source.
    for (size_t i = 0; temples && i < temples->Datas.size(); ++i) {
        if (const auto& temple = temples->Datas[i]) {
            Datas.push_back({temple->Key(), "", temple->Sanpshot, temple->Scene, GetID(temple->Key()),
                             temple->Name.Original});
        }
    }
    for (const TelportingTempleData2& example : kExamples) {
        // Equality compares all six fields, so an entry that merely shares the key or the number
        // doesn't count as already present.
        if (std::ranges::find(Datas, example) == Datas.end()) {
            Datas.push_back(example);
        }
    }
}

TelportingTempleID TelportingTempleData2::GetID(std::string_view key) {
    // Whole keys are compared, case included: "Slum_Park" gives LOHASProjectsPark, and
    // "Slum_Park_Street" gives LOHASCourtyardEntry.
    auto found = std::ranges::find(kNumbers, key, [](const auto& row) { return row.first; });
    return found == std::end(kNumbers) ? TrainingCamp : found->second;
}

bool TelportingTempleData2::IsLocked() const {
    const auto* game = QSManager::Instance;
    pellorin::TelportingStopData* stop = pellorin::TelportingStopData::FindByKey(GameObjectName);
    // Being unlocked in one of the two records is enough. Without a newer stop, or if that stop is
    // locked, the older list decides.
    if (stop && !stop->IsLocked()) {
        return false;
    }
    return !game || std::ranges::find(game->UserData.TelporingTempleUnlocked, GameObjectName) ==
                        game->UserData.TelporingTempleUnlocked.end();
}

TelportingTempleData2 TelportingTempleDataExtention::FindData(TelportingTempleID id) {
    const int place = IndexOf(TelportingTempleData2::Datas, id);
    // The result is a copy, so changes to it don't reach the list. An empty temple has the ID 0,
    // which is also Example_1, so test its key to recognise it.
    return place < 0 ? TelportingTempleData2{} : TelportingTempleData2::Datas[place];
}

int TelportingTempleDataExtention::IndexOf(std::span<const TelportingTempleData2> temples,
                                           TelportingTempleID id) {
    auto found = std::ranges::find(temples, id, &TelportingTempleData2::ID);
    return found == temples.end() ? -1 : static_cast<int>(found - temples.begin());
}

}  // namespace redev
