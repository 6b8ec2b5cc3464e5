#pragma once

#include <memory>
#include <string>

#include "cuisine/cuisine_data.h"
#include "progress/ingredients.h"
#include "ui/framework/ui_node.h"
#include "weapons/weapon_data2.h"

// The cells on all older pages of dishes and weapons. Chapter 0 is the first one.
namespace pellorin {

using DishCell = UINode<void, CuisineDataBase>;
using WeaponCell = UINode<void, WeaponData2Base>;

std::shared_ptr<DishCell> StomachCells();
std::shared_ptr<DishCell> DishCells(int chapter);
std::shared_ptr<UINode<CuisineDataBase, IngredientPair3>> DishIngredients();

inline constexpr int kAllChapters = -1;
std::shared_ptr<WeaponCell> WeaponCells(int chapter);
std::shared_ptr<UINode<WeaponData2Base, IngredientPair3>> WeaponIngredients();
// Adds the part of the details that is only visible while the weapon is locked. `locked` is the path of this
// part.
void AddLocked(WeaponCell& detail, const std::string& locked);

}  // namespace pellorin
