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

// The one plain look of all menus of the older generation: an old notebook, open on the table. AddNotebook
// draws its cover and seam; the menu fills the two pages. Places are relative to a page's upper left corner.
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
inline constexpr float kPagerTop = 558;  // from a page's upper edge

struct Notebook {
    host::Object& Root;   // active while the menu is visible
    host::Object& Paper;  // covers both pages; its children lie over them
    host::Object &Left, &Right;
    redev::quastel::UINavigationKeyboudMouse& Keys;
};
using Cells = std::vector<host::Object*>;

// With a title the menu can use the left page from 56 points down, without one the whole page.
Notebook AddNotebook(host::Object& canvas, std::string_view name, std::string_view title = {});
// Adds the FlowStep of a menu that is visible while its Root is active. Menus that need another class of step
// add it themselves.
redev::quastel::FlowStep& AddStep(const Notebook& book);

// If `words` is a source text, the label follows the player's language. Without `words` the menu's own code
// has to translate the text, by a TextLocalizer or ShowTranslated.
host::Text& AddLabel(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size,
                     std::string_view words = {}, float letters = 24,
                     host::TextAlign align = host::TextAlign::Left);

// Like AddLabel, but for a longer text, which begins at the label's upper edge.
host::Text& AddParagraph(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size,
                         float letters = 24);

struct CellRows {
    host::Vec2 Place;
    host::Vec2 Size = kNotebookCell;
    int Columns = 1, Rows = 1;
    host::Vec2 Gap{8, 8};
};
// Adds cells row by row, each an object "Cell" with the given parts. The first part should be an image that
// fills the cell, so that the pointer can hit it.
Cells AddCells(host::Object& parent, const CellRows& rows, std::span<const PathPart> parts);
// A frame and an icon, which fit a cell of the usual size: "Frame", "Icon".
extern const std::span<const PathPart> kIconCell;
std::vector<PathPart> IconCell(float scale);  // the same parts for larger cells

// Tints an icon cell to show whether its recipe is hidden, unavailable or never used.
redev::quastel::UIRecipe::RecipeCell& AddTint(host::Object& cell,
                                              redev::quastel::UIRecipe::RecipeCells& cells);

// Adds an image that is visible while the returned effect is on.
redev::FxManager& AddMark(host::Object& parent, std::string_view name, std::string_view picture,
                          host::Vec2 place, host::Vec2 size);
redev::Fx& AddGlow(host::Object& parent, std::string_view name, std::string_view picture, host::Vec2 place,
                   host::Vec2 size);
// Draws the object as a coloured label, with a text in its middle.
void WriteSlip(host::Object& slip, std::string_view picture, std::string_view words, float letters = 25);
// Adds a number on a dark label, behind an icon that shows what the number counts.
host::Text& AddNumber(host::Object& parent, std::string_view name, std::string_view sign, host::Vec2 place,
                      float width);
// Adds a message that appears for a moment, as wide as a page.
redev::FxManager& AddHint(host::Object& page, std::string_view name, host::Vec2 place,
                          std::string_view words);
// Adds icons that fly across the pages, from one place to another.
redev::quastel::FlyingItemManager2& AddFlights(const Notebook& book, host::Vec2 from, host::Vec2 to);
// Rows of a recipe's ingredients, as wide as a page: icon, name, how many the player has and how many it
// needs.
redev::quastel::BuffBook::IngredientsUI& AddIngredients(host::Object& page, host::Vec2 place, int rows);
// "2 / 5" at the foot of a page, with an arrow on each side. It hides itself if there is only one page.
redev::Pager& AddPager(host::Object& page, float top = kPagerTop);
// Refreshes the grid when the player turns to another page.
void RefreshOnTurn(const redev::Pager& pager, redev::quastel::UINavigationGrid& grid);
redev::quastel::NavigationHorizontal& AddTab(const Notebook& book);
// Lets the player move through the cells by keys or pointer. A red frame shows the current cell.
void AddCursor(const Notebook& book, redev::quastel::UINavigationGrid& grid, const Cells& cells, int columns);

// Adds a grid whose class requires a menu with tabs. The menu gets a single tab, which contains just this
// grid.
template <class Grid>
Grid& AddOnlyTab(const Notebook& book) {
    redev::quastel::NavigationHorizontal& tab = AddTab(book);
    auto& grid = tab.Owner().Add<Grid>();
    grid.NavigationHorizontal = tab;
    tab.UINavigation2D = grid;
    return grid;
}

// Returns the components of one kind, one from each cell. `path` leads from the cell to their objects.
template <class T>
std::vector<host::Ref<T>> PartsOf(const Cells& cells, std::string_view path = {}) {
    std::vector<host::Ref<T>> parts;
    for (host::Object* cell : cells) {
        parts.emplace_back((path.empty() ? cell : cell->Find(path))->template Get<T>());
    }
    return parts;
}

}  // namespace content
