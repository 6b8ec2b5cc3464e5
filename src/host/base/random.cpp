/*
 * Keeps one generator state for the whole program. Each number taken moves it on, so the order of
 * the calls also decides what later calls return.
 */
#include "host/base/random.h"

namespace host {
namespace {

uint64_t state = 0x9e3779b97f4a7c15ull;

// The algorithm is splitmix64. It is small and fast, and good enough for a game.
uint64_t Next() {
    uint64_t z = (state += 0x9e3779b97f4a7c15ull);
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9ull;
    z = (z ^ (z >> 27)) * 0x94d049bb133111ebull;
    return z ^ (z >> 31);
}

}  // namespace

void SeedRandom(uint64_t seed) {
    state = seed;
}
float RandomValue() {
    // Keeps the top 24 bits, which a float holds exactly, so the result never rounds up to 1.
    return static_cast<float>(Next() >> 40) * 0x1p-24f;
}
float RandomRange(float from, float to) {
    return from + (to - from) * RandomValue();
}
int RandomRange(int from, int to) {
    return to > from ? from + static_cast<int>(Next() % static_cast<uint64_t>(int64_t{to} - from)) : from;
}

Vec2 RandomInDisc() {
    Vec2 point;
    // Points outside the circle are drawn again, so the count of random numbers used varies.
    do {
        point = {RandomRange(-1.0f, 1.0f), RandomRange(-1.0f, 1.0f)};
    } while (point.LengthSquared() > 1);
    return point;
}

Vec3 RandomInBall() {
    Vec3 point;
    do {
        point = {RandomRange(-1.0f, 1.0f), RandomRange(-1.0f, 1.0f), RandomRange(-1.0f, 1.0f)};
    } while (point.LengthSquared() > 1);
    return point;
}

}  // namespace host
