/*
 * Builds the progress of a player who has just reached chapter 2 or 3, and loads the first scene
 * of that chapter. Both starts take the same path: ForgetRecord resets the save data, BeginWith
 * fills in experience, dishes and weapons, then the key items are replaced, the pages are closed
 * and the scene is loaded. The scene comes last, so it starts with the finished progress.
 */
#include "combat/battle_manager.h"
#include "debug/debug_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"

// What the player has when a developer starts a game at a later chapter.
namespace redev::quastel {
namespace {

using pellorin::CookBooks;
using pellorin::ImportantItem2;
using pellorin::Recipes;
using pellorin::SpecialItems;
using pellorin::UserStatus;

ImportantItem2* const kItemsOfChapter1[] = {
    &SpecialItems::ImportantItem_DoubleJump,
    &SpecialItems::ImportantItem_WallClimb,
    &SpecialItems::ImportantItem_AirDash,
    &SpecialItems::ImportantItem_Dash,
    &CookBooks::Boss1,
    &CookBooks::Boss2,
    &CookBooks::Boss3,
    &CookBooks::Boss4,
    &Recipes::RecipePage_painkiller,
    &Recipes::RecipePage_Berzerk,
    &Recipes::RecipePage_CocoPowder,
    &Recipes::RecipePage_EnlightenMushroom,
    &Recipes::RecipePage_HotPot,
    &Recipes::RecipePage_WaterShield,
    &Recipes::RecipePage_WeightAttack,
    &Recipes::RecipePage_DoubleHitImproved,
    &pellorin::ImportantItemsWip::PelkosSecretRecipes,
    &Recipes::Scythe,
    &SpecialItems::GarbageBag,
    &pellorin::ImportantItems::Doublejump_ItemData,
};
ImportantItem2* const kItemsOfChapter2[] = {
    &SpecialItems::DoubleAirDash,  &SpecialItems::Vacuum,          &SpecialItems::WaterDash,
    &SpecialItems::WaterQuickFall, &SpecialItems::TripleJump,      &SpecialItems::AntiGr,
    &CookBooks::GunMenu,           &CookBooks::GrillCusineMenu_01, &CookBooks::LakeCusineMenu,
    &CookBooks::LabCusineMenu,     &CookBooks::SnowCusineMenu,
};
constexpr size_t kStopsBeyondChapter2 = 5;

void Add(std::span<ImportantItem2* const> items) {
    for (ImportantItem2* item : items) {
        UserStatus::Current().SetKeyItem(*item, true);
    }
}

// Starts a game in which the player has already made all dishes and weapons of the first `chapters` chapters.
// Nothing else has happened in this game.
void BeginWith(int exp, size_t chapters) {
    QSManager::Instance->UserData.Exp = exp;
    UserStatus& player = UserStatus::Current();
    player.Ingredients.Clear();
    player.AddHealthMaxPermanent = player.AddSwordDamagePercentPermanent = 0;
    player.Talked.Clear();
    player.Cooked.Clear();
    player.Crafted.Clear();
    // Adds whole chapters from the front: with `chapters` = 2, the lists at index 0 and 1. The
    // number must not be greater than the number of chapter lists.
    for (size_t chapter = 0; chapter < chapters; ++chapter) {
        for (pellorin::CuisineDataBase* dish : pellorin::CuisineData::Chapters[chapter]) {
            player.Cooked.Add(dish);
        }
        for (pellorin::WeaponData2Base* weapon : pellorin::WeaponData2Base::Chapters[chapter]) {
            player.Crafted.Add(weapon);
        }
    }
    // These marks are on the shared dish and weapon objects, not in UserStatus, so clearing the
    // lists above doesn't reset them.
    for (pellorin::CuisineDataBase* dish : pellorin::CuisineData::AllData()) {
        dish->IsRead = false;
    }
    for (pellorin::WeaponData2Base* weapon : pellorin::WeaponData2Base::AllData()) {
        weapon->IsRead = false;
        weapon->SetIsNewArrival(false);
    }
}

}  // namespace

void DebugManager::StartFromChapter2() {
    // Must run before BeginWith. It collects the orbs that are still in the air, and their
    // experience would otherwise be added to the amount that BeginWith sets.
    ForgetRecord();
    BeginWith(4000, 1);
    UserStatus::Current().ImportantItems.Clear();
    Add(kItemsOfChapter1);
    ClosePages();
    BattleManager::LoadScene("_21_AreRiShan_BurningCorpse", "");
}

void DebugManager::StartFromChapter3() {
    ForgetRecord();
    BeginWith(8000, 2);
    UserStatus& player = UserStatus::Current();
    // BeginWith leaves the key items alone, so those of the previous game have to go here.
    player.ImportantItems.Clear();
    Add(kItemsOfChapter1);
    Add(kItemsOfChapter2);
    const auto pages = Recipes::List();
    const auto first = std::ranges::find(pages, &Recipes::RecipePage_LastLife);
    // The pages from LastLife to BoneShield, both included, because std::next moves the end one
    // past BoneShield. Both pages must be in the list, in this order.
    Add({first, std::next(std::ranges::find(pages, &Recipes::RecipePage_BoneShield))});
    player.TelportingStopUnlocked.Clear();
    const auto stops = pellorin::TelportingStopData::Datas();
    // Leaves out the stops at the end of the list: of 12 stops, the first 7 are unlocked. The list
    // needs at least kStopsBeyondChapter2 entries, because the subtraction is unsigned.
    for (pellorin::TelportingStopData* stop : stops.first(stops.size() - kStopsBeyondChapter2)) {
        player.TelportingStopUnlocked.Add(stop);
    }
    ClosePages();
    BattleManager::LoadScene("_Chpt03_00_DeepRuin_1", "");
}

}  // namespace redev::quastel
