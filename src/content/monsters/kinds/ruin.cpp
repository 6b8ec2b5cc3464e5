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
                    // Both attacks catch the hero. The rests are long, so that he can free himself and strike
                    // back before he is caught again.
                    {"Hook", 0.6f, 0.5f, 1.8f},
                    {"Melee", 0.7f, 0.15f, 2},
                },
        },
        {
            .Look = {"Ruin_Runner", "Ruin_Runner", Strikes, "Leg"},
            // The monster rests for a long time after its blow, because four of these monsters appear
            // together.
            .Timings = {{"Melee", 0.6f, MonsterMoves::kRunTime, 1.2f}},
        },
        {.Look = {"Ruin_PillarOfPeace", "Ruin_PillarOfPeace", Casts, "Dove"}},
        {
            .Look = {"Ruin_Angel", "Ruin_Angel", Casts, "Wing"},
            .Parts =
                {
                    // The hit box is a little lower, because the monster appears a little above the hero.
                    {"OpenWingAttack", {0, -0.2f}, {}, {1.1f, 1.1f}},
                },
        },
        {
            .Look = {"Ruin_Snacher", "Ruin_Snacher", Throws, "Sling"},
            .Effects = {{"Arrow", "bullet/hard_needle"}, {"Explode", "fx/blast", 0.9f}},
        },
        {
            .Look = {"Ruin_MatterReshaper", "Ruin_MatterReshaper", Shoots, "Nozzle"},
            // The warning is long, so that the hero has time to move out of the line of fire.
            .Timings = {{"Shoot", 0.8f, 0.5f, 0.6f}},
        },
    };
}

}  // namespace content::kinds
