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

struct LargeFace {
    float Width = 270, Core = 0.8f;  // points, and the share of that without arms and ears
};
using LargeFaces = std::map<size_t, LargeFace>;  // by the side at which somebody speaks
using Grounds = std::vector<host::Area>;         // below the feet of each of the people

struct FaceOrder {
    std::array<float, kFaceSides> Faces{-350, 0, 350};  // points from the picture's middle
    host::Vec2 Middle;                                  // of the picture, in the stage
};

host::Area Around(const Grounds& people);
// With the picture's middle somewhere from here to there; none where there isn't room for all.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, host::Vec2 from,
                                   host::Vec2 to);
bool Shows(const FaceOrder& order, const LargeFaces& faces, const host::Area& one);
// The picture moves a little where one sees more of the others by that, and still all who are seen.
FaceOrder ForOthers(const FaceOrder& order, const LargeFaces& faces, const Grounds& seen,
                    const Grounds& others, host::Vec2 from, host::Vec2 to);

}  // namespace content
