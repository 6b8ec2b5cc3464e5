#include "content/paper/sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <limits>
#include <string>

#include "content/paper/figure.h"
#include "content/paper/weather.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/swarm.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::Backdrop;
using host::Between;
using host::Clip;
using host::Color;
using host::SortingLayer;
using host::Vec2;

// A layer of the scenery. Each region has its own image for the layer, for example bg/camp_1_far. These
// images are 1280 points wide.
struct Sheet {
    std::string_view Name;
    float Depth;
    float ShadowDrop;  // distance of the layer's shadow in points; all members below are in points, too
    float MostSink;
    float Below = 0;  // height of the part of the image that is below the lower edge of the screen
    SortingLayer Layer = SortingLayer::Background;
};
enum SheetName { kMist, kFar, kMiddle, kNear, kRoof, kFront };
constexpr float kNoLimit = std::numeric_limits<float>::infinity();
constexpr float kRoofHeight = 150;
// Opacity of the roof. It is transparent, because there may be doors and people behind it.
constexpr float kRoofShown = 0.5f;
// Points by which the front layer is moved down. Otherwise it would stick out above the bottom of deep ponds.
constexpr float kFrontBelow = 24;
constexpr Sheet kSheets[] = {
    {"0_mist", 1, 0, 0},
    {"1_far", 0.9f, 6, 60, 120},
    {"2_mid", 0.75f, 9, 90, 120},
    {"3_near", 0.5f, 12, 110, 120},
    {"4_roof", -0.15f, 0, 0, kRoofHeight - host::kScreenSize.y, SortingLayer::Default},
    {"5_front", -0.15f, 0, kNoLimit, kFrontBelow, SortingLayer::Foreground},
};
// The middle layer repeats its image, and replaces every second copy by one of these images. Usually this is
// kMore. A stage with its own image for the middle layer uses kCalm, if its region has that image.
constexpr std::string_view kMore = "2_more", kCalm = "2_calm";
constexpr std::string_view kUnderGlass = "greenhouse";
constexpr int kOrderStep = 10;

// --- Things that move in the background: clips of a small image, offset from the screen's middle ---

// Returns a new clip for a thing at this place. The place is part of the clip's name, because each place
// needs a clip of its own.
Clip MovesAt(Vec2 at, std::string_view how) {
    return Clip(fmt::format("{} at {}, {}", how, at.x, at.y));
}

constexpr Color kShown, kFaint{1, 1, 1, 0.65f}, kHidden{1, 1, 1, 0};

Clip Blinks(Vec2) {
    return Clip("Blinks").Lasts(5).Loops().Drive(
        "", &Backdrop::Tint,
        {{0, kHidden}, {3.6f, kShown}, {3.75f, kHidden}, {4.1f, kShown}, {4.25f, kHidden}}, Between::Steps);
}
Clip Rises(Vec2 at) {
    return MovesAt(at, "Rises")
        .Lasts(3.5f)
        .Loops()
        .Drive("", &Backdrop::Offset,
               {{0, at}, {1, at + Vec2{14, 22}}, {2, at + Vec2{4, 46}}, {3, at + Vec2{20, 72}}})
        .Drive("", &Backdrop::Tint, {{0, kHidden}, {0.6f, kFaint}, {2, kFaint}, {3, kHidden}});
}
Clip Drips(Vec2 at) {
    return MovesAt(at, "Drips")
        .Lasts(3)
        .Loops()
        .Scale("", {{0, {0, 0}}, {1.8f, {1, 1}}, {2.1f, {0.9f, 1.1f}}})
        .Drive("", &Backdrop::Offset,
               {{0, at}, {2, at}, {2.2f, at - Vec2{0, 20}}, {2.45f, at - Vec2{0, 104}}}, Between::Straight)
        .Drive("", &Backdrop::Tint, {{0, kShown}, {2.45f, kHidden}}, Between::Steps);
}
Clip Swings(Vec2) {
    return Clip("Swings").Lasts(5).Loops().Turn("", {{0, -4}, {2.5f, 4}, {5, -4}});
}
Clip Falls(Vec2 at) {
    return MovesAt(at, "Falls")
        .Lasts(11)
        .Loops()
        .Drive("", &Backdrop::Offset, {{0, at}, {6, at}, {6.9f, at + Vec2{560, -236}}}, Between::Straight)
        .Drive("", &Backdrop::Tint,
               {{0, kHidden}, {6, kHidden}, {6.2f, kShown}, {6.6f, kShown}, {6.9f, kHidden}});
}

struct Living {
    std::string_view Region;
    std::string_view Picture;
    SheetName In;
    Vec2 Place;  // position of the image's pivot, measured from the upper left corner of the screen
    Clip (*Moves)(Vec2 offset);  // null: the object, which is named after its image, is hidden until other
                                 // code shows it
    std::string_view Story = {};
};
constexpr Living kLife[] = {
    {"camp", "fx/steam", kMiddle, {890, 210}, Rises},
    {"forest", "bg/sleep", kMiddle, {806, 190}, Rises},
    {"tunnels", "bg/tunnels_wink", kMiddle, {482, 452}, Blinks},
    {"tunnels", "bg/sleep", kMiddle, {890, 150}, Rises},
    {"rain city", "bg/rain_city_drop", kMiddle, {520, 376}, Drips},
    {"mountain", "bg/mountain_sun", kMist, {1000, -400}, Swings},
    {"frozen", "bg/frozen_tag", kMiddle, {934, 250}, Swings},
    {"frozen", "bg/sleep", kMiddle, {470, 270}, Rises},
    {"surface", "bg/surface_star", kMist, {300, 60}, Falls},
    {"burning village", "bg/burning_village_blink", kMiddle, {630, 339}, Blinks},
    {"train", "bg/train_blink", kMiddle, {640, 245}, Blinks},
    {"deep ruin", "bg/deep_ruin_blink", kMiddle, {1060, 263}, Blinks},
    {"void", "bg/void_blink", kMiddle, {700, 270}, Blinks},
    {"train", "bg/train_blink_lake", kMiddle, {640, 245}, Blinks, "lake"},
    {"forest", "fx/steam", kMiddle, {880, 400}, Rises, "ponds"},
    {"mountain", "bg/sleep", kMiddle, {1010, 230}, Rises, "cow"},
    {"highway", "bg/highway_grilled", kMiddle, {576, 240}, nullptr},
    {"highway", "bg/highway_flames_1", kMiddle, {520, 345}, nullptr},
};

const host::AnimatorPlan* PlanOf(const Living& living, Vec2 offset) {
    static std::array<const host::AnimatorPlan*, std::size(kLife)> plans{};
    const host::AnimatorPlan*& plan = plans[static_cast<size_t>(&living - kLife)];
    if (!plan) {
        plan = host::PlanOf(*host::KeepClip(living.Moves(offset)));
    }
    return plan;
}

Backdrop& AddLayer(SheetName name, const host::Picture* picture, Vec2 place) {
    const Sheet& sheet = kSheets[name];
    auto& backdrop = host::CreateObject(sheet.Name).Add<Backdrop>();
    backdrop.Image = picture;
    backdrop.Depth = sheet.Depth;
    backdrop.ShadowDrop = sheet.ShadowDrop;
    backdrop.MostSink = sheet.MostSink;
    backdrop.Sorting = sheet.Layer;
    backdrop.Order = kOrderStep * name;
    // The front layer stays at the lower edge of the stage. There it can't hide anybody.
    backdrop.Owner().SetPosition({place.x, name == kFront ? host::kUsualCameraSize : place.y});
    return backdrop;
}

void HangLife(const Region& region, Vec2 place, std::string_view story, float evening) {
    // points from the sun's usual place to the place where the mountains hide it
    constexpr float kSunPath = 330;
    for (const Living& living : kLife) {
        if (living.Region != region.Name || (living.In == kMiddle && living.Story != story)) {
            continue;
        }
        Backdrop& part = AddLayer(living.In, host::FindPicture(living.Picture), place);
        part.Repeats = false;
        part.ShadowDrop = living.Moves == Blinks ? 0 : part.ShadowDrop;
        part.Order += 1;
        part.Offset = Vec2{living.Place.x, host::kScreenSize.y - living.Place.y} - host::kScreenSize / 2;
        if (living.In == kMist) {
            part.Offset.y -= kSunPath * evening;
        }
        if (living.Moves) {
            part.Owner().Add<host::Animator>().Plan = PlanOf(living, part.Offset);
        } else {
            part.Owner().SetName(living.Picture.substr(living.Picture.find('/') + 1));
            part.Tint = kHidden;
            part.ShadowDrop = 0;
        }
    }
}

// Adds mist in the region's colour in front of a layer.
void HangMist(const Region& region, Vec2 place, Color light, SheetName before, float depth, float down,
              float thick) {
    Backdrop& mist = AddLayer(before, host::FindPicture("bg/mist"), place);
    mist.Tint = (region.Mist * light).WithAlpha(thick);
    mist.Depth = depth;
    mist.ShadowDrop = 0;
    mist.Offset.y = -down;
    mist.Drift = {7, 0};
    mist.Order += kOrderStep / 2;
}

}  // namespace

void BuildBackground(const Region& region, Vec2 place, float start, std::string_view story, float evening) {
    constexpr Color kDusk{0.62f, 0.5f, 0.74f};
    const Color light = host::Lerp(Color(), kDusk, evening);
    const std::string prefix = fmt::format("bg/{}_", FileName(region));
    for (SheetName each : {kMist, kFar, kMiddle, kNear, kRoof, kFront}) {
        const Sheet& sheet = kSheets[each];
        const bool isStory = each == kMiddle && !story.empty();
        const std::string own = fmt::format("{}{}_{}", prefix, isStory ? "story" : "near", story);
        const bool hasOwn = isStory || (each == kNear && host::HasPicture(own));
        const host::Picture* picture = host::FindPicture(hasOwn ? own : prefix + std::string(sheet.Name));
        Backdrop& backdrop = AddLayer(each, picture, place);
        backdrop.Tint = light;
        if (picture) {
            backdrop.Offset.y = (picture->Size().y - host::kScreenSize.y) / 2 - sheet.Below;
        }
        if (each == kRoof) {
            backdrop.Owner().SetPosition({start, place.y});
            backdrop.Owner().SetLocalScale({1, kRoofShown, 1});
            backdrop.Offset.y += kRoofHeight * (1 - kRoofShown) / 2;
            backdrop.Order = kDeviceOrder - 1;  // is drawn behind the hero, who may have climbed up there
        }
        if (each == kMiddle) {
            const std::string calm = prefix + std::string(kCalm), more = prefix + std::string(kMore);
            backdrop.Between = host::FindPicture(isStory && host::HasPicture(calm) ? calm : more);
        }
    }
    HangLife(region, place, story, evening);
    HangMist(region, place, light, kMiddle, 0.62f, 60, 0.4f);
    HangMist(region, place, light, kNear, 0.45f, 150, 0.9f);
    BuildWeather(region, story == kUnderGlass);
}

}  // namespace content
