#pragma once

#include <span>

#include "content/paper/region.h"

namespace content {

// The outline of something that is cut out of paper, along one edge of a cell. x goes along the edge from 0
// to 1. y is the distance from the edge in world units. The last point is on the edge.
using Outline = std::span<const host::Vec2>;

struct PlankPaper {
    host::Color Top, Front, Belly;
};
constexpr PlankPaper Paper(uint32_t top, uint32_t front, uint32_t belly) {
    return {host::Color::Hex(top), host::Color::Hex(front), host::Color::Hex(belly)};
}

// Things that are visible inside the earth, near the middle of some cells.
struct Buried {
    std::span<const Outline> Shapes;
    float Frequency;  // fraction of the cells that contain one
    float Stray;      // greatest random offset from the middle of the cell, in world units
    host::Color Paper;
    float Strength;  // how strong the colour is: 0 is the colour of the earth, 1 is that of the paper
};

// How the ground of a region looks.
struct GroundEdge {
    std::string_view Region;
    float Top;                       // thickness of the top layer, on which people walk, in world units
    std::span<const Outline> Grows;  // outlines of things that grow on some cells: grass, snow, stones
    float Frequency;                 // fraction of the cells on which something grows
    std::span<const Outline> Shade;  // outlines of the darker lower edge of the top layer
    std::span<const Outline> Hangs;  // outlines that hang from the undersides of some cells
    PlankPaper Plank;
    Buried Inside;
};

const GroundEdge& EdgeOf(const Region& region);
std::span<const GroundEdge> FarEdges();  // returns the edges of the regions after the first chapter

}  // namespace content
