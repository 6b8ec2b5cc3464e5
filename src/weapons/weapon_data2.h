#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "monsters/monster.h"
#include "progress/ingredient_bag.h"
#include "weapons/attack_data2.h"
#include "weapons/energy.h"
#include "weapons/weapon_id.h"

namespace pellorin {

class ImportantItem2;

// A weapon: what the tables say of it and, while the hero carries it, the weapon itself. There is one object
// of each for the whole run.
// PENDING: its asset, combos, charges and descriptions
class WeaponData2Base : public INewArrival {
public:
    ImportantItem2* RequirdRecipe = nullptr;  // reveals it; none: it is known from the start
    std::string Name;                         // source text
    int ExpRequired = 100;
    WeaponID ID = WeaponID::None;
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same for older pages
    std::shared_ptr<WeaponEnergy> Energy;                // that it spends, if it does
    bool IsSword = false, IsAxe = false, IsChain = false;
    std::shared_ptr<AttackData2> AttackData_Any;
    std::vector<std::shared_ptr<AttackData2>> AttackDatas;
    std::vector<Ref<quastel::Offensive>> OffensivesMelees;
    std::vector<Ref<quastel::Offensive>> SubOffensive;  // bullets, poisons, chains
    std::vector<Ref<Monster>> Monsters;                 // that it summoned

    const std::string& Key() const { return _key; }

    // --- What the player has of it ---
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const;
    bool CanCraft() const override;
    bool IsNewArrival() const override { return _isNewArrival; }
    void SetIsNewArrival(bool isNewArrival) override { _isNewArrival = isNewArrival; }
    bool IsRecommended(const CuisineData& dish) const;

    // --- In the hero's hand ---
    virtual bool HasPoison() const { return false; }          // one of its attacks poisons
    virtual bool IsCorpseHarvester() const { return false; }  // it hits corpses too
    virtual void UnEquip() {}
    virtual void Destroy() {}

    // --- All weapons. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<WeaponData2Base*>> AllPairs;
    static inline std::array<std::vector<WeaponData2Base*>, 3> Chapters;

    static void InitializeDataOnly();  // gives the records their keys
    static std::span<WeaponData2Base* const> AllData();
    static WeaponData2Base* FindByKey(std::string_view key);  // none for an unknown key
    static void Clear();                                      // nothing is read or new any more
    static bool AnyNew() { return false; }

private:
    std::string _key;
    bool _isNewArrival = false;
};

}  // namespace pellorin
