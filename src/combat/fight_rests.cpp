#include "combat/fight_rests.h"

#include "dialogue/talking_ui_manager.h"
#include "monsters/targets.h"
#include "progress/game_manager.h"

namespace redev::quastel {

bool FightRests() {
    const QSManager* game = QSManager::Instance;
    const bool isHeld = TalkingUIManager::Showing() || (game && game->Pause() && !game->AnyUIOpened());
    return isHeld || pellorin::IsHeroDown();
}

}  // namespace redev::quastel
