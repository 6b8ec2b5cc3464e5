#pragma once

#include "host/scene/object.h"

namespace pellorin {

// What shows on the hero for an older dish.
struct CuisineAsset {
    host::Ref<host::Object> ShieldFx;  // a template of what floats before him
};

}  // namespace pellorin
