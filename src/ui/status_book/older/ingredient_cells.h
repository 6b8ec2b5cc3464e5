#pragma once

#include <string>

#include "framework/names.h"
#include "host/drawing/picture.h"
#include "progress/ingredients.h"

// Functions with which the older pages show an ingredient of a dish or a weapon. All of them accept null for
// an empty cell.
namespace pellorin {

struct IngredietnStateColor {
    static inline Color Okay{0, 0.745283f, 0, 1};
    static inline Color NotEnought{0.8207547f, 0, 0, 1};  // the player doesn't have enough
};

int CountInBag(const IngredientPair3* pair);
bool IsInBag(const IngredientPair3* pair);  // returns true if the player has ever had the ingredient
bool HasEnough(const IngredientPair3* pair);
Color GetCountColor(const IngredientPair3* pair);         // returns black for an empty cell
std::string IngredientName(const IngredientPair3* pair);  // returns the name in the player's language
const Picture* GetIcon(const IngredientPair3* pair);
std::string CountInBagText(const IngredientPair3* pair);

// Puts as many of each ingredient into the bag as are needed, or removes them all. For developers.
void SetInBag(const IngredientPairs3& pairs, bool enough);

}  // namespace pellorin
