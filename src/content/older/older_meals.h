#pragma once

#include "hero/older/meals.h"

namespace content {

// Everything that the older hero can eat. `Shelf` has the food in the order in which it lies on the shelf in
// the old forest.
struct OlderMeals {
    redev::quastel::HeroFoods Foods;
    redev::quastel::HeroBuffs Buffs;
    std::vector<std::shared_ptr<redev::quastel::FoodData>> Shelf;
};

OlderMeals MakeOlderMeals();
// Returns the untranslated text that says what an effect does.
std::string_view OlderBuffWords(std::string_view key);

}  // namespace content
