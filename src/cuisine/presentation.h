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
// Returns the effect of the dish or weapon that this recipe page or blueprint unlocks. If the player hasn't
// made it yet, the text also says how. Returns an empty text if the item unlocks nothing or several things,
// or if it is a weapon that the player has already made.
std::string WhatItTeaches(const ImportantItem2& item);
std::string CuisineFormatedDescription(CuisineDataBase* dish);
// Returns `later`, in which all numbers that differ from `earlier` are large and coloured. Both texts must
// come from the same template.
std::string StressChanges(std::string_view earlier, std::string_view later);

}  // namespace pellorin
