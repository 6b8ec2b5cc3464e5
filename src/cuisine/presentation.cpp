#include "cuisine/presentation.h"

namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish) {
    return dish && !dish->IsLocked() && dish->IsCrafted() && !dish->Upgrades.empty();
}

bool ShowUpgradeButton(CuisineDataBase* dish) {
    return ShowUpgradeSection(dish) && dish->CanUpgrade();
}

bool ShowExpRequired(CuisineDataBase* dish) {
    return dish && !dish->IsCrafted() && dish->IsRevealed();
}

bool WillShowNotEnoughButton(CuisineDataBase* dish) {
    return dish && !dish->CanCraft() && !dish->IsCrafted();
}

Color SelectedIconColor(const CuisineDataBase* dish) {
    return dish && dish->IsLocked() ? Color(0, 0, 0) : Color(1, 1, 1);
}

std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? std::string_view(dish->Name) : "--";
}

std::string_view GetCookButtonText(CuisineDataBase* dish) {
    return dish && dish->IsCrafted() ? "吃！" : "烹調！";
}

std::string CuisineFormatedDescription(CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? dish->FormatedDescription() : "";
}

}  // namespace pellorin
