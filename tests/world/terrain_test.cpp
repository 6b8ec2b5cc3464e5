/*
 * Checks which neighbours of a tile count as its likes on a small grid.
 */
#include "world/terrain.h"

#include <gtest/gtest.h>

namespace redev::quastel {
namespace {

TEST(TileSet, ATileKnowsItsLikesAroundItButNotBeyondTheEdge) {
    TileSet set;
    set.Width = set.Height = 3;
    set.Format();
    // Rows count from the south, so around tile 4 these are South and East, the two missing below.
    set.Tiles()[1].Content = set.Tiles()[5].Content = "Water";
    set.UpdateContext(4);
    EXPECT_EQ(set.Tiles()[4].Context, TileContext::NumPad1 | TileContext::NumPad3 | TileContext::West |
                                          TileContext::NumPad7 | TileContext::North | TileContext::NumPad9);
    // Tile 3 lies on the west edge: tile 2 has the index before it but belongs to the row below,
    // so West must stay unset.
    set.UpdateContext(3);
    EXPECT_EQ(set.Tiles()[3].Context,
              TileContext::South | TileContext::North | TileContext::NumPad9 | TileContext::East);
}

}  // namespace
}  // namespace redev::quastel
