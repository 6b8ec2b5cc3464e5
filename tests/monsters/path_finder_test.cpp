/*
 * Checks the ways and the room that the path finder reports on small maps drawn as text. Draw
 * turns the characters into colliders and updates the finder, At translates cells of the grid into
 * places of the world, and Way asks for a path between two of them. The finder is a single shared
 * instance, so each test draws its map before it asks.
 */
#include "monsters/path_finder.h"

#include "host/physics/collider.h"
#include "host_fixture.h"
#include "monsters/action_conditions.h"
#include "monsters/gliding_methods.h"
#include "scene/battle_area.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

using host::BoxCollider;
using host::Object;
using host::Vec2;

class Paths : public host::HostTest {
protected:
    PathFinder& Finder = PathFinder::Instance();

    // A picture of the grid, the lowest row last: '#' ground, '=' planks.
    void Draw(const std::vector<std::string>& rows) {
        // The first Update fixes where the grid lies, which At needs to place the pieces. The
        // second, at the end, takes in the ground that was added.
        BattleArea::DownLeft = {-1, -1};
        Finder.Update();
        for (size_t i = 0; i < rows.size(); ++i) {
            for (size_t x = 0; x < rows[i].size(); ++x) {
                if (rows[i][x] == ' ') {
                    continue;
                }
                Object& object = host::CreateObject("ground");
                // The rows are given from the top down, so the index is turned round: of five
                // rows, the first lands at y = 4 and the last at y = 0.
                object.SetPosition(At(static_cast<int>(x), static_cast<int>(rows.size() - 1 - i)));
                // A piece is smaller than its cell, so it doesn't spill over into the neighbours.
                object.Add<BoxCollider>().Size = PathFinder::GridSize * 0.8f;
                if (rows[i][x] == '=') {
                    object.Add<host::OneWayPlatform>();
                }
            }
        }
        host::CreateObject("Platforms").Add<redev::quastel::OneWayColliders>();
        Run(1);
        Finder.Update();
    }
    Vec2 At(int x, int y) const { return Finder.ToWorldPosition({x, y}); }
    std::vector<Vec2> Way(Vec2 from, Vec2 to, const IPathfinderContext& context) {
        std::vector<Vec2> way;
        Finder.Find(from, to, way, context);
        return way;
    }
};

TEST_F(Paths, GoRoundWallsAndThroughPlanks) {
    Draw(
        {"       #        ", "       #        ", "  ===  #        ", "       #        ", "################"});
    // The wall stands at x = 7 up to y = 4, so the way has to pass through (7, 5).
    const std::vector<Vec2> over = Way(At(5, 1), At(9, 1), Finder.Default);
    ASSERT_FALSE(over.empty());
    EXPECT_EQ(over.front(), At(5, 1));
    EXPECT_EQ(over.back(), At(9, 1));
    EXPECT_TRUE(std::ranges::any_of(over, [this](Vec2 step) { return step == At(7, 5); }));

    // The three cells are both ends and the plank at (3, 2) between them. A way to where one
    // already is has a single cell.
    EXPECT_EQ(Way(At(3, 1), At(3, 3), Finder.Default).size(), 3u) << "straight up";
    EXPECT_EQ(Way(At(3, 1), At(3, 1), Finder.Default).size(), 1u);
    EXPECT_EQ(Finder.ClampInside(At(7, 1)), At(8, 1)) << "out of the wall to the right, sooner than up";
}

TEST_F(Paths, EndWhereNobodyGetsThrough) {
    Draw({"#####", "#   #", "#   #", "#####"});
    // The room is closed on all sides: an unreachable goal gives an empty way, and a flood from
    // inside stays inside.
    EXPECT_TRUE(Way(At(2, 1), At(9, 1), Finder.Default).empty());
    Finder.Flood(At(2, 1), Finder.Default);
    EXPECT_TRUE(Finder.Reached(At(3, 2)));
    EXPECT_FALSE(Finder.Reached(At(9, 1)));
}

// The physics library leaves a tiny gap between two pieces of ground.
TEST_F(Paths, DontLeadBetweenPiecesOfGround) {
    constexpr Vec2 kPiece{10, 10};
    Draw({});
    for (const Vec2 side : {Vec2{-1, -1}, Vec2{1, -1}, Vec2{-1, 1}, Vec2{1, 1}}) {
        Object& piece = host::CreateObject("ground");
        // Four pieces of 10 by 10 meet in one point at cell (15, 6). The cells on the seams must
        // count as ground like the rest.
        piece.SetPosition(At(15, 6) + side * kPiece / 2);
        piece.Add<BoxCollider>().Size = kPiece;
    }
    Finder.Update();
    EXPECT_TRUE(std::ranges::all_of(Finder.Nodes(), &PathfinderCell::IsGround));
}

TEST_F(Paths, ClimbersKeepToSurfaces) {
    Draw({"      #         ", "      #         ", "      #         ", "################"});
    const WallClimber climber;
    const std::vector<Vec2> up = Way(At(1, 1), At(5, 3), climber);
    ASSERT_FALSE(up.empty());
    for (Vec2 step : up) {
        // A climber's cells are those on the floor or in the column next to the wall at x = 6.
        EXPECT_TRUE(step.y == At(0, 1).y || step.x == At(5, 0).x) << step.x << " " << step.y;
    }
    const std::vector<Vec2> below = Way(At(1, 1), At(3, 3), climber);
    ASSERT_FALSE(below.empty());
    EXPECT_EQ(below.back(), At(3, 1)) << "nobody climbs in mid-air";
}

TEST_F(Paths, CellsKnowTheRoomAboutThem) {
    Draw({"                ", "  #             ", "################"});
    const PathfinderCell& beside = Finder.GetNode(At(3, 1));
    EXPECT_EQ(beside.HeightFromGround, 1);
    EXPECT_EQ(beside.LeftDistanceFromWall, 0);
    EXPECT_EQ(Finder.GetNode(At(5, 3)).HeightFromGround, 3);
    // The stone is 17 cells away, and the distance then stops at the value for "far".
    EXPECT_EQ(Finder.GetNode(At(20, 1)).LeftDistanceFromWall, PathfinderCell::kFarFromWalls);
    // A space of 4 by 3 cells reaches two cells to the left of its place: from 5 to the free cell
    // 3, from 4 to the stone at 2.
    EXPECT_TRUE(Finder.HasSpace(At(5, 1), 4, 3));
    EXPECT_FALSE(Finder.HasSpace(At(4, 1), 4, 3)) << "two cells to the left there is the stone";
}

// A monster that has no room to stand may teleport, and then goes to the nearest.
TEST_F(Paths, RoomToStandInLeavesAMarginAtBothEnds) {
    std::vector<std::string> rows(PathFinder::Height, std::string(20, ' ') + "##########");
    rows.back() = std::string(30, '#');
    Draw(rows);
    PlatformSpace space(8, 3);
    space.UpdateNearest();
    ASSERT_TRUE(space.Nearest());
    // Cell 4 has four free cells to its left, half of the 8 asked for.
    EXPECT_EQ(*space.Nearest(), At(4, 1));
}

}  // namespace
}  // namespace pellorin
