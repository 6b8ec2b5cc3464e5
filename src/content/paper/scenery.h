#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

inline constexpr float kCookOffset = -0.72f;  // the cook's distance from the stove in units

// Builds a cooking spot at `place`: the cook, the stove, its glow and its steam. There is only one cook: if
// he already stands at a stove within two screens on the same floor, this stove has no cook and the function
// returns false.
bool BuildCookingSpot(host::Vec2 place, std::string_view stove = "prop/stove");

}  // namespace content
