#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

inline constexpr float kCookOffset = -0.72f;  // x of the cook relative to the stove, in units

// Builds a cooking spot at `place`: the cook, the stove, its light and its steam. There is only one cook. If
// he already stands at another stove on the same floor, less than two screens away, this stove gets no cook,
// and the function returns false.
bool BuildCookingSpot(host::Vec2 place, std::string_view stove = "prop/stove");

}  // namespace content
