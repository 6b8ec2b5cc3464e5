#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Where the boss of the current fight is. The boss itself sets it; creatures on the hero's side hunt the boss
// there.
struct BossPosition {
    static inline Ref<Object> Transform;
};

}  // namespace redev::quastel
