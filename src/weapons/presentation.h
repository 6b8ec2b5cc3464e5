#pragma once

#include "weapons/weapon_data2.h"

// The texts about a weapon that pages show. `weapon` may be null.
namespace pellorin {

// These functions return untranslated texts. For a locked weapon the texts are question marks.
std::string_view GetNameText(const WeaponData2Base* weapon);
std::string_view GetSlotText(const WeaponData2Base* weapon);
std::string GetExpText(const WeaponData2Base* weapon);

std::string GetDescriptionForUi(WeaponData2Base* weapon);  // returns the text in the player's language
bool WillShowIngredients(const WeaponData2Base* weapon);
Color GetDetailColor(const WeaponData2Base* weapon);
Color FrameColor(const WeaponData2Base* weapon);
Color IconColor(const WeaponData2Base* weapon);

}  // namespace pellorin
