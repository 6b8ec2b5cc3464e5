#include "host/base/noise.h"

#include <cmath>
#include <cstdint>
#include <numbers>

namespace host {
namespace {

// Returns what one corner of the grid adds to the noise at the offset `way` from this corner. The value rises
// in a random direction, which is always the same for the same corner.
float Lift(int x, int y, Vec2 way) {
    uint32_t mixed = static_cast<uint32_t>(x) * 0x9e3779b1u ^ static_cast<uint32_t>(y) * 0x85ebca6bu;
    mixed = (mixed ^ (mixed >> 15)) * 0x2c1b3c6du;
    mixed ^= mixed >> 12;
    const float angle = static_cast<float>(mixed & 0xffff) / 0x10000 * 2 * std::numbers::pi_v<float>;
    return std::cos(angle) * way.x + std::sin(angle) * way.y;
}

float Ease(float t) {
    return t * t * t * (t * (t * 6 - 15) + 10);
}

}  // namespace

float PerlinNoise(Vec2 place) {
    constexpr float kMaxSum = 0.70710678f;  // greatest possible sum; the result is divided by it
    const Vec2 corner{std::floor(place.x), std::floor(place.y)}, way = place - corner;
    const int x = static_cast<int>(corner.x), y = static_cast<int>(corner.y);
    const float lower = Lerp(Lift(x, y, way), Lift(x + 1, y, way - Vec2{1, 0}), Ease(way.x));
    const float upper =
        Lerp(Lift(x, y + 1, way - Vec2{0, 1}), Lift(x + 1, y + 1, way - Vec2{1, 1}), Ease(way.x));
    return Clamp01(0.5f + Lerp(lower, upper, Ease(way.y)) / (2 * kMaxSum));
}

}  // namespace host
