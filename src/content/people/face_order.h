#pragma once

#include <array>
#include <cstddef>
#include <map>
#include <optional>
#include <vector>

#include "host/base/math.h"

// How the large faces of a talk and the people in its stage share the picture, so that no face covers anybody
// whom one wants to see. `Counter` asks, and moves them there.
namespace content {

constexpr int kFaceSides = 3;  // left, center, right

using LargeFaces = std::map<size_t, float>;  // their widths in points, by the side at which somebody speaks
using Grounds = std::vector<host::Area>;     // below the feet of each of the people

struct FaceOrder {
    std::array<float, kFaceSides> Faces{-350, 0, 350};  // points from the picture's middle
    float Size = 1;                                     // of them all: less where there is little room
    host::Vec2 Middle;                                  // of the picture, in the stage
};

host::Area Around(const Grounds& people);
// With the picture's middle somewhere from here to there, and the faces no smaller than that; none where
// there isn't room for all.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, host::Vec2 from,
                                   host::Vec2 to, float smallest);
bool Shows(const FaceOrder& order, const LargeFaces& faces, const host::Area& one);

}  // namespace content
