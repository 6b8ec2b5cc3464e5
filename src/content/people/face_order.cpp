#include "content/people/face_order.h"

#include <algorithm>
#include <cmath>

#include "host/drawing/camera.h"

namespace content {
namespace {

using host::Area, host::Vec2, host::kPointsPerUnit;
using Places = decltype(FaceOrder::Faces);

constexpr float kEnd = 630;  // points from the picture's middle to the paper's end

// What is given up where there isn't room for all, first what one minds least.
struct Squeeze {
    float Apart;         // the faces, in widths: less than 1, and they cover each other
    bool Hides = false;  // an arm or an ear may be before somebody
};
constexpr Squeeze kSqueezes[] = {{1},    {0.9f},       {0.9f, true}, {0.75f},     {0.75f, true},
                                 {0.5f}, {0.5f, true}, {0.3f},       {0.3f, true}};

bool Hides(float face, float width, const Area& one, Vec2 middle) {
    constexpr float kCrowns = 1.1f;  // units from the picture's middle: who stands higher is seen anyway
    const Vec2 way = one.Center() - middle;
    return way.y < kCrowns &&
           std::abs(way.x * kPointsPerUnit - face) < (one.Size().x * kPointsPerUnit + width) / 2;
}

// From both ends of the paper on they stand where they hide nobody.
std::optional<Places> Line(LargeFaces faces, const Grounds& people, Vec2 middle, Squeeze squeeze,
                           bool fromRight) {
    constexpr float kStep = 5, kBeyond = 30;
    const float end = squeeze.Hides ? kEnd + kBeyond : kEnd;
    Places places{};
    for (float left = -end, right = end; !faces.empty(); fromRight = !fromRight) {
        const auto [side, face] = fromRight ? *faces.rbegin() : *faces.begin();
        const float width = squeeze.Hides ? face.Core * face.Width : face.Width;
        const float inwards = fromRight ? -1 : 1;
        float place = (fromRight ? right : left) + inwards * face.Width / 2;
        while (place >= left && place <= right && std::ranges::any_of(people, [&](const Area& one) {
                   return Hides(place, width, one, middle);
               })) {
            place += inwards * kStep;
        }
        if (place < left + face.Width / 2 || place > right - face.Width / 2) {
            return {};
        }
        places.at(side) = place;
        (fromRight ? right : left) = place + inwards * (squeeze.Apart - 0.5f) * face.Width;
        faces.erase(side);
    }
    return places;
}

// A single face is beyond whom the hero talks to, or at the other end where a wall leaves it no room.
std::optional<Places> LineUp(const LargeFaces& faces, const Grounds& people, bool isOneGap, Vec2 middle,
                             Squeeze squeeze) {
    const Area all = Around(people);
    const Grounds taken = isOneGap ? Grounds{all} : people;
    const bool fromRight = faces.size() == 1 && people.front().Center().x < all.Center().x;
    const std::optional<Places> places = Line(faces, taken, middle, squeeze, fromRight);
    if (faces.size() != 1) {
        return places;
    }
    const std::optional<Places> others = Line(faces, taken, middle, squeeze, !fromRight);
    const size_t side = faces.begin()->first;
    const bool isFurther = others && (!places || std::abs(others->at(side)) > std::abs(places->at(side)));
    return isFurther ? others : places;
}

// All of them stand in the picture's middle, or as near to it as there is room.
std::optional<FaceOrder> FindOrderOf(const LargeFaces& faces, const Grounds& people, bool isOneGap, Vec2 from,
                                     Vec2 to, Squeeze squeeze) {
    constexpr float kStep = 0.2f, kHalf = kEnd / kPointsPerUnit;
    const Area all = Around(people);
    from.x = std::max(from.x, all.max.x - kHalf);
    to.x = std::min(to.x, all.min.x + kHalf);
    const float wish = std::max(std::min(all.Center().x, to.x), from.x);
    for (float way = 0; way <= to.x - from.x; way = way > 0 ? -way : kStep - way) {
        const Vec2 middle{wish + way, from.y};
        const auto places = middle.x >= from.x && middle.x <= to.x
                                ? LineUp(faces, people, isOneGap, middle, squeeze)
                                : std::nullopt;
        if (places) {
            return FaceOrder{*places, middle};
        }
    }
    return {};
}

}  // namespace

Area Around(const Grounds& people) {
    Area all = people.front();
    for (const Area& one : people) {
        all = {{std::min(all.min.x, one.min.x), std::min(all.min.y, one.min.y)},
               {std::max(all.max.x, one.max.x), std::max(all.max.y, one.max.y)}};
    }
    return all;
}

// A face stands among the people rather than before another face, but nowhere else.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, Vec2 from, Vec2 to) {
    for (const Squeeze& squeeze : kSqueezes) {
        for (bool isOneGap : {true, false}) {
            if (const auto order = FindOrderOf(faces, people, isOneGap, from, to, squeeze)) {
                return order;
            }
        }
    }
    return {};
}

bool Shows(const FaceOrder& order, const LargeFaces& faces, const Area& one) {
    constexpr float kPaper = 1.25f;  // units from the picture's middle down to its edge
    const Vec2 way = one.Center() - order.Middle;
    return std::abs(way.x) < kEnd / kPointsPerUnit && way.y > -kPaper &&
           std::ranges::none_of(faces, [&](const auto& row) {
               const auto& [side, face] = row;
               return Hides(order.Faces.at(side), face.Core * face.Width, one, order.Middle);
           });
}

FaceOrder ForOthers(const FaceOrder& order, const LargeFaces& faces, const Grounds& seen,
                    const Grounds& others, Vec2 from, Vec2 to) {
    constexpr float kStep = 0.1f, kFurthest = 1;  // units
    LargeFaces whole = faces;
    for (auto& [side, face] : whole) {
        face.Core = 1;
    }
    FaceOrder best = order;
    std::ptrdiff_t most = 0;
    for (float way = 0; way <= kFurthest; way = way > 0 ? -way : kStep - way) {
        const FaceOrder moved{order.Faces, order.Middle + Vec2{way, 0}};
        const std::ptrdiff_t count =
            std::ranges::count_if(others, [&](const Area& one) { return Shows(moved, faces, one); });
        const bool isRoom =
            moved.Middle.x >= from.x && moved.Middle.x <= to.x &&
            std::ranges::all_of(seen, [&](const Area& one) { return Shows(moved, whole, one); });
        if (count > most && (isRoom || way == 0)) {
            best = moved;
            most = count;
        }
    }
    return best;
}

}  // namespace content
