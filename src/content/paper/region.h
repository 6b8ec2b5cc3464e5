#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// The regions of the world, and the colours of their ground and background.
namespace content {

struct Region {
    std::string_view Name;
    host::Color Mist;  // colour of the air; it is brightest behind the fight
    host::Color Near;  // colour of things that are close; layers that are farther away mix it with more mist
    host::Color Earth;
    host::Color Top;              // colour of the walkable top layer
    std::string_view Steps = {};  // name of the sound of steps on this ground; empty: the usual one
};

// Returns the forest if no region has that name.
const Region& FindRegion(std::string_view name);

// Returns the region's name as it appears in the names of its images.
std::string FileName(const Region& region);

// Returns the name of the region's own image of a thing, or `usual` if there is none: "forge" is
// prop/lake_forge by the lake, and prop/forge elsewhere.
std::string OwnPicture(const Region& region, std::string_view thing, std::string_view usual);

inline constexpr host::Color kInk = host::Color::Hex(0x2a1720);
inline constexpr host::Color kPaper = host::Color::Hex(0xfff3d6);

}  // namespace content
