#pragma once

#include "weapons/weapon_data2.h"

// The texts of a weapon on pages. `weapon` may be null.
namespace pellorin {

// Untranslated texts. Those of a locked weapon are question marks.
std::string_view GetNameText(const WeaponData2Base* weapon);
std::string_view GetSlotText(const WeaponData2Base* weapon);
std::string GetExpText(const WeaponData2Base* weapon);

std::string GetDescriptionForUi(WeaponData2Base* weapon);  // in the player's language
bool WillShowIngredients(const WeaponData2Base* weapon);
Color GetDetailColor(const WeaponData2Base* weapon);
Color FrameColor(const WeaponData2Base* weapon);
Color IconColor(const WeaponData2Base* weapon);

}  // namespace pellorin
