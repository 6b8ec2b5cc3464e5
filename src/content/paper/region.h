#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// The regions of the world, and the colours of their ground and background.
namespace content {

struct Region {
    std::string_view Name;
    host::Color Mist;  // the colour of the air, which is brightest behind the fight
    host::Color Near;  // things that stand close; layers farther away mix this colour with more mist
    host::Color Earth;
    host::Color Top;              // the walkable top layer
    std::string_view Steps = {};  // the sound of steps on it, if it isn't the usual one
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
