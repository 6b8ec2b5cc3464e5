#pragma once

#include "hero/older/meals.h"

namespace content {

// Everything that the older hero can eat, in the order on his shelf.
struct OlderMeals {
    redev::quastel::HeroFoods Foods;
    redev::quastel::HeroBuffs Buffs;
    std::vector<std::shared_ptr<redev::quastel::FoodData>> Shelf;
};

OlderMeals MakeOlderMeals();
// Returns the text that says what a buff does, as a source text for translation.
std::string_view OlderBuffWords(std::string_view key);

}  // namespace content
