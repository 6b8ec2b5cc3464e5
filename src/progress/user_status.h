#pragma once

#include <array>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "dialogue/dialogues2.h"
#include "progress/growing_status.h"
#include "progress/ingredient_bag.h"
#include "progress/key_items.h"
#include "progress/stomach.h"
#include "progress/teleport_stops.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

class ExtraCuisine;
struct UserStatusData;

// A combination of a main weapon, a sub weapon and dishes. The player can switch between several builds.
struct StyleBuild {
    Stomach2 Stomach;
    WeaponData2Base* MainWeapon = nullptr;
    WeaponData2Base* SubWeapon = nullptr;
};

// What the player has and has done in the current game. It also contains the five builds, one of which the
// hero uses. `Current` returns the only object, which menus, fights and things in the world read and change.
// It is filled from a saved game, and each save is made from it. If a saved game contains a dish that isn't
// in the tables, `Cooked` gets a null entry for it. The other sets do the same.
class UserStatus {
public:
    static constexpr int kBuilds = 5;
    static constexpr int MaxMana = 30;

    static UserStatus& Current();

    IngredientBag Ingredients;
    HashSet2<TelportingStopData*> TelportingStopUnlocked;
    HashSet2<const Dialogues2*> Talked;
    HashSet2<const CuisineDataBase*> Cooked;
    HashSet2<ImportantItem2*> ImportantItems;
    HashSet2<const WeaponData2Base*> Crafted;
    Dictionary2<CuisineDataBase*, int> CuisineLevel;  // level of each upgraded dish

    // --- Bought in the buff shop ---
    std::vector<std::shared_ptr<pellorin::ExtraCuisine>> ExtraCuisine;
    int AddHealthMaxPermanent = 0;
    int AddSwordDamagePercentPermanent = 0;

    // --- Seen by the player since the program started; not in saved games ---
    HashSet2<ImportantItem2*> ImportantItemsRead;
    HashSet2<Ingredient3*> IngredientRead;
    HashSet2<CuisineData*> CuisineRead;
    HashSet2<const WeaponData2Base*> WeaponsRead;

    bool NewGamePlus = false;

    // --- What the player gains and loses ---
    // Always use these functions: they also update the older part of UserData, which older pages read. The
    // last two return whether anything has changed.
    void AddIngredient(Ingredient3& ingredient, int count);  // a negative `count` removes some
    void UseIngredientsFor(const WeaponData2Base& weapon);   // call this when the weapon is crafted
    bool SetKeyItem(ImportantItem2& item, bool isOwned);
    bool SetHeard(Dialogues2& talk, bool isHeard);

    // --- The builds ---
    std::array<StyleBuild, kBuilds> Builds;
    // Before you change the index, unequip both weapons. Afterwards call Refresh.
    int BuildIndex = 0;
    Stomach2& Stomach() { return Builds.at(BuildIndex).Stomach; }
    WeaponData2Base* MainWeapon() const { return Builds.at(BuildIndex).MainWeapon; }
    WeaponData2Base* SubWeapon() const { return Builds.at(BuildIndex).SubWeapon; }
    // Also unequips the weapon that was in this hand. The caller has to call Refresh afterwards.
    void SetMainWeapon(WeaponData2Base* weapon);
    void SetSubWeapon(WeaponData2Base* weapon);
    // The main and the sub weapon; either may be null.
    std::array<WeaponData2Base*, 2> Weapons() const { return {MainWeapon(), SubWeapon()}; }
    // Call this before the hero loses his weapons and dishes for a while. `RestoreBuilds` gives them back. If
    // the game is saved in between, the file still contains them.
    void StoreBuilds() { _storedBuilds = Builds; }
    void RestoreBuilds();

    pellorin::GrowingStatus GrowingStatus;  // the bonuses from the dishes in the stomach
    const std::shared_ptr<pellorin::AddtiveStatus> AddtiveStatus;
    const std::shared_ptr<pellorin::MultiplyStatus> MultiplyStatus;

    // --- On the hero ---
    // Gives the hero the weapons and dishes of the current build.
    void Refresh();
    // Adds the effects of the dishes, and all other bonuses of the hero, to one of his attacks. May be called
    // several times for the same attack: each effect is added only once.
    void AppendEffect(quastel::Offensive& offensive);
    void RefreshGrowingStatus();
    void Update(float dt);  // called in each frame of a battle
    // Returns the attacks of the hero's weapons and dishes. The result is valid until the next call.
    std::span<const Ref<quastel::Offensive>> GetOffensives();
    void KillMinions();  // called when the hero dies; kills the minions that his weapons have summoned

    // --- Questions ---
    int PoisonCount() const;
    bool IsRecommended(const CuisineData& dish) const;  // whether the dish suits a weapon in the hero's hands
    bool HasCorpseHarvesters() const;
    bool IsDoubleAxes() const;
    bool AnyCuisineUpgradedMax() const;
    static bool AnyNewForGarbageBag();
    static bool AllCooked(std::span<CuisineDataBase* const> dishes);
    static bool AllCrafted(std::span<WeaponData2Base* const> weapons);

    // --- Games begin and end ---
    // Removes the player's progress, and empties the current build (see `StyleBuild`). Keeps the other
    // builds, the bonuses from the shop, and the notes about which entries the player has already read.
    void Clear();
    // Resets everything to the state at the start of the program. Called for a new game, and before a saved
    // game is loaded.
    void StartAnew();
    // Returns the data for a saved game.
    UserStatusData Export();
    // Grants achievements that the player has earned, and writes the current slot. Every save point calls
    // this. If the file can't be written, keeps the old file, shows the player a message, and returns false.
    bool SaveToFile();
    // Reads the data of a saved game. Parts that are missing in `record` don't change.
    void Load(const UserStatusData& record);
    void LoadBuilds(const UserStatusData& record);

private:
    UserStatus();
    void GrantAchievements();

    std::optional<std::array<StyleBuild, kBuilds>> _storedBuilds;
    std::vector<Ref<quastel::Offensive>> _offensives;
    const std::shared_ptr<quastel::IHitCallback2> _dpsRecorder;
    // The bonuses from the buff shop and from some dishes, in the order in which they are applied.
    const std::array<std::shared_ptr<quastel::IOffensivePipeNode>, 4> _bonuses;
};

}  // namespace pellorin
