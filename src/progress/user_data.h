#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "progress/name_records.h"
#include "progress/older_recipes.h"
#include "progress/older_story.h"
#include "progress/older_weapons.h"
#include "progress/recipe_records.h"

namespace pellorin {

class CuisineData;

// An ingredient that the player has, and its count.
struct IngredientPair {
    std::string key;
    uint8_t value = 0;

    void Members(auto&& visit) {
        visit("key", key);
        visit("value", value);
    }
};

struct CuisineDetailData {
    std::string key;
    int level = 0;

    void Members(auto&& visit) {
        visit("key", key);
        visit("level", level);
    }
};

// The data of UserStatus in a saved game. All things are stored by their keys in the tables. It matters
// whether a list is empty or missing: if it is missing, loading doesn't change that part of UserStatus.
struct UserStatusData {
    using Texts = std::optional<std::vector<std::string>>;

    // The hero's weapons and dishes in older saved games. Newer ones have them in `builds` below, and leave
    // these fields empty.
    std::string MainWeapon, SubWeapon;
    Texts Stomach;

    Texts ImportantItems, Talked, Cooked, Crafted;
    std::optional<std::vector<IngredientPair>> Ingredients;
    Texts Read;  // keys of the dishes, followed by those of the weapons, that the player has looked at
    Texts teleportingStops;
    int addHealthMaxPermanent = 0;
    int addSwordDamagePercentPermanent = 0;
    std::optional<std::vector<CuisineDetailData>> cuisineLevels;
    bool newGamePlus = false;
    Texts builds;  // equipment sets; each has nine keys: seven dishes, the main weapon and the sub weapon
    int buildIndex = 0;

    void Members(auto&& visit) {
        visit("MainWeapon", MainWeapon);
        visit("SubWeapon", SubWeapon);
        visit("Stomach", Stomach);
        visit("ImportantItems", ImportantItems);
        visit("Talked", Talked);
        visit("Cooked", Cooked);
        visit("Crafted", Crafted);
        visit("Ingredients", Ingredients);
        visit("Read", Read);
        visit("teleportingStops", teleportingStops);
        visit("addHealthMaxPermanent", addHealthMaxPermanent);
        visit("addSwordDamagePercentPermanent", addSwordDamagePercentPermanent);
        visit("cuisineLevels", cuisineLevels);
        visit("newGamePlus", newGamePlus);
        visit("builds", builds);
        visit("buildIndex", buildIndex);
    }

    // Returns whether the tables contain everything that this data mentions. Empty keys are allowed, because
    // they are saved for things that no longer exist.
    bool IsKnown() const;
};

}  // namespace pellorin

namespace redev {

struct BossRecoreds;

// The moves that the older hero (`CreatureHero`) has learned.
struct MovingAbility {
    bool CanAirHyperJump = false, CanAirDash = false, CanGroundHyperJump = false, CanGroundDash = false,
         DashingAttack = false, CanResetAirDashingCooldown = false, CanDoubleJump = false,
         HorizontalSpeedBossted = false, EnSuiZan = false;

    void Members(auto&& visit) {
        visit("CanAirHyperJump", CanAirHyperJump);
        visit("CanAirDash", CanAirDash);
        visit("CanGroundHyperJump", CanGroundHyperJump);
        visit("CanGroundDash", CanGroundDash);
        visit("DashingAttack", DashingAttack);
        visit("CanResetAirDashingCooldown", CanResetAirDashingCooldown);
        visit("CanDoubleJump", CanDoubleJump);
        visit("HorizontalSpeedBossted", HorizontalSpeedBossted);
        visit("EnSuiZan", EnSuiZan);
    }
};

// The data of a saved game. QSManager has the data of the current game, and all code reads and changes its
// fields. The player's belongings are in UserStatus, and are copied here at each save. Older code has its own
// lists here, such as `Ingredients()`. They only last until the next save, which empties them.
class UserData {
public:
    static UserData& Current();  // returns the data of the current game

    static constexpr std::array<std::string_view, 4> DifficultyNames = {"學徒", "乙等", "甲等", "特級"};
    static constexpr std::string_view Doublejump_ItemData = "Doublejump_ItemData";

    std::string Version;  // version of the program that made the last save; empty: no game yet
    bool IsBeta = false;
    int Difficulty = 0;  // 0 in new games, but older code still reads it; the player's choice is difficulty2
    // Set when the hero goes from one stage to another for the first time, because this ends the tutorial.
    bool Tutored = false;
    // The place where the game continues. If the scene is empty, this is the tutorial.
    std::string SceneName, SavePointName;
    float HealthRate = 1;  // the hero's health when he left the last stage, from 0 to 1
    int Will = 0;
    float PlayTimeInSeconds = 0;
    int64_t StartTime = 0;  // in units of 100 ns; unused, but still in saved games

    // --- The story: what has been seen, once and for all ---
    bool TutorialComplete = false, TutorialSimmerIntro = false, TutorialWeaponStore = false,
         TutorialEatBuff = false, TutorialLearningCook = false, TutorialExitToHome = false,
         BadVineTaunting = false, VineBossSeen = false, VineBossSeen2 = false, VineBossDefeated = false,
         BadVineTauntingAgain = false, BadVineTauntingSlum = false, DragonNutsGardenSimmer = false,
         AreRiShanGrillBossSeen = false, TunnelCityStarGate = false, TunnelCitySimmerGrill = false,
         RainCityVineTaunt = false, RainCitySimmerGrillArgue = false, AreShanStart = false,
         AreShanGrillDefeated = false, FrozenSoilStart = false, FrozenSoilLab = false,
         SimmerLabShowingEnd = false, SurfaceRobot1 = false, SurfaceRobot2 = false,
         SurfaceStarGateSimmer = false, Act1End = false, Chpt2Start = false, CancerBossEndTrigger = false,
         AreRiShanBossGrillDefeated = false;

    float DPSRecord = 0;  // the most damage per second that the player has reached
    float MaxDamageRecord = 0;
    int Exp = 0;  // experience points, with which the player pays for crafting and upgrades
    // Experience points that the player has earned, but whose orbs haven't reached the hero yet. They are
    // saved, too.
    static inline int ExpInOrbs = 0;
    std::vector<std::string> NewItems;  // older; keys of the items that the player hasn't looked at
    int difficulty2 = 1;                // the difficulty that the player has chosen, see DifficultyNames
    std::vector<std::string> Triggerd;  // see HasTrigger
    pellorin::UserStatusData UserStatusData;
    std::vector<std::string> SavePoints;  // unused, but still in saved games
    float TotoalDamageOuput = 0, TotoalHurt = 0;
    int DeathCount = 0;
    // Whether the player has already seen the cutscenes for cooking and for crafting a weapon.
    bool CookPerformanced = false, WeaponCraftingPerformed = false;

    // These parts are older and are never saved.
    redev::Simmer Simmer;
    redev::StarterForest StarterForest;
    redev::NanRenMt1 NanRenMt1;
    quastel::Cookbook Cookbook;

    // Records of the older game. They only last until the next save, which empties them.
    std::vector<std::string> TelporingTempleUnlocked;
    std::optional<redev::MovingAbility> MovingAbility;

    // --- As a text, which is the slot's file ---
    std::string Write() const;
    // If the text isn't JSON, returns false and sets `data` to its default values. Fields that are missing in
    // the text get their default values.
    static bool Read(std::string_view text, UserData& data);
    // Returns true if this text can be loaded and saved again without losing any data.
    static bool IsReadCompletely(std::string_view text);

    // --- Triggers of stages ("scene:path") that have fired for good, and flags of menus ("[name]") ---
    bool HasTrigger(std::string_view key) const;
    void SetTrigger(std::string_view key);
    // the trigger that is set when the player starts the story of a saved game again
    static constexpr std::string_view StoryAgain = "[Story again]";

    // --- The difficulty ---
    std::string_view DifficultyName() const { return DifficultyNames.at(difficulty2); }
    std::string GetDifficultyName() const;  // returns the name in the player's language
    bool HardMode() const { return difficulty2 == 2; }
    bool EasyMode() const { return difficulty2 == 0; }
    void SetEasyMode() { difficulty2 = 0; }

    // --- The older parts; empty ones are made when asked for ---
    RecipeRecords& WeaponCrafting();
    RecipeRecords& CookbookRecipesRecords();
    IngredientsDic& Ingredients();
    Achievements& Dialogues();
    Achievements& ImportantItems();
    BuffesList& Buffes();
    MutableWeaponList& MainWeapons();
    MutableWeaponList& SubWeapons();
    MutableWeaponList& GetWeaponList(bool mainWeapon) { return mainWeapon ? MainWeapons() : SubWeapons(); }
    void ClearOlderParts();
    // Call this after loading a game. It prepares the older weapons.
    void Cache();

    std::vector<RuntimeWeapon> AllWeapons();
    bool IsEquip(const RuntimeWeapon* weapon);
    bool HasWeaponOnHand(const WeaponData* weapon);
    void Equip(const RuntimeWeapon& weapon);

    // --- Older ingredients. Weapons in hand and key items count too. ---
    int GetIngredientCount(IngredientID id) { return Ingredients().GetCount(id); }
    bool Contains(const ItemData* item, int number);
    bool Contains(IngredientID ingredient, int number);
    bool ContainsAny(std::span<const IngredientID> ingredients);
    bool Contains(std::span<const IngredientPair2> ingredients);
    bool Contains(const Items& ingredients);
    // Subtracts the ingredients. No count becomes negative.
    void Substract(std::span<const IngredientPair2> ingredients);
    void Substract(const Items& ingredients);

    // --- Older recipes ---
    bool IsAvailible(const pellorin::CuisineData& dish);
    bool IsAvailible(const pellorin::WeaponData2Base& weapon);
    bool IsRecommended(const pellorin::CuisineData* dish);
    // Marks a weapon as new if the player can make it now, but couldn't before.
    void CheckIfNewRecipeAvailible();
    bool AnyNew();

    // Lets the hero fight the bosses of chapter 1 again: deletes the record of their defeat, and the
    // conversations in `bosses`.
    void DeleteBossRecord(const BossRecoreds& bosses);

    void Members(auto&& visit);  // for reading and writing the file

private:
    void KeepWithinLimits();
    void UpdateImportantItemsToIngredients();

    std::optional<RecipeRecords> _WeaponCrafting, _CookbookRecipesRecords;
    std::optional<MutableWeaponList> _MainWeapons, _SubWeapons;
    std::optional<IngredientsDic> _Ingredients;
    std::optional<BuffesList> _buffes;
    std::optional<Achievements> _Dialogues, _ImportantItems;
};

}  // namespace redev
