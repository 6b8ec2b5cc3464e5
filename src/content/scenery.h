#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

// The forest's sheets behind everything, and the dark one in front.
void BuildForestSheets();

// Where one cooks: the cook, the stove, its glow and its steam, standing on the place.
void BuildCookingSpot(host::Vec2 place);

}  // namespace content
