/*
 * Copies the dish tables into the static dish objects and builds the lists through which other
 * code finds them. The first call of RegisterCuisines fills the dishes; each call, including the
 * first, empties AllPairs and the chapter lists and rebuilds them in row order. Unfinished dishes
 * are filled too, but enter neither list.
 */
#include "tables/cuisines/cuisine_tables.h"

#include <algorithm>
#include <utility>

#include "cuisine/hero_conditions.h"
#include "tables/chapter_rows.h"
#include "tables/cuisines/dish_rows.h"

namespace pellorin {
namespace {

void Fill(const DishRow& row) {
    CuisineDataBase& dish = *row.Dish;
    dish.Name = row.Name;
    dish.Description = row.Description;
    dish.ExpRequired = row.Exp;
    dish.RequirdRecipe = row.Recipe;
    dish.Ingredients3 = IngredientPairs3(row.Ingredients);
    // The first level gives the starting values and the rest become upgrades: {{0, {10}}, {2000,
    // {20}}} yields Values {10} and one upgrade for 2000. Without levels, both members stay
    // untouched.
    if (!row.Levels.empty()) {
        dish.Values = row.Levels.front().Values;
        dish.Upgrades.assign(row.Levels.begin() + 1, row.Levels.end());
    }
    dish.DontColor = row.DontColor;
    if (auto* data = dynamic_cast<CuisineData*>(&dish)) {
        data->IdRecipe = row.Key;
    }
    if (row.Prepare) {
        // A cast to a reference throws std::bad_cast if the dish is of another type, so only
        // CuisineData rows may have a Prepare function.
        auto& data = dynamic_cast<CuisineData&>(dish);
        row.Prepare(data);
        // Must follow Prepare, which sets the conditions read here.
        data.IsForSword = Has<IsSword>(data.Conditions) || Has<IsSwordArt>(data.Conditions);
        data.IsForAxe = Has<IsAxe>(data.Conditions) || Has<IsDoubleAxe>(data.Conditions);
    }
}

}  // namespace

void RegisterCuisines() {
    const std::span<const DishRow> chapters[] = {CuisineData2List_c1::Rows(), CuisineData2List_c2::Rows(),
                                                 CuisineData2List_c3::Rows()};
    static bool filled = false;
    // The flag is set before filling starts, so later calls leave the dishes alone and only
    // rebuild the lists.
    if (!std::exchange(filled, true)) {
        for (const auto& chapter : chapters) {
            for (const DishRow& row : chapter) {
                Fill(row);
                RemoveUnlistedItems(*row.Dish, row.Key);
            }
            LogRowsWithoutCell(chapter);
        }
        std::ranges::for_each(CuisineData2List_WorkingInProgress::Rows(), Fill);
    }
    CuisineData::AllPairs.clear();
    for (size_t i = 0; i < std::size(chapters); ++i) {
        CuisineData::Chapters[i].clear();
        for (const DishRow& row : chapters[i]) {
            CuisineData::AllPairs.push_back({row.Key, row.Dish});
            CuisineData::Chapters[i].push_back(row.Dish);
        }
    }
}

}  // namespace pellorin
