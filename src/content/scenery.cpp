/*
 * Builds two pieces of scenery: the forest's backdrop out of several sheets, and a cooking spot
 * out of props and rising steam.
 */
#include "content/scenery.h"

#include "content/figure.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/swarm.h"

namespace content {
namespace {

using host::SortingLayer;
using host::Vec2;

struct Sheet {
    std::string_view Picture;
    float Depth;
    float ShadowDrop;  // points
    SortingLayer Layer = SortingLayer::Background;
};
// Listed from back to front, because `BuildForestSheets` numbers the sheets in this order. Only
// the last one lies in the foreground layer, and it alone has a negative depth.
constexpr Sheet kForest[] = {
    {"bg/forest_0_mist", 1, 0},
    {"bg/forest_1_far", 0.9f, 6},
    {"bg/forest_2_mid", 0.75f, 9},
    {"bg/forest_3_near", 0.5f, 12},
    {"bg/forest_4_front", -0.15f, 0, SortingLayer::Foreground},
};

}  // namespace

void BuildForestSheets() {
    int order = 0;
    for (const Sheet& sheet : kForest) {
        auto& backdrop = host::CreateObject(sheet.Picture).Add<host::Backdrop>();
        backdrop.Image = host::FindPicture(sheet.Picture);
        backdrop.Depth = sheet.Depth;
        backdrop.ShadowDrop = sheet.ShadowDrop;
        backdrop.Sorting = sheet.Layer;
        backdrop.Order = order++;
        backdrop.Owner().SetPosition({0, host::kUsualCameraSize, 0});
    }
}

// All parts are placed relative to `place`, which is where the stove stands. The glow has a lower
// order than the cook and the stove, so it shines from behind them. The steam starts 0.75 units
// above the floor.
void BuildCookingSpot(Vec2 place) {
    PlaceProp("fx/glow", place + Vec2{0, 0.4f}, -4).SetLocalScale({1.4f, 1.4f, 1});
    PlaceProp("npc/wei", place - Vec2{0.72f, 0}, -3);
    PlaceProp("prop/stove", place, -3);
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
