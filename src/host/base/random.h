#pragma once

#include <cstdint>

#include "host/base/math.h"

// All random numbers of the game come from here. With the same seed and the same input the game runs in
// exactly the same way.
namespace host {

void SeedRandom(uint64_t seed);
// Returns a number from 0 to below 1.
float RandomValue();
// Returns a number between `from` and `to`. Both ends are possible.
float RandomRange(float from, float to);
// Returns a whole number from `from` to below `to`. If there is none, returns `from`.
int RandomRange(int from, int to);
// Return a random point in a disc or a ball with the radius 1. All points are equally likely.
Vec2 RandomInDisc();
Vec3 RandomInBall();

}  // namespace host
