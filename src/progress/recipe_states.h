#pragma once

#include "host/base/math.h"

namespace pellorin {

// How menus tint a dish or a weapon, by what the player has of it.
struct RecipeStates {
    static constexpr host::Color Known, Unknown{0, 0, 0};
    static constexpr host::Color NotPracticed{0.5f, 0.5f, 0.5f, 1};  // the player could make it now
    static constexpr host::Color Unavailable{1, 1, 1, 0.16015625f}, UnavailableFrame{1, 1, 1, 0.3359375f};
    static constexpr host::Color Hidden{0, 0, 0, 0.16015625f};  // the player doesn't even know it
};

}  // namespace pellorin
