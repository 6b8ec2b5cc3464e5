#pragma once

#include "cuisine/cuisine_data.h"

// The texts and colours for a dish on the pages. `dish` may be null.
namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish);
bool ShowUpgradeButton(CuisineDataBase* dish);
bool ShowExpRequired(CuisineDataBase* dish);
inline bool WillShowIngredient(CuisineDataBase* dish) {
    return ShowExpRequired(dish);
}
bool WillShowNotEnoughButton(CuisineDataBase* dish);
Color SelectedIconColor(const CuisineDataBase* dish);
// Returns an untranslated text. If the player hasn't unlocked the dish, the text doesn't contain its name.
std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish);
std::string_view GetCookButtonText(CuisineDataBase* dish);  // returns an untranslated text
// For a recipe page or a blueprint: returns the text about the effect of the dish or weapon that the item
// unlocks. If the player hasn't made this dish or weapon yet, the text also says how to make it. Returns an
// empty text if the item unlocks nothing or several things, or a weapon that the player has already made.
std::string DescribeUnlocked(const ImportantItem2& item);
std::string CuisineFormatedDescription(CuisineDataBase* dish);
// Returns the text `later`, in which all numbers that differ from `earlier` are large and coloured. Both
// texts must come from the same template.
std::string HighlightChanges(std::string_view earlier, std::string_view later);

}  // namespace pellorin
