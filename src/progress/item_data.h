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

// The name and the description of an older item, for translators.
struct ForLocalizationIO {
    TranslationRow Name{"Default Name"}, Description{"Defaul description"};
    std::string Key;
};

// An item in the form that older menus, inventories and chests need. Ingredients, key items and dishes copy
// their data to an ItemData for this older code.
class ItemData : public DataAsset {
public:
    std::string SceneName;  // the scene in which the player can find the item
    ForLocalizationIO ForTranslation;
    bool Beta = true;  // true if the item isn't released yet
    const Picture* Sprite = nullptr;
    pellorin::Ingredient3* Ingredient3 = nullptr;  // the newer ingredient that this item represents
    int Exp = 3;
    // For an item whose description contains changing numbers. Returns the current description in the
    // player's language.
    std::function<std::string()> Describes;
    Comment _qev, _pelko, _vruna;

    virtual ~ItemData() = default;

    // Returns the key that was set with SetKey. If there is none, returns the name of the asset.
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
    // Returns the ID of the older `Ingredient` that has the data of this item, or None.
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

// A stack of equal items, as inventories, chests and creatures have them.
class Item {
public:
    static constexpr int kMaxCount = 255;

    std::shared_ptr<ItemData> Data;
    Character* OfferTo = nullptr;  // the person for whom the item is meant, or null
    uint8_t Count = 1;
    float Life = 300;  // how fresh the item is; at 0 it is used up
    int Index = 0;     // not used

    Item() = default;
    explicit Item(std::shared_ptr<ItemData> data) : Data(std::move(data)) {}

    bool IsValid() const { return Data && Count > 0 && Life > 0; }
    static bool Exists(const Item* item) { return item && item->IsValid(); }
    bool CanMerge(const Item* other) const { return Exists(other) && other->Data == Data; }
    // Puts both stacks together. The result has their average freshness. If there are more than 255 items,
    // the rest stays in `b`. Throws if the items are different.
    static Item Merge(Item& a, Item& b);

    const Picture* Icon() const { return Data ? Data->Sprite : nullptr; }
    std::string Name() const;  // returns the translated name, or an empty text if the item isn't valid
    std::string Description() const;
};

// An interface that says how many of each ingredient there are.
class IReadonlyIngredients {
public:
    virtual ~IReadonlyIngredients() = default;
    virtual int CountOf(const ItemData* item) const = 0;  // returns 0 to 255
};
class IIngredients : public IReadonlyIngredients {
public:
    virtual void SetCount(ItemData* item, int count) = 0;
};

// A list in which an item appears once for each time that it is needed.
class Items : public NonAllocArray<std::shared_ptr<ItemData>>, public IReadonlyIngredients {
public:
    explicit Items(int size = 0) : NonAllocArray(size) {}
    explicit Items(const pellorin::IngredientPairs3& pairs);

    int CountOf(const ItemData* item) const override;
};

struct Extention {
    // Adds `number` items, but the count never exceeds 255.
    static void SafeAdd(IIngredients& ingredients, ItemData* item, int number);
    static bool CotnainsIngredients(const IReadonlyIngredients& inventory, const Items& ingredients);
    // If there isn't enough of an ingredient, its count doesn't change.
    static void Substract(IIngredients& inventory, const Items& ingredients);
};

}  // namespace redev
