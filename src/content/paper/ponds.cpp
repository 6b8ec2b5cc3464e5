/*
 * Turns the ponds of a stage map into objects. Each pond gets two sheets of drawn water and one or
 * more trigger boxes, and all ponds share one manager for splashes, drops and bubbles. BuildPonds
 * mixes the colours from the region and hands them to the helpers. After that, Update only moves a
 * sheet's clock on, and Draw rebuilds the triangles from this clock and the camera's view.
 * Surfaces, bottoms and boxes are in world units, so a pond's object has to stay at the origin.
 */
#include "content/paper/ponds.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "content/paper/figure.h"
#include "framework/layers.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"
#include "world/water.h"

namespace content {
namespace {

using host::Color;
using host::Vec2;

constexpr float kFineStep = 0.125f;  // width of the strips in which the water is drawn, in units
constexpr float kWaveHeight = 0.035f;
constexpr float kFoamHeight = 0.045f;
constexpr float kMinDeepAt = 3;
// Other orders depend on the front one: the crowns of splashes use 59, just behind the front
// water, and the drops use 61, just before it.
constexpr int kBackOrder = -28, kFrontOrder = 60;
// Opacity of the water behind the hero. It is below 1, so that things on the ground of a pond are visible.
constexpr float kBackAlpha = 0.72f;
// Players must be able to see a hero who swims. So the water behind him is darker, and the water in front of
// him hardly changes his colours.
constexpr float kTintAlpha = 0.14f, kDeepTintAlpha = 0.2f;
constexpr Color kWater = Color::Hex(0x5fa8b8), kBackWater = Color::Hex(0x1f7288);
constexpr int kSplashesAtOnce = 3;
constexpr float kSplashSeconds = 0.4f;

PaperWater& AddSheet(const Pond& pond, host::Object& parent, Color light, Color deep, int order, float pace) {
    auto& sheet = host::CreateObject("Sheet", &parent).Add<PaperWater>();
    sheet.Surface = pond.Surface;
    sheet.Bottoms = pond.Bottoms;
    sheet.Covered = pond.Covered;
    sheet.Highest = pond.Highest;
    // The minimum keeps shallow ponds light and prevents a division by zero in ColorAt. A pond
    // that is 1 unit deep still gets 3 here, so its ground is only a third of the way to the deep
    // colour.
    sheet.DeepAt = std::max(kMinDeepAt, pond.Highest - pond.Lowest);
    sheet.Light = light;
    sheet.Deep = deep;
    sheet.Order = order;
    sheet.Pace = pace;
    return sheet;
}

// Returns whether the area contains air, for example a dry room below the pond. The hero must not be able to
// swim there.
bool HasRoom(const StageMap& map, const host::Area& area) {
    // The edges of an area lie on the edges of cells, but as floats they can be slightly off.
    // Rounding keeps 2.9999 in cell 3, where a plain cast would give 2. The loops leave out the
    // cells at the upper and right edges.
    const auto cellOf = [](float place) { return static_cast<int>(std::lround(place / StageMap::kCell)); };
    constexpr std::string_view kGround = "#/\\";
    for (int row = cellOf(area.min.y); row < cellOf(area.max.y); ++row) {
        for (int column = cellOf(area.min.x); column < cellOf(area.max.x); ++column) {
            if (!map.IsWater(column, row) && kGround.find(map.At(column, row)) == std::string_view::npos) {
                return true;
            }
        }
    }
    return false;
}

// Returns the areas in which the hero swims. Usually this is a single box, which also covers the ground where
// the pond is less deep. If there are dry rooms below the pond, the box only reaches down to the highest part
// of the pond's ground, and each hole in this ground has its own box.
std::vector<host::Area> BoxesOf(const Pond& pond, const StageMap& map) {
    const std::vector<float>& bottoms = pond.Bottoms;
    const auto boxOf = [&](size_t first, size_t end, float bottom) {
        const float left = pond.Surface.x;
        return host::Area{{left + static_cast<float>(first) * StageMap::kCell, bottom},
                          {left + static_cast<float>(end) * StageMap::kCell, pond.Surface.y}};
    };
    // The pond must have at least one bottom, because an empty range has no minimum.
    const auto [lowest, highest] = std::ranges::minmax(bottoms);
    const host::Area whole = boxOf(0, bottoms.size(), lowest);
    if (!HasRoom(map, whole)) {
        return {whole};
    }
    // With bottoms of -3, -3, -5, -5, -3 and a dry room beside the hole, the first box reaches
    // down to -3 over all five steps. The loop then adds one box down to -5 over steps 2 and 3.
    // Each of these boxes starts at the surface too, so it overlaps the first one and leaves no
    // gap on the way down.
    std::vector<host::Area> boxes{boxOf(0, bottoms.size(), highest)};
    for (size_t first = 0, end = 0; first < bottoms.size(); first = end) {
        for (end = first + 1; end < bottoms.size() && bottoms[end] == bottoms[first];) {
            ++end;
        }
        if (bottoms[first] < highest) {
            boxes.push_back(boxOf(first, end, bottoms[first]));
        }
    }
    return boxes;
}

// Nothing comes out until somebody plays the effect: it does not start by itself, its rate is 0,
// and all `count` particles belong to one burst.
host::Particles& AddDrops(host::Object& parent, std::string_view name, std::string_view picture, int count,
                          Color tint) {
    auto& drops = host::CreateObject(name, &parent).Add<host::Particles>();
    drops.Image = host::FindPicture(picture);
    drops.PlayOnEnable = false;
    drops.Rate = 0;
    drops.Burst = count;
    drops.Duration = 0.1f;
    drops.Tint = tint;
    drops.Order = kFrontOrder + 1;
    return drops;
}

redev::Fx& AddSplash(host::Object& parent, Color tint) {
    // The plan is made at the first call and shared by all splashes. The crown shoots up from a
    // height of 1 to 6 in 0.1 seconds, then gets wider while its height falls to 0 at 0.4 seconds.
    static const host::AnimatorPlan* plan = host::PlanOf(
        *host::KeepClip(host::Clip("Splash")
                            .Switch("Crown", 0, kSplashSeconds)
                            .Scale("Crown", {{0, {2, 1}}, {0.1f, {3.6f, 6}}, {kSplashSeconds, {5, 0}}})));
    host::Object& splash = host::CreateObject("Splash", &parent);
    splash.SetActive(false);
    // The clip addresses its target as "Crown", so the prop needs exactly this name.
    host::Object& crown = PlaceProp("fx/rain_splash", {}, kFrontOrder - 1, 0, &splash);
    crown.SetName("Crown");
    crown.Get<host::Renderer>()->Tint = tint;
    splash.Add<host::Animator>().Plan = plan;
    return splash.Add<redev::Fx>();
}

void BuildSplashes(Color light) {
    host::Object& object = host::CreateObject("Water");
    auto& manager = object.Add<redev::quastel::WaterCheckerManager>();
    // Both kinds of drops differ only in number and speed. The last element points to the
    // manager's member that receives the finished effect.
    for (auto [name, count, speed, drops] :
         {std::tuple("Drops", 12, host::Spread{1.8f, 3.4f}, &manager.Particle),
          std::tuple("Few drops", 7, host::Spread{1.2f, 2.2f}, &manager.ParticleSmall)}) {
        host::Particles& thrown = AddDrops(object, name, "fx/drop", count, light);
        thrown.Life = {0.35f, 0.6f};
        thrown.Speed = speed;
        thrown.Direction = {50, 130};
        thrown.Pull = {0, -8};
        thrown.Size = {0.9f, 1.7f};
        thrown.EndSize = 0.4f;
        *drops = thrown;
    }
    host::Particles& bubbles = AddDrops(object, "Bubbles", "fx/bubble", 8, {});
    bubbles.Life = {0.8f, 1.6f};
    bubbles.Speed = {0.4f, 1.4f};
    bubbles.Direction = {-25, 25};
    // The pull goes up, unlike that of the drops, so bubbles rise while the drag slows them.
    bubbles.Pull = {0, 1.6f};
    bubbles.Drag = 0.8f;
    bubbles.Size = {0.4f, 1};
    manager.BubbleUnderWaterDash = bubbles;
    for (int i = 0; i < kSplashesAtOnce; ++i) {
        manager.FxWaterSplash.Instances.emplace_back(AddSplash(object, light));
    }
}

}  // namespace

void PaperWater::Fields(host::FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Surface", Surface).Add("Bottoms", Bottoms).Add("Light", Light).Add("Deep", Deep);
    fields.Add("Covered", Covered).Add("Highest", Highest).Add("DeepAt", DeepAt).Add("Pace", Pace);
    fields.Add("HasFoam", HasFoam);
}

host::Area PaperWater::Bounds() const {
    float bottom = Surface.y;
    for (float each : Bottoms) {
        bottom = std::min(bottom, each);
    }
    // HeightAt stays at most half a wave height above the surface, so this upper edge leaves some
    // space. Without bottoms, the area has no width.
    return {{Surface.x, bottom},
            {Surface.x + kStep * static_cast<float>(Bottoms.size()), Surface.y + 2 * kWaveHeight}};
}

float PaperWater::HeightAt(float x) const {
    return Surface.y - kWaveHeight +
           kWaveHeight *
               (std::sin(x * 2.6f - _time * 1.7f * Pace) + 0.5f * std::sin(x * 5.3f + _time * 2.3f * Pace));
}

// Returns the colour of the water at this height. All connected water with the same surface uses the same
// colours. So players see no line between its parts.
host::Color PaperWater::ColorAt(float y) const {
    // With Highest at 10 and DeepAt at 4, a height of 8 gives the middle between both colours.
    // Anything above Highest is simply Light.
    return host::Lerp(Light, Deep, std::clamp((Highest - y) / DeepAt, 0.0f, 1.0f));
}

void PaperWater::Draw(const host::Mat& toScreen) {
    _corners.clear();
    auto quad = [&](Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color upper, Color lowerC, Color lowerD) {
        for (const host::PaintCorner& corner :
             {host::PaintCorner{a, upper}, {b, upper}, {c, lowerC}, {a, upper}, {c, lowerC}, {d, lowerD}}) {
            _corners.push_back(corner);
        }
    };
    const host::Camera* camera = host::Camera::Main();
    const host::Area seen = camera ? camera->VisibleArea() : Bounds();
    const float end = Surface.x + kStep * static_cast<float>(Bottoms.size());
    // Strips start at multiples of their width, not at the edge of the view. A view from 3.3
    // starts at 3.25. Otherwise the corners would slide over the waves as the camera moves, and
    // the edge would flicker.
    const float first = std::max(Surface.x, std::floor(seen.min.x / kFineStep) * kFineStep);
    const Color foam = host::Lerp(Light, Color{}, 0.65f);
    // Half a strip is subtracted so that a rounding error cannot add a strip at the end, whose
    // step would be outside Bottoms and Covered. If the water ends at 10, the last strip starts at
    // 9.875, below the limit of 9.9375.
    for (float x = first; x < std::min(end - kFineStep / 2, seen.max.x); x += kFineStep) {
        const auto step = static_cast<size_t>((x - Surface.x) / kStep);
        const bool isCovered = Covered[step];
        const float bottom = Bottoms[step], next = x + kFineStep;
        // The right height of a strip is calculated like the left height of the next one, so open
        // strips join without gaps. Below a ceiling the edge is flat and reaches the full surface
        // height.
        const float left = isCovered ? Surface.y : HeightAt(x),
                    right = isCovered ? Surface.y : HeightAt(next);
        const Color upper = ColorAt(Surface.y), lower = ColorAt(bottom);
        quad({x, left}, {next, right}, {next, bottom}, {x, bottom}, upper, lower, lower);
        if (HasFoam && !isCovered) {
            quad({x, left}, {next, right}, {next, right - kFoamHeight}, {x, left - kFoamHeight}, foam, foam,
                 foam);
        }
    }
    host::DrawTriangles(nullptr, toScreen, _corners);
}

// A stage without ponds gets no objects at all, not even the manager for splashes.
void BuildPonds(const StageMap& map, const Region& region) {
    const std::vector<Pond> ponds = map.Ponds();
    if (ponds.empty()) {
        return;
    }
    // The result is 72% water colour and 28% region, so ponds fit their region but still look like
    // water.
    const Color light = host::Lerp(host::Lerp(region.Mist, region.Near, 0.45f), kWater, 0.72f);
    const Color deep = host::Lerp(light, region.Near, 0.7f);
    const Color back = host::Lerp(light, kBackWater, 0.6f), backDeep = host::Lerp(back, region.Near, 0.5f);
    for (const Pond& pond : ponds) {
        host::Object& object = host::CreateObject("Pond");
        object.Layer = redev::WaterLayer;
        // The two sheets have paces of different sign, so their waves run against each other. Only
        // the back one has foam; in front, it would cover the hero.
        AddSheet(pond, object, back.WithAlpha(kBackAlpha), backDeep.WithAlpha(kBackAlpha), kBackOrder, 0.7f)
            .HasFoam = true;
        AddSheet(pond, object, light.WithAlpha(kTintAlpha), deep.WithAlpha(kDeepTintAlpha), kFrontOrder, -1);
        for (const host::Area& area : BoxesOf(pond, map)) {
            auto& water = object.Add<host::BoxCollider>();
            water.IsTrigger = true;
            // The offset is the centre in world units, which is right only while the pond's object
            // is not moved.
            water.Offset = area.Center();
            water.Size = area.Size();
        }
    }
    BuildSplashes(host::Lerp(light, Color{}, 0.6f));
}

}  // namespace content
