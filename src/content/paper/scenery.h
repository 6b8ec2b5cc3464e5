#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

inline constexpr float kCookStands = -0.72f;  // units from the stove to the cook

// Builds a cooking spot on the place: the cook, the stove, its glow and its steam. There is only one cook:
// where he is seen at another stove on that floor, this one has none, and the answer is false.
bool BuildCookingSpot(host::Vec2 place, std::string_view stove = "prop/stove");

}  // namespace content
