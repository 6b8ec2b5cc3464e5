#include "combat/fight_rests.h"

#include <cmath>

#include "dialogue/talking_ui_manager.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/targets.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

double lastBlow = -INFINITY;
const AtScenesEnd forgetBlow([] { lastBlow = -INFINITY; });

}  // namespace

bool IsFightPaused() {
    const QSManager* game = QSManager::Instance;
    const bool isHeld = TalkingUIManager::Showing() || (game && game->Pause() && !game->AnyUIOpened());
    return isHeld || pellorin::IsHeroDown();
}

bool IsHeroFighting() {
    constexpr double kCalmTime = 2;  // seconds after the last blow in which the hero still counts as fighting
    return Time().Now - lastBlow < kCalmTime;
}

void RecordBlowTime(float damage) {
    lastBlow = damage > 0 ? Time().Now : lastBlow;
}

}  // namespace redev::quastel
