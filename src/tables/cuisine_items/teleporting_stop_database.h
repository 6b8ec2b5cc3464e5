#pragma once

#include <array>

#include "progress/teleport_stops.h"

namespace pellorin {

// All travel stops. The names of these variables are their keys in saved games and in stages, so names with
// spelling mistakes must stay as they are.
struct TeleportingStopDatabase {
    static inline std::array<TelportingStopData, 19> Chater1Teleportings;
    static inline TelportingStopData C04Mountain, GrillHouse, PlantRebel, PlantRebel_BusStop,
        PlantRebel_SomeWhere, PlantRebel_2, PlantRebel_2_Base, PlantRebel_2_Exit, Lake, Lake_Base02,
        Lake_2_Base01, Lake_2_Base03, Chpt02_09_DroneLab_01, Chpt02_09_DroneLab_Base, Chpt02_10_DroneLab_2,
        Chpt02_12_DroneLab_NickleRoom, Chpt02_13_SnowLand, Chpt02_14_SnowLand_2, Chpt02_14_SnowLand_2_Base,
        Chpt02_16_HighWay, Chpt02_18_GovermentBase, Chpt03_00_DeepRuin_1, Chpt03_00_DeepRuin_2,
        Chpt03_04_Desert, Chpt03_05_Desert_2, Chpt03_06_Desert_BossRoom_ConeBoss, Chpt03_09_BeforeFinalBoss,
        Chpt03_11_EndingArkShip;

    // Returns all stops with their keys: first those of chapter 1, then the others in the order in which they
    // are declared above.
    static const std::vector<Pair<TelportingStopData*>>& Table();
};

}  // namespace pellorin
