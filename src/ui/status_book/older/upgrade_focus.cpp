/*
 * Moves the cursor between the upgrade and the cook button of the chosen dish and carries out what
 * the player confirms. UpgradeState owns EatState and passes control down to it; EatState returns
 * through a weak pointer, and both give control back to the hero's state when the player leaves.
 * Both act on CuisineData::Selected.
 */
#include "ui/status_book/older/upgrade_focus.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/input/input.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/status_book/older/dish_rules.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

SmartCuisineUi2& Page() {
    return *UiPages::Instance().Cuisine_c2;
}

bool IsLeavingKeyDown(const UserInput& input) {
    return input.Deny.IsDown() || input.Left.IsDown() || KeyHeld(KeyCode::Mouse0);
}

}  // namespace

void UpgradeState::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    Page().ShowUpgradeHint();
    engine.Ui->Hover(Page().UpgradeButtonRect());
}

void UpgradeState::Exit() {
    Page().HideUpgradeHint();
}

void UpgradeState::Update(float, pellorin::MainEngine& engine) {
    CuisineDataBase* dish = CuisineData::Selected;
    if (engine.Input->Confirm.IsDown()) {
        // UpgradeSelected expects that a further level exists and that the experience suffices, so
        // both are checked first.
        if (dish && dish->CanUpgrade() && dish->IsExpEnoughForUpgrade()) {
            Page().UpgradeSelected();
        } else {
            BattleManager2Ui::ShowDenyMsg("所需領悟點不足");
        }
    }
    if (IsLeavingKeyDown(*engine.Input)) {
        engine.SetNextInputState(engine.HeroControlState);
    }
    if (engine.Input->Down.IsDown()) {
        if (dish && dish->ShowCookButton()) {
            // Must be set before the switch, because EatState uses it to go back up. It is weak
            // since this state owns _eat; a shared pointer would keep both alive forever.
            _eat->UpgradeState = weak_from_this();
            engine.SetNextInputState(_eat);
        } else {
            engine.SetNextInputState(engine.HeroControlState);
        }
    }
}

void EatState::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(Page().CookButtonRect());
}

void EatState::Update(float, pellorin::MainEngine& engine) {
    if (engine.Input->Confirm.IsDown()) {
        ConfirmEat::Instance().Use(CuisineData::Selected, engine, false);
    }
    if (IsLeavingKeyDown(*engine.Input)) {
        engine.SetNextInputState(engine.HeroControlState);
    }
    if (engine.Input->Up.IsDown()) {
        engine.SetNextInputState(UserInputState::UpgradeState.lock());
    }
}

}  // namespace pellorin
