#include "content/stages/stage_looks.h"

#include <algorithm>
#include <cmath>

#include "content/paper/caves.h"
#include "content/paper/figure.h"
#include "content/paper/ponds.h"
#include "content/paper/sheets.h"
#include "content/paper/weather.h"
#include "host/drawing/camera.h"
#include "host/drawing/light.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "world/traps.h"

namespace content {
namespace {

using host::Vec2;

// What is left of a thing after the hero has struck it, and what flies off.
struct Breakage {
    std::string_view Left, Shard, Sound;
};
constexpr Breakage kBowls{"prop/camp_bowls_broken", "fx/bowl_shard", "event:/Weapon/Shield/Break"};
constexpr Breakage kIce{"prop/frozen_hand_broken", "fx/ice_shard", "event:/Stage/IceBreaks"};
constexpr Breakage kFish{"prop/frozen_fish_fingers_broken", "fx/ice_shard", "event:/WoodTree/Breaks"};

// A thing that stands on the ground of a region as decoration. Some of these things shine.
struct Thing {
    std::string_view Region;
    std::string_view Picture;
    float Glow = 0;  // how far its light reaches, in world units; 0: no light
    float GlowHeight = 0;
    const Breakage* Breaks = nullptr;  // null: it can't be broken
};
constexpr Thing kThings[] = {
    {"camp", "prop/camp_washing"},
    {"camp", "prop/camp_drum", 1.1f, 0.4f},
    {"camp", "prop/camp_bowls", 0, 0, &kBowls},
    {"camp", "prop/camp_bed"},
    {"camp", "prop/camp_crate"},
    {"forest", "prop/lunch_hand"},
    {"forest", "prop/mushrooms"},
    {"forest", "prop/forest_boot"},
    {"forest", "prop/forest_grave"},
    {"forest", "prop/forest_can"},
    {"tunnels", "prop/tunnels_suitcase"},
    {"tunnels", "prop/tunnels_wet_floor"},
    {"tunnels", "prop/tunnels_gate"},
    {"tunnels", "prop/tunnels_lost"},
    {"rain city", "prop/rain_city_hydrant"},
    {"rain city", "prop/rain_city_machine"},
    {"rain city", "prop/rain_city_duck"},
    {"rain city", "prop/rain_city_umbrellas"},
    {"rain city", "prop/rain_city_post"},
    {"mountain", "prop/mountain_guardian"},
    {"mountain", "prop/mountain_radishes"},
    {"mountain", "prop/mountain_hay"},
    {"mountain", "prop/mountain_scarecrow"},
    {"mountain", "prop/mountain_jar"},
    {"frozen", "prop/frozen_snowman"},
    {"frozen", "prop/frozen_hand", 0, 0, &kIce},
    {"frozen", "prop/frozen_pole"},
    {"frozen", "prop/frozen_fish_fingers", 0, 0, &kFish},
    {"frozen", "prop/frozen_shovel"},
    {"surface", "prop/surface_deckchair"},
    {"surface", "prop/surface_fork"},
    {"surface", "prop/surface_flower"},
    {"surface", "prop/surface_castle"},
    {"surface", "prop/surface_sign"},
    {"burning village", "prop/burning_village_skewers", 1.1f, 0.3f},
    {"burning village", "prop/burning_village_bucket"},
    {"burning village", "prop/burning_village_bell"},
    {"burning village", "prop/burning_village_kettle", 0.8f, 0.15f},
    {"burning village", "prop/burning_village_extinguisher"},
    {"flesh", "prop/flesh_ring"},
    {"flesh", "prop/flesh_tablets"},
    {"flesh", "prop/flesh_tent"},
    {"flesh", "prop/flesh_tooth"},
    {"flesh", "prop/flesh_cork"},
    {"new town", "prop/new_town_legs"},
    {"new town", "prop/new_town_menu"},
    {"new town", "prop/new_town_peeler"},
    {"new town", "prop/new_town_scarecook"},
    {"train", "prop/train_basket"},
    {"train", "prop/train_clock"},
    {"train", "prop/train_hats"},
    {"train", "prop/train_teeth"},
    {"train", "prop/train_trolley"},
    {"lake", "prop/lake_buoy"},
    {"lake", "prop/lake_helmet"},
    {"lake", "prop/lake_letterbox"},
    {"lake", "prop/lake_supper"},
    {"lake", "prop/lake_rod"},
    {"laboratory", "prop/laboratory_egg"},
    {"laboratory", "prop/laboratory_microscope"},
    {"laboratory", "prop/laboratory_shower"},
    {"laboratory", "prop/laboratory_wheel"},
    {"highway", "prop/highway_cone"},
    {"highway", "prop/highway_toll"},
    {"highway", "prop/highway_triangle"},
    {"highway", "prop/highway_tyre"},
    {"deep ruin", "prop/deep_ruin_cell"},
    {"deep ruin", "prop/deep_ruin_meter"},
    {"deep ruin", "prop/deep_ruin_sandwich"},
    {"deep ruin", "prop/deep_ruin_socket"},
    {"deep ruin", "prop/deep_ruin_ticket"},
    {"ark", "prop/ark_bottle"},
    {"ark", "prop/ark_doughnut"},
    {"ark", "prop/ark_pillow"},
    {"ark", "prop/ark_plant"},
    {"ark", "prop/ark_swan"},
    {"desert", "prop/desert_camel"},
    {"desert", "prop/desert_lolly"},
    {"desert", "prop/desert_tap"},
    {"desert", "prop/desert_thermometer"},
    {"capital", "prop/capital_ballot"},
    {"capital", "prop/capital_chair"},
    {"capital", "prop/capital_lectern"},
    {"capital", "prop/capital_sentry"},
    {"capital", "prop/capital_wreath"},
    {"void", "prop/void_eyes"},
    {"void", "prop/void_first_try"},
    {"void", "prop/void_paste"},
    {"void", "prop/void_pencil"},
    {"void", "prop/void_sun"},
};

// An image that can be inside the ground of a region. If the region is empty, the image is for all regions
// that have no such images of their own.
struct Find {
    std::string_view Region, Picture;
};
constexpr Find kFinds[] = {
    {"", "buried/fish"},
    {"", "buried/digger"},
    {"", "buried/worm"},
    {"", "buried/bowl"},
    {"", "buried/bed"},
    {"", "buried/pipe"},
    {"ark", "buried/ark_cake"},
    {"ark", "buried/ark_swan"},
    {"ark", "buried/ark_toast"},
    {"capital", "buried/capital_bust"},
    {"capital", "buried/capital_king"},
    {"capital", "buried/capital_votes"},
    {"deep ruin", "buried/deep_ruin_bulb"},
    {"deep ruin", "buried/deep_ruin_plug"},
    {"deep ruin", "buried/deep_ruin_worm"},
    {"desert", "buried/desert_bottle"},
    {"desert", "buried/desert_camel"},
    {"desert", "buried/desert_shark"},
    {"flesh", "buried/flesh_glove"},
    {"flesh", "buried/flesh_sausage"},
    {"flesh", "buried/flesh_swallowed"},
    {"highway", "buried/highway_driver"},
    {"highway", "buried/highway_under"},
    {"highway", "buried/highway_worm"},
    {"laboratory", "buried/laboratory_chicken"},
    {"laboratory", "buried/laboratory_drum"},
    {"laboratory", "buried/laboratory_maze"},
    {"lake", "buried/lake_anchor"},
    {"lake", "buried/lake_helmet"},
    {"lake", "buried/lake_swimmer"},
    {"new town", "buried/new_town_coffin"},
    {"new town", "buried/new_town_lift"},
    {"new town", "buried/new_town_tunnel"},
    {"train", "buried/train_mouse"},
    {"train", "buried/train_passenger"},
    {"train", "buried/train_suitcase"},
    {"void", "buried/void_drafts"},
    {"void", "buried/void_glue"},
    {"void", "buried/void_hand"},
};
struct Grave {
    float Scale;
    int Earth;        // least number of cells of earth on each side of the thing
    uint32_t Rarity;  // one out of this many possible places has such a thing
    float Strength;
};
// Enlarged images come first, where there is enough earth around them. Then images of the usual size fill the
// places that are left.
constexpr Grave kGraves[] = {{2.2f, 2, 2, 0.7f}, {1, 1, 5, 1}};
// Least horizontal distance between two buried things, in world units. The vertical distance may be smaller.
constexpr float kFindDistance = 8;
constexpr int kMaxFindDepth = 3;  // greatest distance between a buried thing and the air, in cells
constexpr int kFindOrder = -9;    // in front of the ground

constexpr std::string_view kAllThings = "Things";
// least distance between two things in cells; up to the same number is added at random
constexpr int kThingDistance = 6;
constexpr int kSpaceBesideMarks = 2;        // cells that stay empty to the sides of a mark
constexpr int kSpaceAboveMarks = 3;         // cells that stay empty above a mark
constexpr int kThingOrder = kBehindGround;  // behind the grass

// Returns whether the whole thing fits here: the ground is flat, there is enough air, and no mark is near it.
bool IsFree(const StageMap& map, int column, int row, const host::Picture& thing) {
    const Vec2 size = thing.WorldArea().Size() / StageMap::kCell;
    const int half = static_cast<int>(std::ceil((size.x - 1) / 2)),
              high = static_cast<int>(std::ceil(size.y));
    for (int x = column - half; x <= column + half; ++x) {
        if (!map.IsSolid(x, row - 1)) {
            return false;
        }
        for (int y = row; y < row + high; ++y) {
            if (map.At(x, y) != '.' && map.At(x, y) != ' ') {
                return false;
            }
        }
    }
    for (int x = column - half - kSpaceBesideMarks; x <= column + half + kSpaceBesideMarks; ++x) {
        for (int y = row; y < row + kSpaceAboveMarks; ++y) {
            if (StageMap::IsMark(map.At(x, y))) {
                return false;
            }
        }
    }
    return true;
}

void MakeFragile(host::Object& thing, const Breakage& breaks) {
    // In units: how far beside the thing and below it a blow can be and still break it.
    constexpr float kMarginBeside = 0.25f, kMarginBelow = 0.5f;
    host::Object& holder = host::CreateObject("Fragile", thing.Parent());
    holder.SetPosition(thing.Position());
    const host::Area area = thing.Get<host::Sprite>()->Image->WorldArea();
    host::Object& left = AddSheet(holder, "Broken", breaks.Left, {}, kThingOrder);
    AddShards(left, "Shards", breaks.Shard, area.Center(), breaks.Sound).SetActive(true);
    left.SetActive(false);
    host::Object& body = host::CreateObject("Body", &holder);
    body.Layer = redev::quastel::BattleManager::RecieverLayer;
    auto& hit = body.Add<host::BoxCollider>();
    hit.IsTrigger = true;
    hit.Offset = area.Center() - Vec2{0, kMarginBelow / 2};
    hit.Size = area.Size() + Vec2{2 * kMarginBeside, kMarginBelow};
    auto& fragile = holder.Add<redev::quastel::Fragile>();
    fragile.DamageReciever = hit;
    fragile.Whole = thing;
    fragile.Broken = left;
}

void PlaceThing(const Thing& thing, Vec2 place, bool flip, host::Object& parent) {
    host::Object& object = PlaceProp(thing.Picture, place, kThingOrder, 0, &parent);
    object.Get<host::Sprite>()->FlipX = flip;
    if (thing.Breaks) {
        MakeFragile(object, *thing.Breaks);
    }
    if (thing.Glow > 0) {
        auto& light = host::CreateObject("Glow", &object).Add<host::Light>();
        light.Owner().SetLocalPosition({0, thing.GlowHeight});
        light.Range = thing.Glow;
        light.Order = kThingOrder - 1;
    }
}

bool IsOf(std::string_view region, std::string_view row) {
    return row.empty() ? region.empty() : FindRegion(row).Name == region;
}

// Places the region's decorations on the ground, each in turn, so that neighbours look different.
void PlaceThings(const Region& region, const StageMap& map) {
    std::vector<const Thing*> own;
    for (const Thing& thing : kThings) {
        if (IsOf(region.Name, thing.Region)) {
            own.push_back(&thing);
        }
    }
    if (own.empty()) {
        return;
    }
    host::Object& all = host::CreateObject(kAllThings);
    size_t next = ChanceAt(map.Width(), map.Height());
    for (int row = 1; row < map.Height(); ++row) {
        int free = static_cast<int>(ChanceAt(0, row) % kThingDistance);
        for (int column = 1; column < map.Width() - 1; ++column) {
            const Thing& thing = *own[next % own.size()];
            if (column < free || !IsFree(map, column, row, *host::FindPicture(thing.Picture))) {
                continue;
            }
            const uint32_t chance = ChanceAt(column, row);
            const Vec2 place{(static_cast<float>(column) + 0.5f) * StageMap::kCell,
                             static_cast<float>(row) * StageMap::kCell};
            PlaceThing(thing, place, chance % 2 == 0, all);
            ++next;
            free = column + kThingDistance + static_cast<int>(chance / 2 % kThingDistance);
        }
    }
}

// Returns whether a thing can be buried here, with `earth` cells of earth on all sides. There must also be
// air a few cells above or beside it, because players only see the ground near places where the hero can be.
bool CanHold(const StageMap& map, int column, int row, int wide, int high, int earth) {
    for (int x = column - earth; x < column + wide + earth; ++x) {
        for (int y = row - earth; y < row + high + earth; ++y) {
            if (!map.IsSolid(x, y)) {
                return false;
            }
        }
    }
    const auto isAir = [&map](int x, int y) { return x >= 0 && x < map.Width() && !map.IsSolid(x, y); };
    for (int far = earth; far < earth + kMaxFindDepth; ++far) {
        if (isAir(column + wide / 2, row + high + far) || isAir(column - 1 - far, row + high / 2) ||
            isAir(column + wide + far, row + high / 2)) {
            return true;
        }
    }
    return false;
}

std::vector<const host::Picture*> FindsOf(std::string_view region) {
    std::vector<const host::Picture*> finds;
    for (const Find& find : kFinds) {
        if (IsOf(region, find.Region)) {
            finds.push_back(host::FindPicture(find.Picture));
        }
    }
    return finds.empty() ? FindsOf("") : finds;
}

// Adds things inside the ground. They are deeper than the stones and bones that are part of the ground, and
// have the ground's colour. The distance between them is so large that the screen shows only one.
void BuryFinds(const Region& region, const StageMap& map) {
    host::Object& all = host::CreateObject("Finds");
    std::vector<Vec2> taken;
    size_t next = ChanceAt(map.Width(), 0);
    const std::vector<const host::Picture*> finds = FindsOf(region.Name);
    const auto bury = [&](const Grave& grave, int column, int row) {
        const host::Picture& find = *finds[next % finds.size()];
        const Vec2 size = find.WorldArea().Size() * (grave.Scale / StageMap::kCell);
        const int wide = static_cast<int>(std::ceil(size.x)), high = static_cast<int>(std::ceil(size.y));
        const Vec2 place = (Vec2(column, row) + Vec2(wide, high) / 2) * StageMap::kCell;
        const bool isAlone = std::ranges::all_of(taken, [&](Vec2 other) {
            const Vec2 apart = other - place;
            return std::hypot(apart.x, apart.y * host::kScreenSize.x / host::kScreenSize.y) > kFindDistance;
        });
        if (!isAlone || ChanceAt(column, row) % grave.Rarity != 0 ||
            !CanHold(map, column, row, wide, high, grave.Earth)) {
            return;
        }
        taken.push_back(place);
        ++next;
        host::Object& object = PlaceProp(find.Name(), place, kFindOrder, 0, &all);
        object.SetLocalScale({grave.Scale, grave.Scale, 1});
        object.Get<host::Sprite>()->Tint = host::Lerp(region.Earth, kPaper, 0.13f).WithAlpha(grave.Strength);
    };
    for (const Grave& grave : kGraves) {
        for (int row = map.Height() - 2; row > 0; --row) {
            for (int column = 1; column < map.Width() - 1; ++column) {
                bury(grave, column, row);
            }
        }
    }
}

}  // namespace

void DressStage(const Region& region, const StageMap& map, std::string_view story, float aside,
                float evening) {
    // In the images of the background, the ground is one unit above the lower edge. The images are placed so
    // that this ground is as high as the real ground at the start of the stage.
    const Vec2 begins = map.Mark('@');
    const float ground = std::max(1.0f, begins.y);
    const float halfPicture = host::kUsualCameraSize * host::kScreenSize.x / host::kScreenSize.y;
    const float start = std::max(begins.x, halfPicture);
    const float middle = story.empty() ? map.Bounds().Center().x : start;
    BuildBackground(region, {middle + aside, ground - 1 + host::kUsualCameraSize}, start, story, evening);
    BuildCaves(region, map);
    BuildPonds(map, region);
    PlaceThings(region, map);
    BuryFinds(region, map);
    BuildSplashes(region, map);
}

void ClearThings(const host::Area& area) {
    for (host::Object* root : host::ActiveScene().Roots()) {
        if (root->Name() != kAllThings) {
            continue;
        }
        for (host::Object* thing : root->Children()) {
            const auto* picture = thing->Get<host::Sprite>();
            if (picture && picture->Bounds().Overlaps(area)) {
                thing->SetActive(false);
            }
        }
    }
}

}  // namespace content
