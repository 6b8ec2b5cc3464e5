#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "components/fx_manager.h"
#include "content/pages/bound_page.h"
#include "content/paper/slips.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/older/panel_flights.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"
#include "ui/legacy/recipe_cells.h"

// All menus of the older generation look like an old notebook that lies open on the table. AddNotebook draws
// the notebook's cover and seam; the menu fills the two pages. Places are relative to a page's upper left
// corner.
//
//     redev::quastel::FlowStep& BuildList(Object& canvas) {
//         Notebook book = AddNotebook(canvas, "List", "清單");
//         const Cells cells = AddCells(book.Left, {.Place = {0, 60}, .Columns = 6, .Rows = 5}, kCell);
//         auto& grid = book.Root.Add<MyGrid>();
//         grid.Pager = AddPager(book.Left);
//         AddCursor(book, grid, cells, 6);
//         return AddStep(book);
//     }
namespace content {

inline constexpr host::Vec2 kNotebookPage{500, 600};
inline constexpr host::Vec2 kNotebookCell{74, 70};
inline constexpr float kPagerTop = 558;  // points from the upper edge of a page

struct Notebook {
    host::Object& Root;   // active while the menu is visible
    host::Object& Paper;  // covers both pages; its children are in front of them
    host::Object &Left, &Right;
    redev::quastel::UINavigationKeyboudMouse& Keys;
};
using Cells = std::vector<host::Object*>;

// Adds a notebook. If it has a title, the menu can use the left page from 56 points below its upper edge.
// Otherwise it can use the whole page.
Notebook AddNotebook(host::Object& canvas, std::string_view name, std::string_view title = {});
// Adds a FlowStep that shows and hides the menu by activating and deactivating `book.Root`. If a menu needs
// another class of step, it adds that step itself.
redev::quastel::FlowStep& AddStep(const Notebook& book);

// If `words` is an untranslated text, the label shows it in the player's language. Without `words`, the
// menu's own code must translate the text, with a TextLocalizer or ShowTranslated.
host::Text& AddLabel(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size,
                     std::string_view words = {}, float letters = 24,
                     host::TextAlign align = host::TextAlign::Left);

// Like AddLabel, but for a longer text. It starts at the upper edge of the label.
host::Text& AddParagraph(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size,
                         float letters = 24);

struct CellRows {
    host::Vec2 Place;
    host::Vec2 Size = kNotebookCell;
    int Columns = 1, Rows = 1;
    host::Vec2 Gap{8, 8};
};
// Adds cells, row by row. Each cell is an object "Cell" with these parts. The first part should be an image
// that fills the cell, because the pointer can only hit images.
Cells AddCells(host::Object& parent, const CellRows& rows, std::span<const PathPart> parts);
// The parts of a cell with an icon, in the usual size: "Frame" and "Icon".
extern const std::span<const PathPart> kIconCell;
std::vector<PathPart> IconCell(float scale);  // returns the same parts for larger cells

// Gives the cell a colour that shows whether its recipe is hidden, can't be cooked, or has never been used.
redev::quastel::UIRecipe::RecipeCell& AddTint(host::Object& cell,
                                              redev::quastel::UIRecipe::RecipeCells& cells);

// Adds an image that is visible while the returned effect is toggled on.
redev::FxManager& AddMark(host::Object& parent, std::string_view name, std::string_view picture,
                          host::Vec2 place, host::Vec2 size);
redev::Fx& AddGlow(host::Object& parent, std::string_view name, std::string_view picture, host::Vec2 place,
                   host::Vec2 size);
// Draws the object as a coloured label, with a text in its middle.
void WriteSlip(host::Object& slip, std::string_view picture, std::string_view words, float letters = 25);
// Adds a number on a dark label, behind an icon that shows what the number counts.
host::Text& AddNumber(host::Object& parent, std::string_view name, std::string_view sign, host::Vec2 place,
                      float width);
// Adds a message that appears for a moment. It is as wide as a page.
redev::FxManager& AddHint(host::Object& page, std::string_view name, host::Vec2 place,
                          std::string_view words);
// Adds icons that fly across the pages, from one place to another.
redev::quastel::FlyingItemManager2& AddFlights(const Notebook& book, host::Vec2 from, host::Vec2 to);
// Adds rows for the ingredients of a recipe. They are as wide as a page, and show the icon, the name, how
// many the player has, and how many the recipe needs.
redev::quastel::BuffBook::IngredientsUI& AddIngredients(host::Object& page, host::Vec2 place, int rows);
// Adds the page number at the lower edge of a page, such as "2 / 5", with an arrow on each side. It is hidden
// if there is only one page.
redev::Pager& AddPager(host::Object& page, float top = kPagerTop);
// Refreshes the grid when the player turns to another page.
void RefreshOnTurn(const redev::Pager& pager, redev::quastel::UINavigationGrid& grid);
redev::quastel::NavigationHorizontal& AddTab(const Notebook& book);
// Lets the player choose a cell with keys or the pointer. A red frame shows the current cell.
void AddCursor(const Notebook& book, redev::quastel::UINavigationGrid& grid, const Cells& cells, int columns);

// Adds a grid. Its class needs a menu with tabs, so this adds a single tab that contains only this grid.
template <class Grid>
Grid& AddOnlyTab(const Notebook& book) {
    redev::quastel::NavigationHorizontal& tab = AddTab(book);
    auto& grid = tab.Owner().Add<Grid>();
    grid.NavigationHorizontal = tab;
    tab.UINavigation2D = grid;
    return grid;
}

// Returns one component of the type T from each cell. `path` is the path from the cell to the component's
// object.
template <class T>
std::vector<host::Ref<T>> PartsOf(const Cells& cells, std::string_view path = {}) {
    std::vector<host::Ref<T>> parts;
    for (host::Object* cell : cells) {
        parts.emplace_back((path.empty() ? cell : cell->Find(path))->template Get<T>());
    }
    return parts;
}

}  // namespace content
