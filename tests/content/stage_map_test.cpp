/*
 * Reads small maps from text and checks the shapes made of them: ground, planks, marks and ponds.
 * Rows count from the bottom and a cell is 0.5 wide, so the expected numbers can be worked out
 * from the drawings.
 */
#include "content/maps/stage_map.h"

#include <gtest/gtest.h>

namespace content {

TEST(StageMap, ReadsGroundSlopesPlanksAndMarks) {
    StageMap map(R"(
......
..==./
@..../#
######
)");
    // The longest row sets the width; the shorter ones above it are allowed.
    EXPECT_EQ(map.Width(), 7);
    EXPECT_EQ(map.Height(), 4);
    // A mark stands for the middle of its cell's lower edge.
    EXPECT_EQ(map.Mark('@'), (host::Vec2{0.25f, 0.5f}));
    ASSERT_EQ(map.Planks().size(), 1u);
    EXPECT_EQ(map.Planks()[0].min.x, 1.0f);
    EXPECT_EQ(map.Planks()[0].max, (host::Vec2{2.0f, 1.5f}));
    // The floor in one piece, the block at the right, and two slopes that don't continue each other.
    EXPECT_EQ(map.Ground().size(), 4u);
}

TEST(StageMap, APondFollowsItsGround) {
    const std::vector<Pond> ponds = StageMap("......\n#~f~.#\n#~~###\n######\n").Ponds();
    ASSERT_EQ(ponds.size(), 1u);
    EXPECT_EQ(ponds[0].Surface, (host::Vec2{0.5f, 1.5f}));
    // One height for each column of water, so the third is higher. The letter within the water
    // doesn't divide the pond.
    EXPECT_EQ(ponds[0].Bottoms, (std::vector<float>{0.5f, 0.5f, 1}));
    EXPECT_EQ(StageMap("#~#\n#=#\n#~#\n###\n").Ponds().size(), 1u) << "a plank leaves air in a shaft";
}

TEST(StageMap, ABankHasAStepBelowTheWater) {
    const StageMap deep("..........\n##~~~~~~##\n##~~~~~~##\n##~~~~~~##\n##########\n");
    const StageMap shallow("..........\n##~~~~~~##\n##~~~~~~##\n##########\n");
    for (int column : {2, 7}) {
        EXPECT_TRUE(deep.IsWater(column, 3) && deep.At(column, 2) == '=' && deep.IsWater(column, 1));
        // With only two layers of water there is no room below a plank, so the bank gets solid
        // ground instead.
        EXPECT_TRUE(shallow.IsWater(column, 2) && shallow.IsSolid(column, 1));
    }
    EXPECT_TRUE(deep.At(3, 2) == '~' && deep.At(6, 2) == '~');
    EXPECT_EQ(StageMap("....\n#~~#\n#~~#\n#~~#\n####\n").At(1, 2), '~') << "a shaft stays open";
}

// The water's light comes from the shaft, however many layers it is drawn with.
TEST(StageMap, WaterBelowACeilingKnowsItsSurface) {
    for (const Pond& pond : StageMap("#~####\n#~~~~#\n######\n").Ponds()) {
        EXPECT_EQ(pond.Highest, 1.5f);
        EXPECT_EQ(pond.Lowest, 0.5f);
        // A part whose own surface is below 1.5 lies under the ceiling.
        EXPECT_EQ(pond.Covered.back(), pond.Surface.y < 1.5f);
    }
}

TEST(StageMap, ALongSlopeIsOnePiece) {
    StageMap map("..../\n.../#\n../##\n");
    std::vector<std::vector<host::Vec2>> ground = map.Ground();
    // Three slope cells give one triangle, 1.5 wide and 1.5 high.
    EXPECT_EQ(ground.back(), (std::vector<host::Vec2>{{1, 0}, {2.5f, 0}, {2.5f, 1.5f}}));
}

}  // namespace content
