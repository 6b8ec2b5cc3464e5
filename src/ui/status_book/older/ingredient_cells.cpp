/*
 * Turns an ingredient and its needed number into the count, color, name and picture of a cell. The
 * functions read the player's bag at each call and store nothing, so a page must ask again after
 * the bag has changed. SetInBag is the one that writes to the bag.
 */
#include "ui/status_book/older/ingredient_cells.h"

#include "engine/extension.h"
#include "framework/text.h"
#include "progress/user_status.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {

int CountInBag(const IngredientPair3* pair) {
    int count = 0;
    // Null, a pair without an ingredient and an ingredient that isn't in the bag all end as 0.
    if (pair && pair->Ingredient) {
        UserStatus::Current().Ingredients.TryGetValue(*pair->Ingredient, count);
    }
    return count;
}

bool IsInBag(const IngredientPair3* pair) {
    // Looks for an entry and not for a number, so an ingredient whose stored count is 0 still
    // belongs to the bag.
    return pair && pair->Ingredient && UserStatus::Current().Ingredients.ContainsKey(*pair->Ingredient);
}

bool HasEnough(const IngredientPair3* pair) {
    return pair && CountInBag(pair) >= pair->Count;
}

Color GetCountColor(const IngredientPair3* pair) {
    if (!pair || !pair->Ingredient) {
        return {0, 0, 0};
    }
    return HasEnough(pair) ? IngredietnStateColor::Okay : IngredietnStateColor::NotEnought;
}

std::string IngredientName(const IngredientPair3* pair) {
    const std::string name = pair && pair->Ingredient ? Translate(pair->Ingredient->Name) : "";
    return name.empty() ? std::string(UiPages::locked) : name;
}

const Picture* GetIcon(const IngredientPair3* pair) {
    const Ingredient3* ingredient = pair ? pair->Ingredient : nullptr;
    return ingredient ? GetIngredientIcon(ingredient->Key, ingredient->OldSpriteName) : nullptr;
}

std::string CountInBagText(const IngredientPair3* pair) {
    return pair ? ToStringCache(CountInBag(pair)) : std::string(UiPages::locked);
}

void SetInBag(const IngredientPairs3& pairs, bool enough) {
    for (const IngredientPair3& pair : pairs) {
        // Replaces the count instead of adding to it: with 7 in the bag and 3 needed, 3 are left.
        UserStatus::Current().Ingredients.Set(*pair.Ingredient, enough ? pair.Count : 0);
    }
}

}  // namespace pellorin
