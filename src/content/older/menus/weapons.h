#pragma once

#include "content/older/menus/notebook.h"
#include "ui/legacy/new_entries.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"
#include "ui/legacy/weapon_equipment.h"

// The parts from which several menus for weapons are put together.
namespace content {

// Adds a page with all details of the chosen weapon. It takes up to 430 points of the page's height, or 356
// for a weapon with a single attack.
redev::quastel::UI::WeaopnDataDetail& AddWeaponDetails(host::Object& page);
inline constexpr float kBelowOneAttack = 362;
// Adds a cell of the usual size that shows the weapon in one hand.
redev::quastel::UI::UICurrentWeapon& AddHeldWeapon(host::Object& parent, host::Vec2 place, bool isMainHand);

// Makes weapon cells from cells of the kind kIconCell. Icons mark weapons that the hero holds, and weapons
// that aren't released.
std::vector<host::Ref<redev::quastel::WeaponCrafting::WeaponCell>> MakeWeaponCells(const Cells& cells);
// Makes a cell for a weapon in a hand. The player can choose one of these cells.
redev::quastel::WeaponEquipment::WeaponCell& MakeEquipmentCell(host::Object& cell);

// Opens the list on the left page at its first new weapon, and marks the pager's arrows if there are more on
// other pages. `owner` has to wake after the component that fills the list.
redev::quastel::BuffBook::GotoNewPage& AddNewPaging(const Notebook& book, host::Object& owner,
                                                    redev::MasterCellsDisplayer& list);

redev::quastel::FlowStep& BuildWeaponBook(host::Object& canvas);
redev::quastel::FlowStep& BuildSingleCraftingPage(host::Object& canvas);
redev::quastel::FlowStep& BuildWeaponList(host::Object& canvas);
redev::quastel::FlowStep& BuildWeaponRecipes(host::Object& canvas);
redev::quastel::FlowStep& BuildPractisedWeapons(host::Object& canvas);
redev::quastel::FlowStep& BuildWeaponEquipment(host::Object& canvas);
redev::quastel::FlowStep& BuildWeaponCircle(host::Object& canvas);

}  // namespace content
