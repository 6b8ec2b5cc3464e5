#pragma once

#include <memory>
#include <span>

#include "cuisine/cuisine_data.h"

// How the chapters' tables write their dishes.
namespace pellorin {

struct DishRow {
    const char* Key;  // the record's name
    CuisineDataBase* Dish;
    const char* Name;
    int Exp;  // that cooking it takes
    ImportantItem2* Recipe;
    std::vector<IngredientPair3> Ingredients;
    const char* Description;
    std::vector<CuisineUpgrade> Levels;  // each with its price and the numbers of the description
    // Gives a dish of the usual kind its parts; none: the code that it changes asks for it.
    void (*Prepare)(CuisineData& dish) = nullptr;
    std::vector<int> DontColor = {};  // numbers that stand in the description like words
};

template <class T, class... Arguments>
std::shared_ptr<T> New(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

}  // namespace pellorin
