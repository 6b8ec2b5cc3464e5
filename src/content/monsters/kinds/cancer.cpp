// Monsters of the cancer zone, and the flying scythes that come from there.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Cancer() {
    return {
        {.Look = {"CancerSythe", "CancerSythe", Flies, "Blade"}},
        {.Look = {"NewTypeCrawler", "NewTypeCrawler", Bites, "Jaw"}},
        {
            .Look = {"NewTypePolyp", "NewTypePolyp", Flies, "String"},
            // The rest after a blow is long, because dozens of these monsters attack in the siege.
            .Timings = {{"Melee_0", 0.7f, 0.15f, 1.2f}},
        },
        {.Look = {"LittleRedMan", "LittleRedMan", Bites, "Jaw"}, .Styles = {{"Roll", Rolls}}},
        {
            .Look = {"C04_Centipede", "C04_Centipede", Shoots},
            .Effects = {{"Head", "monster/C04_Centipede_link"},
                        {"Body2", "monster/C04_Centipede_link"},
                        {"Body", "monster/C04_Centipede_link2"},
                        {"BodySmall", "monster/C04_Centipede_link3"},
                        {"Tail", "monster/C04_Centipede_tail"},
                        {"Explode", "fx/blast", 0.9f}},
        },
    };
}

}  // namespace content::kinds
