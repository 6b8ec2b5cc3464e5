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

// A recipe for older menus: the item that unlocks it, its cost and its product. Its functions use the older
// part of the saved game.
class UnlockRecipe {
public:
    std::shared_ptr<ItemData> Product;
    redev::Items Ingredients;
    // menus hide the product until the player has this key item; null: they always show it
    std::shared_ptr<ItemData> InfoUnlocker;
    int ExpRequired = 0;
    bool IsMade = false;  // true: the product was already made, so menus show it even without `InfoUnlocker`

    bool InfoUnlocked() const;
    // Returns whether the player knows the product, has all ingredients, and has more experience points than
    // the product costs.
    bool Availible() const;
    bool CanEquip() const;
    bool IsPracticed() const;
};

// Something that the player can make.
class IRecipe {
public:
    virtual ~IRecipe() = default;
    virtual const Items& Ingredients() const = 0;
    virtual std::string Key() const = 0;
    virtual UnlockRecipe Recipe() const = 0;
};

// A weapon in the form that older menus need.
class WeaponData : public DataAsset, public IRecipe {
public:
    static constexpr int RequiringPracticingCountForComplete = 1;

    int ExpRequired = 0;
    bool BetaOnly = true;  // whether the weapon isn't released yet
    bool HideInCraftingUI = false;
    int SortingOrder = 0;
    bool MainHand = true, TwoHand = false, IsSword = false;
    float AttackSpeed = 1;
    std::string Category = "Swords";
    std::shared_ptr<redev::ItemData> InfoUnlocker;  // needed to see the weapon's description; may be null
    std::vector<std::shared_ptr<quastel::AttackData>> AttackDatas;
    std::shared_ptr<redev::ItemData> ItemData;  // the item that represents this weapon
    Items IngredientItems;
    TranslationRow Story{"故事，寫一些屁話"};
    int UnlockPrice = 100;
    pellorin::WeaponData2Base* WeaponData2 = nullptr;  // the newer data from which this object was made
    Ref<quastel::arms::HandheldComponent> HandheldComponent;  // template of the weapon in the hero's hand
    // the attacks that were found on HandheldComponent
    std::vector<std::shared_ptr<quastel::AttackData>> AutoCollectedAttackDatas;

    void OnEnable();  // called when the weapon is added to the list of weapons

    std::string Key() const override { return _key.empty() ? AssetName : _key; }
    void SetKey(std::string_view key) { _key = key; }
    const Items& Ingredients() const override { return IngredientItems; }
    UnlockRecipe Recipe() const override {
        return {ItemData, IngredientItems, InfoUnlocker, ExpRequired, IsForged()};
    }
    // Returns whether the player has made this weapon at least once. Also checks the newer records of the
    // player, because each save empties the older ones.
    bool IsForged() const;
    redev::AchievementData AchievementData() const { return {AssetName, UnlockPrice}; }
    const Picture* Icon() const { return ItemData ? ItemData->Sprite : nullptr; }

    bool IsLocked() const { return !Recipe().InfoUnlocked(); }
    bool InfoUnlocked() const;       // whether the player knows the weapon; some are revealed by an item
    std::string UnlockHint() const;  // returns a translated text that names the item that reveals the weapon

private:
    std::string _key;
};

// A weapon that the player has. It is stored by its key.
struct RuntimeWeapon {
    std::string DataKey;
    pellorin::WeaponID ID = pellorin::WeaponID::None;

    RuntimeWeapon() = default;
    explicit RuntimeWeapon(const WeaponData& data) : DataKey(data.AssetName) {}
    explicit RuntimeWeapon(const pellorin::WeaponData2Base& weapon);

    std::shared_ptr<WeaponData> Data() const;  // returns null if the key isn't in the list of weapons
    std::shared_ptr<redev::ItemData> ItemData() const;
    pellorin::WeaponData2Base* GetWeaponData2() const;
    bool Exists() const { return Data() != nullptr; }

    void Members(auto&& visit) { visit("DataKey", DataKey); }
};

struct RuntimWeaponExtension {
    static int ValidCount(std::span<const RuntimeWeapon> weapons);
    // Returns -1 if there is no such weapon.
    static int IndexOf(std::span<const RuntimeWeapon> weapons, std::string_view key);
    static int IndexOfEquip(std::span<const RuntimeWeapon> weapons, bool isMainHand);
    // Returns the index of the weapon in the main hand or, if there is none, in the other hand.
    static int IndexOfEquip(std::span<const RuntimeWeapon> weapons);
    // Returns the damage of the first attack of each weapon, added together.
    static quastel::DamageTypes WeaponDamageSum(std::span<const RuntimeWeapon> weapons);
};

// The weapon in one hand. If its key is empty, the hand is empty.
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
    int Put(RuntimeWeapon weapon);             // returns the slot, or -1 if the hand already has a weapon
    void Substract(const Items& ingredients);  // empties the hand if its weapon is one of the ingredients

    void Members(auto&& visit) {
        visit("Weapons", Weapons);
        visit("CurrentEquip", CurrentEquip);
    }
};

}  // namespace redev
