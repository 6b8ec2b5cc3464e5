#pragma once

#include <cstdint>

// The one source of chance: the same seed and the same inputs give the same game.
namespace host {

void SeedRandom(uint64_t seed);
// 0 to below 1.
float RandomValue();
// Both ends can come up to rounding.
float RandomRange(float from, float to);
// The upper end is left out; an empty range answers `from`.
int RandomRange(int from, int to);

}  // namespace host
