#pragma once

#include <algorithm>
#include <span>

#include "progress/ingredients.h"

namespace pellorin {

class CuisineDataBase;

class WeaponData2Base;
struct IngredientPair;

// A dish or weapon that can become makeable.
class INewArrival {
public:
    bool IsRead = false;  // the player has looked at it

    virtual ~INewArrival() = default;
    virtual bool CanCraft() const = 0;
    virtual bool IsCrafted() const = 0;
    // True if the player could make the dish or weapon now, but has neither made it nor looked at it.
    bool IsNews() const { return !IsRead && !IsCrafted() && CanCraft(); }
    virtual bool IsNewArrival() const = 0;
    virtual void SetIsNewArrival(bool isNewArrival) = 0;
};

// How many of each ingredient the player carries. Pick-ups add to it, cooking and crafting take from it. A
// count may fall below 0; saved games only keep counts above 0.
class IngredientBag {
public:
    static constexpr int kMaxCount = 255;  // of one ingredient, in a saved game

    IngredientBag() = default;
    // Reads the counts of a saved game. Unknown keys are left out. If an ingredient comes twice, its last
    // count is used.
    explicit IngredientBag(std::span<const IngredientPair> pairs);

    int Count() const { return _counts.Count(); }
    bool ContainsKey(Ingredient3& ingredient) const { return _counts.Contains(&ingredient); }
    bool TryGetValue(Ingredient3& ingredient, int& count) const;  // count is 0 where it is missing
    int operator[](Ingredient3& ingredient) const { return _counts[&ingredient]; }  // throws if missing
    void Set(Ingredient3& ingredient, int count) { _counts.Set(&ingredient, std::min(count, kMaxCount)); }
    auto begin() const { return _counts.begin(); }  // pairs of ingredient and count
    auto end() const { return _counts.end(); }

    // Adds `delta`, which may be negative, to the count, and marks the dishes and weapons that can now be
    // made.
    void Plus(Ingredient3& ingredient, int delta);
    bool IsAvailable(const IngredientPairs3& pairs) const;
    bool IsAvailable(const WeaponData2Base& weapon) const;
    void Subtract(const WeaponData2Base& weapon);                    // removes what crafting it takes
    void Add(std::span<Ingredient3* const> ingredients, int count);  // throws if one is already there
    void Clear() { _counts.Clear(); }

    // Marks the dishes or weapons of the list as new if the player could make them now. Never removes such a
    // mark.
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
