#pragma once

#include "content/older_menus/notebook.h"
#include "ui/legacy/weapon_details.h"

// What several menus for weapons are put together from.
namespace content {

// All that there is to know of the chosen weapon, on a page of its own. Up to 430 of its height are taken.
redev::quastel::UI::WeaopnDataDetail& AddWeaponDetails(host::Object& page);
// A cell of the usual size that shows what a hand holds.
redev::quastel::UI::UICurrentWeapon& AddHeldWeapon(host::Object& parent, host::Vec2 place, bool isMainHand);

}  // namespace content
