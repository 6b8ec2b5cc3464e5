/*
 * Redirects hits on the active shell to the collider inside, and widens that fighter's area to the
 * box around both.
 */
#include "combat/shell.h"

#include <algorithm>

#include "host/scene/object.h"

namespace redev::quastel {

Collider& Shell::InsideOf(Collider& touched) {
    // Compares the owners, so every collider on the shell's object counts as the shell.
    const bool isShell = _active && &_active->Owner() == &touched.Owner();
    return isShell && _active->Inside && _active->Inside->IsActive() ? *_active->Inside : touched;
}

Area Shell::AreaAround(const Collider& fighter) {
    const Area body = fighter.Bounds();
    if (!_active || _active->Inside.Get() != &fighter || !fighter.IsActive()) {
        return body;
    }
    const Area shell = _active->Owner().Get<Collider>()->Bounds();
    return {{std::min(body.min.x, shell.min.x), std::min(body.min.y, shell.min.y)},
            {std::max(body.max.x, shell.max.x), std::max(body.max.y, shell.max.y)}};
}

}  // namespace redev::quastel
