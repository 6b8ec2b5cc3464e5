#pragma once

#include <memory>
#include <span>

#include "cuisine/cuisine_data.h"

// The format of the tables that contain the dishes of the chapters.
namespace pellorin {

struct DishRow {
    const char* Key;  // name of the dish's variable
    CuisineDataBase* Dish;
    const char* Name;
    int Exp;  // how many experience points it costs to cook the dish
    ImportantItem2* Recipe;
    std::vector<IngredientPair3> Ingredients;
    const char* Description;
    std::vector<CuisineUpgrade> Levels;  // each level has its price, and the values for the description
    // Adds the conditions and effects of the dish. Null if the effect is in other code, which checks whether
    // the hero has eaten the dish.
    void (*Prepare)(CuisineData& dish) = nullptr;
    std::vector<int> DontColor = {};  // indexes of the values that have no colour in the description
};

template <class T, class... Arguments>
std::shared_ptr<T> New(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

}  // namespace pellorin
