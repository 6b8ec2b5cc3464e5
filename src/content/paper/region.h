#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// The places of the world and the paper that each is cut from.
namespace content {

struct Region {
    std::string_view Name;
    host::Color Mist;  // the air, brightest behind the fight
    host::Color Near;  // things that stand close; farther sheets have this colour with more mist
    host::Color Earth;
    host::Color Top;              // the walkable top layer
    std::string_view Steps = {};  // the sound of steps on it, if it isn't the usual one
};

// Returns the forest if no region has that name.
const Region& FindRegion(std::string_view name);

// The region's name as in the names of its pictures.
std::string FileName(const Region& region);

// The region's own picture of something that stands in many, or the usual one: "forge" is prop/lake_forge by
// the lake, and prop/forge elsewhere.
std::string OwnPicture(const Region& region, std::string_view thing, std::string_view usual);

inline constexpr host::Color kInk = host::Color::Hex(0x2a1720);
inline constexpr host::Color kPaper = host::Color::Hex(0xfff3d6);

}  // namespace content
