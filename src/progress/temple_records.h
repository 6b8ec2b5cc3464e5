#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "progress/teleport_stops.h"

namespace redev {

// The numbers of the temples in the first stages.
enum class TelportingTempleID : int {
    Example_1,
    TrainingCamp,
    SlimyTunnel,
    ShrimpPonds,
    ToadPools,
    DragonfruitOrchard,
    ZBreakfastFoods,
    LOHASProjectsPark,
    LOHASCourtyardEntry,
    LOHASPhaseII,
    LOHASMarketplace,
    PoppyPlantations,
    HalcyonHeightsAlleyways,
    MtAsanAreaEntry,
    BoarReservation,
    RailCrossing,
    AsanCave,
    AsanRanch,
    SorbettFacility,
    AsanFields,
    Example_2,
    Example_3,
    Example_4,
    LinnerStage_TrainingCamp,
};

// A temple that a stage makes from its number.
struct TelportingTempleData2 {
    std::string GameObjectName;  // also its key
    std::string Story;
    const Picture* Screenshot = nullptr;
    std::string SceneName;
    TelportingTempleID ID{};
    std::string Name;  // untranslated

    static std::vector<TelportingTempleData2> Datas;
    // Fills the list from the older temples or, without them, from today's stops, and adds the examples.
    static void BackwardCapacity(const TelportingTempleDatas* temples);
    // Returns TrainingCamp for a key that has no number.
    static TelportingTempleID GetID(std::string_view key);

    const std::string& Key() const { return GameObjectName; }
    bool IsLocked() const;  // in the older part of the saved game, and in UserStatus
    bool operator==(const TelportingTempleData2&) const = default;
};

inline std::vector<TelportingTempleData2> TelportingTempleData2::Datas;

struct TelportingTempleDataExtention {
    static TelportingTempleData2 FindData(TelportingTempleID id);  // returns an empty one if there is none
    static int IndexOf(std::span<const TelportingTempleData2> temples, TelportingTempleID id);  // or -1
};

}  // namespace redev
