/*
 * Draws a debug window anew in each update and acts on a button in the same call that reports its
 * press. The buttons lead along four routes: an older page, a battle scene, the navigation queue,
 * or the next input state of the main engine.
 */
#include "debug/pages_window.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "debug/debug_manager.h"
#include "engine/main_engine.h"
#include "engine/nav_queue.h"
#include "engine/options_menu.h"
#include "engine/ui.h"
#include "host/debug/debug_window.h"
#include "progress/game_manager.h"
#include "ui/legacy/older_pages.h"
#include "ui/status_book/older/status_book.h"

namespace redev::quastel {

void PagesWindow::Update(float) {
    const DebugManager* manager = DebugManager::Instance();
    // Any open UI of the game hides this window, so its buttons can't start a second page on top
    // of the first.
    if (!DebugManager::DebugMode() || !manager || !manager->ShowsInterface() ||
        QSManager::Instance->AnyUIOpened()) {
        return;
    }
    constexpr Vec2 kPlace{958, 660};  // below the pause button
    constexpr float kWidth = 312;
    DebugWindow window("Pages", kPlace, kWidth, true);
    window.Row(2);
    // Shared by the listed names and by Forest, which is offered separately after them.
    auto offer = [&window](std::string_view name) {
        if (window.Button(name)) {
            OlderPages::Open(name);
        }
    };
    std::ranges::for_each(OlderPages::Names, offer);
    offer(OlderPages::Forest);
    constexpr const char* kExample = "_Example";
    // The label is also the name of the scene to load.
    if (window.Button(kExample)) {
        BattleManager::LoadScene(kExample, "");
    }
    if (window.Button("Options")) {
        pellorin::NavQueue::Push(*pellorin::SystemOptionsUiMainNav::Instance);
    }
    if (window.Button("StatusBook")) {
        pellorin::MainEngine& engine = *pellorin::MainEngine::Instance();
        engine.SetNextInputState(engine.Ui->Status->Entrance);
    }
}

}  // namespace redev::quastel
