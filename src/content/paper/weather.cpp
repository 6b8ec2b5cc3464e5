/*
 * Shows what is in the air of a region, and the splashes of rain on its ground. BuildWeather
 * creates one Weather for each row of kAirs with the region's name; BuildSplashes creates one
 * RainSplashes and gives it the heights of the ground. Weather remembers only its time from frame
 * to frame: Draw computes all positions again from the time, the camera and a fixed sequence of
 * random numbers. RainSplashes does keep its splashes, in a ring of slots that Update fills and
 * shrinks and Draw only shows.
 */
#include "content/paper/weather.h"

#include <cmath>

#include "host/drawing/camera.h"
#include "host/drawing/paint.h"
#include "host/scene/object.h"
#include "host/sound/source.h"

namespace content {
namespace {

using host::Color;
using host::SortingLayer;
using host::Vec2;

constexpr host::Area kEverywhere{{-1e30f, -1e30f}, {1e30f, 1e30f}};
// in points; a raindrop or spore that is this far outside of the screen appears again on the other side
constexpr float kMargin = 60;
constexpr std::string_view kRainy = "rain city";
constexpr float kSplashLife = 0.22f;  // seconds

// These two must fit the orders in sheets.cpp, which go up in tens: the far layer has 10, the
// middle one 20, the near one 30 and the mist before it 35.
constexpr int kBehindPanes = 15;   // behind the glass of a roof, which is on the middle layer
constexpr int kBeforeSheets = 38;  // in front of all layers of the background, but behind the walls of caves

// One kind of thing in the air of a region. A region may have several rows, for example many small
// raindrops and a few large, faster ones.
struct Air {
    std::string_view Region;
    std::string_view Picture;
    int Count;
    Vec2 Speed;
    float Sway;
    Vec2 Size;
    float Strength;  // opacity
};
constexpr Air kAirs[] = {
    {"camp", "fx/spore", 16, {10, 14}, 20, {0.3f, 0.8f}, 0.8f},
    {"forest", "fx/spore", 26, {8, -10}, 26, {0.3f, 0.9f}, 0.9f},
    {"tunnels", "fx/spore", 18, {-6, -5}, 12, {0.2f, 0.5f}, 0.6f},
    {"rain city", "fx/rain", 70, {-170, -980}, 0, {0.5f, 1.1f}, 0.6f},
    {"rain city", "fx/rain", 9, {-250, -1440}, 0, {1.6f, 2}, 0.35f},
    {"mountain", "fx/spore", 14, {22, -16}, 30, {0.3f, 0.8f}, 0.8f},
    {"frozen", "fx/snow", 60, {-34, -64}, 24, {0.25f, 0.8f}, 0.95f},
    {"frozen", "fx/snow", 7, {-90, -150}, 30, {1.2f, 1.8f}, 0.7f},
    {"surface", "fx/spore", 24, {-26, -12}, 18, {0.3f, 0.8f}, 0.7f},
    {"burning village", "fx/ember", 34, {26, 74}, 30, {0.2f, 0.7f}, 1},
    {"burning village", "fx/ember", 5, {60, 150}, 40, {0.9f, 1.3f}, 0.8f},
    {"flesh", "fx/air_salt", 34, {-8, -46}, 10, {0.3f, 0.8f}, 0.9f},
    {"new town", "fx/air_leaflet", 9, {-24, -40}, 46, {0.3f, 0.7f}, 0.9f},
    {"new town", "fx/air_leaflet", 2, {-50, -90}, 70, {1.1f, 1.4f}, 0.9f},
    {"train", "fx/air_crumb", 12, {-60, -4}, 6, {0.3f, 0.6f}, 0.7f},
    {"lake", "fx/bubble", 18, {4, 38}, 14, {0.2f, 0.6f}, 0.7f},
    {"laboratory", "fx/air_feather", 8, {6, -22}, 40, {0.3f, 0.8f}, 0.9f},
    {"highway", "fx/air_ticket", 9, {-120, -14}, 22, {0.3f, 0.7f}, 0.9f},
    {"highway", "fx/air_ticket", 2, {-260, -20}, 40, {1.1f, 1.5f}, 0.9f},
    {"deep ruin", "fx/air_soul", 14, {5, 30}, 16, {0.3f, 0.8f}, 0.6f},
    {"ark", "fx/air_confetti_1", 16, {3, -34}, 20, {0.4f, 0.9f}, 1},
    {"ark", "fx/air_confetti_2", 12, {-3, -28}, 24, {0.4f, 0.9f}, 1},
    {"desert", "fx/air_sand", 22, {-420, -12}, 8, {0.3f, 0.9f}, 0.5f},
    {"desert", "fx/air_sand", 4, {-980, -30}, 10, {1.4f, 2}, 0.35f},
    {"capital", "fx/air_moth", 10, {8, 3}, 60, {0.3f, 0.7f}, 0.9f},
    {"void", "fx/air_clipping", 14, {-6, -30}, 34, {0.3f, 0.9f}, 0.8f},
    {"void", "fx/air_clipping", 2, {-14, -70}, 50, {1.3f, 1.7f}, 0.9f},
};

// Returns the next number of the sequence, from 0 to just below 1, and advances `state`. It drops
// the lowest 8 bits, because they are the least random ones in this kind of generator; the other
// 24 fit into a float exactly.
float Chance(uint32_t& state) {
    state = state * 1664525u + 1013904223u;
    return static_cast<float>(state >> 8) / static_cast<float>(1u << 24);
}
// Brings a value into the range from 0 to `length`. Rounding down makes this work for negative
// values, too: -30 with length 100 becomes 70.
float Wrap(float value, float length) {
    return value - std::floor(value / length) * length;
}

}  // namespace

void Weather::Fields(host::FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Image", Image).Add("Count", Count).Add("Speed", Speed).Add("Sway", Sway).Add("Size", Size);
}

// Count and Tint are read only here. If they change later, this shows only after the object is
// enabled again.
void Weather::OnEnable() {
    Renderer::OnEnable();
    _places.resize(static_cast<size_t>(std::max(0, Count)));
    _sizes.resize(_places.size());
    _tints.assign(_places.size(), Tint);
}

// Without an image there is nothing to show, so the area is empty. Draw relies on Image being set.
host::Area Weather::Bounds() const {
    return Image ? kEverywhere : host::Area{};
}

void Weather::Draw(const host::Mat& toScreen) {
    const Vec2 room = host::kScreenSize + Vec2{kMargin, kMargin} * 2;
    // Position of the world's origin on the screen. Drops and flakes move with it, so that they don't stick
    // to the screen when the camera moves.
    const Vec2 world = toScreen.Point({}).XY();
    // The sequence starts from the same number in each frame, so each copy gets the same `start`
    // again. For this, every copy must take exactly two numbers.
    uint32_t chance = 1;
    for (size_t i = 0; i < _places.size(); ++i) {
        // Grows from copy to copy up to 1; with four copies it is 0.25, 0.5, 0.75 and 1.
        const float near = static_cast<float>(i + 1) / static_cast<float>(_places.size());
        // The factor is 1 for the nearest copy and 0.5 where `near` is 0.25. It also applies to
        // the camera's movement, so that far copies shift less than near ones.
        const Vec2 pace = (Speed * _time + world) * (1 + 2 * near) / 3;
        const float swing = Sway * std::sin(_time * (0.5f + near) + static_cast<float>(i));
        const Vec2 start{Chance(chance) * room.x, Chance(chance) * room.y};
        const Vec2 place = start + pace + Vec2{swing, 0};
        // Wraps within the screen plus its margins, then moves the range so that it starts at
        // -kMargin. The division is undone by the scale of the matrix below.
        _places[i] = (Vec2{Wrap(place.x, room.x), Wrap(place.y, room.y)} - Vec2{kMargin, kMargin}) /
                     host::kPointsPerUnit;
        _sizes[i] = host::Lerp(Size.x, Size.y, near);
    }
    const float scale = host::kPointsPerUnit;
    host::DrawMany(*Image, host::Mat::From({}, {}, {scale, scale, 1}),
                   {.Places = _places, .Sizes = _sizes, .Tints = _tints});
}

void RainSplashes::Fields(host::FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Tops", Tops);
}

void RainSplashes::Update(float dt) {
    for (float& size : _sizes) {
        size = std::max(0.0f, size - dt / kSplashLife);
    }
    _timeSinceSplash += dt;
    const host::Camera* camera = host::Camera::Main();
    if (!camera || Tops.empty()) {
        return;
    }
    const host::Area seen = camera->VisibleArea();
    // A pause is about 0.009 seconds, so a frame of 1/60 second adds one or two splashes. What is
    // left of the time counts for the next frame.
    for (constexpr float kPause = kSplashLife / kSplashes; _timeSinceSplash > kPause;
         _timeSinceSplash -= kPause) {
        const float x = host::Lerp(seen.min.x, seen.max.x, Chance(_chance));
        // Beyond the ends of the stage, the first or last column counts. The upper limit needs at
        // least one column, which the check above ensures.
        const auto column = static_cast<size_t>(std::clamp(x / StageMap::kCell, 0.0f, Tops.size() - 1.0f));
        if (Tops[column] > 0) {
            _places[_next] = {x, Tops[column]};
            _sizes[_next] = 1;
        }
        // Moves on even if there was no splash. So one round takes as long as a splash lives, and
        // a slot's old splash has about vanished when its turn comes again.
        _next = (_next + 1) % kSplashes;
    }
}

host::Area RainSplashes::Bounds() const {
    return kEverywhere;
}

void RainSplashes::Draw(const host::Mat& toScreen) {
    // Unused slots have size 0, so their places don't matter.
    host::DrawMany(*host::FindPicture("fx/rain_splash"), toScreen, {.Places = _places, .Sizes = _sizes});
}

void BuildWeather(const Region& region, bool isUnderGlass) {
    for (const Air& air : kAirs) {
        if (air.Region != region.Name) {
            continue;
        }
        host::Object& object = host::CreateObject("Weather");
        auto& weather = object.Add<Weather>();
        weather.Image = host::FindPicture(air.Picture);
        weather.Count = air.Count;
        weather.Speed = air.Speed;
        weather.Sway = air.Sway;
        weather.Size = air.Size;
        weather.Tint = Color{1, 1, 1, air.Strength};
        weather.Sorting = SortingLayer::Background;
        weather.Order = isUnderGlass ? kBehindPanes : kBeforeSheets;
    }
}

void BuildSplashes(const Region& region, const StageMap& map) {
    if (region.Name != kRainy) {
        return;
    }
    auto& splashes = host::CreateObject("Splashes").Add<RainSplashes>();
    // Just in front of the slices of the ground, which have -10.
    splashes.Order = -9;
    splashes.Owner().Add<host::SoundEmitter>().Event = "event:/EnvironmentAmbiences/Rain";
    for (int column = 0; column < map.Width(); ++column) {
        // Searches from the top down for the first cell that stops the rain. If there is none,
        // `row` ends at -1, and the height is 0 or -1, which means no splashes.
        int row = map.Height() - 1;
        while (row >= 0 && std::string_view("#=/\\").find(map.At(column, row)) == std::string_view::npos) {
            --row;
        }
        // Slopes stop the rain, but get no splashes. For flat ground in row 3, the height is that
        // of 4 cells.
        const bool isFlat = map.At(column, row) == '#' || map.At(column, row) == '=';
        splashes.Tops.push_back(isFlat ? static_cast<float>(row + 1) * StageMap::kCell : -1);
    }
}

}  // namespace content
