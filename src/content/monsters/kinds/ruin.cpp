#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

using enum Style;

std::vector<MonsterDetails> Ruin() {
    return {
        {.Look = {"Ruin_WallClimber", "Ruin_WallClimber", Climbs, "Leg"}},
        {.Look = {"Ruin_Child", "Ruin_Child", Casts, "Teat"}},
        {.Look = {"Ruin_Grabber", "Ruin_Grabber", Strikes, "Arm"}},
        {.Look = {"Ruin_Runner", "Ruin_Runner", Strikes, "Leg"}},
        {.Look = {"Ruin_PillarOfPeace", "Ruin_PillarOfPeace", Casts, "Dove"}},
        {
            .Look = {"Ruin_Angel", "Ruin_Angel", Casts, "Wing"},
            .Parts =
                {
                    {"OpenWingAttack", {0, -0.2f}, {}, {1.1f, 1.1f}},  // she appears a little above the hero
                },
        },
        {.Look = {"Ruin_Snacher", "Ruin_Snacher", Throws, "Sling"}},
        {.Look = {"Ruin_MatterReshaper", "Ruin_MatterReshaper", Shoots, "Nozzle"}},
    };
}

}  // namespace content::kinds
