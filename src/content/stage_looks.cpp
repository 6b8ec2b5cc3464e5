#include "content/stage_looks.h"

#include <fmt/format.h>

#include <span>
#include <string>

#include "content/figure.h"
#include "host/drawing/camera.h"
#include "host/drawing/light.h"
#include "host/drawing/swarm.h"

namespace content {
namespace {

using host::SortingLayer;
using host::Vec2;

// Every region has these, as bg/REGION_NAME. They are 1280 points wide; what is higher than the screen rises
// above it.
struct Sheet {
    std::string_view Name;
    float Depth;
    float ShadowDrop;  // points, like what follows
    float MostSink;
    SortingLayer Layer = SortingLayer::Background;
};
constexpr Sheet kSheets[] = {
    {"0_mist", 1, 0, 0},
    {"1_far", 0.9f, 6, 60},
    {"2_mid", 0.75f, 9, 90},
    {"3_near", 0.5f, 12, 140},
    {"4_front", -0.15f, 0, 0, SortingLayer::Foreground},
};
constexpr std::string_view kBetween = "2_more";  // in turn with the big thing of the middle sheet

// What stands about in a region. Some of it glows.
struct Thing {
    std::string_view Region;
    std::string_view Picture;
    float Glow = 0;  // its range, in world units like the height of its middle
    float GlowHeight = 0;
};
constexpr Thing kThings[] = {
    {"forest", "prop/lunch_hand"},
    {"forest", "prop/mushrooms"},
};

constexpr int kRoom = 2;           // cells of air above a thing
constexpr int kBetweenThings = 7;  // cells, at least
constexpr int kFromMarks = 2;      // cells, to each side
constexpr int kFromMarksUp = 3;    // and above
constexpr int kThingOrder = -5;

std::string FilePrefix(const Region& region) {
    std::string name(region.Name);
    std::replace(name.begin(), name.end(), ' ', '_');
    return fmt::format("bg/{}_", name);
}

// Chance by position: the same for the same map.
uint32_t ChanceAt(int column, int row) {
    uint32_t h = static_cast<uint32_t>(column) * 73856093u ^ static_cast<uint32_t>(row) * 19349663u;
    h = (h ^ (h >> 13)) * 0x5bd1e995u;
    return h ^ (h >> 15);
}

bool IsMark(char cell) {
    return std::string_view(".#/\\= ").find(cell) == std::string_view::npos;
}

// Flat ground with air above, to both sides too, and nobody's place near it.
bool IsFree(const StageMap& map, int column, int row) {
    for (int x = column - 1; x <= column + 1; ++x) {
        if (!map.IsSolid(x, row - 1)) {
            return false;
        }
        for (int y = row; y < row + kRoom; ++y) {
            if (map.At(x, y) != '.' && map.At(x, y) != ' ') {
                return false;
            }
        }
    }
    for (int x = column - kFromMarks; x <= column + kFromMarks; ++x) {
        for (int y = row; y < row + kFromMarksUp; ++y) {
            if (IsMark(map.At(x, y))) {
                return false;
            }
        }
    }
    return true;
}

void PlaceThings(const Region& region, const StageMap& map) {
    std::vector<const Thing*> own;
    for (const Thing& thing : kThings) {
        if (thing.Region == region.Name) {
            own.push_back(&thing);
        }
    }
    if (own.empty()) {
        return;
    }
    host::Object& all = host::CreateObject("Things");
    size_t next = ChanceAt(map.Width(), map.Height());
    for (int row = 1; row < map.Height(); ++row) {
        int free = ChanceAt(0, row) % kBetweenThings;
        for (int column = 1; column < map.Width() - 1; ++column) {
            if (column < free || !IsFree(map, column, row)) {
                continue;
            }
            const Thing& thing = *own[next++ % own.size()];
            Vec2 place{(static_cast<float>(column) + 0.5f) * StageMap::kCell,
                       static_cast<float>(row) * StageMap::kCell};
            host::Object& object = PlaceProp(thing.Picture, place, kThingOrder, 0, &all);
            if (thing.Glow > 0) {
                auto& light = host::CreateObject("Glow", &object).Add<host::Light>();
                light.Owner().SetLocalPosition({0, thing.GlowHeight});
                light.Range = thing.Glow;
                light.Order = kThingOrder - 1;
            }
            free = column + kBetweenThings + static_cast<int>(ChanceAt(column, row) % kBetweenThings);
        }
    }
}

}  // namespace

void HangSheets(const Region& region, Vec2 place) {
    std::string prefix = FilePrefix(region);
    if (!host::HasPicture(prefix + "0_mist")) {
        prefix = "bg/forest_";
    }
    int order = 0;
    for (const Sheet& sheet : kSheets) {
        auto& backdrop = host::CreateObject(sheet.Name).Add<host::Backdrop>();
        backdrop.Image = host::FindPicture(prefix + std::string(sheet.Name));
        backdrop.Depth = sheet.Depth;
        backdrop.ShadowDrop = sheet.ShadowDrop;
        backdrop.MostSink = sheet.MostSink;
        backdrop.Sorting = sheet.Layer;
        backdrop.Order = 10 * order++;
        if (backdrop.Image) {
            backdrop.Offset.y = (backdrop.Image->Size().y - host::kScreenSize.y) / 2;
        }
        if (std::string more = prefix + std::string(kBetween);
            sheet.Name == "2_mid" && host::HasPicture(more)) {
            backdrop.Between = host::FindPicture(more);
        }
        backdrop.Owner().SetPosition(place);
    }
}

void DressStage(const Region& region, const StageMap& map) {
    HangSheets(region, {map.Bounds().Center().x, host::kUsualCameraSize});
    PlaceThings(region, map);
}

}  // namespace content
