#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <span>

#include "host/base/log.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/remake/page_frame.h"

// Functions that report mistakes in the tables of dishes and weapons.
namespace pellorin {

// Logs an error if a chapter has more dishes or weapons than there are cells on its page, because the player
// couldn't make the rest.
template <class Row>
void LogRowsWithoutCell(std::span<const Row> chapter) {
    if (chapter.size() > kGridCells) {
        host::LogError(fmt::format("the chapter's page has {} cells, all of them taken", kGridCells),
                       chapter[kGridCells].Key);
    }
}

// Removes ingredients and the recipe from the dish or weapon if they have no row in their own tables, because
// without a row they have no key.
template <class Record>
void RemoveUnlistedItems(Record& record, std::string_view key) {
    const auto isIn = [](const auto& table, const auto* item) {
        return std::ranges::any_of(table, [item](const auto& pair) { return pair.Data == item; });
    };
    IngredientPairs3 known;
    for (const IngredientPair3& pair : record.Ingredients3) {
        if (isIn(IngredientDatas::Table(), pair.Ingredient)) {
            known.Add(pair);
        } else {
            host::LogError("one of its ingredients has no row in ingredient_datas.cpp", key);
        }
    }
    record.Ingredients3 = std::move(known);
    const ImportantItem2* recipe = record.RequirdRecipe;
    if (recipe && !isIn(ImportantItems::Table(), recipe) && !isIn(SpecialItems::Table(), recipe) &&
        !isIn(Recipes::Table(), recipe) && !isIn(CookBooks::Table(), recipe)) {
        host::LogError("its recipe has no row in key_item_catalogues.cpp", key);
        record.RequirdRecipe = nullptr;
    }
}

}  // namespace pellorin
