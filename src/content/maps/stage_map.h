#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "host/base/math.h"

namespace content {

// A surface of still water, with the water below it.
struct Pond {
    host::Vec2 Surface;             // left end of the surface
    std::vector<float> Bottoms;     // height of the ground below the water in each cell, in world units
    std::vector<char> Covered;      // for each cell: whether the water reaches up to a ceiling
    float Highest = 0, Lowest = 0;  // upper and lower end of all water that is connected with this pond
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
    // returns the character of a cell; row 0 is the lowest; outside of the map there is air
    char At(int column, int row) const;
    bool IsSolid(int column, int row) const { return At(column, row) == '#'; }

    bool IsWater(int column, int row) const;  // also true for planks and marks in a pond

    // Returns convex pieces of the ground. Their corners are in counter-clockwise order. Neighbouring cells
    // are joined, so that nobody gets stuck between two cells.
    std::vector<std::vector<host::Vec2>> Ground() const;
    std::vector<host::Area> Planks() const;
    std::vector<Pond> Ponds() const;

    // Returns all places with this mark, from left to right. A place is the middle of the lower edge of its
    // cell, where somebody would stand.
    const std::vector<host::Vec2>& Marks(char mark) const;
    // Returns the first place with this mark, or the world's origin if there is none.
    host::Vec2 Mark(char mark) const;

private:
    void AddSteps();
    void CloseHoles();
    std::vector<std::pair<int, int>> Waters() const;

    int _width = 0;
    int _height = 0;
    std::vector<std::string> _rows;  // from top to bottom
    std::map<char, std::vector<host::Vec2>> _marks;
};

// Returns a random number that depends only on the cell and `salt`. So it is the same each time.
uint32_t ChanceAt(int column, int row, int salt = 0);

}  // namespace content
