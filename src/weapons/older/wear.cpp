/*
 * Damage passes through Calculate unchanged; the weapon lookup beside it only leaves an error in
 * the log if there is no QSManager.
 */
#include "weapons/older/wear.h"

#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel::arms {

DamageTypes WeaponDurationConsume::Calculate(DamageTypes input) {
    WeaponData();
    return input;
}

const RuntimeWeapon* WeaponDurationConsume::WeaponData() const {
    if (!QSManager::Instance) {
        LogError("!QSManager", Owner().Path());
        return nullptr;
    }
    return QSManager::Instance->UserData.GetWeaponList(MainHand).Current();
}

}  // namespace redev::quastel::arms
