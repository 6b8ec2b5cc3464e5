/*
 * Provides the building blocks of the notebook menus. AddNotebook comes first, because its result
 * carries the root, the paper, both pages and the key input that other functions here need.
 * AddCells, the labels and the marks then fill the pages, AddTab supplies a grid with the dock
 * parts around it, and AddCursor connects that grid with the cells and the keys. AddStep turns the
 * notebook's root into a step of the flow.
 */
#include "content/older/menus/notebook.h"

#include "components/fx_items.h"
#include "components/game/music.h"
#include "content/pages/page_templates.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/ui/controls.h"
#include "localization/text_localizer.h"
#include "ui/framework/older_grid_cursor.h"
#include "ui/framework/small_widgets.h"

namespace content {

using host::Object;
using host::Ref;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr Vec2 kSpreadSize{1160, 664}, kSpreadPlace{60, 28};
// width of the border that isn't stretched with the page, because it has the corners and the ends of the seam
constexpr float kPaperBorder = 120;
constexpr float kTop = 34, kLeftPage = 40, kRightPage = 606;

// AddTint and several menus look these parts up as "Frame" and "Icon", so the names have to stay
// the same.
const PathPart kIconCellParts[] = {
    {"Frame", {}, kNotebookCell, "ui/dish_cell"},
    {"Icon", {9, 6}, {56, 56}, "ui/dish_unknown"},
};

}  // namespace

const std::span<const PathPart> kIconCell = kIconCellParts;

// Scales a copy, so the shared parts keep their size. Place and Size are scaled, and nothing else.
// With a scale of 1.4 the icon's size of 56 becomes 78.4, and its place {9, 6} becomes {12.6,
// 8.4}.
std::vector<PathPart> IconCell(float scale) {
    std::vector<PathPart> parts(kIconCell.begin(), kIconCell.end());
    for (PathPart& part : parts) {
        part.Place = part.Place * scale;
        part.Size = part.Size * scale;
    }
    return parts;
}

Notebook AddNotebook(Object& canvas, std::string_view name, std::string_view title) {
    Object& root = AddStretched(canvas, name);
    // Building a menu must not show it. The cookbook, for example, switches this object on later
    // in an animation clip.
    root.SetActive(false);
    AddStretched(root, "Dark").Add<host::Image>().Tint = kDim;
    Object& paper = Add(root, "Paper", kSpreadPlace, kSpreadSize);
    Draw(paper, "ui/old_book", kPaperBorder);
    Notebook book{root, paper, Add(paper, "Left", {kLeftPage, kTop}, kNotebookPage),
                  Add(paper, "Right", {kRightPage, kTop}, kNotebookPage),
                  root.Add<UINavigationKeyboudMouse>()};
    // A menu without a title, such as BuffRemover, gets no label at all.
    if (!title.empty()) {
        AddLabel(book.Left, "Title", {0, 0}, {kNotebookPage.x, 48}, title, 32).Style.Serif = true;
    }
    return book;
}

FlowStep& AddStep(const Notebook& book) {
    auto& step = book.Root.Add<StepGameObjectActive>();
    step.Root = book.Root;
    return step;
}

host::Text& AddLabel(Object& parent, std::string_view name, Vec2 place, Vec2 size, std::string_view words,
                     float letters, TextAlign align) {
    host::Text& text = Write(Add(parent, name, place, size), words, letters, align);
    text.TakesPointer = false;
    // Labels that start empty are filled in by other code later, so just those with fixed words
    // get the component that localizes them.
    if (!words.empty()) {
        text.Owner().Add<redev::LocalizeOnStart>();
    }
    return text;
}

host::Text& AddParagraph(Object& parent, std::string_view name, Vec2 place, Vec2 size, float letters) {
    host::Text& text = AddLabel(parent, name, place, size, {}, letters);
    text.Style.Row = host::TextRow::Top;
    return text;
}

Cells AddCells(Object& parent, const CellRows& rows, std::span<const PathPart> parts) {
    // Each list gets a parent of its own, because its pointer component needs a separate object.
    Object& list = AddStretched(parent, "Cells");
    Cells cells;
    // Goes row by row, an order that the cursor relies on. With 2 columns, a size of {520, 78} and
    // a gap of {26, 4}, cell 3 is at column 1 and row 1, so it stands {546, 82} away from Place.
    for (int i = 0; i < rows.Columns * rows.Rows; ++i) {
        const Vec2 at{static_cast<float>(i % rows.Columns), static_cast<float>(i / rows.Columns)};
        cells.push_back(&Add(list, "Cell", rows.Place + (rows.Size + rows.Gap) * at, rows.Size));
        BuildParts(*cells.back(), parts);
    }
    return cells;
}

UIRecipe::RecipeCell& AddTint(Object& cell, UIRecipe::RecipeCells& cells) {
    auto& tint = cell.Add<UIRecipe::RecipeCell>();
    tint.Icon = cell.Find("Icon")->Get<host::Image>();
    tint.Frame = cell.Find("Frame")->Get<host::Image>();
    cells.Cells.emplace_back(tint);
    return tint;
}

redev::FxManager& AddMark(Object& parent, std::string_view name, std::string_view picture, Vec2 place,
                          Vec2 size) {
    Object& mark = Add(parent, name, place, size);
    // The picture is a child of its own that starts hidden. The components stay on the parent,
    // which remains active, so they can still be called while nothing is shown.
    Object& look = AddStretched(mark, "Look");
    Draw(look, picture).TakesPointer = false;
    look.SetActive(false);
    mark.Add<redev::FxGameObject>().TheGameObject = look;
    return mark.Add<redev::FxManager>();
}

// Unlike in AddMark, the picture starts active and the effect sits on the same object as the
// picture.
redev::Fx& AddGlow(Object& parent, std::string_view name, std::string_view picture, Vec2 place, Vec2 size) {
    Object& glow = Add(parent, name, place, size);
    Draw(glow, picture).TakesPointer = false;
    return glow.Add<redev::Fx>();
}

void WriteSlip(Object& slip, std::string_view picture, std::string_view words, float letters) {
    constexpr Vec2 kMargin{10, 2};
    Draw(slip, picture, kSlipBorder);
    // Reads the size of the slip, which must be set before this call. The margin counts on both
    // sides, so a slip of {490, 44} leaves {470, 40} for the words.
    const Vec2 size = slip.Get<host::Rect>()->Size() - kMargin * 2;
    AddLabel(slip, "Text", kMargin, size, words, letters, TextAlign::Center).Tint = kPaper;
}

host::Text& AddNumber(Object& parent, std::string_view name, std::string_view sign, Vec2 place, float width) {
    Object& slip = Add(parent, name, place, {width, 40});
    Draw(slip, "ui/dark_slip", kSlipBorder);
    Draw(Add(slip, "Sign", {10, 5}, {30, 30}), sign);
    // The box starts after the sign and ends 12 before the right edge. A width of 160 gives a box
    // of 104, from 44 to 148, and the width has to be above 56 to leave any room.
    host::Text& number = AddLabel(slip, "Number", {44, 2}, {width - 56, 36}, {}, 24, TextAlign::Right);
    number.Tint = kPaper;
    return number;
}

redev::FxManager& AddHint(Object& page, std::string_view name, Vec2 place, std::string_view words) {
    Object& hint = Add(page, name, place, {490, 44});
    Object& slip = AddStretched(hint, "Words");
    WriteSlip(slip, "ui/red_slip", words, 22);
    slip.SetActive(false);
    // Keeps the slip at full size until 1.2 and then shrinks it to nothing by 1.4. The clip
    // changes its scale but doesn't deactivate it.
    slip.Add<host::Animator>().Plan = host::PlanOf(
        *KeepClip(host::Clip("Hint fades").Scale("", {{0, {1, 1}}, {1.2f, {1, 1}}, {1.4f, {0, 0}}})));
    slip.Get<host::Animator>()->Unscaled = true;
    hint.Add<redev::FxGameObject>().TheGameObject = slip;
    return hint.Add<redev::FxManager>();
}

FlyingItemManager2& AddFlights(const Notebook& book, Vec2 from, Vec2 to) {
    // Made on the first call and then shared by all flights. The picture grows from 0.6 to 1.2 of
    // its size in the first 0.15, and is gone at 0.5.
    static const host::Clip* const arrives =
        KeepClip(host::Clip("Flight over a notebook")
                     .Scale("", {{0, {0.6f, 0.6f}}, {0.15f, {1.2f, 1.2f}}, {0.5f, {0, 0}}}));
    Object& flights = AddStretched(book.Paper, "Flights");
    // The things are made in advance, as children of the object that gets the pool and the manager
    // below.
    for (int i = 0; i < 3; ++i) {
        Object& thing = Add(flights, "Thing", {}, {70, 70});
        Object& look = AddStretched(thing, "Look");
        Draw(look, "ui/dish_unknown").TakesPointer = false;
        look.Add<host::Animator>().Plan = host::PlanOf(*arrives);
        look.Get<host::Animator>()->Unscaled = true;
        look.Add<redev::FxAnimatorReset>();
        thing.Add<FlyingItem2>().Fx = look.Add<redev::FxManager>();
    }
    flights.Add<redev::PoolMananger>();
    auto& manager = flights.Add<FlyingItemManager2>();
    manager.LerpingSpeed = 0.12f;
    manager.Parent = flights.Get<host::Rect>();
    // Both ends are children of the stretched object, so from and to are places on the paper, not
    // on one of its pages.
    manager.From = Add(flights, "From", from, {60, 60}).Get<host::Rect>();
    manager.To = Add(flights, "To", to, {60, 60}).Get<host::Rect>();
    return manager;
}

BuffBook::IngredientsUI& AddIngredients(Object& page, Vec2 place, int rows) {
    constexpr Vec2 kRow{490, 40};
    // "Total/Of" is a child of Total, so its place counts from there, and it starts at 356 + 52 =
    // 408. It is 16 wide and ends at 424, where Number begins, so the row reads as one fraction.
    const PathPart parts[] = {
        {"Back", {}, kRow, "ui/slip", kSlipBorder},
        {"Icon", {12, 4}, {32, 32}, "ui/dish_unknown"},
        {"Name", {54, 2}, {300, 36}, "", 0, 22, kInk, TextAlign::Left},
        {"Total", {356, 2}, {52, 36}, "", 0, 22, kInk, TextAlign::Right},
        {"Total/Of", {52, 0}, {16, 36}, "", 0, 22},
        {"Number", {424, 2}, {52, 36}, "", 0, 22, kInk, TextAlign::Left},
    };
    // Counts a gap of 4 for the last row too, so 5 rows take 220.
    Object& list = Add(page, "Ingredients", place, {kRow.x, (kRow.y + 4) * static_cast<float>(rows)});
    for (Object* row : AddCells(list, {.Size = kRow, .Rows = rows, .Gap = {0, 4}}, parts)) {
        row->Find("Total/Of")->Get<host::Text>()->Words = "/";
        auto& cell = row->Add<BuffBook::IngredientCell>();
        cell.Icon = row->Find("Icon")->Get<host::Image>();
        cell.Name = row->Find("Name")->Get<host::Text>();
        cell.Total = row->Find("Total")->Get<host::Text>();
        cell.Number = row->Find("Number")->Get<host::Text>();
        cell.Enough = ColorPreset::Enough;
        cell.NotEnough = ColorPreset::Shortage;
        cell.DefaultIcon = host::FindPicture("ui/dish_unknown");
    }
    // The rows aren't passed to this component. It is added when they already exist below its
    // object.
    return list.Add<BuffBook::IngredientsUI>();
}

redev::Pager& AddPager(Object& page, float top) {
    constexpr Vec2 kSize{200, 42}, kArrow{50, 42};
    Object& object = Add(page, "Pager", {(kNotebookPage.x - kSize.x) / 2, top}, kSize);
    auto& pager = object.Add<redev::Pager>();
    auto arrow = [&](std::string_view name, float x, std::string_view sign) -> host::Button& {
        Object& button = Add(object, name, {x, 0}, kArrow);
        Draw(button, "ui/slip", kSlipBorder);
        Write(AddStretched(button, "Sign"), sign, 24).TakesPointer = false;
        return button.Add<host::Button>();
    };
    pager.PreButton = arrow("Previous", 0, "<");
    pager.NextButton = arrow("Next", kSize.x - kArrow.x, ">");
    // The texts fill the space between the arrows, from 54 to 92 and from 108 to 146. The sign
    // between them has its middle at 100, which is also the middle of the pager.
    pager.CurrentPageText = AddLabel(object, "Current", {54, 0}, {38, 42}, {}, 26, TextAlign::Right);
    Write(Add(object, "Of", {92, 0}, {16, 42}), "/", 26).TakesPointer = false;
    pager.TotalPageText = AddLabel(object, "Total", {108, 0}, {38, 42}, {}, 26);
    return pager;
}

void RefreshOnTurn(const redev::Pager& pager, UINavigationGrid& grid) {
    for (const Ref<host::Button>& arrow : {pager.PreButton, pager.NextButton}) {
        // Appends a handler, so others on the same arrow stay in place. Both arrows must be set by
        // now, and the grid has to outlive them, because it is captured by reference.
        arrow->Clicked.emplace_back([&grid] { grid.Refresh(); });
    }
}

// Builds the smallest dock that a grid of this type can work with: one dock cell, one body page
// and the grid itself, which refer to each other.
NavigationHorizontal& AddTab(const Notebook& book) {
    Object& tabs = AddStretched(book.Paper, "Tabs");
    auto& dock = tabs.Add<SuperDockManager>();
    Object& mark = AddStretched(tabs, "Tab");
    dock.Cells.emplace_back(mark.Add<SuperDockCell>());
    // There is no second tab to tell this one from, so one manager serves as both effects.
    dock.Cells[0]->FxActivate = dock.Cells[0]->FxHidden = mark.Add<redev::FxManager>();

    Object& body = AddStretched(tabs, "Body");
    auto& page = body.Add<BodyPage>();
    auto& pages = tabs.Add<SuperDockNavigationStateMachine>();
    pages.SuperDockManager = dock;
    pages.BodyPages.emplace_back(page);
    auto& tab = AddStretched(body, "Keys").Add<NavigationHorizontal>();
    page.NavigationHorizontals.emplace_back(tab);
    tab.SuperDockManager = dock;
    tab.SuperDockNavigationStateMachine = pages;
    // The page and the tab get the same state machine, so that they share one state.
    page.GameObjectChildrenStateMachine = tab.GameObjectChildrenStateMachine =
        body.Add<redev::GameObjectChildrenStateMachine>();
    return tab;
}

void AddCursor(const Notebook& book, UINavigationGrid& grid, const Cells& cells, int columns) {
    constexpr Vec2 kExtraSize{14, 14};
    Object& cursor = host::CreateRect("Cursor", &grid.Owner()).Owner();
    // The cursor lies over the cells and must not catch the clicks that are meant for them.
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    grid.UINavigationKeyboudMouse = book.Keys;
    grid.OwnWidth = columns;
    // The last valid index, not the count: 12 cells give 11, and an empty list gives -1.
    grid.OwnMax = static_cast<int>(cells.size()) - 1;
    auto& places = grid.Owner().Add<CursorIndexerTransforms>();
    places.UINavigation2D = grid;
    places.Cursor = cursor;
    // Keeps the order of the cells, so the grid's index selects the matching place for the cursor.
    places.Locaotrs.assign(cells.begin(), cells.end());
    auto& sizes = grid.Owner().Add<CursorIndexerTransformsCellSizeEqualer>();
    sizes.CursorIndexerTransforms = places;
    sizes.ToAddOffeset = kExtraSize;
    // Comes last, when the places, the cursor and the extra size are all set.
    sizes.CollectRects();
}

}  // namespace content
