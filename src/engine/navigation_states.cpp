/*
 * Runs the grid menus in each frame: the navigator handles the input first, then the cursor is
 * updated. UINavi asks for the hero's state once no grid is current. The other types show the
 * return-to-title dialogue and hide an object on Escape.
 */
#include "engine/navigation_states.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/nav_queue.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "scene/battle_runtime.h"
#include "ui/framework/navigation_cursor.h"

namespace pellorin {

void UINavi::Update(float, pellorin::MainEngine& engine) {
    // Set before the early return below, so that time runs again once the last menu has closed.
    SetTimeScale(NavQueue::Count() > 0 ? 0 : 1, "open menus");
    UINavigatorInput& input = UINavigatorInput::Instance();
    if (!input.Current()) {
        engine.SetNextInputState(engine.HeroControlState);
        UINavigatorCursor::Hide();
        return;
    }
    input.Update();
    UINavigatorCursor::Instance().Update();
}

void PauseGame::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    BattleManager2Component::ShowReturnTitleDialogue(engine);
}

void PauseGame::Update(float, pellorin::MainEngine&) {
    UINavigatorInput::Instance().Update();
    UINavigatorCursor::Instance().Update();
}

void EscToDeactive::Update(float) {
    if (KeyDown(KeyCode::Escape)) {
        Owner().SetActive(false);
    }
}

}  // namespace pellorin
