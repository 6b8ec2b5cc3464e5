/*
 * Builds the objects of the page and stores pointers to them in one WeaponCraftingBook component,
 * which the craft button, the cells and the cursor share. The cells are made before the component,
 * because its own list and the pointer components are both derived from them.
 */
#include "content/older/menus/weapons.h"
#include "ui/legacy/single_crafting_page.h"

// An older page on which the player makes weapons. Twelve weapons are on the left. The details of the weapon
// under the cursor are on the right.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;
using namespace redev::quastel::WeaponCrafting;

namespace {

constexpr int kColumns = 3, kRows = 4;
constexpr float kCellScale = 1.4f;

Object& AddPose(Object& page, std::string_view name, std::string_view picture, float x) {
    Object& pose = Add(page, name, {x, 90}, {44, 44});
    Draw(pose, picture);
    return pose;
}

void AddDetails(Object& page, WeaponCraftingBook& book) {
    book.Icon = Draw(Add(page, "Icon", {0, 0}, {140, 140}), "ui/dish_unknown");
    book.Icon->KeepAspect = true;
    // Takes the picture that was just drawn as the icon, so it must come after that line.
    book.EmptyIcon = book.Icon->Look;
    book.Name = AddLabel(page, "Name", {156, 0}, {270, 84}, {}, 30);
    book.Name->Style.Serif = true;
    // Main and Sub share one place. TwoHand is to the right of them with a gap of 6: 156 + 44 + 6
    // = 206.
    book.MainPose = AddPose(page, "Main", "ui/hand_main", 156);
    book.SubPose = AddPose(page, "Sub", "ui/hand_sub", 156);
    book.TwoHand = AddPose(page, "TwoHand", "ui/hand_sub", 206);
    book.Description = AddParagraph(page, "Description", {0, 152}, {490, 130}, 22);
    book.Story = AddParagraph(page, "Story", {0, 286}, {490, 50}, 18);
    book.Ingredients = AddIngredients(page, {0, 340}, 4);

    Object& button = Add(page, "Craft", {120, 528}, {250, 50});
    WriteSlip(button, "ui/red_slip", "打造！");
    book.CraftButton = button.Add<host::Button>();
    // Captures a reference, so the component must live as long as the button. Both belong to the
    // same page.
    book.CraftButton->Clicked.emplace_back([&book] { book.Use(); });
}

}  // namespace

FlowStep& BuildSingleCraftingPage(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponBookAlone", "武器");
    // The same scale goes to the size of the cells and to IconCell; change them together.
    const Cells cells = AddCells(book.Left,
                                 {.Place = {60, 70},
                                  .Size = kNotebookCell * kCellScale,
                                  .Columns = kColumns,
                                  .Rows = kRows,
                                  .Gap = {36, 18}},
                                 IconCell(kCellScale));
    auto& page = AddStretched(book.Paper, "Keys").Add<WeaponCraftingBook>();
    page.HoverIndexer = page.Owner().Add<HoverIndexer>();
    page.Pager = AddPager(book.Left);
    page.Cells = MakeWeaponCells(cells);
    AddDetails(book.Right, page);
    page.Made = AddSound(book.Paper, "Made", "event:/UISfx/WeaponEquip");
    page.Flights = AddFlights(book, {300, 300}, {700, 100});
    AddCursor(book, page, cells, kColumns);
    // The index follows the order in which MakeWeaponCells received the cells: 0 to 11 for 3
    // columns and 4 rows.
    for (int i = 0; Object * cell : cells) {
        auto& pointer = cell->Add<WeaponCellPointer>();
        pointer.Page = page;
        pointer.Index = i++;
    }
    // Dereferences the pager, so this must come after the line that sets it.
    RefreshOnTurn(*page.Pager, page);
    return AddStep(book);
}

}  // namespace content
