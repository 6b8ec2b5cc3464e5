/*
 * Builds a notebook menu with six dish cells under each other on the left page. The grid ties the
 * parts together: it gets the list, the two helper components that AddDishList leaves on the left
 * page, and the displayer from AddDetails. AddDishList therefore has to run before the grid looks
 * those helpers up, and turning the list's pager refreshes the grid.
 */
#include "content/older/menus/dishes.h"

// A list of all dishes in one column, and the details of the dish under the cursor.
namespace content {

using host::Object;
using namespace redev::quastel::BuffBook;

namespace {

BuffRecipeDetailDisplayer& AddDetails(const Notebook& book) {
    constexpr float kCardLeft = 100;
    auto& details = book.Right.Add<BuffRecipeDetailDisplayer>();
    Object& card = Add(book.Left, "Card", {kCardLeft + 100, 84}, {190, 190});
    Draw(card, "ui/card");
    details._icon = Draw(Add(card, "Icon", {25, 20}, {140, 140}), "ui/dish_unknown");
    // Takes its look from the icon that was just drawn, so _icon must be set first.
    details._defaultIcon = details._icon->Look;
    details._Bufficon = Draw(Add(book.Right, "BuffIcon", {0, 10}, {52, 52}), "ui/dish_unknown");
    details._name = AddLabel(book.Left, "Name", {kCardLeft, 290}, {390, 90}, {}, 32, host::TextAlign::Center);
    details._name->Style.Serif = true;
    details._buffDescription = AddParagraph(book.Right, "BuffDescription", {0, 76}, {490, 220});
    details.BuffDetailIngredientsUI = AddIngredients(book.Right, {0, 310}, 5);
    return details;
}

}  // namespace

redev::quastel::FlowStep& BuildBuffList(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "BuffList", "開胃小吃");
    const Cells cells = AddCells(book.Left, {.Place = {0, 64}, .Rows = 6}, kIconCell);
    BuffListDisplayer& list = AddDishList(book.Left, cells);
    auto& grid = AddOnlyTab<UINavigation2DNavigationHorizontalBuffbook>(book);
    grid.BuffListDisplayer = list;
    grid.RecipeCells = book.Left.Get<RecipeCellsBuffList>();
    grid.BuffInCellsDataForBuffListDisplayer = book.Left.Get<BuffInCellsDataForBuffListDisplayer>();
    grid.BuffRecipeDetailDisplayer = AddDetails(book);
    RefreshOnTurn(*list.Pager, grid);
    // The width of 1 matches the single column of cells, and six cells make 5 the last index.
    AddCursor(book, grid, cells, 1);
    return AddStep(book);
}

}  // namespace content
