#pragma once

#include <array>
#include <cstddef>
#include <map>
#include <optional>
#include <vector>

#include "host/base/math.h"

// Finds places on the screen for the large portraits of a conversation. They must not cover the people in the
// stage. `Counter` calls this, and then moves the portraits and the camera.
namespace content {

constexpr int kFaceSides = 3;  // the three places of portraits: left, middle, right

// The width in points of each large portrait. The key is the index of the portrait's place.
using LargeFaces = std::map<size_t, float>;
using Grounds = std::vector<host::Area>;  // the places of people: a flat area at the feet of each person

struct FaceOrder {
    // x of each portrait in points, relative to the middle of the screen
    std::array<float, kFaceSides> Faces{-350, 0, 350};
    float Size = 1;     // scale of all portraits; below 1 if there is little space
    host::Vec2 Middle;  // the place in the stage that is in the middle of the screen
};

host::Area Around(const Grounds& people);
// Returns the arrangement with the largest portraits for which there is enough space. `from` and `to` are the
// leftmost and the rightmost place in the stage that may be in the middle of the screen. The scale of the
// portraits is at least `smallest`. Returns nullopt if there isn't enough space.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, host::Vec2 from,
                                   host::Vec2 to, float smallest);
// Returns whether the place of this person is in view, and no portrait covers it.
bool IsPlaceVisible(const FaceOrder& order, const LargeFaces& faces, const host::Area& one);

}  // namespace content
