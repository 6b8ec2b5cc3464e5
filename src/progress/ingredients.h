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

// Something that monsters and plants drop, and of which dishes and weapons are made. The ingredient table
// holds one object for each, until the program ends; its name there is its key in saved games.
class Ingredient3 {
public:
    static IngredientPair3 Selected;  // the one selected on a page

    std::string Name;         // untranslated
    std::string Description;  // untranslated
    std::string Key;
    int Exp = 0;
    std::string OldSpriteName;  // the icon's name, if no icon is named after the key
    std::string DropIcon;       // key of the icon of the monster that drops it

    Ingredient3() = default;
    Ingredient3(std::string_view name, std::string_view description) : Name(name), Description(description) {}

    // Gives the table's ingredients their keys. It may be called again.
    static void Initialize();
    static std::span<Ingredient3* const> AllDatas();
    // Returns null for an unknown key.
    static Ingredient3* FindByKey(std::string_view key);
    // Never creates anything: logs an unknown key, and throws.
    static Ingredient3& GetOrCreateByKey(std::string_view key, const ItemData* item);

    const Picture* IconSprite() const;
    bool IsUnRead() const { return false; }
    void Read();  // the player has looked at it
    std::shared_ptr<ItemData> GetBackwardCapacity_ItemData();
};

struct IngredientPair3 {
    Ingredient3* Ingredient = nullptr;
    int Count = 0;
};
inline IngredientPair3 Ingredient3::Selected;

// The ingredients of a dish or a weapon.
class IngredientPairs3 {
public:
    IngredientPairs3() = default;
    IngredientPairs3(std::initializer_list<IngredientPair3> pairs) : _list(pairs) {}
    explicit IngredientPairs3(std::vector<IngredientPair3> pairs) : _list(std::move(pairs)) {}
    // Counts the older list's entries, in the order in which each first appears.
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

// The number of an ingredient for older menus and stages. Those from the older item list follow each other
// from FirstOfItems on.
enum class IngredientID : int { None = 0, Guava = 1, FirstOfItems = 1000 };
std::span<const NameOf<IngredientID>> NamesOf(IngredientID);

// An ingredient of an older recipe.
struct IngredientPair2 {
    redev::IngredientID ID = redev::IngredientID::None;
    int Count = 0;
};

// An ingredient as older menus know it.
class Ingredient {
public:
    std::string ID;
    redev::IngredientID IngredientID = redev::IngredientID::None;
    std::string Name;
    std::string Description;
    int Exp = 0;
    std::string Icon;
    std::shared_ptr<ItemData> ItemDataCache;

    // Makes an ingredient from a row of at least five cells: key, name, description, experience, icon.
    static Ingredient Create(std::span<const std::string> cells);
    // Builds the table from the older item list and three built-in ingredients.
    static void BackwardCapacity();
    static redev::IngredientID QuickFind(std::string_view id);
    // Returns null before the table is built, and for an unused number.
    static Ingredient* QuickFind(redev::IngredientID id);
    static std::span<const std::shared_ptr<Ingredient>> Datas();  // by number, with gaps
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
    // Returns the list's ingredient at index `id` - 1, or an empty one.
    static Ingredient Find(std::span<const Ingredient> list, IngredientID id);
};

}  // namespace redev
