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

// The IDs of the first generation's dishes.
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

// A level of a dish that the player can buy.
struct CuisineUpgrade {
    int Price = 0;              // price in experience
    std::vector<float> Values;  // the dish's numbers at that level
};

// A part of the dish's template that is copied to the hero.
struct EquippingAsset {
    Ref<Object> Copy;
    Ref<Object> Prefab;  // the original in the template
    Ref<Object> Parent;  // the part of the hero that carries the copy
};

// A dish: its data from the tables and, while it lies in the stomach, its effects in fights. There is one
// object of each dish for as long as the program runs. While the dish lies in the stomach, it is updated in
// each frame. Pages read its data.
class CuisineDataBase : public INewArrival {
public:
    // Shown if the player lacks the experience for the next level.
    static constexpr std::string_view NotEnoughInsights = "領悟不足";

    ImportantItem2* RequirdRecipe = nullptr;  // reveals the dish; null: known from the start
    std::string Name, Description;            // untranslated texts
    std::vector<float> Values;                // the numbers in the description, at level 0
    std::vector<int> DontColor;               // indexes of the values without a colour
    int ExpRequired = 0;
    std::string IdInString;  // the dish's key
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same ingredients for older pages
    std::vector<CuisineUpgrade> Upgrades;
    // These lists are added to the hero's attacks and to his defender while the dish lies in the stomach.
    std::vector<std::shared_ptr<quastel::IHitCallback2>> Hitcallbacks;
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> OffensivePipelines;
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModules;
    std::vector<Ref<quastel::Offensive>> Offensives;  // attacks that the dish makes by itself

    const std::string& Key() const { return IdInString; }

    // --- Known, cooked or eaten ---
    int GetLevel();
    float GetValueByLevel(int i);  // a number of the description, at the current level
    // Returns the text of the dish's effects at a level, with its numbers, in the current language; empty if
    // there is no such level.
    std::string GetDescription(int level) const;
    std::string FormatedDescription() { return GetDescription(GetLevel()); }
    virtual std::string GetDescriptionTemplate(int /*level*/) const { return Description; }
    bool IsEquipt();  // whether the dish is in the current stomach
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const override;  // whether the dish was ever cooked
    bool CanCraft() const override;
    bool IsNewArrival() const override { return IsNews(); }
    void SetIsNewArrival(bool) override {}  // does nothing, because IsNewArrival calculates its result
    void Read();                            // called when the player has looked at the dish

    // --- For pages ---
    bool ShowCookButton() { return !IsEquipt() && (CanCraft() || IsCrafted()); }
    // Whether there is a next level. For a dish of the first chapter, the player also needs the book that
    // allows upgrades.
    bool CanUpgrade();
    bool ShowPrice() { return CanUpgrade(); }
    bool IsExpEnoughForUpgrade();
    std::string UpgradePriceInString();  // empty if there is no next level
    host::Color FrameColor();
    host::Color IconColor();
    host::Color UpgradePriceColor();
    host::Color ExpColor() const { return GetExpColor(ExpRequired); }
    static host::Color GetExpColor(int expRequired);  // red if the player has less experience than that
    const Picture* Icon() const;

    // --- In the stomach (dish_in_stomach.cpp) ---
    std::vector<EquippingAsset> EquippingAssets;
    Object* GetAsset() const { return _asset.Get(); }  // the dish's template, in a scene of its own
    bool Initialized() const { return GetAsset() != nullptr; }
    std::vector<const Clip*> GetClips() const;  // the clips of the dish's asset
    Object* FindEquippingAsset(std::string_view name) const;
    // Copies the dish's parts to the hero once its asset is loaded. From then on the dish works.
    void UpdatePre(float dt);
    virtual void Update(float /*dt*/) {}
    virtual void Equip() {}
    virtual void UnEquip() {}
    virtual void LeavingMap() {}
    void Destroy();  // destroys the dish's parts on the hero

protected:
    virtual void ClearAsset() {}
    virtual void Initialize() {}  // called when the asset is loaded
    // Creates an attack on the part of the hero at that path, which must have a collider.
    static quastel::Offensive& CreateOffensive(std::string_view path, std::shared_ptr<AttackData2> attack);

private:
    void AttachAssetToHero();
    void TakeOff();
    void CloneAndAttachToHero(Object& from, std::string_view path, std::span<const std::string_view> but);

    std::unique_ptr<SceneLoader> _sceneLoader;
    Ref<Object> _asset;
};

// The usual kind of dish, made of conditions and effects. The dish itself is also a node and a callback of
// the hero's attacks, and passes each hit for which it works to its parts.
class CuisineData : public CuisineDataBase,
                    public quastel::IHitCallback2,
                    public quastel::IOffensivePipeNode {
public:
    // --- The dish's parts ---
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
    pellorin::GrowingStatus GrowingStatus;  // added to the hero's values while the dish is eaten
    bool Log = false;  // logs the name of the shown part, and the condition that doesn't hold

    // --- The dish's parts on the hero ---
    // Path of the part that is shown while the dish works; empty: the dish's first part on the hero.
    std::string ActiveFxPath;
    std::shared_ptr<FxToggle> FxActive;
    // Shows the dish's state by an animator's parameter, instead of showing and hiding a part.
    std::optional<FxToggleAnimatorBool> FxToggleData;
    // Shows by an animator's parameter how many charges the dish has.
    std::optional<FxAnimatorFloat> FxStacks;
    // Like `FxStacks`, but shows another value than the charges, such as the hero's health.
    std::optional<FxAnimatorFloat> FxLerping;

    // --- The dish's state, which its parts read and write ---
    int Stacks = 1;             // the dish's charges
    float MaxStacks = 1;        // the number of charges that is shown as full
    float DontHurtCounter = 0;  // seconds for which the hero still counts as hurt
    float ActiveCounter = 0;    // seconds for which a condition of the dish still holds

    // --- For menus ---
    std::string IdRecipe;                  // key of the dish's recipe in the older game
    CuisineID cusineID = CuisineID::None;  // the dish's ID in the older game
    bool IsForSword = false, IsForAxe = false, IsForChain = false, IsDefensive = false;
    bool IsForBeforeDoubleJumpSurgery = false, IsAlwaysRecommended = false;
    int RecommendedingScore();  // how well the dish suits the hero's weapons and other dishes
    void Craft();  // cooks the dish on the older cooking page; does nothing if the page isn't loaded

    CuisineData();
    ~CuisineData() override;
    CuisineData(const CuisineData&) = delete;
    CuisineData& operator=(const CuisineData&) = delete;

    // --- When the dish works ---
    bool IsConditionOkay();
    bool ConditionOkay(const DishHit& hit);  // whether the dish works for this hit; false for its own attacks
    bool ConditionOkay(const quastel::AttackFormulaBelt& belt);
    void Consumes(int number);  // called when the dish has acted

    // --- What the dish does ---
    pellorin::GrowingStatus Grow(pellorin::GrowingStatus growth);
    bool HasDot() const;  // whether the dish poisons
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Add(quastel::Offensive& offensive);  // adds an attack that the dish makes by itself

    // --- In the stomach ---
    void Update(float dt) override;
    void Equip() override;
    void UnEquip() override;

    // --- All dishes. The chapters' tables fill these two lists, in order. ---
    static inline std::vector<Pair<CuisineDataBase*>> AllPairs;
    static inline std::array<std::vector<CuisineDataBase*>, 3> Chapters;

    static void InitializeDataOnly();  // gives the dishes their keys
    static std::span<CuisineDataBase* const> AllData();
    static CuisineDataBase* FindById(std::string_view key);  // null for an unknown key
    static void Clear();                                     // forgets which dishes were read
    static bool AnyNew() { return false; }
    static inline CuisineDataBase* Selected = nullptr;  // the dish selected on a page

protected:
    void ClearAsset() override { Initalize(); }
    void Initialize() override;
    virtual void Initalize();  // adds the dish's parts to the lists for attacks and the hero's defender

private:
    void CollectScores();

    std::vector<IRecommendingScore*> _scores;
    std::shared_ptr<FxAnimatorFloatInstance> _fxRate;
    std::shared_ptr<quastel::DefensiveModule> _hurtRelay;
    std::pair<int, bool> _lastState{1, false};  // the charges in the last frame, and whether the dish worked
    bool _equiped = false;
};

}  // namespace pellorin
