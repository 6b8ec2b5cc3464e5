/*
 * Counts the player's ingredients and keeps the new marks of weapons and dishes up to date. Plus
 * and Add both store through Set, which caps a count but sets no lower limit. Subtract works
 * through Plus, so taking ingredients away refreshes the marks as well.
 */
#include "progress/ingredient_bag.h"

#include "cuisine/cuisine_data.h"
#include "progress/user_data.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

IngredientBag::IngredientBag(std::span<const IngredientPair> pairs) {
    for (const IngredientPair& pair : pairs) {
        if (Ingredient3* ingredient = Ingredient3::FindByKey(pair.key)) {
            _counts.Set(ingredient, pair.value);
        }
    }
}

bool IngredientBag::TryGetValue(Ingredient3& ingredient, int& count) const {
    count = _counts.GetOrDefault(&ingredient);
    return _counts.Contains(&ingredient);
}

void IngredientBag::Plus(Ingredient3& ingredient, int delta) {
    // A missing ingredient counts as 0, so the first Plus creates its entry. With 250 held, a
    // delta of 10 stores 255.
    Set(ingredient, _counts.GetOrDefault(&ingredient) + delta);
    NewArrivalUpdate(WeaponData2Base::AllData());
    NewArrivalUpdate(CuisineData::AllData());
}

bool IngredientBag::IsAvailable(const IngredientPairs3& pairs) const {
    return std::ranges::all_of(pairs, [this](const IngredientPair3& pair) {
        return _counts.GetOrDefault(pair.Ingredient) >= pair.Count;
    });
}

bool IngredientBag::IsAvailable(const WeaponData2Base& weapon) const {
    return IsAvailable(weapon.Ingredients3);
}

void IngredientBag::Subtract(const WeaponData2Base& weapon) {
    for (const IngredientPair3& pair : weapon.Ingredients3) {
        // Amounts aren't checked here, so call IsAvailable first if the counts must not fall below
        // zero.
        Plus(*pair.Ingredient, -pair.Count);
    }
}

void IngredientBag::Add(std::span<Ingredient3* const> ingredients, int count) {
    for (Ingredient3* ingredient : ingredients) {
        if (_counts.Contains(ingredient)) {
            // Ingredients added before the exception stay in the bag.
            throw std::invalid_argument("the bag holds the ingredient already");
        }
        Set(*ingredient, count);
    }
}

}  // namespace pellorin
