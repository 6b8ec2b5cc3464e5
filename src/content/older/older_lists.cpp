#include "content/older/older_lists.h"

#include <map>

#include "bullets/rigid_bullets.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/hero_modules.h"
#include "host/drawing/picture.h"
#include "progress/key_items.h"
#include "progress/name_records.h"
#include "progress/older_lists.h"
#include "tables/dialogues/dialogues_list.h"
#include "weapons/launching.h"
#include "weapons/play_animation_clip.h"
#include "weapons/summoned_fx.h"
#include "weapons/weapon_data2.h"

namespace content {
namespace {

using pellorin::WeaponData2Base;
using redev::ItemData;

// The kinds of weapons, which older pages show as headings. A weapon belongs to the first kind that fits.
struct Kind {
    std::string_view Name;
    bool (*Fits)(const WeaponData2Base& weapon);
};
bool IsThrown(const WeaponData2Base& weapon) {
    return weapon.Key() == "MorningTestical" || weapon.Key().ends_with("Vial");
}
bool StrikesAsSword(const WeaponData2Base& weapon) {
    const pellorin::AttackData2* blow = weapon.FirstAttackData();
    return blow && blow->IsSword;
}
constexpr Kind kKinds[] = {
    {"鐮刀類", [](const WeaponData2Base& weapon) { return weapon.IsScythe; }},
    {"盾牌類", [](const WeaponData2Base& weapon) { return weapon.IsShield(); }},
    {"刀劍類", [](const WeaponData2Base& weapon) { return weapon.IsSword; }},
    {"斧頭類", [](const WeaponData2Base& weapon) { return weapon.IsAxe && weapon.MainHand(); }},
    {"短斧類", [](const WeaponData2Base& weapon) { return weapon.IsAxe; }},
    {"匕首", [](const WeaponData2Base& weapon) { return weapon.IsDagger; }},
    {"長矛類", [](const WeaponData2Base& weapon) { return weapon.IsSpear; }},
    {"法杖類", [](const WeaponData2Base& weapon) { return weapon.IsStaff; }},
    {"弓箭", [](const WeaponData2Base& weapon) { return weapon.Key().ends_with("Bow_Recipe"); }},
    {"投擲類", IsThrown},
    {"刀劍類", StrikesAsSword},  // a light sword for the sub hand, whose `IsSword` is false
    {"棒槌類",
     [](const WeaponData2Base& weapon) { return weapon.Key().ends_with("Rod") || weapon.Key() == "Stick"; }},
    {"魔法道具", [](const WeaponData2Base&) { return true; }},
};

std::string_view KindOf(const WeaponData2Base& weapon) {
    return std::ranges::find_if(kKinds, [&weapon](const Kind& kind) { return kind.Fits(weapon); })->Name;
}

// Makes the older item for each key. If two tables have the same key, both use the same item. Only weapons
// always get an item of their own.
class ItemMaker {
public:
    explicit ItemMaker(redev::AllItem& all) : _all(all) {}

    // Returns the item for `key`, and creates it if it doesn't exist yet. If `folder` is set, the item's
    // image is the file `key` in this folder.
    std::shared_ptr<ItemData> Make(const std::string& key, auto&& record, std::string_view folder = {}) {
        std::shared_ptr<ItemData>& item = _made[key];
        if (!item) {
            item = MakeAlone(key, record, folder);
            _all.Datas.push_back(item);
        } else if (!item->Sprite) {
            item->Sprite = PictureOf(key, folder);
        }
        return item;
    }
    // If a weapon is also an ingredient, makes a second item for it, with the weapon's own name and image.
    std::shared_ptr<ItemData> MakeWeapon(WeaponData2Base& weapon) {
        constexpr std::string_view kFolder = "weapon";
        const auto ingredient = _made.find(weapon.Key());
        if (ingredient == _made.end()) {
            return Make(weapon.Key(), weapon, kFolder);
        }
        std::shared_ptr<ItemData> item = MakeAlone(weapon.Key(), weapon, kFolder);
        item->Ingredient3 = ingredient->second->Ingredient3;
        return item;
    }
    // Returns the `ItemData` that was made for a key item, or null if `item` is null.
    std::shared_ptr<ItemData> Of(const pellorin::ImportantItem2* item) const {
        return item ? _made.at(item->Key) : nullptr;
    }
    redev::Items Of(const pellorin::IngredientPairs3& pairs) const {
        std::vector<std::shared_ptr<ItemData>> pieces;
        for (const pellorin::IngredientPair3& pair : pairs) {
            pieces.insert(pieces.end(), pair.Count, _made.at(pair.Ingredient->Key));
        }
        redev::Items items;
        items.SetArray(std::move(pieces));
        return items;
    }

private:
    static const host::Picture* PictureOf(const std::string& key, std::string_view folder) {
        const std::string name = std::string(folder) + "/" + key;
        return host::HasPicture(name) ? host::FindPicture(name) : nullptr;
    }
    static std::shared_ptr<ItemData> MakeAlone(const std::string& key, auto&& record,
                                               std::string_view folder) {
        auto item = std::make_shared<ItemData>();
        item->AssetName = key;
        item->Apply(record);
        item->Beta = false;
        if (!folder.empty()) {
            // Finds the image by its file name, because the scenes in which `Apply` looks for icons are
            // loaded later.
            item->Sprite = PictureOf(key, folder);
        }
        return item;
    }

    redev::AllItem& _all;
    std::map<std::string, std::shared_ptr<ItemData>> _made;
};

// Returns the dish's description. If the older effect of the dish is loaded, describes this effect instead,
// because its numbers are different.
std::string WordsOf(pellorin::CuisineData& dish) {
    namespace dishes = redev::quastel::dishes;
    if (const dishes::BuffRefresher* effects = redev::FindOnce<dishes::BuffRefresher>(true).Get()) {
        const auto effect = std::ranges::find_if(
            effects->AllComponent, [&dish](const auto& one) { return one && one->Name() == dish.Key(); });
        std::string words;
        if (effect != effects->AllComponent.end()) {
            words = dishes::DescribeForUICollector().Collect(**effect);
            words.erase(words.find_last_not_of("\n ") + 1);
        }
        if (!words.empty()) {
            return words;
        }
    }
    return dish.FormatedDescription();
}

// Adds the dish's effect to `buffs`, and its recipe to `recipes`.
void AddDish(pellorin::CuisineData& dish, const std::string& key, ItemMaker& items, redev::AllBuffs& buffs,
             std::vector<std::shared_ptr<redev::BuffRecipe>>& recipes) {
    auto recipe = std::make_shared<redev::BuffRecipe>();
    recipe->AssetName = key;
    recipe->BetaOnly = false;
    recipe->SortingOrder = static_cast<int>(recipes.size());
    recipe->ItemData = items.Make(key, dish, "dish");
    recipe->ItemData->Describes = [&dish] { return WordsOf(dish); };
    recipe->ItemData->Exp = 0;  // cooking costs experience, and gives none
    recipe->BuffDescription = recipe->ItemData->Description();
    recipe->Needs = {.Ingredients = items.Of(dish.Ingredients3),
                     .InfoUnlocker = items.Of(dish.RequirdRecipe),
                     .ExpRequired = dish.ExpRequired};
    recipe->Price = dish.ExpRequired;
    recipe->Dish = &dish;
    recipe->Buff = std::make_shared<redev::BuffData>();
    recipe->Buff->AssetName = key;
    recipe->Buff->Recipe = recipe.get();
    buffs.Datas.push_back(recipe->Buff);
    recipes.push_back(std::move(recipe));
}

// A recipe of the first cooking stations. It uses the ingredients of the dish whose key is `Dish`.
struct StationRecipe {
    std::string_view Dish;
    redev::quastel::Method::Flags Method;
    float Seconds = 5;
};
using enum redev::quastel::Method::Flags;
constexpr StationRecipe kRecipes[] = {
    {"SwordFallingSlashRecipe", Grill, 9},
    {"IncreaseHealthMaxRecipe", Grill, 3},
    {"DoubleJump", Grill, 3},
    {"SwimFastRecipe", Grill, 3},
    {"PoisonHitRecipe", Grill, 4},
    {"ThunderArrowRecipe", Simmer, 20},
    {"StaffCastSpeedBuffRecipe", Simmer, 6},
    {"AxeAngryRecipe", Simmer, 20},
    {"BerserkerRecipe", Simmer, 8},
    {"WaspHiveBuffRecipe", Simmer, 12},
    {"AnalgesicsRecipe", Simmer, 12},
    {"StarBustStreamRecipe", Simmer, 15},
    {"SnailShellRecipe", Simmer, 10},
    {"WaveAxeBuffRecipe", Simmer, 10},
    {"SwordJumperSlashRecipe", Simmer, 5},
    {"MushroomHeadRecipe", Simmer, 10},
    {"CrabWaterShieldRecipe", Simmer, 10},
    {"LighteningTrailRecipe", Simmer, 15},
};

void AddStationRecipes(redev::OlderLists& lists) {
    using redev::quastel::Recipe;
    for (const StationRecipe& row : kRecipes) {
        const auto dish = lists.AllBuffRecipes.Find(row.Dish);
        auto recipe = std::make_shared<Recipe>();
        recipe->AssetName = row.Dish;
        recipe->Result = redev::Item(dish->ItemData);
        recipe->Ingredients = dish->Needs.Ingredients;
        recipe->Method = row.Method;
        recipe->RequiringSeconds = row.Seconds;
        recipe->Description = "{0}秒";  // the cookbook replaces {0} with the number of seconds
        lists.Recipes.push_back(std::move(recipe));
    }
    lists.NoRecipe = std::make_shared<Recipe>();
    lists.NoRecipe->Result = redev::Item(lists.AllItem.Find("None"));
}

// Returns the data of the weapon's usual attack. If it has none, returns the data of its shots, spells or
// bashes. Returns null if no table has its damage.
const pellorin::AttackData2* AttackDataOf(const WeaponData2Base& weapon) {
    using namespace pellorin;
    if (const AttackData2* usual = weapon.FirstAttackData()) {
        return usual;
    }
    for (const auto& shot : weapon.OnEnableToCallbacks) {
        if (const auto* launch = dynamic_cast<const WeaponBulletLaunch*>(shot.get())) {
            const auto* thrown = dynamic_cast<const BulletEmitter2RigidBody*>(launch->BulletEmitter.get());
            const bool bursts = thrown && thrown->CollidingFx && thrown->CollidingFx->AttackData;
            return (bursts ? thrown->CollidingFx->AttackData : launch->BulletEmitter->AttackData()).get();
        }
        if (const auto* splash = dynamic_cast<const SummonFxAt*>(shot.get())) {
            return splash->HeroSummonFx.AttackData.get();
        }
    }
    for (const auto& letGo : weapon.OnKeyUp) {
        if (const auto* bash = dynamic_cast<const PlayAnimationClip*>(letGo.get())) {
            return bash->AttackData_Any.get();
        }
        if (const auto* beam = dynamic_cast<const SummonFxAt*>(letGo.get())) {
            return beam->HeroSummonFx.AttackData.get();
        }
        if (const auto* spell = dynamic_cast<const SummonFxAtHeroTarget*>(letGo.get())) {
            return spell->HeroSummonFx.AttackData.get();
        }
    }
    return nullptr;
}

std::shared_ptr<redev::quastel::AttackData> AttackOf(const WeaponData2Base& weapon) {
    auto attack = std::make_shared<redev::quastel::AttackData>();
    if (const pellorin::AttackData2* record = AttackDataOf(weapon)) {
        attack->Apply(*record);
    } else {
        attack->CanTriggerMeleeWeaponEffort = true;
    }
    attack->Name = redev::TranslationRow(weapon.Name);
    return attack;
}

void AddWeapon(WeaponData2Base& record, ItemMaker& items, redev::OlderLists& lists) {
    auto weapon = std::make_shared<redev::WeaponData>();
    weapon->AssetName = record.Key();
    weapon->BetaOnly = false;
    weapon->SortingOrder = lists.Weapons.Count();
    weapon->MainHand = record.MainHand();
    weapon->IsSword = record.IsSword;
    weapon->Category = KindOf(record);
    weapon->ExpRequired = record.ExpRequired;
    weapon->ItemData = items.MakeWeapon(record);
    weapon->ItemData->Exp = 0;  // forging costs experience, and gives none
    weapon->ItemData->Describes = [&record] { return record.DescriptionFormated(); };
    weapon->IngredientItems = items.Of(record.Ingredients3);
    weapon->InfoUnlocker = items.Of(record.RequirdRecipe);
    weapon->AttackDatas.push_back(AttackOf(record));
    weapon->Story = {};  // no weapon has a story yet
    weapon->WeaponData2 = &record;
    lists.Weapons.Datas.push_back(std::move(weapon));
}

}  // namespace

std::shared_ptr<redev::OlderLists> MakeOlderLists() {
    auto lists = std::make_shared<redev::OlderLists>();
    ItemMaker items(lists->AllItem);
    for (pellorin::ImportantItem2* item : pellorin::ImportantItem2::AllDatas()) {
        items.Make(item->Key, *item);
    }
    for (pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
        items.Make(ingredient->Key, *ingredient)->Ingredient3 = ingredient;
    }
    const auto addDishes = [&](int chapter, auto& recipes) {
        for (pellorin::CuisineDataBase* dish : pellorin::CuisineData::Chapters[chapter]) {
            AddDish(dynamic_cast<pellorin::CuisineData&>(*dish), dish->Key(), items, lists->AllBuffs,
                    recipes);
        }
    };
    addDishes(0, lists->AllBuffRecipes.Datas);
    addDishes(1, lists->OtherRecipes);
    for (const auto& [key, number] : redev::Buff::ShieldDishes) {
        AddDish(*redev::Buff(key).GetCusineData2(), std::string(key), items, lists->AllBuffs,
                lists->OtherRecipes);
    }
    for (WeaponData2Base* weapon : WeaponData2Base::Chapters[0]) {
        AddWeapon(*weapon, items, *lists);
    }
    lists->Weapons.SortByCategory();
    for (const pellorin::Dialogues2* talk : pellorin::DialoguesList::Table()) {
        lists->AllDialogues.Datas.push_back(std::make_shared<redev::Dialogues>(*talk));
    }
    // The stronger the hero's weapons, the more damage his poisonous breath does.
    for (const auto& buff : lists->AllBuffs) {
        if (buff->Key() == "PoppyPoisonRecipe") {
            auto& grows = buff->AddingHeroWeaponDamageWithScaler;
            grows.BasicAttack = std::make_shared<redev::quastel::AttackData>();
            grows.BasicAttack->Damage = {};
            grows.BasicAttack->Damage.Poison = 10;
            grows.Scaler = redev::quastel::DamageTypes(0.5f);
        }
    }
    lists->AllItem.Readies = lists->AllItem.Datas;
    lists->AllDialogues.Readies = lists->AllDialogues.Datas;
    lists->AllItem.Init();
    lists->AllDialogues.Init();
    lists->AllBuffs.Init();
    lists->AllBuffRecipes.Init();
    lists->Weapons.Init();
    AddStationRecipes(*lists);
    return lists;
}

}  // namespace content
