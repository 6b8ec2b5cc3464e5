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

// Damage that is higher, the more damage all weapons of the player do.
struct AddingHeroWeaponDamageWithScaler {
    std::shared_ptr<quastel::AttackData> BasicAttack;  // null: no damage
    quastel::DamageTypes Scaler;

    quastel::DamageTypes Sum() const;
};

// The effect of an eaten dish of the first generation on the hero. The object of the effect has the same name
// as this asset.
struct BuffData : DataAsset {
    // Makes the description from the values of `Component`.
    quastel::dishes::DescriptionGenerator DescriptionGenerator;
    BuffRecipe* Recipe = nullptr;  // the dish's recipe; lists own both objects
    Ref<Object> Component;         // the template of the effect's object
    float Value = 0;
    redev::AddingHeroWeaponDamageWithScaler AddingHeroWeaponDamageWithScaler;

    const std::string& Key() const { return AssetName; }
    // Texts and icon of the dish as an item; null if there is no such item. A missing icon is logged.
    TranslationRow* Name() const;
    TranslationRow* Descriptipn() const;
    const Picture* Icon() const;

private:
    redev::ItemData* Item() const;
};

// How a dish of the first generation is cooked.
struct BuffRecipe : DataAsset, IRecipe {
    static constexpr std::string_view Head =
        "_Name.Original\tDescription.Original\tProduct.Name.Original\tProduct.Descriptipn.Original\t"
        "_Name.SimpifedChinese\tDescription.SimpifedChinese\tProduct.Name.SimpifedChinese\t"
        "Product.Descriptipn.SimpifedChinese\t_Name.English\tDescription.English\tProduct.Name.English\t"
        "Product.Descriptipn.English";
    static constexpr int Columns = 12;

    std::string StoredKey;
    bool BetaOnly = true;  // true: not released yet
    int SortingOrder = 0;
    int RequiringPracticingCountForComplete = 3;
    int Price = 100;
    std::shared_ptr<redev::ItemData> ItemData;  // the dish as an item
    std::shared_ptr<BuffData> Buff;
    TranslationRow BuffDescription{"defaultDescription"};
    UnlockRecipe Needs;                     // the ingredients and the price, without the product
    pellorin::CuisineData* Dish = nullptr;  // the newer dish from which this one was made

    std::string Key() const override { return StoredKey.empty() ? AssetName : StoredKey; }
    const Items& Ingredients() const override { return Needs.Ingredients; }
    UnlockRecipe Recipe() const override;
    redev::AchievementData AchievementData() const { return {AssetName, 0}; }
    int ExpRequired() const { return Needs.ExpRequired; }
    TranslationRow* Name() const { return ItemData ? &ItemData->Name() : nullptr; }
    const Picture* Icon() const { return ItemData ? ItemData->Sprite : nullptr; }

    // --- For translators: a line of twelve columns. Import ignores the source texts in it. ---
    std::string Export();
    bool Import(std::string_view line);  // returns false and changes nothing if columns are missing
};

}  // namespace redev
