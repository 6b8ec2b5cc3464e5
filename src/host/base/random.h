#pragma once

#include <cstdint>

#include "host/base/math.h"

// The game's only random numbers: the same seed and the same inputs give the same game.
namespace host {

void SeedRandom(uint64_t seed);
// 0 to below 1.
float RandomValue();
// Includes both ends, up to rounding.
float RandomRange(float from, float to);
// Excludes the upper end; an empty range returns `from`.
int RandomRange(int from, int to);
// Evenly distributed over the disc or ball of radius 1.
Vec2 RandomInDisc();
Vec3 RandomInBall();

}  // namespace host
