#pragma once

#include "cuisine/cuisine_data.h"

// What pages show of a dish, which may be none.
namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish);
bool ShowUpgradeButton(CuisineDataBase* dish);
bool ShowExpRequired(CuisineDataBase* dish);
inline bool WillShowIngredient(CuisineDataBase* dish) {
    return ShowExpRequired(dish);
}
bool WillShowNotEnoughButton(CuisineDataBase* dish);
Color SelectedIconColor(const CuisineDataBase* dish);
// A source text; a locked dish keeps its name to itself.
std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish);
std::string_view GetCookButtonText(CuisineDataBase* dish);  // a source text
// What a recipe page or a blueprint is good for: what its dish or weapon does. A cook book says how many
// dishes it holds. Empty for whatever else.
std::string WhatItTeaches(const ImportantItem2& item);
std::string CuisineFormatedDescription(CuisineDataBase* dish);

}  // namespace pellorin
