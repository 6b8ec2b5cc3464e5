#pragma once

#include <cstdint>

#include "host/scene/object.h"

namespace pellorin {

enum class CuisineID : uint16_t;

// Templates of the effects that an older dish shows on the hero.
struct CuisineAsset {
    CuisineID ID{};
    host::Ref<host::Object> Mask;      // the mask before the hero's face
    host::Ref<host::Object> ShieldFx;  // the shield that floats before the hero
    host::Ref<host::Object> HitFx;     // an effect group that plays at the target when the hero hits it
};

}  // namespace pellorin
