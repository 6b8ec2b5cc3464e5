#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

inline constexpr float kCookStands = -0.72f;  // units from the stove to the cook

// Builds a cooking spot on the place: the cook, the stove, its glow and its steam. There is only one cook: if
// he already stands at a stove within two screens on that floor, this one stays without him and the function
// returns false.
bool BuildCookingSpot(host::Vec2 place, std::string_view stove = "prop/stove");

}  // namespace content
