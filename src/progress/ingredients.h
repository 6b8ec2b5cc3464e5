#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/text.h"
#include "framework/utility.h"
#include "host/drawing/picture.h"

namespace redev {
class ItemData;
class Items;
}  // namespace redev

namespace pellorin {

struct IngredientPair3;

// An ingredient for dishes and weapons. Monsters and plants drop ingredients. The ingredient table has one
// object for each of them, which exists until the program ends. Its name in the table is its key in saved
// games.
class Ingredient3 {
public:
    static IngredientPair3 Selected;  // the ingredient that is selected on a page

    std::string Name;         // untranslated
    std::string Description;  // untranslated
    std::string Key;
    int Exp = 0;
    std::string OldSpriteName;  // name of the icon, used if no icon has the ingredient's key as its name
    std::string DropIcon;       // key of the icon of the monster that drops this ingredient

    Ingredient3() = default;
    Ingredient3(std::string_view name, std::string_view description) : Name(name), Description(description) {}

    // Gives all ingredients in the table their keys. May be called several times.
    static void Initialize();
    static std::span<Ingredient3* const> AllDatas();
    // Returns null if the key is unknown.
    static Ingredient3* FindByKey(std::string_view key);
    // Despite its name, this never creates an ingredient. If the key is unknown, logs it and throws.
    static Ingredient3& GetOrCreateByKey(std::string_view key, const ItemData* item);

    const Picture* IconSprite() const;
    bool IsUnRead() const { return false; }
    void Read();  // call this when the player has looked at the ingredient
    std::shared_ptr<ItemData> GetBackwardCapacity_ItemData();
};

struct IngredientPair3 {
    Ingredient3* Ingredient = nullptr;
    int Count = 0;
};
inline IngredientPair3 Ingredient3::Selected;

// The ingredients that a dish or a weapon needs.
class IngredientPairs3 {
public:
    IngredientPairs3() = default;
    IngredientPairs3(std::initializer_list<IngredientPair3> pairs) : _list(pairs) {}
    explicit IngredientPairs3(std::vector<IngredientPair3> pairs) : _list(std::move(pairs)) {}
    // Converts an older list, which contains an ingredient once for each piece. The ingredients keep the
    // order in which they first occur.
    explicit IngredientPairs3(const Items& items);

    int Count() const { return static_cast<int>(_list.size()); }
    const IngredientPair3& operator[](int i) const { return _list.at(i); }
    void Add(IngredientPair3 pair) { _list.push_back(pair); }
    void Add(Ingredient3& ingredient, int count) { _list.push_back({&ingredient, count}); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

private:
    std::vector<IngredientPair3> _list;
};

}  // namespace pellorin

namespace redev {

// Identifies an ingredient in older menus and stages. Ingredients from the older item list have the numbers
// from FirstOfItems on.
enum class IngredientID : int { None = 0, Guava = 1, FirstOfItems = 1000 };
std::span<const NameOf<IngredientID>> NamesOf(IngredientID);

// An ingredient in an older recipe.
struct IngredientPair2 {
    redev::IngredientID ID = redev::IngredientID::None;
    int Count = 0;
};

// An ingredient in the form that older menus need.
class Ingredient {
public:
    std::string ID;
    redev::IngredientID IngredientID = redev::IngredientID::None;
    std::string Name;
    std::string Description;
    int Exp = 0;
    std::string Icon;
    std::shared_ptr<ItemData> ItemDataCache;

    // Creates an ingredient from a row with at least five cells: key, name, description, experience points,
    // icon.
    static Ingredient Create(std::span<const std::string> cells);
    // Fills the table that QuickFind searches, from the older item list and three additional ingredients.
    static void BackwardCapacity();
    static redev::IngredientID QuickFind(std::string_view id);
    // Returns null if the table isn't built yet, or if no ingredient has this number.
    static Ingredient* QuickFind(redev::IngredientID id);
    // The index is the number of the ingredient; some entries are empty.
    static std::span<const std::shared_ptr<Ingredient>> Datas();
    static std::span<const std::shared_ptr<Ingredient>> IngredientFromItemdata();

    bool IsValid() const { return IngredientID != redev::IngredientID::None; }
    const Picture* IconSprite();
    struct Texts {
        std::string Name, Description;
    };
    Texts GetLocalized() const;

private:
    const Picture* _sprite = nullptr;
};

struct IngredientIDExtenstion {
    static Ingredient* QuickFind(IngredientID id) { return Ingredient::QuickFind(id); }
    // Returns the ingredient at index `id` - 1 in the list, or an empty one.
    static Ingredient Find(std::span<const Ingredient> list, IngredientID id);
};

}  // namespace redev
