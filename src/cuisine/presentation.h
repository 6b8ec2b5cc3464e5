#pragma once

#include "cuisine/cuisine_data.h"

// The texts and colours of a dish on pages. `dish` may be null.
namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish);
bool ShowUpgradeButton(CuisineDataBase* dish);
bool ShowExpRequired(CuisineDataBase* dish);
inline bool WillShowIngredient(CuisineDataBase* dish) {
    return ShowExpRequired(dish);
}
bool WillShowNotEnoughButton(CuisineDataBase* dish);
Color SelectedIconColor(const CuisineDataBase* dish);
// Returns an untranslated text. The name of a locked dish stays secret.
std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish);
std::string_view GetCookButtonText(CuisineDataBase* dish);  // an untranslated text
// Returns the effect of the dish or weapon that a recipe page or a blueprint is for; before the player has
// made it, also how to get it. Empty unless the item is for exactly one thing, or if the item is that weapon
// and the player has made it.
std::string WhatItTeaches(const ImportantItem2& item);
std::string CuisineFormatedDescription(CuisineDataBase* dish);
// Returns `later`, with those numbers large and coloured that differ from `earlier`. Both texts must come
// from the same template.
std::string StressChanges(std::string_view earlier, std::string_view later);

}  // namespace pellorin
