/*
 * Tests the parts of the battle display: health rows, a monster's bar, the console, a running
 * counter, and the way from a page to the cursor's grid. The widgets are put together by hand,
 * with their references set as a loaded scene would have them. Tests then step single frames and
 * read the widgets' public state. The last test uses a small page of its own to see what the grid
 * asks of a page at its edges and on cancel.
 */
#include <gtest/gtest.h>

#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/hud_parts.h"
#include "ui/chapter/result_screen.h"
#include "ui/chapter/status_bars.h"

namespace redev::quastel {
namespace {

class DisplayTest : public HostTest {};

// The picture and the parent of the slider both sit on the segment's own object, which is enough
// for Refresh to set the fill and to switch the segment on or off.
HealthPair& MakeSegment() {
    auto& segment = CreateRect("Segment", nullptr).Owner().Add<HealthPair>();
    segment._Slider._image = segment.Owner().Add<Image>();
    segment._Slider._Parent = segment.Owner().Get<Rect>();
    return segment;
}

TEST_F(DisplayTest, ARowOfHealthIsAsLongAsItsGauge) {
    std::vector<Ref<HealthPair>> row;
    for (int i = 0; i < 7; ++i) {
        row.emplace_back(MakeSegment());
    }
    struct Case {
        float Value, Max;
        size_t Shown;
        std::vector<float> Fills;
    };
    // Each segment stands for 20 health, and a begun one counts: a maximum of 101 needs six, the
    // sixth empty at a value of 100. At 50 of 100 the third is half full, since 50 is two and a
    // half times 20. A value below zero gives empty segments, not negative fills. The same row
    // serves all cases, so segments also have to disappear again.
    const Case cases[] = {
        {100, 100, 5, {1, 1, 1, 1, 1}},
        {100, 101, 6, {1, 1, 1, 1, 1, 0}},
        {50, 100, 5, {1, 1, 0.5f, 0, 0}},
        {-5, 40, 2, {0, 0}},
    };
    for (const Case& one : cases) {
        HealthPair::Refresh(row, {.value = one.Value, .max = one.Max}, one.Value);
        for (size_t i = 0; i < row.size(); ++i) {
            EXPECT_EQ(row[i]->Owner().ActiveSelf(), i < one.Shown) << one.Value << " of " << one.Max;
            if (i < one.Shown) {
                EXPECT_FLOAT_EQ(row[i]->_Slider._image->Filled, one.Fills[i]);
            }
        }
    }
}

TEST_F(DisplayTest, AMonstersBarShowsForAWhileAfterEachHit) {
    auto& bar = CreateObject("Bar").Add<HealthBar>();
    bar.HealthBarGroup = CreateObject("Group");
    bar.HealthBarValue = CreateObject("Value");
    // Reports the health in every frame, as a living monster would, and tells whether the bar is
    // visible at the end.
    auto showsAfter = [&](float health, float seconds) {
        for (float left = seconds; left > 0; left -= kFrameSeconds) {
            bar.RefreshHealth(health, 50);
            StepFrame();
        }
        return bar.HealthBarGroup->ActiveSelf();
    };
    EXPECT_FALSE(showsAfter(50, 0.1f));
    // The bar stays for about 2 s after a loss: it is there at 1.9 s and gone 0.2 s later.
    // Reporting the same 30 again doesn't prolong it.
    EXPECT_TRUE(showsAfter(30, 1.9f));
    EXPECT_FALSE(showsAfter(30, 0.2f));
    EXPECT_TRUE(showsAfter(20, 0.1f));
    // At zero health the bar goes at once, although this is a new loss.
    EXPECT_FALSE(showsAfter(0, 0.1f));
}

TEST_F(DisplayTest, TheConsoleShowsTheLastMessagesEachOnce) {
    Object& root = CreateRect("Console", nullptr).Owner();
    for (int i = 0; i < 3; ++i) {
        auto& line = CreateRect("Line", &root).Owner().Add<ConsoleLine>();
        for (Ref<Text>* column : {&line._Text, &line._Center, &line._Right}) {
            *column = CreateRect("Column", &line.Owner()).Owner().Add<Text>();
        }
        line._animator = line.Owner().Add<Animator>();
    }
    auto& console = root.Add<ScreenConsole>();
    // Five different messages meet three lines, so 1 and 2 are pushed out. The repeated 4 and 5
    // take no second line.
    for (const char* message : {"1", "2", "3", "4", "4", "5", "5"}) {
        console.Log(message, "+");
    }
    std::string shown;
    // Read in the order of the children, which is the order on the screen, so the oldest message
    // comes first.
    for (const Object* line : root.Children()) {
        shown += line->Get<ConsoleLine>()->_Text->Words;
    }
    EXPECT_EQ(shown, "345");
}

TEST_F(DisplayTest, AnyKeyEndsTheCounterThatRuns) {
    Object& seconds = CreateObject("Seconds");
    const auto& shown = seconds.Add<RedevFxSlidingNumber>();
    seconds.Add<RedevFxSlidingNumberAdder>().TargetNumber = 1000;
    StepFrame();
    EXPECT_LT(shown.number, 1000u);
    // T has no meaning of its own here; one frame after the key the counter must stand at its
    // target.
    host::Devices().Key(host::KeyCode::T, true);
    StepFrame();
    EXPECT_EQ(shown.number, 1000u);
}

// Two tabs of different width: leaving the first to the right leads to the last cell of the other.
struct Tabs : pellorin::IPage2 {
    int Tab = 0, Cell = 0;
    bool IsShowing = true, Left = false, Closes = false;

    bool Inited() const override { return true; }
    std::string_view RootPath() const override { return "Tabs"; }
    void Initialize(Object&, pellorin::MainEngine&) override {}
    void SetShowing(bool showing) override { IsShowing = showing; }
    bool Showing() const override { return IsShowing; }
    int Index() const override { return Cell; }
    void SetIndex(int index) override { Cell = index; }
    int GridWidth() const override { return Tab == 0 ? 4 : 2; }
    int GridHeight() const override { return 3; }
    Rect* CurrentHover() const override { return nullptr; }
    bool Transited() const override { return Left; }
    void OnDown() override {}
    void OnLeft() override {}
    // The grid calls this only when the cursor leaves the right edge. The page then chooses the
    // new tab and cell itself and reports through Transited that it has done so.
    void OnRight() override {
        Tab = 1;
        Cell = 5;
        Left = true;
    }
    void OnUp() override {}
    // The answer decides whether the page closes, so a page can use a cancel for itself.
    bool Cancel() override { return Closes; }
    void Confirm() override {}
    void Exit() override {}
    void Refresh() override {}
    void Hover(Rect&) override {}
    void Click(Rect&) override {}
    void DoubleClick(Rect&) override {}
    void LateUpdate(UINavigatorInput&) override {}
};

TEST_F(DisplayTest, APageSaysWhereTheCursorLandsBehindItsEdge) {
    Tabs page;
    auto& overlay = pellorin::BattleManager2Ui::Instance();
    overlay.OpenPage(page);
    UINavigationGridIndexer& grid = *UINavigatorInput::Instance().Current();
    // Three steps lead to column 3, the last of four. The fourth step leaves the edge and lands on
    // cell 5, which in a grid 2 wide is column 1 of row 2, as 5 = 2 * 2 + 1.
    for (int i = 0; i < 3; ++i) {
        grid.GoRight();
    }
    EXPECT_EQ(page.Cell, 3);
    grid.GoRight();
    EXPECT_EQ(page.Cell, 5);
    EXPECT_EQ(grid.X, 1);
    EXPECT_EQ(grid.y, 2);

    grid.Cancel();
    EXPECT_TRUE(page.IsShowing);
    page.Closes = true;
    // The overlay is shared and the page is local, so the page is closed before the test ends.
    grid.Cancel();
    EXPECT_FALSE(page.IsShowing);
    EXPECT_EQ(UINavigatorInput::Instance().Current(), nullptr);
}

}  // namespace
}  // namespace redev::quastel
