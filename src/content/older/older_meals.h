#pragma once

#include "hero/older/meals.h"

namespace content {

// Everything that the older hero can eat, in the order of his shelf.
struct OlderMeals {
    redev::quastel::HeroFoods Foods;
    redev::quastel::HeroBuffs Buffs;
    std::vector<std::shared_ptr<redev::quastel::FoodData>> Shelf;
};

OlderMeals MakeOlderMeals();
// Returns the untranslated text that says what an effect does.
std::string_view OlderBuffWords(std::string_view key);

}  // namespace content
