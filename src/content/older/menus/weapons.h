#pragma once

#include "content/older/menus/notebook.h"
#include "ui/legacy/new_entries.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"
#include "ui/legacy/weapon_equipment.h"

// The parts from which several menus for weapons are put together.
namespace content {

// All that there is to know of the chosen weapon, on a page of its own. Up to 430 of its height are taken, or
// 356 for weapons with a single attack.
redev::quastel::UI::WeaopnDataDetail& AddWeaponDetails(host::Object& page);
inline constexpr float kBelowOneAttack = 362;
// A cell of the usual size that shows what a hand holds.
redev::quastel::UI::UICurrentWeapon& AddHeldWeapon(host::Object& parent, host::Vec2 place, bool isMainHand);

// Makes cells of kIconCell to cells of weapons, with marks for what is in hand or not released.
std::vector<host::Ref<redev::quastel::WeaponCrafting::WeaponCell>> MakeWeaponCells(const Cells& cells);
// The same for weapons that a hand holds, of which one is chosen.
redev::quastel::WeaponEquipment::WeaponCell& MakeEquipmentCell(host::Object& cell);

// The list on the left page opens at its first new weapon, and the arrows of its pager tell of others. The
// owner wakes after the component that fills the list.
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
