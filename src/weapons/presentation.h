#pragma once

#include "weapons/weapon_data2.h"

// What pages show of a weapon, which may be none.
namespace pellorin {

// Source texts; a locked weapon keeps them to itself.
std::string_view GetNameText(const WeaponData2Base* weapon);
std::string_view GetSlotText(const WeaponData2Base* weapon);
std::string GetExpText(const WeaponData2Base* weapon);

std::string GetDescriptionForUi(WeaponData2Base* weapon);  // in the player's language
bool WillShowIngredients(const WeaponData2Base* weapon);
Color GetDetailColor(const WeaponData2Base* weapon);
Color FrameColor(const WeaponData2Base* weapon);
Color IconColor(const WeaponData2Base* weapon);

}  // namespace pellorin
