/*
 * Puts together the common pieces of the older notebook menus. AddNotebook lays a dimmed
 * background and a paper with two pages under a hidden root, and the other helpers take that
 * notebook or one of its pages and hang labels, cell grids, marks, a pager or a cursor on it. The
 * cursor comes late in the order, because it needs the finished cells and the notebook's key
 * navigation.
 */
#include "content/older_menus/notebook.h"

#include "components/fx_items.h"
#include "host/ui/controls.h"
#include "localization/text_localizer.h"
#include "ui/framework/older_grid_cursor.h"

namespace content {

using host::Object;
using host::Ref;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr Vec2 kSpread{1160, 664}, kSpreadPlace{60, 28};
constexpr float kPaperBorder = 120;  // the eaten corner and the seam's ends keep their shape
constexpr float kTop = 34, kLeftPage = 40, kRightPage = 606;

const PathPart kIconCellParts[] = {
    {"Frame", {}, kNotebookCell, "ui/dish_cell"},
    {"Icon", {9, 6}, {56, 56}, "ui/dish_unknown"},
};

}  // namespace

const std::span<const PathPart> kIconCell = kIconCellParts;

Notebook AddNotebook(Object& canvas, std::string_view name, std::string_view title) {
    Object& root = AddStretched(canvas, name);
    // The whole menu starts hidden. AddStep later puts a step on this same root and points the
    // step at it.
    root.SetActive(false);
    AddStretched(root, "Dark").Add<host::Image>().Tint = kDim;
    Object& paper = Add(root, "Paper", kSpreadPlace, kSpread);
    Draw(paper, "ui/old_book", kPaperBorder);
    Notebook book{root, paper, Add(paper, "Left", {kLeftPage, kTop}, kNotebookPage),
                  Add(paper, "Right", {kRightPage, kTop}, kNotebookPage),
                  root.Add<UINavigationKeyboudMouse>()};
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
    // Text that starts empty has nothing to translate yet, so it gets no localizer. The pager's
    // two numbers are made this way.
    if (!words.empty()) {
        text.Owner().Add<redev::LocalizeOnStart>();
    }
    return text;
}

Cells AddCells(Object& parent, const CellRows& rows, std::span<const PathPart> parts) {
    Cells cells;
    for (int i = 0; i < rows.Columns * rows.Rows; ++i) {
        // Cells run row by row: with 7 columns, index 9 gives column 2 and row 1, so that cell
        // lies two widths and one height, gaps included, from the place of the first.
        const Vec2 at{static_cast<float>(i % rows.Columns), static_cast<float>(i / rows.Columns)};
        cells.push_back(&Add(parent, "Cell", rows.Place + (rows.Size + rows.Gap) * at, rows.Size));
        Furnish(*cells.back(), parts);
    }
    return cells;
}

redev::FxManager& AddMark(Object& parent, std::string_view name, std::string_view picture, Vec2 place,
                          Vec2 size) {
    Object& mark = Add(parent, name, place, size);
    Object& look = AddStretched(mark, "Look");
    Draw(look, picture).TakesPointer = false;
    // Just the inner look is switched off. The mark itself stays active, and its FxGameObject
    // holds the look.
    look.SetActive(false);
    mark.Add<redev::FxGameObject>().TheGameObject = look;
    return mark.Add<redev::FxManager>();
}

redev::Pager& AddPager(Object& page) {
    constexpr Vec2 kSize{200, 42}, kArrow{50, 42};
    // Centred at the foot of the page. The arrows take 0 to 50 and 150 to 200 of the width, and
    // the numbers with the slash share 54 to 146 between them.
    Object& object = Add(page, "Pager", {(kNotebookPage.x - kSize.x) / 2, kNotebookPage.y - kSize.y}, kSize);
    auto& pager = object.Add<redev::Pager>();
    auto arrow = [&](std::string_view name, float x, std::string_view sign) -> host::Button& {
        Object& button = Add(object, name, {x, 0}, kArrow);
        Draw(button, "ui/slip", kSlipBorder);
        Write(AddStretched(button, "Sign"), sign, 24).TakesPointer = false;
        return button.Add<host::Button>();
    };
    pager.PreButton = arrow("Previous", 0, "<");
    pager.NextButton = arrow("Next", kSize.x - kArrow.x, ">");
    pager.CurrentPageText = AddLabel(object, "Current", {54, 0}, {38, 42}, {}, 26, TextAlign::Right);
    Write(Add(object, "Of", {92, 0}, {16, 42}), "/", 26).TakesPointer = false;
    pager.TotolPageText = AddLabel(object, "Total", {108, 0}, {38, 42}, {}, 26);
    return pager;
}

void AddCursor(const Notebook& book, UINavigationGrid& grid, const Cells& cells, int columns) {
    constexpr Vec2 kWider{14, 14};
    Object& cursor = host::CreateRect("Cursor", &book.Paper).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    grid.UINavigationKeyboudMouse = book.Keys;
    grid.OwnWidth = columns;
    // The highest index, not the count: 21 cells give 20, and an empty list gives -1.
    grid.OwnMax = static_cast<int>(cells.size()) - 1;
    auto& places = grid.Owner().Add<CursorIndexerTransforms>();
    places.UINavigation2D = grid;
    places.Cursor = cursor;
    places.Locaotrs.assign(cells.begin(), cells.end());
    auto& sizes = grid.Owner().Add<CursorIndexerTransformsCellSizeEqualer>();
    sizes.CursorIndexerTransforms = places;
    sizes.ToAddOffeset = kWider;
    // Called last, when the cells, the cursor and the extra 14 points are all in place.
    sizes.CollectRects();
}

}  // namespace content
