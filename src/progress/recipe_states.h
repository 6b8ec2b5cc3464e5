#pragma once

#include "host/base/math.h"

namespace pellorin {

// The colours of dishes and weapons in menus. They show whether the player knows a dish or weapon, and can
// make it.
struct RecipeStates {
    static constexpr host::Color Known, Unknown{0, 0, 0};
    static constexpr host::Color NotPracticed{0.5f, 0.5f, 0.5f, 1};  // never made yet, but could be made now
    static constexpr host::Color Unavailable{1, 1, 1, 0.16015625f}, UnavailableFrame{1, 1, 1, 0.3359375f};
    static constexpr host::Color Hidden{0, 0, 0, 0.16015625f};  // the player doesn't know that it exists
};

}  // namespace pellorin
