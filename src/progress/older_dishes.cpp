/*
 * Reads a dish from a row of the first table and answers what the current game lets the player do
 * with it. The answers combine the dish's fields with the `UserData` of `QSManager`, and they are
 * false while there is no manager. `Create` stores the ingredients and the unlocker only as text
 * keys, so its caller has to set the IDs that the checks use.
 */
#include "progress/older_dishes.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"

namespace redev {
namespace {

UserData* Game() {
    return QSManager::Instance ? &QSManager::Instance->UserData : nullptr;
}

}  // namespace

CusineData CusineData::Create(std::span<const std::string> cells) {
    CusineData dish;
    if (cells.size() >= kCells) {
        dish.ID = cells[0];
        dish.Name = cells[1];
        dish.Description = cells[2];
        dish.ExpRequired = IntOrDefault(cells[3], 0);
        dish.Icon = cells[4];
        dish.Beta = IsSameIgnoringCase(cells[5], "true");
        dish.InfoUnlocker = cells[6];
        // The ingredients are the 10 cells from index 17 - 10 = 7 to 16, right after the unlocker
        // in cell 6. Further cells are ignored.
        std::ranges::copy(cells.subspan(kCells - kIngredients, kIngredients), dish.IngredientKeys.begin());
    }
    return dish;
}

const Picture* CusineData::IconSprite() const {
    const auto* assets = pellorin::AssetManager::Instance;
    return assets ? assets->CusineIcons.FindOlder(Icon) : nullptr;
}

CusineData::Texts CusineData::GetLocalization() const {
    return LocalizationManager::Instance ? Texts{pellorin::Translate(Name), pellorin::Translate(Description)}
                                         : Texts{};
}

bool CusineData::IsAvailible() const {
    UserData* game = Game();
    // The comparison is strict: a dish that requires 100 points becomes available at 101.
    return game && ExpRequired < game->Exp && game->ContainsAny(Ingredients) && InfoUnlocked();
}

bool CusineData::InfoUnlocked() const {
    return Game() && Game()->Contains(InfoUnlockerID, 1);
}

bool CusineData::CanEquip() const {
    // A dish that was practised at least once can be equipped even if `IsAvailible` is false.
    return IsAvailible() || (Game() && Game()->CookbookRecipesRecords().Find(ID).PracticeCount > 0);
}

bool CusineData::IsEquipt() const {
    return Game() && Game()->Buffes().Contains(CusineID);
}

bool CusineData::IsNew() const {
    return Game() && Game()->CookbookRecipesRecords().Find(ID).IsNew();
}

int CusineDataExtetio::IndexOf(pellorin::CuisineID id) {
    const auto dishes = pellorin::CuisineData::AllData();
    auto found = std::ranges::find_if(dishes, [id](pellorin::CuisineDataBase* dish) {
        const auto* data = dynamic_cast<const pellorin::CuisineData*>(dish);
        // Dishes of other types never match, but they still count towards the index.
        return data && data->cusineID == id;
    });
    return found == dishes.end() ? -1 : static_cast<int>(found - dishes.begin());
}

}  // namespace redev
