/*
 * Holds the fixed table of regions and derives the names of their images from it. FindRegion hands
 * out references into the table, and callers pass these on to the other functions. RegionPicture
 * builds on FileName and falls back to the usual image when a region has none of its own.
 */
#include "content/paper/region.h"

#include <fmt/format.h>

#include <algorithm>

#include "host/base/log.h"
#include "host/drawing/picture.h"

namespace content {
namespace {

using host::Color;

// The values follow the order of the struct: name, mist, near, earth, top and, if there is one,
// the sound of steps. The first entry must stay the forest, because FindRegion returns it for
// unknown names. Names should be unique, since the search stops at the first match.
const Region kRegions[] = {
    {"forest", Color::Hex(0xf3e0a8), Color::Hex(0x2b4f55), Color::Hex(0x513645), Color::Hex(0xa5c45a)},
    {"camp", Color::Hex(0xecc08f), Color::Hex(0x5c3d4b), Color::Hex(0x4d3340), Color::Hex(0xd9965a)},
    {"tunnels", Color::Hex(0xc6cbb0), Color::Hex(0x3b4654), Color::Hex(0x453e50), Color::Hex(0x93a5a0),
     "event:/HeroSfx/HeroRun (Indoor)"},
    {"rain city", Color::Hex(0xbdd0d8), Color::Hex(0x2f4560), Color::Hex(0x3c4058), Color::Hex(0x6fa9b4),
     "event:/HeroSfx/HeroRun (Water)"},
    {"mountain", Color::Hex(0xf8cba8), Color::Hex(0x6a4460), Color::Hex(0x5c3a3e), Color::Hex(0xe0b552)},
    {"frozen", Color::Hex(0xdcecf0), Color::Hex(0x4a6488), Color::Hex(0x4c5472), Color::Hex(0xf8fdff),
     "event:/HeroSfx/HeroRun (Snow)"},
    {"surface", Color::Hex(0xd6cce0), Color::Hex(0x4b4468), Color::Hex(0x4a4258), Color::Hex(0xece8f4)},
    {"burning village", Color::Hex(0xf0945a), Color::Hex(0x3c2238), Color::Hex(0x3a2431),
     Color::Hex(0xb8583c)},
    {"flesh", Color::Hex(0xf9c3a8), Color::Hex(0x541a33), Color::Hex(0x4c1f36), Color::Hex(0xfbe3c8)},
    {"new town", Color::Hex(0xf7e8a4), Color::Hex(0x4b4426), Color::Hex(0x4a4238), Color::Hex(0xd8d0b0)},
    {"train", Color::Hex(0xf4cd8c), Color::Hex(0x44262c), Color::Hex(0x3e252c), Color::Hex(0xd9975a),
     "event:/HeroSfx/HeroRun (Indoor)"},
    {"lake", Color::Hex(0xd2f3de), Color::Hex(0x124a58), Color::Hex(0x2f4858), Color::Hex(0x86d6b4),
     "event:/HeroSfx/HeroRun (Water)"},
    {"laboratory", Color::Hex(0xf1f0e4), Color::Hex(0x2f333f), Color::Hex(0x3d3e48), Color::Hex(0xf2c23e),
     "event:/HeroSfx/HeroRun (Indoor)"},
    {"highway", Color::Hex(0xffc793), Color::Hex(0x1f4154), Color::Hex(0x3a4250), Color::Hex(0xe9e2cf)},
    {"deep ruin", Color::Hex(0xc3cdf8), Color::Hex(0x1b1850), Color::Hex(0x2b2858), Color::Hex(0x8fa2f4)},
    {"ark", Color::Hex(0xffe6cf), Color::Hex(0x7a2f55), Color::Hex(0x5c2e50), Color::Hex(0xffcf73),
     "event:/HeroSfx/HeroRun (Indoor)"},
    {"desert", Color::Hex(0xfbe6b4), Color::Hex(0x8c3b33), Color::Hex(0x6b3438), Color::Hex(0xf6bd6c),
     "event:/HeroSfx/HeroRun (Sand)"},
    {"capital", Color::Hex(0xf6cf7c), Color::Hex(0x171b33), Color::Hex(0x2a2a42), Color::Hex(0xf2d58a),
     "event:/HeroSfx/HeroRun (Indoor)"},
    {"void", Color::Hex(0xf7edda), Color::Hex(0x1c1428), Color::Hex(0x1a1324), Color::Hex(0xfff3d6),
     "event:/HeroSfx/HeroRun (Indoor)"},
};

}  // namespace

// The name must match exactly, including case and spaces: "rain city" is found, "rain_city" is
// not. An unknown name is logged, and the caller still gets a usable region. The reference stays
// valid for the whole run, because the table is never destroyed before the program ends.
const Region& FindRegion(std::string_view name) {
    for (const Region& region : kRegions) {
        if (region.Name == name) {
            return region;
        }
    }
    host::LogError("there is no such region", name);
    return kRegions[0];
}

std::string FileName(const Region& region) {
    std::string name(region.Name);
    std::ranges::replace(name, ' ', '_');
    return name;
}

// For "rain city" and "forge" this looks for prop/rain_city_forge. Nothing checks whether `usual`
// exists.
std::string RegionPicture(const Region& region, std::string_view thing, std::string_view usual) {
    const std::string own = fmt::format("prop/{}_{}", FileName(region), thing);
    return host::HasPicture(own) ? own : std::string(usual);
}

}  // namespace content
