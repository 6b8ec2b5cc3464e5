#pragma once

#include <string>

#include "framework/names.h"
#include "host/drawing/picture.h"
#include "progress/ingredients.h"

// How the older pages show an ingredient that a dish or a weapon takes. All of these functions accept null,
// for a cell without an ingredient.
namespace pellorin {

struct IngredietnStateColor {
    static inline Color Okay{0, 0.745283f, 0, 1};
    static inline Color NotEnought{0.8207547f, 0, 0, 1};  // the player holds fewer
};

int CountInBag(const IngredientPair3* pair);
bool IsInBag(const IngredientPair3* pair);  // the player has had it, though it may have run out
bool HasEnough(const IngredientPair3* pair);
Color GetCountColor(const IngredientPair3* pair);         // black if there is no ingredient
std::string IngredientName(const IngredientPair3* pair);  // in the player's language
const Picture* GetIcon(const IngredientPair3* pair);
std::string CountInBagText(const IngredientPair3* pair);

// For developers: puts as many of each ingredient into the bag as are needed, or none.
void SetInBag(const IngredientPairs3& pairs, bool enough);

}  // namespace pellorin
