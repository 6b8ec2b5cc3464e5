/*
 * Gives access to the buffs in UserData and counts down their time.
 */
#include "progress/held_buffs.h"

#include "progress/game_manager.h"

namespace redev::quastel::dishes {

const BuffesList& UserdataBuffOwner::GetBuffes() const {
    return QSManager::Instance ? QSManager::Instance->UserData.Buffes() : EmptyBuffes::Instance;
}

void BuffesUpdator::Update(float dt) {
    for (Buff& buff : QSManager::Instance->UserData.Buffes()) {
        if (!buff.IsValid()) {
            buff = {};
        } else if (buff.Time > 0) {
            // With 0.01 left and a dt of 0.02, the buff is cleared now. One whose Time is already
            // 0 never gets here and stays.
            buff.Time -= dt;
            if (buff.Time <= 0) {
                buff = {};
            }
        }
    }
}

}  // namespace redev::quastel::dishes
