#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/picture.h"
#include "progress/growing_status.h"
#include "progress/ingredient_bag.h"

namespace pellorin {

class ImportantItem2;

// Numbers the dishes of the first generation.
enum class CuisineID : uint16_t {
    None,
    TestCusine,
    ShieldRevenge,
    ShieldMaster,
    ShieldBurst,
    ShieldPower,
    ShieldBerserker,
    FaintHit,
    FaintBurst,
    Capitalism,
    LikeAMonky,
    LikeTwoMonkies,
    Doublejump = 500,
};

// A bought step of a dish.
struct CuisineUpgrade {
    int Price = 0;              // in experience
    std::vector<float> Values;  // of the level that it leads to
};

// A dish: what the tables say of it and, while it lies in the stomach, what it does in fights. There is one
// object of each for the whole run.
// PENDING: its asset and its life in the stomach
class CuisineDataBase : public INewArrival {
public:
    static constexpr std::string_view NotEnoughInsights = "領悟不足";  // the answer to who can't pay a step

    ImportantItem2* RequirdRecipe = nullptr;  // reveals it; none: it is known from the start
    std::string Name, Description;            // source texts
    std::vector<float> Values;                // the numbers of the description, at level 0
    std::vector<int> DontColor;               // those among them that are written like the words
    int ExpRequired = 0;
    std::string IdInString;  // the key
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same for older pages
    std::vector<CuisineUpgrade> Upgrades;
    // What the hero's attacks and his defender get while it lies in the stomach.
    std::vector<std::shared_ptr<quastel::IHitCallback2>> Hitcallbacks;
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> OffensivePipelines;
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModules;
    std::vector<Ref<quastel::Offensive>> Offensives;  // its own attacks

    const std::string& Key() const { return IdInString; }

    // --- What the player has of it ---
    int GetLevel();
    float GetValueByLevel(int i);  // a number of the description, at the present level
    // What it does at a level, with its numbers, in the language of the moment; empty where there is no such
    // level.
    std::string GetDescription(int level) const;
    std::string FormatedDescription() { return GetDescription(GetLevel()); }
    virtual std::string GetDescriptionTemplate(int /*level*/) const { return Description; }
    bool IsEquipt();  // it lies in the current stomach
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted();  // it was cooked once
    bool CanCraft() const override;
    bool IsNewArrival() const override { return !IsRead && CanCraft(); }
    void SetIsNewArrival(bool) override {}  // it follows from the rest
    void Read();                            // the player has looked at it

    // --- What pages offer and show ---
    bool ShowCookButton() { return !IsEquipt() && (CanCraft() || IsCrafted()); }
    // There is a further step, and for dishes of the first chapter the book that allows it.
    bool CanUpgrade();
    bool ShowPrice() { return CanUpgrade(); }
    bool IsExpEnoughForUpgrade();
    std::string UpgradePriceInString();  // empty where there is no further step
    host::Color FrameColor();
    host::Color IconColor();
    host::Color UpgradePriceColor();
    host::Color ExpColor() const { return GetExpColor(ExpRequired); }
    static host::Color GetExpColor(int expRequired);  // red where the player has less
    const Picture* Icon() const;

    // --- In the stomach ---
    virtual bool Initialized() const { return false; }  // its asset is there
    virtual Object* GetAsset() { return nullptr; }
    virtual void UpdatePre(float /*dt*/) {}  // loads the asset
    virtual void Update(float /*dt*/) {}
    virtual void Equip() {}
    virtual void UnEquip() {}
    virtual void LeavingMap() {}
    virtual void Destroy() {}  // its objects on the hero
};

// When a dish of the usual kind works, and what it then does.
class ICuisineCondition {
public:
    virtual ~ICuisineCondition() = default;
};
class IEffect {
public:
    virtual ~IEffect() = default;
};

// The usual kind of dish, put together from conditions and effects.
class CuisineData : public CuisineDataBase {
public:
    std::vector<std::shared_ptr<ICuisineCondition>> Conditions;
    std::vector<std::shared_ptr<IEffect>> Effects;
    pellorin::GrowingStatus GrowingStatus;  // what it adds
    std::string IdRecipe;                   // its key in older records
    CuisineID cusineID = CuisineID::None;   // its number there
    bool IsForSword = false, IsForAxe = false, IsForChain = false;
    bool IsForBeforeDoubleJumpSurgery = false, IsAlwaysRecommended = false;

    virtual pellorin::GrowingStatus Grow(const pellorin::GrowingStatus& growth) {
        return growth + GrowingStatus;
    }
    virtual bool HasDot() const { return false; }  // it poisons
    virtual bool IsConditionOkay() { return IsEquipt(); }

    // --- All dishes. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<CuisineDataBase*>> AllPairs;
    static inline std::array<std::vector<CuisineDataBase*>, 3> Chapters;

    static void InitializeDataOnly();  // gives the records their keys
    static std::span<CuisineDataBase* const> AllData();
    static CuisineDataBase* FindById(std::string_view key);  // none for an unknown key
    static void Clear();                                     // nothing is read any more
    static bool AnyNew() { return false; }
    static inline CuisineDataBase* Selected = nullptr;  // on a page
};

}  // namespace pellorin
