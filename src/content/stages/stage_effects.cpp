#include "content/stages/stage_effects.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "content/display/ending_screen.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "scene/special_scenes.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr Vec2 kOutOfSight{0, -100};
constexpr int kBeforeHero = 20, kBehindHero = -5;

// --- Effects at the hero ---

struct Effect {
    std::string_view Name, Picture;
    float Duration;  // duration in seconds; 0: until other code ends the effect
    Vec2 Grows;      // scale at the beginning and at the end
    float Turns;     // how far the effect turns, in degrees
};
constexpr Effect kEffects[] = {
    {"QuickTeleportFx", "stage/portal_noodles", 0.5f, {0.4f, 1.6f}, 360},
    {"SeeedUpFx", "fx/charge_ring", 0.5f, {0.5f, 2.2f}, 90},
    {"ControlingFx", "fx/ice_block", 0, {0.6f, 0.6f}, 0},
    {"ControlingBreak", "fx/hit", 0.3f, {0.6f, 1.4f}, 40},
    {"PutridHitFx", "fx/hit", 0.3f, {0.5f, 1.2f}, 40},
};

void MakeEffect(const Effect& effect) {
    Object& root = host::CreateObject(effect.Name);
    Object& picture = PlaceProp(effect.Picture, {}, kBeforeHero, 0, &root);
    picture.SetName("Picture");
    // The image is centred on the hero. Otherwise the ice around him would be on top of his head.
    picture.SetLocalPosition(picture.Get<host::Sprite>()->Image->WorldArea().Center() * -effect.Grows.y);
    const float lasts = std::max(effect.Duration, 0.1f);
    Clip clip("Stage effect " + std::string(effect.Name));
    clip.Scale("Picture", {{0, {effect.Grows.x, effect.Grows.x}}, {lasts, {effect.Grows.y, effect.Grows.y}}});
    clip.Turn("Picture", {{0, 0}, {lasts, effect.Turns}});
    if (effect.Duration > 0) {
        clip.Switch("Picture", 0, effect.Duration);
    }
    root.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(std::move(clip)));
    root.SetPosition(kOutOfSight);
}

// --- Weather ---

// Adds lines that fly through the area with the wind, and sometimes a hat.
void AddWind(Object& area, std::string_view name, Vec2 size, Vec2 wind, bool isStrong) {
    const float degrees = wind.x < 0 ? 180.0f : wind.y > 0 ? 90.0f : wind.y < 0 ? -90.0f : 0.0f;
    const float way = wind.x != 0 ? size.x : size.y, across = wind.x != 0 ? size.y : size.x;
    const float speed = isStrong ? 7 : 4;
    auto throws = [&](std::string_view part, std::string_view picture, float rate) -> host::Particles& {
        Object& object = host::CreateObject(part, &area);
        object.SetLocalPosition(wind * (-way / 3));
        auto& flies = object.Add<host::Particles>();
        flies.Image = host::FindPicture(picture);
        flies.Order = kBehindGround;  // behind the ground, because rock stops the wind
        flies.Loop = true;
        flies.Rate = rate;
        flies.Radius = across / 2;
        flies.Speed = {speed * 0.8f, speed * 1.2f};
        flies.Direction = {degrees, degrees};
        flies.Life = {way * 0.7f / speed, way * 0.9f / speed};
        return flies;
    };
    host::Particles& streaks =
        throws(name, isStrong ? "stage/wind_strong" : "stage/wind_weak", isStrong ? across * 5 : across * 3);
    streaks.Turn = {degrees, degrees};
    if (isStrong) {
        host::Particles& hats = throws("Hats", "stage/wind_hat", 0.5f);
        hats.Spin = {-200, 200};
        hats.Owner().SetParent(&streaks.Owner());  // the hats appear and disappear together with the storm
    }
}

void AddHeat(Object& area, Vec2 size) {
    // In units. The tiles overlap, so that no ground is visible between them.
    constexpr float kTileWidth = 2, kTileOverlap = 0.02f;
    constexpr float kHalfEggWidth = 0.25f;  // units
    const int tiles = std::max(1, static_cast<int>(size.x / kTileWidth + 0.5f));
    for (int i = 0; i < tiles; ++i) {
        Object& sand = PlaceProp("stage/hot_sand", {}, kBehindHero, 0, &area);
        const float width = size.x / static_cast<float>(tiles);
        sand.SetLocalScale({(width + kTileOverlap) / kTileWidth, 1, 1});
        sand.SetLocalPosition({-size.x / 2 + width * (static_cast<float>(i) + 0.5f), -size.y / 2});
    }
    // a fried egg at each end shows the heat to players who can't see the colours
    for (const float edge : {-1, 1}) {
        Object& egg = PlaceProp("stage/hot_egg", {}, kBehindHero + 1, 0, &area);
        egg.SetLocalPosition({edge * (size.x / 2 - kHalfEggWidth), -size.y / 2});
    }
}

}  // namespace

void BuildNeededEffects(const pellorin::StageNeeds& needs) {
    for (const Effect& effect : kEffects) {
        if (std::ranges::find(needs.Objects, effect.Name, &pellorin::NeededObject::Path) !=
            needs.Objects.end()) {
            MakeEffect(effect);
        }
    }
    if (std::ranges::find(needs.Objects, "WhiteOverlay", &pellorin::NeededObject::Path) !=
        needs.Objects.end()) {
        BuildEndingScreen();
    }
}

Object& PlaceWeatherArea(host::Scene& stage, std::string_view path, const host::Area& area) {
    const size_t slash = path.find('/');
    Object& root = FindOrMakeRoot(stage, path.substr(0, slash));
    const std::string_view name = path.substr(slash + 1);
    Object& made = PlaceArea(name, area);
    const Vec2 size = area.max - area.min;
    if (name.starts_with("HotSand")) {
        AddHeat(made, size);
    } else {
        const Vec2 wind = pellorin::DesertMechanicGenerator::WindOf(name);
        if (wind == Vec2{} || name.find("Sandstorm_") == name.npos) {
            throw std::out_of_range("no weather has this name");
        }
        if (name.starts_with("Sandstorm_")) {
            AddWind(made, "Wind", size, wind, name.find("Strong") != name.npos);
        } else {
            AddWind(made, "Weak", size, wind, false);
            AddWind(made, "Strong", size, wind, true);
        }
    }
    made.SetParent(&root);
    return made;
}

}  // namespace content
