#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Where the boss of the present fight is. He says so himself; creatures on the hero's side hunt him there.
struct BossPosition {
    static inline Ref<Object> Transform;
};

}  // namespace redev::quastel
