#include "kitchen.h"

#include <algorithm>
#include <functional>

#include "cuisine/cuisine_data.h"
#include "engine/main_engine.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "weapons/raising_shield.h"
#include "weapons/war_hammer.h"
#include "weapons/weapon_data2.h"

namespace player {
namespace {

using pellorin::CuisineData;
using pellorin::CuisineDataBase;
using pellorin::UserStatus;
using pellorin::WeaponData2Base;

// The damage a second of a blade that is swung. Returns 0 for all that the scripted player can't use: other
// weapons, and hammers that must be raised first.
float WorthOf(const WeaponData2Base& weapon) {
    const pellorin::AttackData2* blow = weapon.FirstAttackData();
    if (!weapon.MainHand() || weapon.IsStaff || weapon.IsChain || !blow || !blow->IsMelee ||
        dynamic_cast<const pellorin::WeaponDataWarHammer*>(&weapon)) {
        return 0;
    }
    const float rhythm = weapon.IsDagger ? 0.37f : weapon.IsScythe ? 0.7f : weapon.IsAxe ? 0.6f : 0.48f;
    if (weapon.Combos.empty()) {
        return static_cast<float>(blow->Damage.AsInt()) / rhythm;
    }
    float sum = 0;
    for (const auto& combo : weapon.Combos) {
        sum += static_cast<float>(combo.Damage());
    }
    return sum / static_cast<float>(weapon.Combos.size()) / rhythm;
}

// A weapon's worth in the other hand. The mace comes first, because its raised blow outdoes any blade, then
// the orb that heals, then the best shield.
int WorthBeside(const WeaponData2Base& weapon) {
    constexpr int kMaceScore = 2000, kDrinkScore = 1000;  // more than any shield absorbs
    return weapon.MainHand()              ? 0
           : weapon.Key() == "StunMace"   ? kMaceScore
           : weapon.Key() == "HealingOrb" ? kDrinkScore
           : weapon.IsShield()            ? weapon.RaisingShield()->AbsorbDamageMax
                                          : 0;
}

// A dish's worth to the hero. Dishes that give health come first, then those that the menu recommends for his
// weapons; among the rest, those of later chapters and the more expensive ones. He avoids a pact that makes
// each hit worse, and the dish that makes both hands strike together, because each stroke of the blade would
// drop the mace before it is raised. He also avoids dishes that save him from death or heal each hit: they
// would hide unfair attacks.
int WorthOf(CuisineDataBase& dish) {
    constexpr int kFirstScore = 1'000'000, kSuitableScore = 100'000, kScorePerChapter = 20'000;
    static constexpr std::string_view kHealth[] = {"IncreaseHealthMaxRecipe", "AxeMasterRecipe",
                                                   "HealthRegenerationGuavaJuiceRecipe"};
    static constexpr std::string_view kShunned[] = {"GlassCannon", "DoubleWeapon", "LastLifeRecipe",
                                                    "HitHealthRegenerationRecipe"};
    if (std::ranges::find(kHealth, dish.Key()) != std::end(kHealth)) {
        return kFirstScore;
    }
    if (std::ranges::find(kShunned, dish.Key()) != std::end(kShunned)) {
        return 0;
    }
    if (dish.Key() == "DoubleJump") {  // until the hero can do that without it
        return pellorin::SpecialItems::ImportantItem_DoubleJump.IsObtained() ? 0 : kFirstScore;
    }
    int chapter = static_cast<int>(CuisineData::Chapters.size()) - 1;
    while (chapter > 0 && std::ranges::find(CuisineData::Chapters[static_cast<size_t>(chapter)], &dish) ==
                              CuisineData::Chapters[static_cast<size_t>(chapter)].end()) {
        --chapter;
    }
    auto* data = dynamic_cast<CuisineData*>(&dish);
    const int suits = data && data->RecommendedingScore() > 0 ? kSuitableScore : 0;
    return suits + chapter * kScorePerChapter + dish.ExpRequired + 1;
}

// Whether the hero has the recipe: those of later chapters are in a book of their own.
bool HasRecipe(const CuisineDataBase& dish) {
    return pellorin::CookBooks::GrillCusineMenu_01.IsObtained() ||
           std::ranges::find(CuisineData::Chapters[0], &dish) != CuisineData::Chapters[0].end();
}

bool IsNew(CuisineDataBase& dish) {
    return !dish.IsCrafted() && HasRecipe(dish) && dish.CanCraft();
}
bool IsNew(WeaponData2Base& weapon) {
    return !weapon.IsCrafted() && weapon.CanCraft();
}

void Eat(const std::vector<CuisineDataBase*>& dishes) {
    auto& stomach = UserStatus::Current().Stomach();
    for (size_t slot = 0; slot < pellorin::Stomach2::kSlots; ++slot) {
        stomach.Set(static_cast<int>(slot), nullptr);
    }
    for (size_t slot = 0; slot < dishes.size(); ++slot) {
        stomach.Set(static_cast<int>(slot), dishes[slot]);
    }
}

void BringUp(CuisineDataBase& dish) {
    const int& experience = redev::QSManager::Instance->UserData.Exp;
    while (dish.CanUpgrade() && dish.IsExpEnoughForUpgrade() &&
           dish.Upgrades[static_cast<size_t>(dish.GetLevel())].Price <= experience / 2) {
        pellorin::MainEngine::Instance()->Upgrade(&dish);
    }
}

}  // namespace

std::vector<std::string> made;

bool CanCookAnew() {
    return std::ranges::any_of(CuisineData::AllData(), [](auto* dish) { return IsNew(*dish); });
}
bool CanForgeAnew() {
    return std::ranges::any_of(WeaponData2Base::AllData(), [](auto* weapon) { return IsNew(*weapon); });
}

void Cook() {
    UserStatus& player = UserStatus::Current();
    while (CanCookAnew()) {  // the hero's first dish teaches him others
        for (CuisineDataBase* dish : CuisineData::AllData()) {
            if (IsNew(*dish)) {
                player.Cooked.Add(dish);
                made.emplace_back(dish->Key());
            }
        }
        player.SetKeyItem(pellorin::ImportantItems::FirstCuisine(), true);
    }
    std::vector<CuisineDataBase*> best;
    std::ranges::copy_if(CuisineData::AllData(), std::back_inserter(best), &CuisineDataBase::IsCrafted);
    std::ranges::sort(best, std::greater(), [](auto* dish) { return WorthOf(*dish); });
    best.resize(std::min<size_t>(best.size(), pellorin::Stomach2::kSlots));
    Eat(best);
    std::ranges::for_each(best, [](auto* dish) { BringUp(*dish); });
    player.Refresh();
}

void Forge() {
    UserStatus& player = UserStatus::Current();
    WeaponData2Base *best = player.MainWeapon(), *beside = player.SubWeapon();
    for (WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        if (IsNew(*weapon)) {
            player.Crafted.Add(weapon);
            made.emplace_back(weapon->Key());
        }
        if (weapon->IsCrafted()) {
            best = WorthOf(*weapon) > (best ? WorthOf(*best) : 0) ? weapon : best;
            beside = WorthBeside(*weapon) > (beside ? WorthBeside(*beside) : 0) ? weapon : beside;
        }
    }
    if (best != player.MainWeapon()) {
        player.SetMainWeapon(best);
    }
    if (beside != player.SubWeapon()) {
        player.SetSubWeapon(beside);
    }
    player.Refresh();
}

}  // namespace player
