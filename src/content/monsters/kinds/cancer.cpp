// The sick zone, and the scythes that come from it.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

using enum Style;

std::vector<MonsterDetails> Cancer() {
    return {
        {.Look = {"CancerSythe", "CancerSythe", Flies, "Blade"}},
        {.Look = {"NewTypeCrawler", "NewTypeCrawler", Bites, "Jaw"}},
        {
            .Look = {"NewTypePolyp", "NewTypePolyp", Flies, "String"},
            .Timings = {{"Melee_0", 0.7f, 0.15f, 1.2f}},  // in the siege they come by the score
        },
        {.Look = {"LittleRedMan", "LittleRedMan", Bites, "Jaw"}},
        {.Look = {"C04_Centipede", "C04_Centipede", Shoots}},
    };
}

}  // namespace content::kinds
