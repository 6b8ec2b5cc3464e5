/*
 * Builds a small object tree by hand, binds a Page to it by path and drives the page through a
 * NaviWrapper as a player would. Moves on the wrapper reach the page's cursor, which turns pages
 * at the row's ends and reports the item it rests on through OnHover. The second test skips the
 * wrapper and sets the cursor's index directly, then calls Refresh to see the result.
 */
#include "ui/framework/lab_page.h"

#include <gtest/gtest.h>

#include "engine/main_engine.h"
#include "host/ui/layout.h"
#include "host_fixture.h"

namespace pellorin::lab {
namespace {

struct Stop {
    std::string Name;
};

struct Cursor : Navigator {
    int Confirmed = 0;
    void Confirm() override { ++Confirmed; }
};

class LabPage : public HostTest {};

TEST_F(LabPage, TheDriverMovesItsCursorAndTurnsItsPages) {
    std::vector<Stop> stops;
    // Fourteen stops over the six cells below make pages of 6, 6 and 2, so the last page has four
    // cells without a stop.
    for (int i = 0; i < 14; ++i) {
        stops.push_back({std::to_string(i)});
    }
    Stop nowhere{"--"};
    const Stop* hovered = nullptr;
    Object& canvas = CreateRect("Canvas", nullptr).Owner();
    Object& list = CreateRect("List", &CreateRect("Stops", &canvas).Owner()).Owner();
    list.Add<LineLayout>();
    for (int i = 0; i < 6; ++i) {
        CreateRect("Name", &CreateRect("Cell", &list).Owner()).Owner().Add<Text>();
    }

    Page page("Stops");
    // The explicit reference return matters: hovered is compared with addresses inside this
    // vector, and a plain lambda would return a copy. The vector is filled beforehand, so those
    // addresses stay valid.
    auto cells = std::make_shared<UINode<void, Stop>>([&stops]() -> auto& { return stops; });
    cells->Add("Name", [](const Stop* stop) { return stop->Name; });
    auto cursor = std::make_shared<Cursor>();
    cursor->OnLeft = -1;
    cursor->OnRight = 1;
    cursor->OnHover = [&hovered](const PageItem& stop) { hovered = stop.As<Stop>(); };
    // The last argument is the item reported when the cursor rests on a cell that has no stop.
    page.Add("Stops/List", cells, cursor, {}, &nowhere);
    MainEngine engine;
    page.Initialize(canvas, engine);
    EXPECT_EQ(page.DefaultNavigator(), page.GetNavigator("Stops/List"));

    NaviWrapper wrapper(page);
    page.SetShowing(true);
    UINavigatorInput::Isolate(&wrapper);
    EXPECT_EQ(wrapper.Width, 6);
    wrapper.GoRight();
    EXPECT_EQ(hovered, &stops[1]);
    wrapper.GoLeft();
    wrapper.GoLeft();  // back over the first page to the last one, which is short
    EXPECT_EQ(hovered, &nowhere);
    // The last page begins at stop 12, so its second cell shows 13.
    EXPECT_EQ(list.Child(1)->GetBelow<Text>()->Words, "13");
    // Stop 7 is the second cell of the second page, so GoTo has to change the page as well as the
    // index.
    page.GoTo(&stops[7]);
    EXPECT_EQ(hovered, &stops[7]);
    wrapper.Confirm();
    EXPECT_EQ(cursor->Confirmed, 1);
    wrapper.Cancel();
    EXPECT_FALSE(UINavigatorInput::Instance().Current());
    EXPECT_FALSE(canvas.Find("Stops")->ActiveSelf());
}

TEST_F(LabPage, ShowsAnObjectWhileTheCursorIsOnSomething) {
    std::vector<Stop> stops(1);
    Object& canvas = CreateRect("Canvas", nullptr).Owner();
    Object& root = CreateRect("Stops", &canvas).Owner();
    Object& list = CreateRect("List", &root).Owner();
    Object& details = CreateRect("Details", &root).Owner();
    CreateRect("Cell", &list);
    CreateRect("Cell", &list);
    auto cursor = std::make_shared<Cursor>();
    cursor->OnHover = [](const PageItem&) {};
    cursor->ToToggle = "Details";
    Page page("Stops");
    page.Add("Stops/List", std::make_shared<UINode<void, Stop>>([&stops]() -> auto& { return stops; }),
             cursor);
    MainEngine engine;
    page.Initialize(canvas, engine);
    EXPECT_TRUE(details.ActiveSelf());
    // There is one stop for two cells and no fallback item, so index 1 rests on nothing and the
    // named object is hidden.
    cursor->Index = 1;
    page.Refresh();
    EXPECT_FALSE(details.ActiveSelf());
}

}  // namespace
}  // namespace pellorin::lab
