#pragma once

#include <cstdint>

#include "host/base/math.h"

// The one source of chance: the same seed and the same inputs give the same game.
namespace host {

void SeedRandom(uint64_t seed);
// 0 to below 1.
float RandomValue();
// Both ends can come up to rounding.
float RandomRange(float from, float to);
// The upper end is left out; an empty range answers `from`.
int RandomRange(int from, int to);
// Even over the disc or ball of radius 1.
Vec2 RandomInDisc();
Vec3 RandomInBall();

}  // namespace host
