#pragma once

#include "cuisine/cuisine_data.h"

// The texts and colors of a dish on pages. The dish may be none.
namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish);
bool ShowUpgradeButton(CuisineDataBase* dish);
bool ShowExpRequired(CuisineDataBase* dish);
inline bool WillShowIngredient(CuisineDataBase* dish) {
    return ShowExpRequired(dish);
}
bool WillShowNotEnoughButton(CuisineDataBase* dish);
Color SelectedIconColor(const CuisineDataBase* dish);
// A source text; a locked dish doesn't tell its name.
std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish);
std::string_view GetCookButtonText(CuisineDataBase* dish);  // a source text
// The effect of the dish or weapon that a recipe page or a blueprint is for, and before it is made, how one
// gets it. Empty unless the item is for exactly one, or if the item is that weapon and made.
std::string WhatItTeaches(const ImportantItem2& item);
std::string CuisineFormatedDescription(CuisineDataBase* dish);
// The later one of two descriptions from the same template: large and in colour where its numbers differ, and
// nowhere else.
std::string StressChanges(std::string_view earlier, std::string_view later);

}  // namespace pellorin
