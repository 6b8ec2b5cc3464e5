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
// A cell of the usual size that shows what a hand holds.
redev::quastel::UI::UICurrentWeapon& AddHeldWeapon(host::Object& parent, host::Vec2 place, bool isMainHand);

// Turns cells of kIconCell into cells of weapons, with icons on weapons that are in hand or not released.
std::vector<host::Ref<redev::quastel::WeaponCrafting::WeaponCell>> MakeWeaponCells(const Cells& cells);
// The same for weapons in a hand, of which one is chosen.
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
