/*
 * Opens and animates the panel at a broken chest, and lights the signs of the moves that the hero
 * has learned. Both components poll in `Update`: one reads the E key, the other compares the
 * progress data with its five items and only ever switches signs on.
 */
#include "ui/chapter/older/older_panels.h"

#include "host/base/log.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel {

void FixChestUI::Fields(FieldList& fields) {
    fields.Add("_FixUI", _FixUI).Add("OpenE", OpenE);
}

void FixChestUI::Update(float) {
    if (KeyDown(KeyCode::E)) {
        _FixUI->SetActive(true);
    }
}

void FixChestUI::OpenUI() {
    OpenE->Play("BrokenChestUIOpen");
}
void FixChestUI::CloseUI() {
    OpenE->Play("BrokenChestIdle");
}

void FixChestUI::Repair() {
    LogMessage("Turd");
    if (ScreenConsole* console = ScreenConsole::Instance.Get()) {
        console->Log("You are a turd", {}, {});  // untranslated
    }
}

void MoveingAbility_Vruna::Fields(FieldList& fields) {
    fields.Add("DoubleJumpItem", DoubleJump.Item).Add("DoubleJump", DoubleJump.Sign);
    fields.Add("DashItem", Dash.Item).Add("Dash", Dash.Sign);
    fields.Add("AirDashItem", AirDash.Item).Add("AirDash", AirDash.Sign);
    fields.Add("WallClimbItem", WallClimb.Item).Add("WallClimb", WallClimb.Sign);
    fields.Add("DeadPersonHeartItem", DeadPersonHeart.Item).Add("DeadPersonHeart", DeadPersonHeart.Sign);
}

bool MoveingAbility_Vruna::Contains(const AchievementData& data) {
    // Either source is enough: a key item known to the manager, or an entry with the same key
    // among the saved important items. The manager must exist before the first update.
    return QSManager::Instance->HasKeyItem(data.Key) ||
           QSManager::Instance->UserData.ImportantItems().Contains(data.Key);
}

void MoveingAbility_Vruna::Check() {
    for (const Ability* ability : {&DoubleJump, &Dash, &AirDash, &WallClimb, &DeadPersonHeart}) {
        if (Contains(ability->Item->AchievementData())) {
            ability->Sign->SetActive(true);
        }
    }
    // This cuisine shows the sign even without the item. Nothing here hides a sign, so it stays
    // after the cuisine is taken off.
    if (pellorin::CuisineData2List_c1::DoubleJump.IsEquipt()) {
        DoubleJump.Sign->SetActive(true);
    }
}

}  // namespace redev::quastel
