#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "cuisine/dish_looks.h"
#include "cuisine/dish_parts.h"
#include "host/drawing/picture.h"
#include "progress/ingredient_bag.h"
#include "ui/framework/scene_loader.h"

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

// Something that a dish hangs on the hero: a copy of a part of its template.
struct EquippingAsset {
    Ref<Object> Copy;
    Ref<Object> Prefab;  // what it is a copy of
    Ref<Object> Parent;  // the hero's part that carries it
};

// A dish: its record in the tables and, while it lies in the stomach, its effects in fights. There is one
// object of each for the whole run. The stomach drives it there; pages ask the rest.
class CuisineDataBase : public INewArrival {
public:
    static constexpr std::string_view NotEnoughInsights = "領悟不足";  // shown if the player can't pay a step

    ImportantItem2* RequirdRecipe = nullptr;  // reveals it; none: it is known from the start
    std::string Name, Description;            // source texts
    std::vector<float> Values;                // the numbers of the description, at level 0
    std::vector<int> DontColor;               // those among them that are written like the words
    int ExpRequired = 0;
    std::string IdInString;  // the key
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same for older pages
    std::vector<CuisineUpgrade> Upgrades;
    // These join the hero's attacks and his defender while the dish lies in the stomach.
    std::vector<std::shared_ptr<quastel::IHitCallback2>> Hitcallbacks;
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> OffensivePipelines;
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModules;
    std::vector<Ref<quastel::Offensive>> Offensives;  // its own attacks

    const std::string& Key() const { return IdInString; }

    // --- What the player has of it ---
    int GetLevel();
    float GetValueByLevel(int i);  // a number of the description, at the present level
    // The text of its effects at a level, with its numbers, in the language of the moment; empty where there
    // is no such level.
    std::string GetDescription(int level) const;
    std::string FormatedDescription() { return GetDescription(GetLevel()); }
    virtual std::string GetDescriptionTemplate(int /*level*/) const { return Description; }
    bool IsEquipt();  // it lies in the current stomach
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const override;  // it was cooked once
    bool CanCraft() const override;
    bool IsNewArrival() const override { return IsNews(); }
    void SetIsNewArrival(bool) override {}  // it follows from the rest
    void Read();                            // the player has looked at it

    // --- What pages offer and show ---
    bool ShowCookButton() { return !IsEquipt() && (CanCraft() || IsCrafted()); }
    // Whether there is a further step, and for dishes of the first chapter the book that allows it.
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

    // --- In the stomach (dish_in_stomach.cpp) ---
    std::vector<EquippingAsset> EquippingAssets;
    Object* GetAsset() const { return _asset.Get(); }  // its template, in a scene of its own
    bool Initialized() const { return GetAsset() != nullptr; }
    std::vector<const Clip*> GetClips() const;  // of its asset
    Object* FindEquippingAsset(std::string_view name) const;
    // Puts its parts on the hero once its asset is there; from then on it works.
    void UpdatePre(float dt);
    virtual void Update(float /*dt*/) {}
    virtual void Equip() {}
    virtual void UnEquip() {}
    virtual void LeavingMap() {}
    void Destroy();  // its parts on the hero

protected:
    virtual void ClearAsset() {}
    virtual void Initialize() {}  // on its asset
    // Makes an attack of the hero's part at that path, which has a collider.
    static quastel::Offensive& CreateOffensive(std::string_view path, std::shared_ptr<AttackData2> attack);

private:
    void AttachAssetToHero();
    void TakeOff();
    void CloneAndAttachToHero(Object& from, std::string_view path, std::span<const std::string_view> but);

    std::unique_ptr<SceneLoader> _sceneLoader;
    Ref<Object> _asset;
};

// The usual kind of dish, put together from conditions and effects. It is itself one more node and one more
// callback of the hero's attacks, through which its parts act on each hit while it works.
class CuisineData : public CuisineDataBase,
                    public quastel::IHitCallback2,
                    public quastel::IOffensivePipeNode {
public:
    // --- Its parts ---
    std::vector<std::shared_ptr<ICuisineCondition>> Conditions;
    std::vector<std::shared_ptr<IOffensiveCondition>> OffensiveConditions;
    std::vector<std::shared_ptr<IEffect>> Effects;
    std::vector<std::shared_ptr<IConditionOkeyOffensivePipeNode>> ConditonOkeyOffensivePipelines;
    std::vector<std::shared_ptr<IHitCallbackWhenConditionOkay>> OffensiveHitCallbacksWhenConditionOkay;
    std::vector<std::shared_ptr<IGrowingStatusNode>> GrowingStatusNodes;
    std::vector<std::shared_ptr<ICuisineUpdater>> Updaters;
    std::vector<std::shared_ptr<CuisineUpdater>> Updaters2;
    std::vector<std::shared_ptr<CuisineDefensiveHitCallback>> CuisineDefensiveHitCallbacks;
    std::vector<std::shared_ptr<CuisineOffensiveHitCallback>> CuisineOffensiveHitCallbacks;
    pellorin::GrowingStatus GrowingStatus;  // what it adds by itself
    bool Log = false;  // logs the part that shows, and which condition keeps the dish from working

    // --- How it shows on the hero ---
    std::string ActiveFxPath;  // of the part that shows while it works; none: the first one on the hero
    std::shared_ptr<FxToggle> FxActive;
    std::optional<FxToggleAnimatorBool> FxToggleData;  // in place of showing and hiding
    std::optional<FxAnimatorFloat> FxStacks;           // how full its charges are
    std::optional<FxAnimatorFloat> FxLerping;          // or how full something else is

    // --- Its state; its parts read and write it ---
    int Stacks = 1;             // its charges
    float MaxStacks = 1;        // with which it shows as full
    float DontHurtCounter = 0;  // seconds for which the hero still counts as hurt
    float ActiveCounter = 0;    // seconds for which a condition still holds

    // --- For menus ---
    std::string IdRecipe;                  // its key in older records
    CuisineID cusineID = CuisineID::None;  // its number there
    bool IsForSword = false, IsForAxe = false, IsForChain = false, IsDefensive = false;
    bool IsForBeforeDoubleJumpSurgery = false, IsAlwaysRecommended = false;
    int RecommendedingScore();  // how well it goes with the hero's weapons and other dishes
    void Craft();               // on the older cooking page; nothing happens where that isn't loaded

    CuisineData();
    ~CuisineData() override;
    CuisineData(const CuisineData&) = delete;
    CuisineData& operator=(const CuisineData&) = delete;

    // --- When it works ---
    bool IsConditionOkay();
    bool ConditionOkay(const DishHit& hit);  // for this hit, which isn't one of its own
    bool ConditionOkay(const quastel::AttackFormulaBelt& belt);
    void Consumes(int number);  // it has acted

    // --- What it does ---
    pellorin::GrowingStatus Grow(pellorin::GrowingStatus growth);
    bool HasDot() const;  // it poisons
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Add(quastel::Offensive& offensive);  // one more attack of its own

    // --- In the stomach ---
    void Update(float dt) override;
    void Equip() override;
    void UnEquip() override;

    // --- All dishes. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<CuisineDataBase*>> AllPairs;
    static inline std::array<std::vector<CuisineDataBase*>, 3> Chapters;

    static void InitializeDataOnly();  // gives the records their keys
    static std::span<CuisineDataBase* const> AllData();
    static CuisineDataBase* FindById(std::string_view key);  // none for an unknown key
    static void Clear();                                     // nothing is read any more
    static bool AnyNew() { return false; }
    static inline CuisineDataBase* Selected = nullptr;  // on a page

protected:
    void ClearAsset() override { Initalize(); }
    void Initialize() override;
    virtual void Initalize();  // hands its parts to the lists that attacks and the hero's defender get

private:
    void CollectScores();

    std::vector<IRecommendingScore*> _scores;
    std::shared_ptr<FxAnimatorFloatInstance> _fxRate;
    std::shared_ptr<quastel::DefensiveModule> _hurtRelay;
    std::pair<int, bool> _lastState{1, false};  // its charges, and whether it worked
    bool _equiped = false;
};

}  // namespace pellorin
