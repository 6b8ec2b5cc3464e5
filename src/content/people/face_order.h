#pragma once

#include <array>
#include <cstddef>
#include <map>
#include <optional>
#include <vector>

#include "host/base/math.h"

// Finds places on the screen for the large portraits of a conversation, so that they cover nobody in the
// stage whom the player wants to see. `Counter` calls this, and moves the portraits and the camera.
namespace content {

constexpr int kFaceSides = 3;  // left, middle, right

using LargeFaces = std::map<size_t, float>;  // widths in points, by the index of the side
using Grounds = std::vector<host::Area>;     // a flat area at each person's feet

struct FaceOrder {
    std::array<float, kFaceSides> Faces{-350, 0, 350};  // x in points, from the middle of the screen
    float Size = 1;     // the scale of all portraits; less than 1 if there is little space
    host::Vec2 Middle;  // the place in the stage that is in the middle of the screen
};

host::Area Around(const Grounds& people);
// Returns the arrangement with the largest portraits for which there is space. The middle of the screen is
// between `from` and `to`, and the portraits' scale is at least `smallest`. Returns nullopt if there isn't
// enough space.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, host::Vec2 from,
                                   host::Vec2 to, float smallest);
// Whether a person's ground is in view and no portrait covers it.
bool Shows(const FaceOrder& order, const LargeFaces& faces, const host::Area& one);

}  // namespace content
