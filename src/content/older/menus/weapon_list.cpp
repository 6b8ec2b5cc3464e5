/*
 * Builds a page that shows weapons without the forging controls of the weapon book. AddList turns
 * plain cells into a MasterCellsDisplayer, and the list displayer, the new marks and the page
 * turning all use that one object. The navigation grid holds the page component, which in turn
 * holds the list, the details and the ingredients.
 */
#include "content/older/menus/weapons.h"
#include "ui/legacy/weapon_lists.h"

// All weapons in small cells, and the details of the weapon under the cursor.
namespace content {

using host::Object;
using namespace redev::quastel;

namespace {

constexpr int kColumns = 6, kRows = 5;

// Makes a list of the cells. The images and marks in a cell must be in the order in which the list sets them.
redev::MasterCellsDisplayer& AddList(Object& page, const Cells& cells) {
    // The list goes on the parent that all cells share, so the cells must not be empty.
    auto& list = cells[0]->Parent()->Add<redev::MasterCellsDisplayer>();
    list.Pager = AddPager(page);
    for (Object* cell : cells) {
        auto& shown = cell->Add<redev::MasterCell>();
        const host::Ref<host::Image> icon = cell->Find("Icon")->Get<host::Image>();
        icon->KeepAspect = true;
        shown.Images = {icon};
        // Toggle 0 is the chosen mark, 1 beta, 2 held and 3 new. A mark put in between would shift
        // the meaning of those after it.
        shown.Toggles = {AddMark(*cell, "Chosen", "ui/dish_cursor", {-2, -2}, {78, 74}),
                         AddMark(*cell, "Beta", "ui/short", {-4, 44}, {28, 28}),
                         AddMark(*cell, "Held", "ui/dish_eaten", {}, kNotebookCell),
                         AddMark(*cell, "New", "ui/new", {50, -6}, {28, 28})};
        // The frame is listed with the icon, so that both can be coloured together.
        shown.ImageColors = {icon, cell->Find("Frame")->Get<host::Image>()};
        list.Cells.emplace_back(shown);
    }
    return list;
}

}  // namespace

FlowStep& BuildWeaponList(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponList", "武器");
    const Cells cells =
        AddCells(book.Left, {.Place = {4, 60}, .Columns = kColumns, .Rows = kRows}, kIconCell);
    auto& list = book.Left.Add<WeaponCrafting::WeaponCraftingListDisplayer>();
    list.MasterCellsDisplayer = AddList(book.Left, cells);
    AddNewPaging(book, book.Right, *list.MasterCellsDisplayer);
    // These places match the hands in the weapon book, with 256 - 170 = 86 from one to the other.
    AddHeldWeapon(book.Left, {170, 470}, true);
    AddHeldWeapon(book.Left, {256, 470}, false);

    auto& page = book.Right.Add<UI::WeaponCraftingBookDisplayer>();
    page.WeaponCraftingListDisplayer = list;
    page.WeaopnDataDetail = AddWeaponDetails(book.Right);
    page.IngredientsUIWeaponcrafting = AddIngredients(book.Right, {0, kBelowOneAttack}, 4);
    page.WeaponCellNew = book.Right.Add<WeaponCrafting::WeaponCellNew>();
    // Covers x from 96 to 136, over the upper right corner of the 130 wide icon. It is added after
    // the details, so it lies in front of the icon.
    page.WeaponCellNew->New = AddMark(book.Right, "New", "ui/new", {96, 0}, {40, 40});

    auto& grid = AddOnlyTab<UI::UINavigation2DNavigationHorizontalWeaponCrafting>(book);
    grid.WeaponCraftingBookDisplayer = page;
    AddCursor(book, grid, cells, kColumns);
    // Turning a page changes the weapons in the cells while the cursor stays, so the grid is
    // refreshed.
    RefreshOnTurn(*list.MasterCellsDisplayer->Pager, grid);
    return AddStep(book);
}

}  // namespace content
