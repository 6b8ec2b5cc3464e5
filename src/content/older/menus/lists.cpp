/*
 * Builds the notebook menus for items, ingredients and dialogues, which follow one pattern. A
 * notebook is made and filled with cells, the parts of each cell are gathered in a component, and
 * a grid is connected to the list, the pager and the cursor. Turning a page refreshes the grid,
 * and the cursor gets the same number of columns as the cells. The openers for items and dialogues
 * are put on the canvas, because the notebook's root starts inactive.
 */
#include "components/fx_items.h"
#include "content/older/menus/others.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/legacy/dialogue_list.h"
#include "ui/legacy/item_list.h"

// Lists of the items that the hero has found, and of the talks that the player has seen.
namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr int kItemColumns = 6;

// Adds a bag in the corner of the screen. It shows the hero's items while the player presses it.
void AddBag(Object& canvas, FlowStep& page) {
    Object& button = Add(canvas, "Bag", {1224, 300}, {54, 54});
    Draw(button, "ui/slip", kSlipBorder);
    // Lets the pointer through, so that presses on the picture reach the button under it.
    Draw(Add(button, "Icon", {7, 7}, {40, 40}), "ui/bag").TakesPointer = false;
    auto& opener = host::CreateObject("IngredientsOpener", &canvas).Add<UI::IngredientsOpener>();
    // BuildItems passes its own step, so the page behind the bag is the items menu, not the one
    // that BuildIngredients makes.
    opener.IngredientsViewer = page;
    opener.IngredientButton = button;
    opener.ItemUnlocker = pellorin::SpecialItems::GarbageBag.Key;
    button.Add<UI::IngredientsOpenerMouse>().IngredientsOpener = opener;
}

}  // namespace

FlowStep& BuildItems(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "Items", "道具");
    const Cells cells =
        AddCells(book.Left, {.Place = {4, 64}, .Columns = kItemColumns, .Rows = 6}, kIconCell);
    auto& displayer = book.Left.Add<redev::MasterCellsDisplayer>();
    displayer.Pager = AddPager(book.Left);
    for (Object* object : cells) {
        auto& cell = object->Add<redev::MasterCell>();
        cell.Images = {object->Find("Icon")->Get<host::Image>()};
        // Uses the list that was just filled, so the icon takes both the picture and the color of
        // the item.
        cell.ImageColors = cell.Images;
        host::Text& count = Write(Add(*object, "Count", {6, 42}, {60, 26}), "", 20, TextAlign::Right);
        count.TakesPointer = false;
        count.Tint = kPaper;
        // The count lies on the item's picture, and the outline sets the letters off from it.
        count.Style.Outline = 4;
        cell.Texts = {count};
        cell.Toggles = {AddMark(*object, "New", "ui/new", {50, -6}, {28, 28})};
        displayer.Cells.emplace_back(cell);
    }

    auto& grid = AddOnlyTab<UI::SuperUIItemsNav>(book);
    grid.List = book.Left.Add<UI::ItemListDisplayer>();
    grid.List->MasterCellsDisplayer = displayer;
    grid.Detail = book.Right.Add<UI::ItemDetailDisplayer>();
    Object& card = Add(book.Right, "Card", {150, 20}, {190, 190});
    Draw(card, "ui/card");
    grid.Detail->Icon = Draw(Add(card, "Icon", {25, 20}, {140, 140}), "ui/dish_unknown");
    // Takes the look that the icon starts with, so it has to come after Icon is set.
    grid.Detail->DefaultIcon = grid.Detail->Icon->Look;
    grid.Detail->Name = AddLabel(book.Right, "Name", {0, 226}, {490, 90}, {}, 32, TextAlign::Center);
    grid.Detail->Name->Style.Serif = true;
    grid.Detail->Description = AddParagraph(book.Right, "Description", {0, 326}, {490, 250});
    RefreshOnTurn(*displayer.Pager, grid);
    AddCursor(book, grid, cells, kItemColumns);

    FlowStep& step = AddStep(book);
    host::CreateObject("ItemsKey", &canvas).Add<UI::SuperUIOpener>().Page = step;
    AddBag(canvas, step);
    return step;
}

FlowStep& BuildIngredients(Object& canvas) {
    constexpr int kColumns = 2;
    constexpr Vec2 kCell{520, 78};
    // Count is aligned to the right and ends at 84 + 60 = 144. Name is aligned to the left and
    // starts at 160, so the two keep a gap of 16 whatever the length of the number.
    const PathPart parts[] = {
        {"Back", {}, kCell, "ui/slip", kSlipBorder},
        {"Icon", {14, 9}, {60, 60}, "ui/dish_unknown"},
        {"Count", {84, 6}, {60, 66}, "", 0, 26, kInk, TextAlign::Right},
        {"Name", {160, 6}, {346, 66}, "", 0, 24, kInk, TextAlign::Left},
    };
    const Notebook book = AddNotebook(canvas, "Ingredients", "食材");
    // The list lies on the paper itself, because its columns reach across both pages. They take 2
    // * 520 + 26 = 1066 of the 1080, and the six rows take 6 * 78 + 5 * 4 = 488 of the 490, so
    // there is no room for another row.
    Object& list = Add(book.Paper, "List", {40, 96}, {1080, 490});
    const Cells cells =
        AddCells(list, {.Size = kCell, .Columns = kColumns, .Rows = 6, .Gap = {26, 4}}, parts);
    auto& viewer = book.Root.Add<UI::IngredientsViewer>();
    viewer.CellManager = list.Add<redev::Cells>();
    viewer.Pager = AddPager(book.Right);
    for (Object* object : cells) {
        auto& cell = object->Add<redev::Cell>();
        cell.Images = {object->Find("Icon")->Get<host::Image>()};
        // Just the order tells the two texts apart: the count comes first, then the name.
        cell.Texts = {object->Find("Count")->Get<host::Text>(), object->Find("Name")->Get<host::Text>()};
        viewer.CellManager->All.emplace_back(cell);
    }
    auto& grid = AddStretched(book.Paper, "Keys").Add<UI::IngredientsGrid>();
    grid.Viewer = viewer;
    RefreshOnTurn(*viewer.Pager, grid);
    AddCursor(book, grid, cells, kColumns);
    return AddStep(book);
}

FlowStep& BuildDialogues(Object& canvas) {
    constexpr int kRows = 7;
    constexpr Vec2 kRow{1070, 66};
    // The texts span 16 to 286, 296 to 446 and 456 to 1056, so they stand 10 apart, and the last
    // one ends 14 before the edge of the row.
    const PathPart parts[] = {
        {"Back", {}, kRow, "ui/slip", kSlipBorder},
        {"Key", {16, 6}, {270, 54}, "", 0, 18, kInk, TextAlign::Left},
        {"Name", {296, 6}, {150, 54}, "", 0, 20, kInk, TextAlign::Left},
        {"Line", {456, 6}, {600, 54}, "", 0, 18, kInk, TextAlign::Left},
    };
    const Notebook book = AddNotebook(canvas, "Dialogues", "對話");
    Object& page = Add(book.Paper, "List", {46, 96}, {1070, 490});
    // Seven rows take 7 * 66 + 6 * 4 = 486 of the 490 that the list has.
    const Cells cells = AddCells(page, {.Size = kRow, .Rows = kRows, .Gap = {0, 4}}, parts);
    auto& list = page.Add<UI::DialoguesUIList>();
    list.Pager = AddPager(book.Right);
    for (Object* object : cells) {
        auto& row = object->Add<UI::DialoguesUIRow>();
        row.Key = object->Find("Key")->Get<host::Text>();
        row.FirstLineName = object->Find("Name")->Get<host::Text>();
        row.FirstLineContent = object->Find("Line")->Get<host::Text>();
        row.FirstLineContent->Style.LineHeight = 1.1f;  // so that the three lines of the longest text fit
        list.Rows.emplace_back(row);
    }
    auto& grid = AddOnlyTab<UI::DialoguesUINavigator>(book);
    grid.List = list;
    // The same object that AddStep below gives to the step as its root.
    grid.Root = book.Root;
    grid.Deny = AddMark(book.Right, "Deny", "ui/short", {440, 0}, {48, 48});
    // This opener gets the grid, unlike the one for the items, which gets the step.
    host::CreateObject("DialoguesUIOpener", &canvas).Add<UI::DialoguesUIOpener>().Navigator = grid;
    RefreshOnTurn(*list.Pager, grid);
    AddCursor(book, grid, cells, 1);
    return AddStep(book);
}

}  // namespace content
