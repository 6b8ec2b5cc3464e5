#include "tables/cuisines/cuisine_tables.h"

#include "tables/cuisines/dish_rows.h"

namespace pellorin {

void FillDishes(std::span<const DishRow> rows) {
    for (const DishRow& row : rows) {
        CuisineDataBase& dish = *row.Dish;
        dish.Name = row.Name;
        dish.Description = row.Description;
        dish.ExpRequired = row.Exp;
        dish.RequirdRecipe = row.Recipe;
        dish.Ingredients3 = IngredientPairs3(row.Ingredients);
        if (!row.Levels.empty()) {
            dish.Values = row.Levels.front().Values;
            dish.Upgrades.assign(row.Levels.begin() + 1, row.Levels.end());
        }
        if (row.Prepare) {
            row.Prepare(dynamic_cast<CuisineData&>(dish));
        }
    }
}

void RegisterCuisines() {
    CuisineData::AllPairs.clear();
    const std::vector<Pair<CuisineDataBase*>>* tables[] = {
        &CuisineData2List_c1::Table(), &CuisineData2List_c2::Table(), &CuisineData2List_c3::Table()};
    for (size_t chapter = 0; chapter < std::size(tables); ++chapter) {
        std::vector<CuisineDataBase*>& dishes = CuisineData::Chapters[chapter];
        dishes.clear();
        for (const auto& [name, dish] : *tables[chapter]) {
            CuisineData::AllPairs.push_back({name, dish});
            dishes.push_back(dish);
        }
    }
}

}  // namespace pellorin
