/*
 * Works out the contents of the stage's grids: which neighbours of a tile have the same content,
 * and where the hero's starting point is.
 */
#include "world/terrain.h"

#include "combat/battle_manager.h"
#include "host/scene/scene.h"

namespace redev::quastel {
namespace {

struct Neighbour {
    int Column, Row;
    TileContext::Is Flag;
};
constexpr Neighbour kNeighbours[] = {
    {-1, -1, TileContext::NumPad1}, {0, -1, TileContext::NumPad2}, {1, -1, TileContext::NumPad3},
    {-1, 0, TileContext::NumPad4},  {1, 0, TileContext::NumPad6},  {-1, 1, TileContext::NumPad7},
    {0, 1, TileContext::NumPad8},   {1, 1, TileContext::NumPad9},
};

}  // namespace

void TileSet::UpdateContext(int index) {
    Tile& tile = _Tiles.at(static_cast<size_t>(index));
    tile.Context = TileContext::None;
    for (const Neighbour& neighbour : kNeighbours) {
        // Columns are checked separately so that a row doesn't run on into the next. With a width
        // of 20, tile 40 is in column 0 of row 2. Its left neighbour would be column -1 and is
        // skipped, although index 39 exists.
        const int column = index % Width + neighbour.Column, row = index / Width + neighbour.Row;
        if (column >= 0 && column < Width && row >= 0 && row < Height &&
            _Tiles[static_cast<size_t>(row * Width + column)].Content == tile.Content) {
            tile.Context |= neighbour.Flag;
        }
    }
}

void MapMemorizer::Fields(FieldList& fields) {
    fields.Add("CellSize", CellSize).Add("Width", Width).Add("Height", Height);
}

void MapMemorizer::OnEnable() {
    // If the stage has no such object, the position keeps its earlier value.
    if (const Object* start = Find(BattleManager::StartPointName)) {
        StartPoistion = start->Position();
    }
    Walkable.assign(static_cast<size_t>(Width * Height), false);
}

void MapMemorizer::Update(float) {
    const auto centre = static_cast<size_t>(Height / 2 * Width + Width / 2);
    if (centre < Walkable.size()) {
        Walkable[centre] = true;
    }
}

}  // namespace redev::quastel
