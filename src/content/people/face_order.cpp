#include "content/people/face_order.h"

#include <algorithm>
#include <cmath>

#include "host/drawing/camera.h"

namespace content {
namespace {

using host::Area, host::Vec2, host::kPointsPerUnit;
using Places = decltype(FaceOrder::Faces);

// In points from the middle of the screen. Farther out, players would see where a portrait is cut off.
constexpr float kMaxFromMiddle = 616;
// A portrait's width without its arms and ears, as a fraction of its whole width. Arms and ears may cover
// people.
constexpr float kWidthWithoutArms = 0.92f;

bool Hides(float face, float width, const Area& one, Vec2 middle) {
    // In units above the middle of the screen. People who stand higher than this are visible above the
    // portraits.
    constexpr float kMaxPortraitHeight = 1.1f;
    const Vec2 way = one.Center() - middle;
    return way.y < kMaxPortraitHeight &&
           std::abs(way.x * kPointsPerUnit - face) < (one.Size().x * kPointsPerUnit + width) / 2;
}

// Places the portraits one after the other, from both ends of the text window towards its middle. They cover
// neither people nor each other. Returns nullopt if there isn't enough space.
std::optional<Places> Line(LargeFaces faces, const Grounds& people, Vec2 middle, bool fromRight) {
    constexpr float kStep = 5;
    Places places{};
    for (float left = -kMaxFromMiddle, right = kMaxFromMiddle; !faces.empty(); fromRight = !fromRight) {
        const auto [side, width] = fromRight ? *faces.rbegin() : *faces.begin();
        const float inwards = fromRight ? -1 : 1;
        float place = (fromRight ? right : left) + inwards * width / 2;
        while (place >= left && place <= right && std::ranges::any_of(people, [&](const Area& one) {
                   return Hides(place, width, one, middle);
               })) {
            place += inwards * kStep;
        }
        if (place < left + width / 2 || place > right - width / 2) {
            return {};
        }
        places.at(side) = place;
        (fromRight ? right : left) = place + inwards * width / 2;
        faces.erase(side);
    }
    return places;
}

// Places the portraits. If there is only one, it is on the side with more space. If both sides have the same
// space, it is on the side away from the hero.
std::optional<Places> LineUp(const LargeFaces& faces, const Grounds& people, bool isOneGap, Vec2 middle) {
    const Area all = Around(people);
    const Grounds taken = isOneGap ? Grounds{all} : people;
    const bool fromRight = faces.size() == 1 && people.front().Center().x < all.Center().x;
    const std::optional<Places> places = Line(faces, taken, middle, fromRight);
    if (faces.size() != 1) {
        return places;
    }
    const std::optional<Places> others = Line(faces, taken, middle, !fromRight);
    const size_t side = faces.begin()->first;
    const bool isFurther = others && (!places || std::abs(others->at(side)) > std::abs(places->at(side)));
    return isFurther ? others : places;
}

// Finds places where the portraits cover none of the people. The view moves for this, but the people stay as
// near to its middle as possible.
std::optional<FaceOrder> FindOrderOf(const LargeFaces& faces, const Grounds& people, bool isOneGap, Vec2 from,
                                     Vec2 to) {
    constexpr float kStep = 0.2f, kHalfWidth = kMaxFromMiddle / kPointsPerUnit;
    const Area all = Around(people);
    from.x = std::max(from.x, all.max.x - kHalfWidth);
    to.x = std::min(to.x, all.min.x + kHalfWidth);
    const float wish = std::max(std::min(all.Center().x, to.x), from.x);
    for (float way = 0; way <= to.x - from.x; way = way > 0 ? -way : kStep - way) {
        const Vec2 middle{wish + way, from.y};
        const auto places =
            middle.x >= from.x && middle.x <= to.x ? LineUp(faces, people, isOneGap, middle) : std::nullopt;
        if (places) {
            return FaceOrder{.Faces = *places, .Middle = middle};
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

// First tries large portraits, and then smaller and smaller ones. For each size, it also tries places between
// the people. `room` is the space that a portrait needs, as a fraction of its width.
std::optional<FaceOrder> FindOrder(const LargeFaces& faces, const Grounds& people, Vec2 from, Vec2 to,
                                   float smallest) {
    constexpr float kStep = 0.05f;
    for (float room = 1; room > smallest * kWidthWithoutArms - kStep / 2; room -= kStep) {
        LargeFaces given = faces;
        for (auto& [side, width] : given) {
            width *= room;
        }
        for (bool isOneGap : {true, false}) {
            if (auto order = FindOrderOf(given, people, isOneGap, from, to)) {
                order->Size = std::min(1.0f, room / kWidthWithoutArms);
                return order;
            }
        }
    }
    return {};
}

bool IsPlaceVisible(const FaceOrder& order, const LargeFaces& faces, const Area& one) {
    // In units, from the middle of the screen down to the edge of the text window.
    constexpr float kTextWindowDepth = 1.25f;
    const Vec2 way = one.Center() - order.Middle;
    return std::abs(way.x) < kMaxFromMiddle / kPointsPerUnit && way.y > -kTextWindowDepth &&
           std::ranges::none_of(faces, [&](const auto& row) {
               const auto& [side, width] = row;
               return Hides(order.Faces.at(side), kWidthWithoutArms * width * order.Size, one, order.Middle);
           });
}

}  // namespace content
