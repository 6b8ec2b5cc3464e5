#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Where the boss of the current fight is. The boss sets this, and creatures on the hero's side go there to
// attack the boss.
struct BossPosition {
    static inline Ref<Object> Transform;
};

}  // namespace redev::quastel
