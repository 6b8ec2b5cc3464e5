#pragma once

#include <memory>
#include <string>

#include "cuisine/cuisine_data.h"
#include "progress/ingredients.h"
#include "ui/framework/ui_node.h"
#include "weapons/weapon_data2.h"

// The cells that all older pages of dishes and weapons have. Chapters begin at 0.
namespace pellorin {

using DishCell = UINode<void, CuisineDataBase>;
using WeaponCell = UINode<void, WeaponData2Base>;

std::shared_ptr<DishCell> StomachCells();
std::shared_ptr<DishCell> DishCells(int chapter);
std::shared_ptr<UINode<CuisineDataBase, IngredientPair3>> DishIngredients();

inline constexpr int kAllChapters = -1;
std::shared_ptr<WeaponCell> WeaponCells(int chapter);
std::shared_ptr<UINode<WeaponData2Base, IngredientPair3>> WeaponIngredients();
// Adds what a page's detail shows of a weapon that is still locked, below the path `locked`.
void AddLocked(WeaponCell& detail, const std::string& locked);

}  // namespace pellorin
