/*
 * Casts the spell only if the key is released less than 0.6 seconds after it went down.
 */
#include "weapons/staffs.h"

namespace pellorin {

void WeaponData2Staff::UpdateWith(float dt, MainEngine& engine) {
    WeaponData2::UpdateWith(dt, engine);
    _counter -= dt;
    if (_keys.Down) {
        _counter = kTapTime;
    }
    if (_keys.Up && _counter > 0 && !OnKeyUp.empty()) {
        OnKeyUp.front()->KeyUp(dt, *this);
    }
}

}  // namespace pellorin
