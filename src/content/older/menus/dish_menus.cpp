/*
 * Builds the dish list that a menu can put on its page, and provides the table that pairs the
 * names of the dish menus with their builders. The list, the tints and the marks for new dishes
 * are separate components over the same cells, and the latter two find the dishes through their
 * reference to the list.
 */
#include "content/older/menus/dishes.h"
#include "content/older/menus/older_menus.h"

namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

BuffBook::BuffListDisplayer& AddDishList(Object& page, const Cells& cells, float pagerTop) {
    auto& list = page.Add<BuffBook::BuffListDisplayer>();
    auto& tints = page.Add<BuffBook::RecipeCellsBuffList>();
    auto& news = page.Add<BuffBook::BuffInCellsDataForBuffListDisplayer>();
    tints.RecipeCells = page.Add<UIRecipe::RecipeCells>();
    news.BuffInCells = page.Add<BuffBook::BuffInCells>();
    tints.BuffListDisplayer = news.BuffListDisplayer = list;
    list.Pager = AddPager(page, pagerTop);
    // Each cell adds one entry to the tints, the list and the marks, so an index means the same
    // cell in all three.
    for (Object* cell : cells) {
        auto& tint = AddTint(*cell, *tints.RecipeCells);

        auto& dish = cell->Add<BuffBook::BuffCell>();
        dish._icon = tint.Icon;
        const Vec2 size = cell->Get<host::Rect>()->Size();
        dish.Equiped = AddMark(*cell, "Eaten", "ui/dish_eaten", {}, size);
        dish._availible = AddGlow(*cell, "Enough", "ui/enough", {-4, size.y - 26}, {28, 28});
        dish._beta = AddGlow(*cell, "Beta", "ui/short", {size.x - 28, size.y - 26}, {28, 28});
        list.Cells.emplace_back(dish);

        auto& isNew = cell->Add<BuffBook::BuffInCell>();
        isNew.New = AddMark(*cell, "New", "ui/new", {size.x - 24, -6}, {28, 28});
        news.BuffInCells->Cells.emplace_back(isNew);
    }
    return list;
}

std::span<const OlderMenu> DishMenus() {
    // Static, because the returned span refers to this array after the function has ended.
    static constexpr OlderMenu kMenus[] = {
        {"BuffBook", BuildBuffBook},   {"BuffBookAlone", BuildBuffBookAlone},
        {"BuffList", BuildBuffList},   {"BuffRemover", BuildBuffRemover},
        {"Cuisine", BuildCuisinePage}, {"RecommandsCuisine", BuildRecommendations},
    };
    return kMenus;
}

}  // namespace content
