#pragma once

#include <cstdint>

#include "host/scene/object.h"

namespace pellorin {

enum class CuisineID : uint16_t;

// What shows on the hero for an older dish.
struct CuisineAsset {
    CuisineID ID{};
    host::Ref<host::Object> Mask;      // a template of what he wears before his face
    host::Ref<host::Object> ShieldFx;  // a template of what floats before him
    host::Ref<host::Object> HitFx;     // a template of the effect group at whom he hits
};

}  // namespace pellorin
