#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/asset_lists.h"
#include "framework/containers.h"
#include "localization/localization_manager.h"
#include "progress/comments.h"
#include "progress/ingredients.h"

namespace pellorin {
class CuisineData;
class ImportantItem2;
class WeaponData2Base;
}  // namespace pellorin

namespace redev {

struct Character;

// The texts of an older item.
struct ForLocalizationIO {
    TranslationRow Name{"Default Name"}, Description{"Defaul description"};
    std::string Key;
};

// An item as older menus, inventories and chests know it. Ingredients, key items and dishes copy their data
// into one for such code.
class ItemData : public DataAsset {
public:
    std::string SceneName;  // scene in which the item is found
    ForLocalizationIO ForTranslation;
    bool Beta = true;  // the item isn't released yet
    const Picture* Sprite = nullptr;
    pellorin::Ingredient3* Ingredient3 = nullptr;  // the ingredient that it stands for
    int Exp = 3;
    // For an item with changing numbers in its description: returns the current text in the player's
    // language.
    std::function<std::string()> Describes;
    Comment _qev, _pelko, _vruna;

    virtual ~ItemData() = default;

    // Returns the key that was set, otherwise the asset's name.
    const std::string& Key() const { return _key.empty() ? AssetName : _key; }
    void SetKey(std::string_view key) { _key = key; }
    TranslationRow& Name() { return ForTranslation.Name; }
    TranslationRow& Description() { return ForTranslation.Description; }
    std::string DescriptionText() const {
        return Describes ? Describes() : ForTranslation.Description.Text();
    }
    redev::AchievementData AchievementData() { return {Key(), Exp}; }

    void Apply(pellorin::ImportantItem2& item);
    void Apply(pellorin::Ingredient3& ingredient);
    void Apply(Ingredient& ingredient);
    void Apply(pellorin::CuisineData& dish);
    void Apply(pellorin::WeaponData2Base& weapon);
    // Returns the item's number among the ingredients that were made from the older item list.
    IngredientID GetIngredientID() const;

    // --- For translators: six texts with tabs between them. The source texts are never taken back. ---
    static constexpr std::string_view Head =
        "Name.Original  Name.SimpifedChinese  Name.English  Description.Original  "
        "Description.SimpifedChinese   Description.English";
    std::string Export() const;
    void Import(std::string_view row);

private:
    std::string _key;
};

// Some pieces of one item, as inventories, chests and creatures hold it.
class Item {
public:
    static constexpr int kMaxCount = 255;

    std::shared_ptr<ItemData> Data;
    Character* OfferTo = nullptr;  // the person who is to get it; null if nobody in particular
    uint8_t Count = 1;
    float Life = 300;  // freshness; at 0 it is spent
    int Index = 0;     // number of a slot, for the code that owns the item

    Item() = default;
    explicit Item(std::shared_ptr<ItemData> data) : Data(std::move(data)) {}

    bool IsValid() const { return Data && Count > 0 && Life > 0; }
    static bool Exists(const Item* item) { return item && item->IsValid(); }
    bool CanMerge(const Item* other) const { return Exists(other) && other->Data == Data; }
    // Merges both into one stack, with their mean freshness. Pieces beyond 255 stay in `b`. Throws for
    // different items.
    static Item Merge(Item& a, Item& b);

    const Picture* Icon() const { return Data ? Data->Sprite : nullptr; }
    std::string Name() const;  // translated; empty unless it is valid
    std::string Description() const;
};

// Knows how many of each ingredient there are.
class IReadonlyIngredients {
public:
    virtual ~IReadonlyIngredients() = default;
    virtual int CountOf(const ItemData* item) const = 0;  // 0 to 255
};
class IIngredients : public IReadonlyIngredients {
public:
    virtual void SetCount(ItemData* item, int count) = 0;
};

// A list with an entry for each single piece.
class Items : public NonAllocArray<std::shared_ptr<ItemData>>, public IReadonlyIngredients {
public:
    explicit Items(int size = 0) : NonAllocArray(size) {}
    explicit Items(const pellorin::IngredientPairs3& pairs);

    int CountOf(const ItemData* item) const override;
};

struct Extention {
    // Adds pieces, but never beyond 255.
    static void SafeAdd(IIngredients& ingredients, ItemData* item, int number);
    static bool CotnainsIngredients(const IReadonlyIngredients& inventory, const Items& ingredients);
    // Doesn't change an ingredient if there is too little of it.
    static void Substract(IIngredients& inventory, const Items& ingredients);
};

}  // namespace redev
