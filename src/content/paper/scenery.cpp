/*
 * Places the parts of a cooking spot in the scene, and looks for a cook nearby before it adds
 * another.
 */
#include "content/paper/scenery.h"

#include <algorithm>
#include <cmath>

#include "content/paper/figure.h"
#include "host/drawing/particles.h"
#include "host/scene/scene.h"

namespace content {

using host::Vec2;

bool BuildCookingSpot(Vec2 place, std::string_view stove) {
    // distance in units; a second stove that is nearer than this gets no cook
    constexpr float kTwoScreens = 23;
    const Vec2 cook = place + Vec2{kCookOffset, 0};
    PlaceProp("fx/glow", place + Vec2{0, 0.4f}, -4).SetLocalScale({1.4f, 1.4f, 1});
    const host::Object& hearth = PlaceProp(stove, place, -3);
    // This must run before the new cook is placed, or he would find himself. Only roots at exactly
    // the same height count. Stoves at x 10 and 30 share a cook, as 20 is below 23; stoves at 10
    // and 40 do not.
    const bool isAlone = std::ranges::none_of(hearth.InScene().Roots(), [&](const host::Object* other) {
        const Vec2 way = other->Position().XY() - cook;
        return other->Name() == "wei" && way.y == 0 && std::abs(way.x) < kTwoScreens;
    });
    if (isAlone) {
        PlaceProp("npc/wei", cook, -3);
    }
    auto& steam = host::CreateObject("Steam").Add<host::Particles>();
    steam.Owner().SetPosition(place + Vec2{0, 0.75f});
    steam.Image = host::FindPicture("fx/steam");
    steam.Loop = true;
    steam.Rate = 1.5f;
    steam.Life = {1.5f, 2};
    steam.Speed = {0.25f, 0.4f};
    steam.Direction = {85, 95};
    steam.Size = {0.6f, 0.8f};
    steam.EndSize = 1.3f;
    return isAlone;
}

}  // namespace content
