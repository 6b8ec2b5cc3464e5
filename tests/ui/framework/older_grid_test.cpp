/*
 * Exercises the older grid widgets: index moves, cursors, paged lists, grouping of pictures and
 * texts, docked tabs, strips, wheels and layouts. Most tests build objects, link components by
 * their public fields, then either run frames or call the widget directly, and read the result
 * from the objects. Grid stands in for a real grid, and its Told string shows which page, scroll,
 * use or close calls a move caused. Where an object is made inactive first, its components are
 * linked before it is activated.
 */
#include <gtest/gtest.h>

#include "host/scene/scene.h"
#include "host/ui/layout.h"
#include "host_fixture.h"
#include "ui/framework/cells.h"
#include "ui/framework/cursor_builder.h"
#include "ui/framework/dock.h"
#include "ui/framework/layout_widgets.h"
#include "ui/framework/master_cells.h"
#include "ui/framework/strips.h"

namespace redev::quastel {
namespace {

// Records its calls: P and N for pages, u and d for going round, ! for a use, x for a close.
class Grid : public UINavigation2DNavigationHorizontal {
public:
    std::string Told;
    void Refresh() override {}
    void Close() override { Told += 'x'; }
    void Use() override { Told += '!'; }
    // With a neighbour link the call is handed on and nothing is recorded. The cast to void is
    // needed because both arms of the conditional must have the same type.
    void NextPage() override { NavigationHorizontal ? NavigationHorizontal->NextPage() : void(Told += 'N'); }
    void PrePage() override { NavigationHorizontal ? NavigationHorizontal->PrePage() : void(Told += 'P'); }
    void ScrollDown() override { Told += 'd'; }
    void ScrollUp() override { Told += 'u'; }
};

class OlderGrid : public HostTest {};

TEST_F(OlderGrid, MovesRoundItsCells) {
    // Skip turns a step into a jump to the edge in the same direction.
    constexpr UIInput kUp{.Up = true}, kDown{.Down = true}, kRight{.Right = true}, kLeft{.Left = true},
        kToTop{.Up = true, .Skip = true}, kToEnd{.Right = true, .Skip = true},
        kBoth{.Right = true, .Left = true};
    struct Case {
        // Max is the last valid index, not the count, so -1 means that there are no cells.
        int From, Width, Max;
        UIInput Input;
        int To;
        const char* Told;
    };
    auto& grid = CreateObject("Grid").Add<Grid>();
    // Vertical steps go round the whole count of Max + 1: from 1 up by 3 gives -2, and adding 8
    // gives 6. From 9 down by 4 gives 13, which is 3 after taking off 10.
    for (const Case& c : {Case{1, 3, 7, kUp, 6, "u"},
                          {6, 3, 7, kDown, 1, "d"},
                          {9, 4, 9, kDown, 3, "d"},
                          {2, 4, 9, kUp, 8, "u"},
                          {3, 4, 9, kRight, 0, "N"},
                          {4, 4, 9, kLeft, 7, "P"},
                          {7, 3, 8, kToTop, 1, ""},
                          {3, 3, 8, kToEnd, 5, ""},
                          {1, 3, 8, kBoth, 1, ""},
                          {0, 3, -1, kUp, 0, "u"},  // without cells
                          {0, 3, -1, kDown, 0, "d"},
                          {5, 1, 5, UIInput{.Confirm = true, .Cancel = true}, 5, "!x"}}) {
        grid.SetIndex(c.From);
        grid.Told.clear();
        NavigationExtension::Update2D(grid, c.Input, c.Width, c.Max);
        // Index and calls are joined into one string, so a case compares both at once.
        EXPECT_EQ(std::to_string(grid.Index()) + grid.Told, std::to_string(c.To) + c.Told) << c.From;
    }
}

TEST_F(OlderGrid, TheCursorSkipsHiddenCells) {
    Object& list = CreateRect("List", nullptr, {500, 100}).Owner();
    // A cell and its gap take 100, so five fit: 5 * 90 + 4 * 10 = 490 of the 500 available.
    list.Add<GridLayout>().CellSize = {90, 40};
    list.Get<GridLayout>()->Spacing = {10, 0};
    auto& grid = CreateObject("Grid").Add<Grid>();
    auto& cursor = grid.Owner().Add<CursorIndexerTransforms>();
    auto& shown = grid.Owner().Add<ActiveCursorIndexerTransforms>();
    for (int i = 0; i < 5; ++i) {
        Rect& cell = CreateRect("Cell", &list);
        cursor.Locaotrs.emplace_back(cell.Owner());
        shown.All.emplace_back(cell);
    }
    cursor.UINavigation2D = grid;
    cursor.Cursor = CreateRect("Cursor", nullptr).Owner();
    shown.CursorIndexerTransforms = cursor;
    grid.SetEnabled(false);
    // Both cells must be hidden before the first frame, because the frames below repack this list
    // and its positions then no longer match creation order.
    cursor.Locaotrs[1]->SetActive(false);
    cursor.Locaotrs[3]->SetActive(false);
    Run(2);
    EXPECT_EQ(grid.Width(), 5);
    EXPECT_EQ(shown.ActiveCount, 3);
    // Cells 0, 2 and 4 remain and close up into places 0, 1 and 2. The place after them is left
    // empty, and the mouse index of cell 4 becomes 2 to agree.
    EXPECT_EQ(cursor.Locaotrs[2], Ref<Object>(shown.All[4]->Owner()));
    EXPECT_FALSE(cursor.Locaotrs[3]);
    EXPECT_EQ(shown.All[4]->Owner().Get<UINavigationCellForMouse>()->Index, 2);
    grid.SetIndex(2);
    // The cursor glides, so it gets several frames to come within the tolerance.
    Run(9);
    EXPECT_NEAR(cursor.Cursor->Position().x, shown.All[4]->Owner().Position().x, 0.1f);
}

TEST_F(OlderGrid, AListShowsItsRecordsPageByPageUnderACursor) {
    struct Names : UIDataGenerator<int> {
        // Format names the text slots once, and the refresh below only overwrites their values.
        DataForUI Format() const override { return {.Texts = {{"Number", ""}}}; }
        void RefreshWithoutAlloc(DataForUI& shown, const int& data) const override {
            shown.Texts[0].Value = std::to_string(data);
        }
    };
    struct Numbers : UIDatasGeneratorComponent<int> {
        std::unique_ptr<UIDatasGenerator<int>> AllocGenerator() override {
            // Seventeen records over eight cells make three pages of 8, 8 and 1.
            return std::make_unique<UIDatasGenerator<int>>(17, std::make_shared<Names>());
        }
        int RefreshData(int index) override { return index; }
    };
    Object& list = CreateRect("List", nullptr).Owner();
    // The list stays inactive until all its components are linked, and is activated just before
    // the first frame.
    list.SetActive(false);
    list.Add<LineLayout>();
    Object& foot = CreateRect("Pager", nullptr).Owner();
    auto& pager = foot.Add<Pager>();
    pager.CurrentPageText = CreateRect("Page", &foot).Owner().Add<Text>();
    pager.TotalPageText = CreateRect("Pages", &foot).Owner().Add<Text>();
    pager.NextButton = CreateRect("Next", &foot).Owner().Add<Button>();
    pager.PreButton = CreateRect("Previous", &foot).Owner().Add<Button>();
    auto& cells = list.Add<MasterCellsDisplayer>();
    cells.Pager = pager;
    for (int i = 0; i < 8; ++i) {
        Object& cell = CreateRect("Cell", &list).Owner();
        cells.Cells.emplace_back(cell.Add<MasterCell>());
        cells.Cells[i]->Texts.emplace_back(cell.Add<Text>());
    }
    list.Add<Numbers>().MasterCellsDisplayer = cells;
    auto& grid = list.Add<Grid>();
    grid.SetEnabled(false);
    auto& builder = list.Add<ChildrenCursorIndexerBuilder>();
    builder.CursorPrefab = CreateTemplate("Cursor");
    builder.EqualSized = true;
    list.SetActive(true);
    Run(1);
    EXPECT_EQ(grid.Count(), 8);
    EXPECT_EQ(grid.Width(), 8);
    EXPECT_TRUE(builder.CursorIndexerTransforms->Cursor);
    pager.NextPage();
    pager.NextPage();
    // The third call has no page left to go to, so the pager stays on the last one.
    pager.NextPage();
    cells.Refresh();
    EXPECT_EQ(pager.CurrentPageText->Words + "/" + pager.TotalPageText->Words, "3/3");
    // The last page starts at record 2 * 8 = 16. The cells after it must be emptied, or they would
    // keep the texts of the page before.
    EXPECT_EQ(cells.Cells[0]->Texts[0]->Words, "16");
    EXPECT_EQ(cells.Cells[1]->Texts[0]->Words, "");
    EXPECT_FALSE(pager.NextButton->Owner().ActiveSelf());
}

// Grouping moves images and texts out of their cells, but they are still hidden with them.
TEST_F(OlderGrid, CellsAreGroupedByWhatLooksAlike) {
    Object& list = CreateRect("List", nullptr).Owner();
    auto& cells = list.Add<Cells>();
    for (int i = 0; i < 3; ++i) {
        Object& cell = CreateRect("Cell", &list, {50, 50}, {60.0f * static_cast<float>(i), 7}).Owner();
        CreateRect("Icon", &cell, {20, 20}, {4, 4}).Owner().Add<Image>();
        CreateRect("Name", &cell).Owner().Add<Text>();
        cells.All.emplace_back(cell.Add<Cell>());
    }
    cells.Optimize();
    // The second call checks that grouping again adds no further groups.
    cells.Optimize();
    Run(1);
    ASSERT_EQ(list.Children().size(), 3U);
    const Object& icons = *list.Child(1);
    EXPECT_EQ(icons.Name(), "BatchOptimize:Icon");
    ASSERT_EQ(icons.Children().size(), 3U);
    // The third cell is at (120, 7) and its icon is offset by (4, 4), so the icon keeps its place
    // at (124, 11) under its new parent.
    EXPECT_EQ(icons.Child(2)->Position().XY(), Vec2(124, 11));
    cells.All[1]->Owner().SetActive(false);
    // No frame has run since the cell was hidden, so its icon must follow at once.
    EXPECT_FALSE(icons.Child(1)->IsActive());
    EXPECT_TRUE(icons.Child(2)->IsActive());
}

TEST_F(OlderGrid, LooseCellsLeaveTheirPicturesBehindAllElse) {
    Object& list = CreateRect("List", nullptr).Owner();
    std::vector<Object*> cells;
    for (int i = 0; i < 2; ++i) {
        cells.push_back(&CreateRect("Cell", &list, {50, 50}, {60.0f * static_cast<float>(i), 7}).Owner());
        CreateRect("Icon", cells.back(), {20, 20}, {4, 4}).Owner().Add<Image>();
        CreateRect("Name", cells.back()).Owner().Add<Text>();
    }
    const auto names = [&] {
        std::string all;
        for (const Object* child : list.Children()) {
            all += child->Name() + " ";
        }
        return all;
    };
    UIGridOptimizer::Optimize(cells);
    Run(1);
    // Images go before the cells and texts after them, which sets the drawing order among
    // siblings.
    EXPECT_EQ(names(), "Icon Icon Cell Cell Name Name ");
    // The first child is the second cell's icon, at 60 + 4: each image is put in front of those
    // moved earlier.
    EXPECT_EQ(list.Child(0)->Position().XY(), Vec2(64, 11)) << "where it was";

    Object& panel = CreateRect("Panel", &list).Owner();
    const Object& kept = CreateRect("Kept", &panel).Owner();
    CreateRect("Words", &panel).Owner().Add<Text>();
    const Object* blacklist[] = {&kept};
    UIGridOptimizer::OptimizeRecursive(list, blacklist);
    // Texts moved out earlier are moved to the end again, so they also come after the new panel.
    EXPECT_EQ(names(), "Icon Icon Cell Cell Panel Name Name Words ");
    // A blacklisted object stays with its parent.
    EXPECT_EQ(kept.Parent(), &panel);
}

TEST_F(OlderGrid, BesideTheLastGridLiesTheNextTab) {
    Object& object = CreateObject("Dock");
    object.SetActive(false);
    auto& dock = object.Add<SuperDockManager>();
    auto& pages = object.Add<SuperDockNavigationStateMachine>();
    pages.SuperDockManager = dock;
    for (int i = 0; i < 3; ++i) {
        auto& tab = CreateRect("Tab", nullptr).Owner().Add<SuperDockCell>();
        tab.FxActivate = tab.Owner().Add<FxManager>();
        tab.FxHidden = tab.Owner().Add<FxManager>();
        dock.Cells.emplace_back(tab);
        Object& body = CreateObject("Page");
        auto& page = body.Add<BodyPage>();
        page.GameObjectChildrenStateMachine = body.Add<GameObjectChildrenStateMachine>();
        // Each page has a left and a right grid, linked to each other below. The outer sides have
        // no link, and from there a move goes to the next tab.
        for (int side = 0; side < 2; ++side) {
            Object& place = CreateObject("Place", &body);
            auto& grid = place.Add<Grid>();
            grid.SetEnabled(false);
            grid.OwnWidth = 2;
            grid.NavigationHorizontal = place.Add<NavigationHorizontal>();
            grid.NavigationHorizontal->UINavigation2D = grid;
            grid.NavigationHorizontal->SuperDockManager = dock;
            grid.NavigationHorizontal->SuperDockNavigationStateMachine = pages;
            grid.NavigationHorizontal->GameObjectChildrenStateMachine = page.GameObjectChildrenStateMachine;
            page.GameObjectChildrenStateMachine->Children.emplace_back(place);
            page.NavigationHorizontals.push_back(grid.NavigationHorizontal);
        }
        page.NavigationHorizontals[0]->Right = page.NavigationHorizontals[1];
        page.NavigationHorizontals[1]->Left = page.NavigationHorizontals[0];
        pages.BodyPages.emplace_back(page);
    }
    object.SetActive(true);
    Run(1);
    EXPECT_EQ(dock.Index, 2);
    pages.EnterFromLeft();
    // Gives the tab's index and the side whose place is active, assuming that one place is active
    // at a time.
    auto listening = [&] {
        const auto& machine = *pages.Current()->GameObjectChildrenStateMachine;
        return std::to_string(dock.Index) + (machine.Children[0]->ActiveSelf() ? "left" : "right");
    };
    EXPECT_EQ(listening(), "2left");
    pages.Current()->NavigationHorizontals[0]->NextPage();
    EXPECT_EQ(listening(), "2right");
    pages.Current()->NavigationHorizontals[1]->NextPage();
    // Past the right grid of tab 2 the tabs go round to 0, entered from its left side.
    EXPECT_EQ(listening(), "0left");
    pages.Current()->NavigationHorizontals[0]->PrePage();
    EXPECT_EQ(listening(), "2right");
    // Going back enters from the right, so the grid of width 2 starts at index 1.
    EXPECT_EQ(pages.Current()->NavigationHorizontals[1]->UINavigation2D->Index(), 1) << "its last column";
}

TEST_F(OlderGrid, AStripGlidesToTheNearestChild) {
    Object& object = CreateObject("Strip");
    for (const char* name : {"c", "a", "b", "d"}) {
        CreateObject(name, &object);
    }
    auto& strip = object.Add<RedevGridIndexer>();
    strip.directioin = RedevGridIndexer::Directioin::left;
    strip.setup();
    // Setup orders the children by name, not by creation: b comes second, and a step of 600 to the
    // left puts it at -600.
    EXPECT_EQ(object.Find("b")->LocalPosition(), (Vec3{-600, 0, 0}));
    strip.index = 9;
    strip.execute();
    // An index past the end is held to the last child, and the strip moves 3 * 600 the other way
    // to bring it to the origin.
    EXPECT_EQ(strip.index, 3);
    EXPECT_EQ(object.LocalPosition().x, 1800);
    // Positions are divided by 600 and rounded: 1500 gives 2.5, which goes to 2. The other two are
    // held within 0 to 3.
    for (auto [left, chosen] : {std::pair{1500.0f, 2}, {2100.0f, 3}, {-900.0f, 0}}) {
        object.SetLocalPosition({left, 0, 0});
        strip.setRounded();
        EXPECT_EQ(strip.index, chosen) << left;
    }
}

TEST_F(OlderGrid, AWheelStopsWithTheNearestOnItsMark) {
    struct Entry : IRedevPositionPickee {
        Ref<Object> Place;
        bool Picked = false;
        Vec3 positionWorld() const override { return Place->Position(); }
        Vec3 positionLocal() const override { return Place->LocalPosition(); }
        void onPosition(RedevPositionPicker&) override { Picked = true; }
        void onAwayPosition(RedevPositionPicker&) override { Picked = false; }
    };
    Object& group = CreateObject("Wheel");
    std::array<Entry, 3> entries;
    for (size_t i = 0; i < entries.size(); ++i) {
        entries[i].Place = CreateObject("Entry", &group);
        entries[i].Place->SetLocalPosition({0, 40.0f * static_cast<float>(i), 0});
    }
    RedevPositionPicker wheel(group, CreateObject("Mark"), [&] {
        return std::vector<IRedevPositionPickee*>{&entries[0], &entries[1], &entries[2]};
    });
    wheel.onDragStart();
    wheel.pick();
    EXPECT_TRUE(entries[0].Picked);
    // The entries now lie at -45, -5 and 35, so the second is nearest to the mark at 0.
    group.SetPosition({0, -45, 0});
    wheel.onScrollValueChange({0, 0.5f});
    EXPECT_TRUE(entries[1].Picked && !entries[0].Picked);
    wheel.onDragEnd();
    wheel.onScrollValueChange({0, 0.9f});  // still fast
    wheel.Update();
    EXPECT_EQ(group.Position().y, -45);
    // The same value twice means that the scrolling has stopped, and only then does the wheel
    // settle. The group has 5 to go, from -45 to -40.
    wheel.onScrollValueChange({0, 0.9f});
    for (int i = 0; i < 70; ++i) {
        Run(1);
        wheel.Update();
    }
    EXPECT_NEAR(entries[1].positionWorld().y, 0, 0.01f);
}

TEST_F(OlderGrid, LayoutsPlaceTheirChildren) {
    Object& rows = CreateRect("Rows", nullptr).Owner();
    for (int i = 0; i < 6; ++i) {
        CreateRect("Cell", &rows, {90, 40});
    }
    auto& grid = rows.Add<GridSnap>();
    grid.Space = {10, 10};
    grid.Layout();
    // Four columns and two rows: 4 * 90 + 3 * 10 = 390 wide and 2 * 40 + 10 = 90 high. The sixth
    // cell is in column 1 of row 1, hence (100, -50).
    EXPECT_EQ(rows.Get<Rect>()->Size(), (Vec2{390, 90}));
    EXPECT_EQ(rows.Child(5)->Get<Rect>()->AnchoredPosition(), (Vec2{100, -50}));

    auto& circle = rows.Add<CircleLayout>();
    circle.GetChilrden();
    // Hidden after the children were collected, so Layout itself must leave them out. Four remain,
    // a quarter turn apart: the first at the top, the next at the left, on a radius of 100.
    rows.Child(1)->SetActive(false);
    rows.Child(4)->SetActive(false);
    circle.Layout();
    EXPECT_NEAR(rows.Child(0)->LocalPosition().y, 100, 0.01f);
    EXPECT_NEAR(rows.Child(2)->LocalPosition().x, -100, 0.01f);
}

}  // namespace
}  // namespace redev::quastel
