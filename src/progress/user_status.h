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

// A main weapon, a sub weapon and a stomach.
struct StyleBuild {
    Stomach2 Stomach;
    WeaponData2Base* MainWeapon = nullptr;
    WeaponData2Base* SubWeapon = nullptr;
};

// The player's belongings and deeds in the game that is being played, and the five builds, one of which the
// hero uses. Menus, things in the world and fights read and change the object that `Current` returns. A saved
// game fills it, and each save is made from it. Sets hold a null entry for a thing that a saved game knows
// and the tables don't.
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
    Dictionary2<CuisineDataBase*, int> CuisineLevel;  // of upgraded dishes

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
    void AddIngredient(Ingredient3& ingredient, int count);  // below 0: uses them up
    void UseIngredientsFor(const WeaponData2Base& weapon);   // when it is crafted
    bool SetKeyItem(ImportantItem2& item, bool isOwned);
    bool SetHeard(Dialogues2& talk, bool isHeard);

    // --- The builds ---
    std::array<StyleBuild, kBuilds> Builds;
    // Unequip both weapons before you change it, and call Refresh afterwards.
    int BuildIndex = 0;
    Stomach2& Stomach() { return Builds.at(BuildIndex).Stomach; }
    WeaponData2Base* MainWeapon() const { return Builds.at(BuildIndex).MainWeapon; }
    WeaponData2Base* SubWeapon() const { return Builds.at(BuildIndex).SubWeapon; }
    // Unequips the weapon that was in that hand. The caller has to call Refresh.
    void SetMainWeapon(WeaponData2Base* weapon);
    void SetSubWeapon(WeaponData2Base* weapon);
    // The main and the sub weapon; either may be null.
    std::array<WeaponData2Base*, 2> Weapons() const { return {MainWeapon(), SubWeapon()}; }
    // Call it before the hero loses his weapons and dishes: he goes without until they are given back, but
    // saved games have all of them.
    void KeepBuilds() { _kept = Builds; }
    void GiveBackBuilds();

    pellorin::GrowingStatus GrowingStatus;  // bonuses of the dishes in the stomach
    const std::shared_ptr<pellorin::AddtiveStatus> AddtiveStatus;
    const std::shared_ptr<pellorin::MultiplyStatus> MultiplyStatus;

    // --- On the hero ---
    // Gives the hero the weapons and dishes of the current build.
    void Refresh();
    // Gives an attack of the hero the effects of the stomach and the status. Each effect is there once,
    // however often this is called.
    void AppendEffect(quastel::Offensive& offensive);
    void RefreshGrowingStatus();
    void Update(float dt);  // each frame of a battle
    // Returns the attacks of the hero's weapons and dishes, valid until the next call.
    std::span<const Ref<quastel::Offensive>> GetOffensives();
    void KillMinions();  // the monsters that the hero's weapons summoned, when he dies

    // --- Questions ---
    int PoisonCount() const;
    bool IsRecommended(const CuisineData& dish) const;  // true if the dish suits a weapon in hand
    bool HasCorpseHarvesters() const;
    bool IsDoubleAxes() const;
    bool AnyCuisineUpgradedMax() const;
    static bool AnyNewForGarbageBag();
    static bool AllCooked(std::span<CuisineDataBase* const> dishes);
    static bool AllCrafted(std::span<WeaponData2Base* const> weapons);

    // --- Games begin and end ---
    // Empties what the current build and the progress hold; the other builds, the shop's bonuses and the read
    // sets stay.
    void Clear();
    // Resets everything, as when the program began: for a new game, and before a saved one is loaded.
    void StartAnew();
    // Returns the data that a saved game stores.
    UserStatusData Export();
    // Grants what was achieved and writes the current slot. Every save point calls it. If the file can't be
    // written, the old one stays, the player is told, and it returns false.
    bool SaveToFile();
    // Reads the data of a saved game. Parts that `record` lacks stay as they are.
    void Load(const UserStatusData& record);
    void LoadBuilds(const UserStatusData& record);

private:
    UserStatus();
    void GrantAchievements();

    std::optional<std::array<StyleBuild, kBuilds>> _kept;
    std::vector<Ref<quastel::Offensive>> _offensives;
    const std::shared_ptr<quastel::IHitCallback2> _dpsRecorder;
    // The bonuses of the buff shop and of single dishes, in this order.
    const std::array<std::shared_ptr<quastel::IOffensivePipeNode>, 4> _bonuses;
};

}  // namespace pellorin
