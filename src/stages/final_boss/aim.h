#pragma once

#include <cmath>

#include "framework/names.h"
#include "host/base/math.h"

// Directions for the last boss's bullets. Angles are in radians.
namespace pellorin::final_boss {

inline constexpr float kFullTurn = 2 * kPi;

inline Vec2 Ray(float angle) {
    return {std::cos(angle), std::sin(angle)};
}
inline float AngleOf(Vec2 direction) {
    return std::atan2(direction.y, direction.x);
}

}  // namespace pellorin::final_boss
