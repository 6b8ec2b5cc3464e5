/*
 * Connects older dish effects with their recipes and item texts, and moves those texts to and from
 * tab-separated lines for translators. Export and Import walk the same languages and the same four
 * texts in the same order, so a cell's position alone decides where it belongs.
 */
#include "cuisine/older/buffs.h"

#include <array>

#include "framework/text.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev {
namespace {

using Column = std::string TranslationRow::*;
// The order must match the column groups in BuffRecipe::Head.
constexpr std::array<Column, 3> kLanguages = {&TranslationRow::Original, &TranslationRow::SimpifedChinese,
                                              &TranslationRow::English};

// Returns the names and descriptions of a recipe and of its dish. A text that doesn't exist is null.
std::array<TranslationRow*, 4> RowsOf(BuffRecipe& recipe) {
    // This order must match the columns within each language group. A missing text keeps its slot
    // as null, so later ones don't shift.
    return {recipe.Name(), &recipe.BuffDescription, recipe.Buff ? recipe.Buff->Name() : nullptr,
            recipe.Buff ? recipe.Buff->Descriptipn() : nullptr};
}

}  // namespace

quastel::DamageTypes AddingHeroWeaponDamageWithScaler::Sum() const {
    if (!BasicAttack) {
        return {};
    }
    const std::vector<RuntimeWeapon> owned = QSManager::Instance->UserData.AllWeapons();
    return BasicAttack->Damage + RuntimWeaponExtension::WeaponDamageSum(owned) * Scaler;
}

redev::ItemData* BuffData::Item() const {
    return Recipe ? Recipe->ItemData.get() : nullptr;
}

TranslationRow* BuffData::Name() const {
    return Item() ? &Item()->Name() : nullptr;
}

TranslationRow* BuffData::Descriptipn() const {
    return Item() ? &Item()->Description() : nullptr;
}

const Picture* BuffData::Icon() const {
    if (!Item()) {
        LogError("!Recipe?.ItemData", AssetName);
        return nullptr;
    }
    return Item()->Sprite;
}

UnlockRecipe BuffRecipe::Recipe() const {
    // Works on a copy, so Needs itself stays without a product.
    UnlockRecipe recipe = Needs;
    recipe.Product = ItemData;
    return recipe;
}

std::string BuffRecipe::Export() {
    std::vector<std::string> cells;
    for (Column language : kLanguages) {
        for (TranslationRow* row : RowsOf(*this)) {
            // A missing text still gets an empty cell, which keeps the line at twelve columns.
            cells.push_back(row ? row->*language : "");
        }
    }
    return Join(cells, "\t");
}

bool BuffRecipe::Import(std::string_view line) {
    const std::vector<std::string_view> cells = Split(line, '\t');
    // Checking before the first write means a short line can't leave the texts half imported.
    // Cells beyond the twelfth are ignored.
    if (CountOf(cells) < Columns) {
        return false;
    }
    size_t cell = 0;
    for (Column language : kLanguages) {
        for (TranslationRow* row : RowsOf(*this)) {
            if (row && language != &TranslationRow::Original) {
                row->*language = cells[cell];
            }
            // Counts skipped cells too. The English name of the dish is language 2, text 2, so its
            // cell is 2 * 4 + 2 = 10, whether or not earlier texts exist.
            ++cell;
        }
    }
    return true;
}

}  // namespace redev
