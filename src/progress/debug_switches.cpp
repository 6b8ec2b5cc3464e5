/*
 * Reads and sets the developers' mode through QSManager, and keeps a skip press from the frame
 * that notices it until TakeSkip asks.
 */
#include "progress/debug_switches.h"

#include <utility>

#include "host/input/input.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

// Even in frame 0 this is 100 frames back, far beyond the limit in TakeSkip.
constexpr long kNever = -100;
long skippedIn = kNever;  // the frame in which the skip key was last pressed; kNever after TakeSkip

}  // namespace

bool DebugSwitches::DebugMode() {
    return QSManager::Instance && QSManager::Instance->DebugMode;
}

void DebugSwitches::SetDebugMode(bool on) {
    if (QSManager::Instance) {
        QSManager::Instance->DebugMode = on;
    }
}

bool DebugSwitches::CanSkip() {
    return DebugMode() && KeyDown(KeyCode::F12);
}

void DebugSwitches::NoticeSkip(bool bossFights) {
    _bossFights = bossFights;
    if (CanSkip()) {
        skippedIn = Time().Frame;
    }
}

bool DebugSwitches::TakeSkip() {
    constexpr long kMaxFramesPerStep = 2;
    // A press in frame 500 still counts in frame 502, but not in 503. The exchange forgets it
    // either way.
    return Time().Frame - std::exchange(skippedIn, kNever) <= kMaxFramesPerStep;
}

}  // namespace redev::quastel
