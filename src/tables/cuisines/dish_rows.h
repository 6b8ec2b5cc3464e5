#pragma once

#include <memory>
#include <span>

#include "cuisine/cuisine_data.h"

// The rows in which the chapters' tables describe their dishes.
namespace pellorin {

struct DishRow {
    const char* Key;  // the name of the dish's variable
    CuisineDataBase* Dish;
    const char* Name;
    int Exp;  // experience points that cooking it costs
    ImportantItem2* Recipe;
    std::vector<IngredientPair3> Ingredients;
    const char* Description;
    std::vector<CuisineUpgrade> Levels;  // each with its price and the numbers of the description
    // Adds the dish's conditions and effects. Null if other code checks whether the dish was eaten.
    void (*Prepare)(CuisineData& dish) = nullptr;
    std::vector<int> DontColor = {};  // numbers of the description that aren't coloured
};

template <class T, class... Arguments>
std::shared_ptr<T> New(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

}  // namespace pellorin
