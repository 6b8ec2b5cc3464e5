#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "combat/attack_data.h"
#include "cuisine/older/describers.h"
#include "progress/older_weapons.h"

namespace pellorin {
class CuisineData;
}

namespace redev {

struct BuffRecipe;

// Additional damage that depends on the damage of all weapons that the player has.
struct AddingHeroWeaponDamageWithScaler {
    std::shared_ptr<quastel::AttackData> BasicAttack;  // null: no additional damage
    quastel::DamageTypes Scaler;

    quastel::DamageTypes Sum() const;
};

// The effect of a dish of the first generation, while it is in the hero's stomach. The object with the
// effect's components has the same name as this asset.
struct BuffData : DataAsset {
    // Builds the description from the values of `Component`.
    quastel::dishes::DescriptionGenerator DescriptionGenerator;
    BuffRecipe* Recipe = nullptr;  // how the dish is cooked; owned by AllBuffRecipes
    Ref<Object> Component;         // template of the object with the effect's components
    float Value = 0;
    redev::AddingHeroWeaponDamageWithScaler AddingHeroWeaponDamageWithScaler;

    const std::string& Key() const { return AssetName; }
    // Texts and icon of the dish as an item. They are null if there is no such item. If the icon is missing,
    // the log says so.
    TranslationRow* Name() const;
    TranslationRow* Descriptipn() const;
    const Picture* Icon() const;

private:
    redev::ItemData* Item() const;
};

// How the hero cooks a dish of the first generation.
struct BuffRecipe : DataAsset, IRecipe {
    static constexpr std::string_view Head =
        "_Name.Original\tDescription.Original\tProduct.Name.Original\tProduct.Descriptipn.Original\t"
        "_Name.SimpifedChinese\tDescription.SimpifedChinese\tProduct.Name.SimpifedChinese\t"
        "Product.Descriptipn.SimpifedChinese\t_Name.English\tDescription.English\tProduct.Name.English\t"
        "Product.Descriptipn.English";
    static constexpr int Columns = 12;

    std::string StoredKey;
    bool BetaOnly = true;  // true: the dish isn't released yet
    int SortingOrder = 0;
    int RequiringPracticingCountForComplete = 3;
    int Price = 100;
    std::shared_ptr<redev::ItemData> ItemData;  // the dish as an item
    std::shared_ptr<BuffData> Buff;
    TranslationRow BuffDescription{"defaultDescription"};
    UnlockRecipe Needs;                     // ingredients and price; the product isn't included
    pellorin::CuisineData* Dish = nullptr;  // the newer dish from which this recipe was made

    std::string Key() const override { return StoredKey.empty() ? AssetName : StoredKey; }
    const Items& Ingredients() const override { return Needs.Ingredients; }
    UnlockRecipe Recipe() const override;
    redev::AchievementData AchievementData() const { return {AssetName, 0}; }
    int ExpRequired() const { return Needs.ExpRequired; }
    TranslationRow* Name() const { return ItemData ? &ItemData->Name() : nullptr; }
    const Picture* Icon() const { return ItemData ? ItemData->Sprite : nullptr; }

    // --- For translators: a line of twelve columns. Import ignores the source texts in it. ---
    std::string Export();
    bool Import(std::string_view line);  // returns false and changes nothing if there are too few columns
};

}  // namespace redev
