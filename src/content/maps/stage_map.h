#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "host/base/math.h"

namespace content {

// Standing water with one surface.
struct Pond {
    host::Vec2 Surface;             // its left end
    std::vector<float> Bottoms;     // height of its bed in each cell, in world units
    std::vector<char> Covered;      // whether the water in that cell reaches up to a ceiling
    float Highest = 0, Lowest = 0;  // upper and lower end of all water that is joined to this pond
};

// The shape of a stage as a person can read and change it: one character for each half unit.
//
//     .  or blank   air              /  \   slopes that rise to the right, or to the left
//     #             ground           =      a plank; the hero can jump through it from below
//     ~             water
//     anything else a mark: a place that the stage's builder asks for by that character
//
// The lower left corner of the text is the world's origin. Where water reaches the top of a bank, the map
// adds a step below the surface, so that a hero who sinks beside the bank can stand there and jump out.
class StageMap {
public:
    static constexpr float kCell = 0.5f;  // world units

    explicit StageMap(std::string_view text);

    int Width() const { return _width; }  // cells
    int Height() const { return _height; }
    host::Area Bounds() const { return {{0, 0}, host::Vec2(_width * kCell, _height * kCell)}; }
    static bool IsMark(char cell) {
        return std::string_view(".#/\\=~ ").find(cell) == std::string_view::npos;
    }
    char At(int column, int row) const;  // row 0 is the lowest; outside is air
    bool IsSolid(int column, int row) const { return At(column, row) == '#'; }

    bool IsWater(int column, int row) const;  // also true for planks and marks in a pond

    // Convex pieces of the ground with their corners counter-clockwise. Neighbours are joined, so that nobody
    // stumbles over the joint of two cells.
    std::vector<std::vector<host::Vec2>> Ground() const;
    std::vector<host::Area> Planks() const;
    std::vector<Pond> Ponds() const;

    // Returns where somebody would stand at each of these marks, from left to right: the middle of the cell's
    // lower edge.
    const std::vector<host::Vec2>& Marks(char mark) const;
    // The first place with that mark, or the world's origin if there is none.
    host::Vec2 Mark(char mark) const;

private:
    void AddSteps();
    void CloseHoles();
    std::vector<std::pair<int, int>> Waters() const;

    int _width = 0;
    int _height = 0;
    std::vector<std::string> _rows;  // from the top
    std::map<char, std::vector<host::Vec2>> _marks;
};

// A random number that depends only on the cell and `salt`, so that it is the same each time.
uint32_t ChanceAt(int column, int row, int salt = 0);

}  // namespace content
