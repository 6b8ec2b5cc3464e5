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

// An ingredient that the player holds.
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

// The data of UserStatus in a saved game. Everything is named by its key in the tables. A list that a file
// lacks isn't the same as an empty one: loading then leaves that part as it was.
struct UserStatusData {
    using Texts = std::optional<std::vector<std::string>>;

    // The only build of an older game. Newer saved games leave these empty.
    std::string MainWeapon, SubWeapon;
    Texts Stomach;

    Texts ImportantItems, Talked, Cooked, Crafted;
    std::optional<std::vector<IngredientPair>> Ingredients;
    Texts Read;  // keys of dishes, then of weapons, that the player has looked at
    Texts teleportingStops;
    int addHealthMaxPermanent = 0;
    int addSwordDamagePercentPermanent = 0;  // percent
    std::optional<std::vector<CuisineDetailData>> cuisineLevels;
    bool newGamePlus = false;
    Texts builds;  // nine keys for each build: seven dishes, the main and the sub weapon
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

    // Returns whether the tables contain everything that this data names. An empty key counts as known,
    // because saves write it for what they dropped.
    bool IsKnown() const;
};

}  // namespace pellorin

namespace redev {

struct BossRecoreds;

// The moves that the hero had learned in older games.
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

// The data of a saved game. QSManager holds that of the game that is being played, and all code reads and
// changes its fields. The player's belongings are in UserStatus, and are copied here at each save. The older
// parts date from before UserStatus: a save empties them, and they are made anew when needed.
class UserData {
public:
    static UserData& Current();  // of the game that is being played

    static constexpr std::array<std::string_view, 4> DifficultyNames = {"學徒", "乙等", "甲等", "特級"};
    static constexpr std::string_view Doublejump_ItemData = "Doublejump_ItemData";

    std::string Version;  // of the program that made the last save; empty: the slot holds no game yet
    bool IsBeta = false;
    int Difficulty = 0;    // an older counter; the player's choice is difficulty2
    bool Tutored = false;  // set when the hero first leaves a stage for another: the tutorial is over
    // The place where the game goes on. An empty scene is the tutorial.
    std::string SceneName, SavePointName;
    float HealthRate = 1;  // the hero's health when he left the last stage, as a fraction of its maximum
    int Will = 0;
    float PlayTimeInSeconds = 0;
    int64_t StartTime = 0;  // in units of 100 ns; unused, but kept in saved games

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

    float DPSRecord = 0;  // the most damage per second
    float MaxDamageRecord = 0;
    int Exp = 0;  // experience, which pays for crafting and upgrades
    // More experience that the hero has earned, but that has yet to reach him. A saved game includes it.
    static inline int ExpUnderWay = 0;
    std::vector<std::string> NewItems;  // older: keys of items that weren't looked at
    int difficulty2 = 1;                // the difficulty, see DifficultyNames
    std::vector<std::string> Triggerd;  // see HasTrigger
    pellorin::UserStatusData UserStatusData;
    std::vector<std::string> SavePoints;  // unused, but kept in saved games
    float TotoalDamageOuput = 0, TotoalHurt = 0;
    int DeathCount = 0;
    // Whether the player has seen the cutscenes of cooking and of crafting a weapon at least once.
    bool CookPerformanced = false, WeaponCraftingPerformed = false;

    // These are older, and never saved.
    redev::Simmer Simmer;
    redev::StarterForest StarterForest;
    redev::NanRenMt1 NanRenMt1;
    quastel::Cookbook Cookbook;

    // These are older, and empty after a save.
    std::vector<std::string> TelporingTempleUnlocked;
    std::optional<redev::MovingAbility> MovingAbility;

    // --- As a text, which is the slot's file ---
    std::string Write() const;
    // Returns false, and sets `data` to its defaults, if the text isn't JSON. Fields that the text lacks keep
    // their defaults.
    static bool Read(std::string_view text, UserData& data);
    // Returns whether the game could be loaded from the text and saved again without losing anything.
    static bool ReadsInFull(std::string_view text);

    // --- Triggers of stages ("scene:path") that have fired for good, and flags of menus ("[name]") ---
    bool HasTrigger(std::string_view key) const;
    void SetTrigger(std::string_view key);
    static constexpr std::string_view StoryAgain = "[Story again]";  // the player wants to see the story anew

    // --- The difficulty ---
    std::string_view DifficultyName() const { return DifficultyNames.at(difficulty2); }
    std::string GetDifficultyName() const;  // in the player's language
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
    // Prepares the older weapons after a game was loaded.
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
    // Subtracts ingredients, but never below 0.
    void Substract(std::span<const IngredientPair2> ingredients);
    void Substract(const Items& ingredients);

    // --- Older recipes ---
    bool IsAvailible(const pellorin::CuisineData& dish);
    bool IsAvailible(const pellorin::WeaponData2Base& weapon);
    bool IsRecommended(const pellorin::CuisineData* dish);
    // Marks weapons as new that can be made now and couldn't before.
    void CheckIfNewRecipeAvailible();
    bool AnyNew();

    // Lets the hero meet the bosses of the first chapter again.
    void DeleteBossRecord(const BossRecoreds& bosses);

    void Members(auto&& visit);  // for the file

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
