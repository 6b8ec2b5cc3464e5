#include "progress/main_title_manager.h"

#include "engine/hero_control_state.h"
#include "engine/settings.h"
#include "progress/game_manager.h"

namespace redev {

void MainTitleManager::Initialize(pellorin::MainEngine&) {
    instance = *this;
    QSManager::Instance->Initalize();
    SaveUniversal::Load();
    // PENDING: the title's menu and pages
}

void MainTitleManager::UpdateWith(pellorin::MainEngine&) {
    // PENDING: the menu's navigator and cursor
}

void MainTitleManager::OnDestroy() {
    if (auto state = State.lock()) {
        state->ExitMainTitle();
    }
}

}  // namespace redev
