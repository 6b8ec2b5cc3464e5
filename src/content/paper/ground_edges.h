#pragma once

#include <span>

#include "content/paper/region.h"

namespace content {

// The outline of something cut from paper along one cell's edge. x runs along the edge from 0 to 1; y is how
// far the point stands out from it, in world units. The last point lies on the edge.
using Outline = std::span<const host::Vec2>;

struct PlankPaper {
    host::Color Top, Front, Belly;
};
constexpr PlankPaper Paper(uint32_t top, uint32_t front, uint32_t belly) {
    return {host::Color::Hex(top), host::Color::Hex(front), host::Color::Hex(belly)};
}

// Things that are visible in the earth, near the middle of some cells.
struct Buried {
    std::span<const Outline> Shapes;
    float Often;  // fraction of the cells that have one
    float Stray;  // world units by which their places may differ
    host::Color Paper;
    float Strength;  // how strong their colour is: 0 is the earth's own colour, 1 the paper's
};

// The look of a region's ground.
struct GroundEdge {
    std::string_view Region;
    float Top;                       // thickness of the walkable top layer, in world units
    std::span<const Outline> Grows;  // outlines that grow on the tops of some cells: blades, snow, stones
    float Often;                     // fraction of the cells on which something grows
    std::span<const Outline> Shade;  // outlines of the darker lower edge of the top layer
    std::span<const Outline> Hangs;  // outlines that hang from the undersides of some cells
    PlankPaper Plank;
    Buried Inside;
};

const GroundEdge& EdgeOf(const Region& region);
std::span<const GroundEdge> FarEdges();  // edges of the regions after the first chapter

}  // namespace content
