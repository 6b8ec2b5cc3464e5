#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// The regions of the world, with the colours of their ground and their background.
namespace content {

struct Region {
    std::string_view Name;
    host::Color Mist;  // colour of the mist between the layers of the background
    // colour of things that are close; the farther away a layer is, the more mist is mixed with it
    host::Color Near;
    host::Color Earth;
    host::Color Top;              // colour of the top layer, on which people walk
    std::string_view Steps = {};  // name of the sound that steps make on this ground; empty: the usual sound
};

// Returns the region with this name. If there is none, returns the forest.
const Region& FindRegion(std::string_view name);

// Returns the name of the region as it is used in the names of its images.
std::string FileName(const Region& region);

// Returns the name of the region's own image of a thing. Returns `usual` if it has none. For example, the
// image of "forge" is prop/lake_forge in the lake region, and prop/forge elsewhere.
std::string RegionPicture(const Region& region, std::string_view thing, std::string_view usual);

inline constexpr host::Color kInk = host::Color::Hex(0x2a1720);
inline constexpr host::Color kPaper = host::Color::Hex(0xfff3d6);

}  // namespace content
