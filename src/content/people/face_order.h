#pragma once

#include <array>
#include <cstddef>
#include <map>
#include <optional>
#include <vector>

#include "host/base/math.h"

// Finds room in the picture for the large faces of a talk, so that they cover nobody in the stage whom the
// player wants to see. `Counter` calls this, and moves the faces and the camera.
namespace content {

constexpr int kFaceSides = 3;  // left, center, right

using LargeFaces = std::map<size_t, float>;  // widths in points, by the index of the side
using Grounds = std::vector<host::Area>;     // a flat area at each person's feet

struct FaceOrder {
    std::array<float, kFaceSides> Faces{-350, 0, 350};  // points from the picture's middle
    float Size = 1;     // the scale of all faces; less than 1 if there is little room
    host::Vec2 Middle;  // of the picture, in the stage
};

host::Area Around(const Grounds& people);
// Returns the order with the largest faces for which there is room. The picture's middle is between `from`
// and `to`, and the faces' scale is at least `smallest`. Returns nullopt if there isn't room for all.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, host::Vec2 from,
                                   host::Vec2 to, float smallest);
bool Shows(const FaceOrder& order, const LargeFaces& faces, const host::Area& one);

}  // namespace content
