#include "content/older/menus/dishes.h"
#include "ui/legacy/buff_bar.h"

// A menu with the dishes in the hero's stomach on the left, and all dishes that he has ever cooked on the
// right.
namespace content {

using host::Object;
using namespace redev::quastel::BuffBook;

redev::quastel::FlowStep& BuildBuffRemover(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "BuffRemover");
    const CellRows slots{.Place = {213, 36}, .Rows = redev::BuffesList::kSlots, .Gap = {0, 6}};
    const Cells stomach = AddCells(book.Left, slots, kIconCell);
    auto& grid = AddOnlyTab<BuffRemoverNavigator>(book);
    grid.BuffesInStomach = book.Left.Add<BuffesInStomach>();
    grid.BuffesInStomach->Cells = PartsOf<host::Image>(stomach, "Icon");

    const Cells cooked =
        AddCells(book.Right, {.Place = {4, 72}, .Columns = 6, .Rows = 6, .Gap = {8, 8}}, kIconCell);
    grid.AllCuisines = book.Right.Add<AllCuisines>();
    grid.AllCuisines->Pager = AddPager(book.Right);
    for (Object* cell : cooked) {
        grid.AllCuisines->Cells.push_back({cell->Find("Icon")->Get<host::Image>(),
                                           AddMark(*cell, "Eaten", "ui/dish_eaten", {}, kNotebookCell)});
    }
    RefreshOnTurn(*grid.AllCuisines->Pager, grid);
    AddCursor(book, grid, stomach, 1);
    return AddStep(book);
}

}  // namespace content
