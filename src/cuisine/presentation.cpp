#include "cuisine/presentation.h"

#include "weapons/weapon_data2.h"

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

std::string WhatItTeaches(const ImportantItem2& item) {
    std::vector<std::function<std::string()>> things;
    for (const auto& pair : CuisineData::AllPairs) {
        if (pair.Data->RequirdRecipe == &item) {
            things.emplace_back([dish = pair.Data] { return dish->FormatedDescription(); });
        }
    }
    for (const auto& pair : WeaponData2Base::AllPairs) {
        if (pair.Data->RequirdRecipe == &item) {
            things.emplace_back([weapon = pair.Data] { return weapon->DescriptionFormated(); });
        }
    }
    return things.size() == 1 ? things.front()() : "";
}

std::string CuisineFormatedDescription(CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? dish->FormatedDescription() : "";
}

}  // namespace pellorin
