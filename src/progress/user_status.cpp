/*
 * Keeps the player's progress and builds in one shared object, applies the current build to the
 * hero, and converts everything to and from the record of a saved game. Changes to ingredients,
 * key items and talks go both to the sets here and to the older `UserData`. Code that changes the
 * weapons or dishes calls `Refresh` afterwards, which passes the attacks through `AppendEffect`.
 * Saving runs from `SaveToFile` through `Export`. `Load` reads the same layout back and also
 * accepts the single weapons and stomach of older records.
 */
#include "progress/user_status.h"

#include <algorithm>

#include "combat/offensive.h"
#include "cuisine/cuisine_data.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "hero/hero_manager.h"
#include "hero/weapon_refresher.h"
#include "progress/achievements.h"
#include "progress/extra_cuisine.h"
#include "progress/game_begins.h"
#include "progress/game_manager.h"
#include "progress/user_data.h"
#include "tables/cuisine_items/key_item_catalogues.h"

namespace pellorin {
namespace {

// Number of keys with which a saved game stores a `StyleBuild`: one for each dish, then one for each weapon.
constexpr int kBuildKeys = Stomach2::kSlots + 2;

// Some record types have a `Key()` function and others a `Key` field, so the form is chosen at
// compile time. A null record gives an empty string, which stands for an empty hand or an entry
// without a record.
template <class T>
std::string KeyOf(T* record) {
    if constexpr (requires { record->Key(); }) {
        return record ? record->Key() : std::string();
    } else {
        return record ? record->Key : std::string();
    }
}

// A null entry isn't skipped but becomes an empty key, so a caller that doesn't want those has to
// erase them, as `Export` does for the teleporting stops.
template <class T>
std::vector<std::string> KeysOf(const HashSet2<T*>& records) {
    std::vector<std::string> keys;
    for (T* record : records) {
        keys.push_back(KeyOf(record));
    }
    return keys;
}

// Conversations that are no longer in the tables. Older saved games may still contain their keys, which are
// ignored.
bool IsFormerTalk(std::string_view key) {
    constexpr std::string_view kTalks[] = {"DeepRuinTickets", "_Chpt03_DesertTomb", "OthrtowrldWings"};
    return std::ranges::find(kTalks, key) != std::end(kTalks);
}

// If the list is missing in the saved game, `records` doesn't change.
template <class T, class Find>
void LoadKeys(const UserStatusData::Texts& keys, HashSet2<T*>& records, Find find) {
    // A missing list and an empty list differ: the first leaves the set as it is, the second
    // clears it.
    if (!keys) {
        return;
    }
    records.Clear();
    for (const std::string& key : *keys) {
        if (!IsFormerTalk(key)) {
            records.Add(find(key));
        }
    }
}

// Changes the older store and the new set together so that they don't drift apart. The result
// comes from the new set alone.
template <class T, class Known>
bool Set(T& record, bool isThere, HashSet2<Known*>& records, redev::Achievements& older) {
    isThere ? older.Update(record.Key) : older.Remove(record.Key);
    return isThere ? records.Add(&record) : records.Remove(&record);
}

}  // namespace

// The pipeline nodes and the recorder are created once and never replaced, so each attack that
// goes through `AppendEffect` receives the same shared objects.
UserStatus::UserStatus()
    : AddtiveStatus(std::make_shared<pellorin::AddtiveStatus>()),
      MultiplyStatus(std::make_shared<pellorin::MultiplyStatus>()),
      _dpsRecorder(std::make_shared<DpsRecorder>()),
      _bonuses{std::make_shared<ExtraCuisineDamage>(), std::make_shared<ChainMelee>(),
               std::make_shared<GlassCannon>(), std::make_shared<WeightAttack>()} {}

// The object is created at the first call, not at program start, and lives until the program ends.
UserStatus& UserStatus::Current() {
    static UserStatus current;
    return current;
}

// --- What the player gains and loses ---

void UserStatus::AddIngredient(Ingredient3& ingredient, int count) {
    // The older store counts items under their own item data, so the ingredient has to be
    // translated before the same `count` is applied to both stores.
    redev::Extention::SafeAdd(UserData::Current().Ingredients(),
                              ingredient.GetBackwardCapacity_ItemData().get(), count);
    Ingredients.Plus(ingredient, count);
}

void UserStatus::UseIngredientsFor(const WeaponData2Base& weapon) {
    UserData::Current().Substract(redev::Items(weapon.Ingredients3));
    Ingredients.Subtract(weapon);
}

bool UserStatus::SetKeyItem(ImportantItem2& item, bool isOwned) {
    return Set(item, isOwned, ImportantItems, UserData::Current().ImportantItems());
}

bool UserStatus::SetHeard(Dialogues2& talk, bool isHeard) {
    return Set(talk, isHeard, Talked, UserData::Current().Dialogues());
}

// --- The builds ---

void UserStatus::SetMainWeapon(WeaponData2Base* weapon) {
    // This is a reference to the pointer inside the build, so the assignment at the end changes
    // the build itself. The old weapon must be unequipped before that, while the pointer to it
    // still exists.
    WeaponData2Base*& hand = Builds.at(BuildIndex).MainWeapon;
    if (hand) {
        hand->UnEquip();
    }
    hand = weapon;
}

void UserStatus::SetSubWeapon(WeaponData2Base* weapon) {
    WeaponData2Base*& hand = Builds.at(BuildIndex).SubWeapon;
    if (hand) {
        hand->UnEquip();
    }
    hand = weapon;
}

void UserStatus::RestoreBuilds() {
    // Builds made since `StoreBuilds` are overwritten. The copy is then dropped, so a second call
    // does nothing and `Export` uses `Builds` again.
    if (_storedBuilds) {
        Builds = *_storedBuilds;
        _storedBuilds.reset();
    }
}

// --- On the hero ---

void UserStatus::Refresh() {
    // The weapon component is handled before the check for a hero, so it's refreshed even in a
    // stage without a HeroManager.
    if (auto* hands = HeroWeaponComponentRefresher::Instance; hands && hands->IsDirty()) {
        hands->Refresh();
    }
    HeroManager* hero = HeroManager::Instance.Get();
    if (!hero) {
        // Some stages have no HeroManager, for example the older forest. The next stage that has one calls
        // this function again.
        return;
    }
    Stomach().Refresh();
    if (hero->HealhMaxPipeline) {
        // This is needed even if a scene hides the hero, because his health is still displayed.
        hero->HealhMaxPipeline->Refresh();
    }
    // The attacks are built up again from nothing below, so what the previous build left on the
    // hero has to go first.
    hero->ClearOffensive();
    for (WeaponData2Base* weapon : Weapons()) {
        if (!weapon) {
            continue;
        }
        // The list holds pointers so that neither container is copied, and one loop can serve the
        // main and the sub attacks.
        for (const auto* attacks : {&weapon->OffensivesMelees, &weapon->SubOffensive}) {
            for (const auto& attack : *attacks) {
                if (attack) {
                    AppendEffect(*attack);
                }
            }
        }
    }
    for (CuisineDataBase* dish : Stomach()) {
        // Slots may be empty, and a dish that isn't initialized yet adds nothing to the hero.
        // `GetOffensives` tests only for null, so it can return attacks that were skipped here.
        if (!dish || !dish->Initialized()) {
            continue;
        }
        for (const auto& attack : dish->Offensives) {
            if (attack) {
                AppendEffect(*attack);
                // Links the attack to its dish. The cast gives null if the dish is another kind of
                // `CuisineDataBase`.
                attack->Cuisine = dynamic_cast<CuisineData*>(dish);
            }
        }
        for (const auto& module : dish->DefensiveModules) {
            hero->Defender()->AddModuleDistinctly(module);
        }
    }
    RefreshGrowingStatus();
    if (hero->Animator2) {
        hero->Animator2->Rebind();
    }
    if (MainEngine* engine = MainEngine::Instance()) {
        engine->Input->RefreshIcons();
    }
}

// The order of the nodes is fixed: first the effects of the dishes, then `AddtiveStatus`,
// `MultiplyStatus` and finally the entries of `_bonuses`. Keep it when you add a node, because the
// place in the pipeline can change the resulting damage.
void UserStatus::AppendEffect(quastel::Offensive& offensive) {
    offensive.IsFromHero = true;
    Stomach().AppendEffect(offensive);
    offensive.AddOffensivePipeLineNode(AddtiveStatus);
    offensive.AddOffensivePipeLineNode(MultiplyStatus);
    offensive.AddHitCallbackDistincly(_dpsRecorder);
    for (const auto& bonus : _bonuses) {
        offensive.AddOffensivePipeLineNode(bonus);
    }
}

// Passes one value through the dishes in slot order: each dish receives what the dishes before it
// produced and returns the new total. Starting from an empty value keeps repeated calls from
// adding the same bonuses twice. Empty slots are skipped because the cast of a null pointer is
// null.
void UserStatus::RefreshGrowingStatus() {
    GrowingStatus = {};
    for (CuisineDataBase* dish : Stomach()) {
        if (auto* data = dynamic_cast<CuisineData*>(dish)) {
            GrowingStatus = data->Grow(GrowingStatus);
        }
    }
}

void UserStatus::Update(float dt) {
    Stomach().Update(dt);
}

// Collects the attacks in a member that is used again for each call, which is why an earlier
// result becomes invalid. Null entries are copied too, so callers have to test each attack as
// `Refresh` does.
std::span<const Ref<quastel::Offensive>> UserStatus::GetOffensives() {
    _offensives.clear();
    auto append = [this](const auto& attacks) {
        _offensives.insert(_offensives.end(), attacks.begin(), attacks.end());
    };
    for (WeaponData2Base* weapon : Weapons()) {
        if (weapon) {
            append(weapon->OffensivesMelees);
            append(weapon->SubOffensive);
        }
    }
    for (CuisineDataBase* dish : Stomach()) {
        if (dish) {
            append(dish->Offensives);
        }
    }
    return _offensives;
}

void UserStatus::KillMinions() {
    for (WeaponData2Base* weapon : Weapons()) {
        if (weapon) {
            // The weapon's list is emptied before the first minion is killed. The loop runs over
            // the list that was taken out, so a change to `Monsters` during `Kill` can't disturb
            // it, and a second call finds no old minions.
            for (const Ref<Monster>& minion : std::exchange(weapon->Monsters, {})) {
                if (minion) {
                    minion->Kill();
                }
            }
        }
    }
}

// --- Questions ---

int UserStatus::PoisonCount() const {
    const StyleBuild& build = Builds.at(BuildIndex);
    // A weapon counts as one at most, and an empty hand as zero. If the stomach reports 2, the
    // main weapon has poison and the other hand is empty, the result is 3.
    auto poisons = [](const WeaponData2Base* weapon) { return weapon && weapon->HasPoison() ? 1 : 0; };
    return build.Stomach.PoisonCount() + poisons(build.MainWeapon) + poisons(build.SubWeapon);
}

bool UserStatus::IsRecommended(const CuisineData& dish) const {
    return (MainWeapon() && MainWeapon()->IsRecommended(dish)) ||
           (SubWeapon() && SubWeapon()->IsRecommended(dish));
}

bool UserStatus::HasCorpseHarvesters() const {
    return std::ranges::any_of(
        Weapons(), [](const WeaponData2Base* weapon) { return weapon && weapon->IsCorpseHarvester(); });
}

bool UserStatus::IsDoubleAxes() const {
    return MainWeapon() && SubWeapon() && MainWeapon()->IsAxe && SubWeapon()->IsAxe;
}

bool UserStatus::AnyCuisineUpgradedMax() const {
    return std::ranges::any_of(CuisineLevel, [](const auto& entry) {
        const auto& [dish, level] = entry;
        // With three upgrades, level 3 is the maximum and level 2 isn't enough. Dishes without
        // upgrades are excluded, because even level 0 would reach their count of zero.
        return dish && !dish->Upgrades.empty() && level >= CountOf(dish->Upgrades);
    });
}

bool UserStatus::AnyNewForGarbageBag() {
    return ImportantItem2::AnyNew() || CuisineData::AnyNew() || WeaponData2Base::AnyNew();
}

// True for an empty list. The entries must not be null, because `IsCrafted` is read through each
// pointer.
bool UserStatus::AllCooked(std::span<CuisineDataBase* const> dishes) {
    return std::ranges::all_of(dishes, &CuisineDataBase::IsCrafted);
}

bool UserStatus::AllCrafted(std::span<WeaponData2Base* const> weapons) {
    return std::ranges::all_of(weapons, &WeaponData2Base::IsCrafted);
}

// --- Saved games ---

bool UserStatusData::IsKnown() const {
    // A missing list passes, and so do empty keys, which `Export` writes for empty hands and null
    // entries, and the keys of former talks.
    const auto all = [](const auto& keys, auto&& find) {
        return !keys || std::ranges::all_of(*keys, [&](const std::string& key) {
            return key.empty() || IsFormerTalk(key) || find(key);
        });
    };
    // `Read` and `builds` mix dishes and weapons in one list, so a key is accepted if either table
    // has it.
    const auto isDishOrWeapon = [](const std::string& key) {
        return CuisineData::FindById(key) || WeaponData2Base::FindByKey(key);
    };
    const auto isIngredient = [](const IngredientPair& pair) { return Ingredient3::FindByKey(pair.key); };
    const auto isDish = [](const CuisineDetailData& dish) { return CuisineData::FindById(dish.key); };
    return all(ImportantItems, ImportantItem2::FindByKey) && all(Talked, Dialogues2::FindByKey) &&
           all(Cooked, CuisineData::FindById) && all(Crafted, WeaponData2Base::FindByKey) &&
           all(Read, isDishOrWeapon) && all(builds, isDishOrWeapon) && all(Stomach, CuisineData::FindById) &&
           all(teleportingStops, TelportingStopData::FindByKey) &&
           (!Ingredients || std::ranges::all_of(*Ingredients, isIngredient)) &&
           (!cuisineLevels || std::ranges::all_of(*cuisineLevels, isDish));
}

// --- Games begin and end ---

void UserStatus::Clear() {
    CuisineLevel.Clear();
    // Goes through the setters instead of resetting the build, so that both weapons are
    // unequipped.
    SetMainWeapon(nullptr);
    SetSubWeapon(nullptr);
    Ingredients.Clear();
    Crafted.Clear();
    Cooked.Clear();
    TelportingStopUnlocked.Clear();
    Stomach().Clear();
    ImportantItems.Clear();
    Talked.Clear();
    CuisineData::Clear();
    WeaponData2Base::Clear();
    NewGamePlus = false;
}

void UserStatus::StartAnew() {
    // Must come before `Builds` and `BuildIndex` are reset: it unequips the weapons of the current
    // build, which can no longer be found afterwards.
    Clear();
    Builds = {};
    // Otherwise `Export` would save the stored builds of the previous game, and `RestoreBuilds`
    // would bring them back.
    _storedBuilds.reset();
    BuildIndex = 0;
    ExtraCuisine.clear();
    AddHealthMaxPermanent = 0;
    AddSwordDamagePercentPermanent = 0;
    ImportantItemsRead.Clear();
    IngredientRead.Clear();
    CuisineRead.Clear();
    WeaponsRead.Clear();
    GrowingStatus = {};
    // Runs last so that nothing it sets up is wiped by the resets above.
    AtGamesBegin::Run();
}

// Checks all conditions anew at each save, so an achievement that was already earned is passed on
// again. The first two chapters have achievements of their own; later ones count only towards
// those for all food and all weapons. Both tables therefore need at least two chapters.
void UserStatus::GrantAchievements() {
    using enum Achievement;
    const auto& dishes = CuisineData::Chapters;
    const auto& weapons = WeaponData2Base::Chapters;
    const struct {
        Achievement What;
        bool Earned;
    } achievements[] = {
        {ACHIEVEMENT_Chp1Food, AllCooked(dishes[0])},
        {ACHIEVEMENT_Chp2Food, AllCooked(dishes[1])},
        {NEW_ACHIEVEMENT_AllFood, std::ranges::all_of(dishes, AllCooked)},
        {ACHIEVEMENT_Chp1Weapon, AllCrafted(weapons[0])},
        {ACHIEVEMENT_Chp2Weapon, AllCrafted(weapons[1])},
        {NEW_ACHIEVEMENT_AllWeapon, std::ranges::all_of(weapons, AllCrafted)},
        {NEW_ACHIEVEMENT_WarpMessage, CookBooks::FinalWeaponMenu.IsObtained()},
        {NEW_ACHIEVEMENT_CookLevelUp, AnyCuisineUpgradedMax()},
    };
    for (const auto& [achievement, earned] : achievements) {
        if (earned) {
            AchievementManager::GainAchievement(achievement);
        }
    }
}

bool UserStatus::SaveToFile() {
    GrantAchievements();
    // The record in memory is replaced before the file is written, so it holds the new state even
    // if writing fails.
    QSManager::Instance->UserData.UserStatusData = Export();
    return QSManager::Instance->SaveToFile();
}

UserStatusData UserStatus::Export() {
    UserStatusData record;
    // Optional lists are created even if they stay empty. `Load` then clears its own data, whereas
    // a missing list would leave the old entries.
    record.ImportantItems.emplace();
    for (ImportantItem2* item : ImportantItems) {
        if (item) {
            record.ImportantItems->push_back(item->Key);
        }
    }
    record.Talked = KeysOf(Talked);
    record.Cooked = KeysOf(Cooked);
    record.Crafted = KeysOf(Crafted);
    record.Ingredients.emplace();
    for (const auto& [ingredient, count] : Ingredients) {
        if (count > 0) {
            record.Ingredients->push_back({ingredient->Key, static_cast<uint8_t>(count)});
        }
    }
    // Dishes and weapons share this list, and a set keeps a key that occurs in both from being
    // written twice.
    HashSet2<std::string> read;
    for (CuisineDataBase* dish : CuisineData::AllData()) {
        if (dish->IsRead) {
            read.Add(dish->Key());
        }
    }
    for (WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        if (weapon->IsRead) {
            read.Add(weapon->Key());
        }
    }
    record.Read.emplace(read.begin(), read.end());
    record.teleportingStops = KeysOf(TelportingStopUnlocked);
    std::erase(*record.teleportingStops, "");
    record.addHealthMaxPermanent = AddHealthMaxPermanent;
    record.addSwordDamagePercentPermanent = AddSwordDamagePercentPermanent;
    record.cuisineLevels.emplace();
    for (const auto& [dish, level] : CuisineLevel) {
        record.cuisineLevels->push_back({KeyOf(dish), level});
    }
    record.newGamePlus = NewGamePlus;
    record.builds.emplace();
    // While the hero is temporarily without his equipment, the stored builds are the real ones and
    // are saved instead.
    for (StyleBuild& build : _storedBuilds ? *_storedBuilds : Builds) {
        // The order must match `LoadBuilds`: the dishes, the main weapon, the sub weapon, then the
        // next build. If a stomach had six slots, the weapons of the first build would be at 6 and
        // 7, and the second build would start at 8. Empty hands need their empty key, or all later
        // keys would move.
        const auto& dishes = build.Stomach.Export();
        record.builds->insert(record.builds->end(), dishes.begin(), dishes.end());
        record.builds->push_back(KeyOf(build.MainWeapon));
        record.builds->push_back(KeyOf(build.SubWeapon));
    }
    record.buildIndex = BuildIndex;
    return record;
}

void UserStatus::Load(const UserStatusData& record) {
    AddHealthMaxPermanent = record.addHealthMaxPermanent;
    AddSwordDamagePercentPermanent = record.addSwordDamagePercentPermanent;
    LoadKeys(record.ImportantItems, ImportantItems, ImportantItem2::FindByKey);
    LoadKeys(record.Talked, Talked, Dialogues2::FindByKey);
    LoadKeys(record.Cooked, Cooked, CuisineData::FindById);
    LoadKeys(record.Crafted, Crafted, WeaponData2Base::FindByKey);
    if (record.Ingredients) {
        Ingredients = IngredientBag(*record.Ingredients);
    }
    if (record.Read) {
        // A dish or weapon that isn't in the list is marked as unread, so marks from before
        // loading don't survive.
        auto isRead = [&](const std::string& key) {
            return std::ranges::find(*record.Read, key) != record.Read->end();
        };
        for (CuisineDataBase* dish : CuisineData::AllData()) {
            dish->IsRead = isRead(dish->Key());
        }
        for (WeaponData2Base* weapon : WeaponData2Base::AllData()) {
            weapon->IsRead = isRead(weapon->Key());
        }
    }
    LoadKeys(record.teleportingStops, TelportingStopUnlocked, TelportingStopData::FindByKey);
    if (record.cuisineLevels) {
        CuisineLevel.Clear();
        for (const auto& [key, level] : *record.cuisineLevels) {
            // Levels of unknown dishes are dropped, unlike the sets above, which keep a null
            // entry.
            if (CuisineDataBase* dish = CuisineData::FindById(key)) {
                CuisineLevel.Set(dish, level);
            }
        }
    }
    NewGamePlus = record.newGamePlus;
    LoadBuilds(record);
    // `Builds.at` throws for an index outside 0 to 4, so -1 becomes 0 and 7 becomes 4. This has to
    // precede the setters below, because they change the build that the index selects.
    BuildIndex = std::clamp(record.buildIndex, 0, kBuilds - 1);

    // Older saved games have no builds, but only these two weapons and one stomach.
    if (!record.MainWeapon.empty()) {
        SetMainWeapon(WeaponData2Base::FindByKey(record.MainWeapon));
    }
    if (!record.SubWeapon.empty()) {
        SetSubWeapon(WeaponData2Base::FindByKey(record.SubWeapon));
    }
    // Only a complete stomach is imported; with any other size, the dishes from `LoadBuilds` stay.
    if (record.Stomach && record.Stomach->size() == Stomach2::kSlots) {
        Stomach().Import(*record.Stomach);
    }
}

// Cuts the flat list into pieces of `kBuildKeys`, one for each build. If a stomach had six slots,
// ten keys would fill the first build with eight, give the second two dishes and no weapons, and
// leave the other three unchanged. Keys beyond the fifth build are ignored.
void UserStatus::LoadBuilds(const UserStatusData& record) {
    std::span<const std::string> keys;
    if (record.builds) {
        keys = *record.builds;
    }
    for (StyleBuild& build : Builds) {
        if (keys.empty()) {
            return;
        }
        auto own = keys.first(std::min<size_t>(kBuildKeys, keys.size()));
        keys = keys.subspan(own.size());
        auto weapon = [&](size_t place) {
            // The last piece may be too short to contain the weapons; those hands stay empty.
            return place < own.size() ? WeaponData2Base::FindByKey(own[place]) : nullptr;
        };
        // Replaces the build without unequipping its weapons, so that must have happened before,
        // as `StartAnew` does for the current build.
        build = {};
        build.Stomach.Import(own.first(std::min<size_t>(Stomach2::kSlots, own.size())));
        build.MainWeapon = weapon(Stomach2::kSlots);
        build.SubWeapon = weapon(Stomach2::kSlots + 1);
    }
}

}  // namespace pellorin
