#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "progress/teleport_stops.h"

namespace redev {

// IDs of the temples in the first stages. The hero can teleport from one temple to another.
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

// A teleport stop in the older format. Older code finds it by its number, `ID`.
struct TelportingTempleData2 {
    std::string GameObjectName;  // this is also the temple's key
    std::string Story;
    const Picture* Screenshot = nullptr;
    std::string SceneName;
    TelportingTempleID ID{};
    std::string Name;  // untranslated

    static std::vector<TelportingTempleData2> Datas;
    // Fills the list with the older temples and the temples of the stage "_Example". If there are no older
    // temples, uses the current travel stops instead.
    static void BackwardCapacity(const TelportingTempleDatas* temples);
    // Returns TrainingCamp if no temple has this key.
    static TelportingTempleID GetID(std::string_view key);

    const std::string& Key() const { return GameObjectName; }
    bool IsLocked() const;  // true if it is locked in the older part of the saved game and in UserStatus
    bool operator==(const TelportingTempleData2&) const = default;
};

inline std::vector<TelportingTempleData2> TelportingTempleData2::Datas;

struct TelportingTempleDataExtention {
    static TelportingTempleData2 FindData(TelportingTempleID id);  // returns an empty temple if there is none
    // Returns -1 if there is none.
    static int IndexOf(std::span<const TelportingTempleData2> temples, TelportingTempleID id);
};

}  // namespace redev
