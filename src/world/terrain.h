#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/scene/component.h"

// Classes that describe a stage as a grid: what each cell contains, and where the hero can walk. No stage
// uses them.
namespace redev::quastel {

// Flags that say which neighbours of a tile are of the same kind. They have the names of the keys on a
// numeric keypad.
struct TileContext {
    enum Is : int {
        None = 0,
        NumPad1 = 1,
        NumPad2 = 4,
        NumPad3 = 8,
        NumPad4 = 16,
        NumPad6 = 64,
        NumPad7 = 128,
        NumPad8 = 256,
        NumPad9 = 512,
        North = NumPad8,
        East = NumPad6,
        West = NumPad4,
        South = NumPad2,
    };
};

struct Tile {
    static constexpr float UnitInWorldspace = 0.16f;

    std::string Content;
    int RandomIndex = 0;
    int Context = TileContext::None;
};

// All tiles, row by row. The lowest row is the first.
class TileSet {
public:
    int Width = 20, Height = 20;

    std::vector<Tile>& Tiles() { return _Tiles; }
    void Format() { _Tiles.assign(static_cast<size_t>(Width * Height), {}); }
    void UpdateContext(int index);

private:
    std::vector<Tile> _Tiles;
};

// Templates for the ground of a stage, and for the monsters that live there.
struct TerrainTheme {
    std::vector<Ref<Object>> Grounds, OnewayPlatform, BasicMonsters;
};

// Marks an object as ground.
class TerrainData : public Component {};

// Should store which cells around the start of the stage can be walked on. Not used, and not finished: only
// the cell in the middle is ever set.
class MapMemorizer : public Component {
public:
    Vec2 CellSize{0.5f, 1};
    int Width = 200, Height = 200;
    std::vector<bool> Walkable;  // one value for each cell, row by row
    Vec3 StartPoistion;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
