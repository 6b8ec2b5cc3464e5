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

// A level of a dish. The player can buy it.
struct CuisineUpgrade {
    int Price = 0;              // in experience
    std::vector<float> Values;  // replace `CuisineDataBase::Values` at this level
};

// A part of the dish's template, and its copy on the hero.
struct EquippingAsset {
    Ref<Object> Copy;
    Ref<Object> Prefab;  // the part of the template
    Ref<Object> Parent;  // the part of the hero that is the copy's parent
};

// A dish: its data from the tables, which pages read, and its effects in fights. There is exactly one object
// for each dish, and it exists as long as the program runs. While the dish is in the hero's stomach, it is
// updated in each frame.
class CuisineDataBase : public INewArrival {
public:
    // The text for players who don't have enough experience for the next level.
    static constexpr std::string_view NotEnoughInsights = "領悟不足";

    // the player must own this item to see the dish; null: the dish is known from the start
    ImportantItem2* RequirdRecipe = nullptr;
    std::string Name, Description;  // untranslated texts
    std::vector<float> Values;      // numbers for the description at level 0; for other levels see `Upgrades`
    std::vector<int> DontColor;     // indexes of the numbers that have no colour in the description
    int ExpRequired = 0;
    std::string IdInString;  // the dish's key
    IngredientPairs3 Ingredients3;
    // the same ingredients in the form that older pages use
    std::vector<redev::IngredientPair2> IngredientPais;
    std::vector<CuisineUpgrade> Upgrades;
    // While the dish is in the stomach, these parts are added to the hero's attacks and to his defender.
    std::vector<std::shared_ptr<quastel::IHitCallback2>> Hitcallbacks;
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> OffensivePipelines;
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModules;
    // attacks that come from the dish itself, not from the hero's weapons
    std::vector<Ref<quastel::Offensive>> Offensives;

    const std::string& Key() const { return IdInString; }

    // --- Known, cooked or eaten ---
    int GetLevel();
    float GetValueByLevel(int i);  // returns the dish's value with this index at its current level
    // Returns the text about the dish's effects at this level, with its numbers, in the player's language.
    // Returns an empty text if there is no such level.
    std::string GetDescription(int level) const;
    std::string FormatedDescription() { return GetDescription(GetLevel()); }
    virtual std::string GetDescriptionTemplate(int /*level*/) const { return Description; }
    bool IsEquipt();  // returns whether the dish is in the hero's stomach at the moment
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const override;  // returns whether the player has ever cooked the dish
    bool CanCraft() const override;
    bool IsNewArrival() const override { return IsNews(); }
    void SetIsNewArrival(bool) override {}  // does nothing, because IsNewArrival calculates its result
    void Read();  // call this when the player has looked at the dish; it no longer counts as new then

    // --- For pages ---
    bool ShowCookButton() { return !IsEquipt() && (CanCraft() || IsCrafted()); }
    // Returns whether the dish has a next level. For a dish of the first chapter the player also needs the
    // book that allows upgrades.
    bool CanUpgrade();
    bool ShowPrice() { return CanUpgrade(); }
    bool IsExpEnoughForUpgrade();
    std::string UpgradePriceInString();  // returns an empty text if there is no next level
    host::Color FrameColor();
    host::Color IconColor();
    host::Color UpgradePriceColor();
    host::Color ExpColor() const { return GetExpColor(ExpRequired); }
    // returns red if the player has less experience than this
    static host::Color GetExpColor(int expRequired);
    const Picture* Icon() const;

    // --- In the stomach (dish_in_stomach.cpp) ---
    std::vector<EquippingAsset> EquippingAssets;
    Object* GetAsset() const { return _asset.Get(); }  // returns the dish's template, which has its own scene
    bool Initialized() const { return GetAsset() != nullptr; }
    std::vector<const Clip*> GetClips() const;  // returns the clips in the dish's template
    Object* FindEquippingAsset(std::string_view name) const;
    // When the dish's template is loaded, copies its parts to the hero. From then on the dish has its effect.
    void UpdatePre(float dt);
    virtual void Update(float /*dt*/) {}
    virtual void Equip() {}
    virtual void UnEquip() {}
    virtual void LeavingMap() {}
    void Destroy();  // removes the dish's parts from the hero

protected:
    virtual void ClearAsset() {}
    virtual void Initialize() {}  // called when the dish's template is loaded
    // Lets a part of the hero attack, and returns the attacker. `path` is the path of this part, which must
    // have a collider.
    static quastel::Offensive& CreateOffensive(std::string_view path, std::shared_ptr<AttackData2> attack);

private:
    void AttachAssetToHero();
    void RemovePartsFromHero();
    void CloneAndAttachToHero(Object& from, std::string_view path,
                              std::span<const std::string_view> excluded);

    std::unique_ptr<SceneLoader> _sceneLoader;
    Ref<Object> _asset;
};

// The usual kind of dish, which consists of conditions and effects. The dish is notified of each hit by the
// hero. If the hit meets the dish's conditions, the dish passes it on to those of its parts that react to
// hits.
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
    pellorin::GrowingStatus GrowingStatus;  // is added to the hero's values while the dish is in his stomach
    bool Log = false;  // true: logs the name of the visible part, and the condition that isn't met

    // --- The dish's parts on the hero ---
    // Path of the part that is shown while the dish works; empty: the dish's first part on the hero.
    std::string ActiveFxPath;
    std::shared_ptr<FxToggle> FxActive;
    // Shows the state of the dish with a parameter of an animator, and not by showing and hiding a part.
    std::optional<FxToggleAnimatorBool> FxToggleData;
    // Shows how many stacks the dish has, with a parameter of an animator.
    std::optional<FxAnimatorFloat> FxStacks;
    // Like `FxStacks`, but shows another value, such as the hero's health.
    std::optional<FxAnimatorFloat> FxLerping;

    // --- The dish's state, which its parts read and write ---
    int Stacks = 1;             // charges, for example one for each hit; some effects grow with them
    float MaxStacks = 1;        // the display is full at this number of stacks
    float DontHurtCounter = 0;  // seconds until the hero no longer counts as hurt
    float ActiveCounter = 0;    // seconds for which a condition of the dish is still met

    // --- For menus ---
    std::string IdRecipe;                  // key of the recipe in the older half of the game
    CuisineID cusineID = CuisineID::None;  // ID of the dish in the older half of the game
    bool IsForSword = false, IsForAxe = false, IsForChain = false, IsDefensive = false;
    bool IsForBeforeDoubleJumpSurgery = false, IsAlwaysRecommended = false;
    int RecommendedingScore();  // returns how well the dish fits the hero's weapons and his other dishes
    void Craft();  // cooks the dish on the older cooking page; does nothing if this page isn't loaded

    CuisineData();
    ~CuisineData() override;
    CuisineData(const CuisineData&) = delete;
    CuisineData& operator=(const CuisineData&) = delete;

    // --- When the dish works ---
    bool IsConditionOkay();
    // returns whether the hit meets the dish's conditions; always false for the dish's own attacks
    bool ConditionOkay(const DishHit& hit);
    bool ConditionOkay(const quastel::AttackFormulaBelt& belt);
    void Consumes(int number);  // call this after the dish's effect; starts its cooldown

    // --- What the dish does ---
    pellorin::GrowingStatus Grow(pellorin::GrowingStatus growth);
    bool HasDot() const;  // returns whether the dish poisons
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Add(quastel::Offensive& offensive);  // adds an attack that comes from the dish itself

    // --- In the stomach ---
    void Update(float dt) override;
    void Equip() override;
    void UnEquip() override;

    // --- All dishes. The chapters' tables fill these two lists, in order. ---
    static inline std::vector<Pair<CuisineDataBase*>> AllPairs;
    static inline std::array<std::vector<CuisineDataBase*>, 3> Chapters;

    static void InitializeDataOnly();  // sets the keys of all dishes
    static std::span<CuisineDataBase* const> AllData();
    static CuisineDataBase* FindById(std::string_view key);  // returns null if no dish has this key
    static void Clear();                                     // marks all dishes as unread (see `Read`)
    static bool AnyNew() { return false; }
    static inline CuisineDataBase* Selected = nullptr;  // the dish that the player has chosen on a page

protected:
    void ClearAsset() override { Initalize(); }
    void Initialize() override;
    // adds the parts of the dish to the lists for the hero's attacks and for his defender
    virtual void Initalize();

private:
    void CollectScores();

    std::vector<IRecommendingScore*> _scores;
    std::shared_ptr<FxAnimatorFloatInstance> _fxRate;
    std::shared_ptr<quastel::DefensiveModule> _hurtRelay;
    // number of stacks in the last frame, and whether the dish's conditions were met
    std::pair<int, bool> _lastState{1, false};
    bool _equiped = false;
};

}  // namespace pellorin
