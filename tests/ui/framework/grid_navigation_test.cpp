/*
 * Runs navigation grids and their cursor against a live host and checks position, focus and
 * callback order. Grid appends one word to Heard for each callback it overrides, so one string
 * shows both which calls came and in what order. The focused grid is held by the UINavigatorInput
 * singleton, which outlives a test, so the fixture starts a host before each test and clears the
 * focus before the world ends.
 */
#include "ui/framework/grid_navigation.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/input/devices.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "ui/framework/navigation_cursor.h"

namespace redev::quastel {
namespace {

struct Grid : UINavigationGridIndexer {
    std::string Heard;
    void Confirm() override { Heard += "confirm "; }
    void Cancel() override { Heard += "cancel "; }
    void RefreshLite() override { Heard += "shown "; }
    void OnUp() override { Heard += "up "; }
    void Exit() override { Heard += "exit "; }
};

class GridNavigation : public testing::Test {
protected:
    void SetUp() override { StartHost(); }
    void TearDown() override {
        // The grids are locals of the test body and are gone by now, so the singleton must not
        // keep one into the next test.
        UINavigatorInput::Instance().SetCurrent(nullptr);
        EndWorld();
    }
};

TEST_F(GridNavigation, MovesWrapOrGoOnInTheNeighbour) {
    Grid left, right;
    UINavigatorInput::Isolate(&left);
    left.GoLeft();
    EXPECT_EQ(left.X, 2);
    left.SetIndex(5);
    right.Height = 4;
    left.NavRight = &right;
    left.GoRight();
    EXPECT_EQ(UINavigatorInput::Instance().Current(), &right);
    EXPECT_EQ(right.X, 0);
    EXPECT_EQ(right.y, 2);  // the same row as before
    left.Heard.clear();
    right.NavUp = &left;
    right.SetIndex(0);
    right.GoUp();
    // Leaving upwards parks the row at -1, one above the first, and OnUp is heard before Exit. A
    // later GoDown therefore lands on row 0 instead of skipping it.
    EXPECT_EQ(right.y, -1);
    EXPECT_EQ(UINavigatorInput::Instance().Current(), &left);
    EXPECT_TRUE(right.Heard.ends_with("up exit "));
    right.GoDown();
    EXPECT_EQ(right.y, 0);
}

TEST_F(GridNavigation, GoesToItsEdges) {
    Grid grid;
    grid.SetIndex(0);
    struct Way {
        void (UINavigationGridIndexer::*Go)();
        int X, Y;
    };
    const int right = grid.Width - 1, bottom = grid.Height - 1;
    using To = UINavigationGridIndexer;
    // The four jumps form one walk round the corners: each starts where the last ended and must
    // leave the other coordinate alone.
    for (auto [go, x, y] : {Way{&To::GoBot, 0, bottom}, Way{&To::GoRightEnd, right, bottom},
                            Way{&To::GoTop, right, 0}, Way{&To::GoLeftEnd, 0, 0}}) {
        (grid.*go)();
        EXPECT_EQ(grid.X, x);
        EXPECT_EQ(grid.y, y);
    }
}

TEST_F(GridNavigation, EscapeCancels) {
    host::Devices().Key(host::KeyCode::Escape, true);
    StepFrame();
    EXPECT_TRUE(UINavigatorInput::InputCancel());
    host::Devices().ReleaseAll();
    StepFrame();
    EXPECT_FALSE(UINavigatorInput::InputCancel());
}

TEST_F(GridNavigation, TheOuterAssignmentWinsAndAnEndedPageIsCurrentNoLonger) {
    Grid first, second;
    // Sets another grid as current from inside its own Exit, which nests one assignment within
    // another.
    struct Restless : Grid {
        UINavigationGridIndexer* Wanted = nullptr;
        void Exit() override {
            Grid::Exit();
            UINavigatorInput::Instance().SetCurrent(Wanted);
        }
    } restless;
    restless.Wanted = &first;
    UINavigatorInput::Isolate(&restless);
    UINavigatorInput::Isolate(&second);
    EXPECT_EQ(UINavigatorInput::Instance().Current(), &second);
    // A single "exit" shows that the nested assignment did not send the grid out twice.
    EXPECT_EQ(restless.Heard, "shown exit ");
    {
        Grid brief;
        UINavigatorInput::Isolate(&brief);
    }
    EXPECT_EQ(UINavigatorInput::Instance().Current(), nullptr);
}

TEST_F(GridNavigation, TheCursorTakesACellsSizeAndGlidesToIt) {
    UINavigatorCursor& cursor = UINavigatorCursor::Instance();
    Rect& frame = CreateRect("Cursor", nullptr);
    Rect& cell = CreateRect("Cell", nullptr, {100, 40}, {200, 0});
    UINavigatorCursor::Replace(frame);
    cursor.SizeSync(&cell);
    // Without explicit extras the frame is 12 larger than the cell on both axes: 100 + 12 and 40 +
    // 12.
    EXPECT_EQ(frame.Size(), (Vec2{112, 52}));
    // Each Update leaves a fifth of the distance: 200 becomes 40, then 8, then 1.6.
    for (float left : {40.0f, 8.0f, 1.6f}) {
        cursor.Update();
        EXPECT_NEAR(200 - frame.Owner().Position().x, left, 0.01f);
    }
    EXPECT_FALSE(frame.Owner().Get<CanvasGroup>()->BlocksPointer);
    cursor.SizeSync(&cell, 7.9f, -3.9f);
    // The extras lose their fractions before they are added: 7.9 counts as 7 and -3.9 as -3,
    // giving 107 and 37. Truncating the sum would give a height of 36.
    EXPECT_EQ(frame.Size(), (Vec2{107, 37}));
    EXPECT_THROW(cursor.SizeSync(nullptr), std::invalid_argument);
    UINavigatorCursor::Detach(&frame);
    EXPECT_FALSE(frame.Owner().ActiveSelf());
}

}  // namespace
}  // namespace redev::quastel
