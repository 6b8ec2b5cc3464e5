#pragma once

#include <algorithm>
#include <span>

#include "progress/ingredients.h"

namespace pellorin {

class CuisineDataBase;

class WeaponData2Base;
struct IngredientPair;

// A dish or a weapon that the player can make when all ingredients are there.
class INewArrival {
public:
    bool IsRead = false;  // whether the player has looked at it

    virtual ~INewArrival() = default;
    virtual bool CanCraft() const = 0;
    virtual bool IsCrafted() const = 0;
    // True if the player can make the dish or weapon now, but has never made it or looked at it.
    bool IsNews() const { return !IsRead && !IsCrafted() && CanCraft(); }
    virtual bool IsNewArrival() const = 0;
    virtual void SetIsNewArrival(bool isNewArrival) = 0;
};

// How many of each ingredient the player has. The count rises when the hero picks something up, and falls
// when he cooks or crafts. A count may be negative, but saved games only contain positive counts.
class IngredientBag {
public:
    static constexpr int kMaxCount = 255;  // the highest count of one ingredient in a saved game

    IngredientBag() = default;
    // Reads the counts from a saved game. Unknown keys are ignored. If an ingredient appears twice, its last
    // count is used.
    explicit IngredientBag(std::span<const IngredientPair> pairs);

    int Count() const { return _counts.Count(); }
    bool ContainsKey(Ingredient3& ingredient) const { return _counts.Contains(&ingredient); }
    bool TryGetValue(Ingredient3& ingredient, int& count) const;  // `count` is 0 if it is missing
    int operator[](Ingredient3& ingredient) const { return _counts[&ingredient]; }  // throws if it is missing
    void Set(Ingredient3& ingredient, int count) { _counts.Set(&ingredient, std::min(count, kMaxCount)); }
    auto begin() const { return _counts.begin(); }  // pairs of ingredient and count
    auto end() const { return _counts.end(); }

    // Adds `delta`, which may be negative, to the count. Marks dishes and weapons as new if the player can
    // now make them.
    void Plus(Ingredient3& ingredient, int delta);
    bool IsAvailable(const IngredientPairs3& pairs) const;
    bool IsAvailable(const WeaponData2Base& weapon) const;
    void Subtract(const WeaponData2Base& weapon);  // removes the ingredients that this weapon needs
    // Adds `count` of each ingredient. Throws if the bag already contains one of them.
    void Add(std::span<Ingredient3* const> ingredients, int count);
    void Clear() { _counts.Clear(); }

    // Marks dishes or weapons in the list as new if the player can make them now. Marks are only added, never
    // removed.
    template <class List>
    static void NewArrivalUpdate(const List& list) {
        for (INewArrival* entry : list) {
            if (entry->IsNews()) {
                entry->SetIsNewArrival(true);
            }
        }
    }

private:
    Dictionary2<Ingredient3*, int> _counts;
};

}  // namespace pellorin
