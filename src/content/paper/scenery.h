#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

inline constexpr float kCookStands = -0.72f;  // from his stove

// Where one cooks: the cook, the stove, its glow and its steam, standing on the place. One cook stands at one
// stove: where he is seen at another on that floor, this one has none, and the answer is false.
bool BuildCookingSpot(host::Vec2 place, std::string_view stove = "prop/stove");

}  // namespace content
