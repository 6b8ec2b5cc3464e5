/*
 * Holds a fixed table of regions, each with a name, four colours and in some rows a sound event
 * for running, and finds a row by its name.
 */
#include "content/region.h"

namespace content {
namespace {

using host::Color;

// The first row is also the answer for unknown names, so moving another row to the top changes
// that default. Rows without a sound event leave the last field at its default.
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
};

}  // namespace

// Compares the whole name, so a misspelt one silently gets the forest. The reference stays valid
// because the table is static.
const Region& FindRegion(std::string_view name) {
    for (const Region& region : kRegions) {
        if (region.Name == name) {
            return region;
        }
    }
    return kRegions[0];
}

}  // namespace content
