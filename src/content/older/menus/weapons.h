#pragma once

#include "content/older/menus/notebook.h"
#include "ui/legacy/new_entries.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"
#include "ui/legacy/weapon_equipment.h"

// Parts that several menus for weapons use.
namespace content {

// Adds all details of the chosen weapon to a page. They fill the upper 430 points of the page, or the upper
// 356 if the weapon has only one attack.
redev::quastel::UI::WeaopnDataDetail& AddWeaponDetails(host::Object& page);
inline constexpr float kBelowOneAttack = 362;
// Adds a cell of the usual size. It shows the weapon in one of the hero's hands.
redev::quastel::UI::UICurrentWeapon& AddHeldWeapon(host::Object& parent, host::Vec2 place, bool isMainHand);

// Turns cells of the kind kIconCell into cells that show weapons. Icons mark the weapons that the hero holds,
// and those that aren't released yet.
std::vector<host::Ref<redev::quastel::WeaponCrafting::WeaponCell>> MakeWeaponCells(const Cells& cells);
// Lets the cell show a weapon from the list of one hand. The player can choose this weapon. The cell must
// have an "Icon".
redev::quastel::WeaponEquipment::WeaponCell& MakeEquipmentCell(host::Object& cell);

// Opens the page of the list that has the first new weapon. If there are more new weapons on other pages,
// marks the arrows of the pager. `owner` must wake after the component that fills the list.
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
