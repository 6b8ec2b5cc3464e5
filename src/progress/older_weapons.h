#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "combat/attack_data.h"
#include "progress/item_data.h"
#include "progress/weapon_id.h"

namespace pellorin {
class WeaponData2Base;
}
namespace redev::quastel::arms {
class HandheldComponent;
}

namespace redev {

// A recipe for older menus: the item that unlocks it, its cost and its product. Its functions read the older
// part of the saved game.
class UnlockRecipe {
public:
    std::shared_ptr<ItemData> Product;
    redev::Items Ingredients;
    std::shared_ptr<ItemData> InfoUnlocker;  // null: the product is known from the start
    int ExpRequired = 0;
    bool IsMade = false;  // the player has the product and knows it, whatever the older data says

    bool InfoUnlocked() const;
    bool Availible() const;  // known; the player has all ingredients and more experience than it takes
    bool CanEquip() const;
    bool IsPracticed() const;
};

// Something that can be made.
class IRecipe {
public:
    virtual ~IRecipe() = default;
    virtual const Items& Ingredients() const = 0;
    virtual std::string Key() const = 0;
    virtual UnlockRecipe Recipe() const = 0;
};

// A weapon as older menus know it.
class WeaponData : public DataAsset, public IRecipe {
public:
    static constexpr int RequiringPracticingCountForComplete = 1;

    int ExpRequired = 0;
    bool BetaOnly = true;  // not released
    bool HideInCraftingUI = false;
    int SortingOrder = 0;
    bool MainHand = true, TwoHand = false, IsSword = false;
    float AttackSpeed = 1;
    std::string Category = "Swords";
    std::shared_ptr<redev::ItemData> InfoUnlocker;  // the item that reveals the weapon
    std::vector<std::shared_ptr<quastel::AttackData>> AttackDatas;
    std::shared_ptr<redev::ItemData> ItemData;  // the weapon as an item
    Items IngredientItems;
    TranslationRow Story{"故事，寫一些屁話"};
    int UnlockPrice = 100;
    pellorin::WeaponData2Base* WeaponData2 = nullptr;         // the newer data that it was made from
    Ref<quastel::arms::HandheldComponent> HandheldComponent;  // the template of what the hero holds
    std::vector<std::shared_ptr<quastel::AttackData>> AutoCollectedAttackDatas;  // from HandheldComponent

    void OnEnable();  // called when it is added to the list of weapons

    std::string Key() const override { return _key.empty() ? AssetName : _key; }
    void SetKey(std::string_view key) { _key = key; }
    const Items& Ingredients() const override { return IngredientItems; }
    UnlockRecipe Recipe() const override {
        return {ItemData, IngredientItems, InfoUnlocker, ExpRequired, IsForged()};
    }
    // True if the weapon was forged at least once, according to what the player owns or to the older part of
    // the saved game, which each save empties.
    bool IsForged() const;
    redev::AchievementData AchievementData() const { return {AssetName, UnlockPrice}; }
    const Picture* Icon() const { return ItemData ? ItemData->Sprite : nullptr; }

    bool IsLocked() const { return !Recipe().InfoUnlocked(); }
    bool InfoUnlocked() const;       // the player holds the item that reveals the weapon
    std::string UnlockHint() const;  // in the player's language

private:
    std::string _key;
};

// A weapon that the player has, by its key.
struct RuntimeWeapon {
    std::string DataKey;
    pellorin::WeaponID ID = pellorin::WeaponID::None;

    RuntimeWeapon() = default;
    explicit RuntimeWeapon(const WeaponData& data) : DataKey(data.AssetName) {}
    explicit RuntimeWeapon(const pellorin::WeaponData2Base& weapon);

    std::shared_ptr<WeaponData> Data() const;  // null if the weapon list doesn't know it
    std::shared_ptr<redev::ItemData> ItemData() const;
    pellorin::WeaponData2Base* GetWeaponData2() const;
    bool Exists() const { return Data() != nullptr; }

    void Members(auto&& visit) { visit("DataKey", DataKey); }
};

struct RuntimWeaponExtension {
    static int ValidCount(std::span<const RuntimeWeapon> weapons);
    static int IndexOf(std::span<const RuntimeWeapon> weapons, std::string_view key);  // -1: not there
    static int IndexOfEquip(std::span<const RuntimeWeapon> weapons, bool isMainHand);
    static int IndexOfEquip(std::span<const RuntimeWeapon> weapons);  // of either hand
    // The sum of the damage of each weapon's first attack.
    static quastel::DamageTypes WeaponDamageSum(std::span<const RuntimeWeapon> weapons);
};

// The weapon of one hand. An empty key is an empty hand.
class MutableWeaponList {
public:
    static constexpr int Size = 1;

    std::vector<RuntimeWeapon> Weapons = std::vector<RuntimeWeapon>(Size);
    int CurrentEquip = 0;

    const RuntimeWeapon* Current() const;
    int ExistingCount() const { return RuntimWeaponExtension::ValidCount(Weapons); }
    bool Contains(const WeaponData* data) const { return IndexOf(data) >= 0; }
    int IndexOf(const WeaponData* data) const;
    int GetCount(const ItemData* item) const;
    int Put(RuntimeWeapon weapon);             // returns the slot, or -1 if a weapon is already in hand
    void Substract(const Items& ingredients);  // removes the weapon if it is among the ingredients

    void Members(auto&& visit) {
        visit("Weapons", Weapons);
        visit("CurrentEquip", CurrentEquip);
    }
};

}  // namespace redev
