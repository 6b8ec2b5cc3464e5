#include "content/monsters/kinds/kinds.h"
#include "content/monsters/moves.h"

namespace content::kinds {

std::vector<MonsterDetails> Ruin() {
    return {
        {.Look = {"Ruin_WallClimber", "Ruin_WallClimber", Climbs, "Leg"}},
        {.Look = {"Ruin_Child", "Ruin_Child", Casts, "Teat"}},
        {
            .Look = {"Ruin_Grabber", "Ruin_Grabber", Strikes, "Arm"},
            .Timings =
                {
                    // The rest lets a hero whom the hook has caught strike back before it comes again.
                    {"Hook", 0.6f, 0.5f, 0.6f},
                    {"Melee", 0.7f, 0.15f, 1.2f},
                },
        },
        {
            .Look = {"Ruin_Runner", "Ruin_Runner", Strikes, "Leg"},
            .Timings = {{"Melee", 0.6f, MonsterMoves::kRunTime, 1.2f}},  // they come in groups of four
        },
        {.Look = {"Ruin_PillarOfPeace", "Ruin_PillarOfPeace", Casts, "Dove"}},
        {
            .Look = {"Ruin_Angel", "Ruin_Angel", Casts, "Wing"},
            .Parts =
                {
                    {"OpenWingAttack", {0, -0.2f}, {}, {1.1f, 1.1f}},  // it appears a little above the hero
                },
        },
        {
            .Look = {"Ruin_Snacher", "Ruin_Snacher", Throws, "Sling"},
            .Effects = {{"Arrow", "bullet/hard_needle"}, {"Explode", "fx/blast", 0.9f}},
        },
        {
            .Look = {"Ruin_MatterReshaper", "Ruin_MatterReshaper", Shoots, "Nozzle"},
            .Timings = {{"Shoot", 0.8f, 0.5f, 0.6f}},  // so that the hero can get out of its line of fire
        },
    };
}

}  // namespace content::kinds
