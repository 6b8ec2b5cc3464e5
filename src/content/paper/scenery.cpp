#include "content/paper/scenery.h"

#include "content/paper/figure.h"
#include "host/drawing/particles.h"

namespace content {

using host::Vec2;

void BuildCookingSpot(Vec2 place, std::string_view stove) {
    PlaceProp("fx/glow", place + Vec2{0, 0.4f}, -4).SetLocalScale({1.4f, 1.4f, 1});
    PlaceProp("npc/wei", place + Vec2{kCookStands, 0}, -3);
    PlaceProp(stove, place, -3);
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
}

}  // namespace content
