// Monsters that belong to no region.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

// Builds a list of entries that set only `.Look`, so every other field keeps its default; three
// different monster names share the look "Pineapple" with its "Hammer".
std::vector<MonsterDetails> Others() {
    return {
        {.Look = {"CameraFollwerShooter", "CameraFollwerShooter", Shoots, "Flash"}},
        {.Look = {"Example", "Pineapple", Strikes, "Hammer"}},
        {.Look = {"Default", "Pineapple", Strikes, "Hammer"}},
        {.Look = {"ExampleMonster_DropExampleIngredient", "Pineapple", Strikes, "Hammer"}},
        {.Look = {"SimpleRibbon", "mosquito", Flies, "Wing"}},
    };
}

}  // namespace content::kinds
