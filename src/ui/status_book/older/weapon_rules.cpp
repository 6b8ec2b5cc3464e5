/*
 * Makes weapons, puts them into the hero's hands and takes them out again. WeaponSelect::Execute
 * checks the conditions; a new weapon then goes through Craft and RealCraft before WeaponEquip,
 * while a finished one goes straight to WeaponEquip. These steps hand the weapon on in
 * CurrentSelected, which must not be null when RealCraft or WeaponEquip runs. RealCraft takes the
 * price but doesn't save, so WeaponEquip has to follow it.
 */
#include "ui/status_book/older/weapon_rules.h"

#include "components/game/sfx.h"
#include "engine/extension.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/status_book/older/performances.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/older/handheld.h"

namespace pellorin {

WeaponSelect& WeaponSelect::Instance() {
    // Never deleted, so it stays usable while other static objects are destroyed at the end of the
    // program.
    static WeaponSelect& instance = *new WeaponSelect;
    return instance;
}

void WeaponSelect::PopNotEnoughExp() {
    BattleManager2Ui::ShowDenyMsg("所需領悟點不足");
}
void WeaponSelect::PopNoIngre() {
    BattleManager2Ui::ShowDenyMsg("素材不足");
}

void WeaponSelect::Execute(const PageItem& data, MainEngine&) {
    Execute(data.As<WeaponData2Base>());
}

// Experience is checked before ingredients, so a player who lacks both sees only the message about
// experience. The exact amount is enough: if 8 points are required, 8 passes and 7 is refused.
void WeaponSelect::Execute(WeaponData2Base* weapon) {
    CurrentSelected = weapon;
    if (!weapon || FirstMaking::IsUnderWay()) {
        return;
    }
    if (weapon->IsCrafted()) {
        WeaponEquip();
    } else if (QSManager::Instance->UserData.Exp < weapon->ExpRequired) {
        return PopNotEnoughExp();
    } else if (weapon->CanCraft()) {
        Craft(*weapon);
    } else {
        return PopNoIngre();
    }
    GainAchievement();
}

void WeaponSelect::Craft(WeaponData2Base& weapon) {
    // Sets CurrentSelected again because Execute overwrites it even while a first making is under
    // way, before it returns early.
    const auto count = [this, &weapon] {
        CurrentSelected = &weapon;
        RealCraft();
        WeaponEquip();
        if (Made) {
            Made();
        }
    };
    FirstMaking{WeaponCraftingPerformance::PerformanceBase(), &UserData::WeaponCraftingPerformed,
                [&weapon] { ImportantUIOpener::Show(weapon); }, count}
        .Begin();
}

// Relies on the checks in Execute and makes none itself. From 10 points, a weapon that requires 8
// leaves 2.
void WeaponSelect::RealCraft() {
    UserStatus& player = UserStatus::Current();
    player.UseIngredientsFor(*CurrentSelected);
    player.Crafted.Add(CurrentSelected);
    QSManager::Instance->UserData.Exp -= CurrentSelected->ExpRequired;
    for (IWeaponPage* page : UiPages::Instance().WeaponPages()) {
        page->RefreshDetail();
    }
}

void WeaponSelect::WeaponEquip() {
    WeaponData2Base& weapon = *CurrentSelected;
    UserStatus& player = UserStatus::Current();
    weapon.MainHand() ? player.SetMainWeapon(&weapon) : player.SetSubWeapon(&weapon);
    using OlderWeapons = quastel::arms::HandheldComponentManager;
    if (const OlderWeapons* older = OlderWeapons::Instance()) {
        if (const auto& held = older->Currents[weapon.MainHand() ? OlderWeapons::Main : OlderWeapons::Sub]) {
            held->Detach();
        }
    }

    BattleManager2Ui& overlay = BattleManager2Ui::Instance();
    IWeaponPage& page = ShownOrFirst(UiPages::Instance().WeaponPages());
    page.RefreshDetail();
    // The icon flies only if the page has a rect for both ends; CellOf gives null if it finds no
    // cell for the weapon.
    if (const Rect *cell = page.CellOf(weapon), *hand = page.HandOf(weapon); cell && hand) {
        overlay.Fly(cell->Owner(), hand->Owner(), weapon.Icon());
    }
    if (FlyFrom && FlyTo) {
        overlay.Fly(FlyFrom->Owner(), FlyTo->Owner(), weapon.Icon());
    }
    player.Refresh();
    player.SaveToFile();
    Sfx::PlayOneShot("event:/UISfx/WeaponEquip", {});
}

// Grants the achievement for making all weapons of chapter 1. Reads this from the older list
// `UserData::WeaponCrafting`.
void WeaponSelect::GainAchievement() {
    const WeaponDataList* weapons = WeaponDataList::Instance();
    const int all = weapons ? CountOf(weapons->Readies) : 0;
    // Without the first test, an empty or absent list would grant the achievement at once, since 0
    // >= 0.
    if (all > 0 && QSManager::Instance->UserData.WeaponCrafting().CountOfPracticed() >= all) {
        AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Chp1Weapon);
    }
}

void WeaponUnequip::Execute(const PageItem& data, MainEngine&) {
    if (const auto* weapon = data.As<WeaponData2Base>()) {
        Execute(weapon);
    }
}

// The null tests keep a missing weapon from matching an empty hand.
void WeaponUnequip::Execute(const WeaponData2Base* weapon) {
    UserStatus& player = UserStatus::Current();
    if (weapon && weapon == player.MainWeapon()) {
        player.SetMainWeapon(nullptr);
    }
    if (weapon && weapon == player.SubWeapon()) {
        player.SetSubWeapon(nullptr);
    }
    player.Refresh();
    Sfx::PlayOneShot("event:/UISfx/WeaponUnequip", {});
}

}  // namespace pellorin
