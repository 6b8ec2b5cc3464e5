#pragma once

#include <string>

#include "framework/names.h"
#include "host/drawing/picture.h"
#include "progress/ingredients.h"

// What the older pages show of an ingredient that a dish or a weapon takes. Any of these may be asked about a
// cell without one.
namespace pellorin {

struct IngredietnStateColor {
    static inline Color Okay{0, 0.745283f, 0, 1};
    static inline Color NotEnought{0.8207547f, 0, 0, 1};  // the player holds fewer
};

int CountInBag(const IngredientPair3* pair);
bool IsInBag(const IngredientPair3* pair);  // he has had it, though it may have run out
bool HasEnough(const IngredientPair3* pair);
Color GetCountColor(const IngredientPair3* pair);         // black where there is no ingredient
std::string IngredientName(const IngredientPair3* pair);  // in the player's language
const Picture* GetIcon(const IngredientPair3* pair);
std::string CountInBagText(const IngredientPair3* pair);

// For developers: as many of each as it takes, or none.
void SetInBag(const IngredientPairs3& pairs, bool enough);

}  // namespace pellorin
