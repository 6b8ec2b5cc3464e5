#include "cuisine/presentation.h"

#include "engine/extension.h"
#include "progress/key_items.h"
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
    std::vector<CuisineDataBase*> dishes;
    for (const auto& chapter : CuisineData::Chapters) {
        std::ranges::copy_if(chapter, std::back_inserter(dishes),
                             [&item](const CuisineDataBase* dish) { return dish->RequirdRecipe == &item; });
    }
    if (dishes.size() > 1) {
        const std::string values[] = {Translate(item.Description), std::to_string(dishes.size())};
        return FormatText(Translate("{0}可以做{1}道新菜，爐灶上都有。"), values);
    }
    if (dishes.size() == 1) {
        return dishes.front()->FormatedDescription();
    }
    for (const auto& chapter : WeaponData2Base::Chapters) {
        for (WeaponData2Base* weapon : chapter) {
            if (weapon->RequirdRecipe == &item) {
                return weapon->DescriptionFormated();
            }
        }
    }
    return "";
}

std::string CuisineFormatedDescription(CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? dish->FormatedDescription() : "";
}

}  // namespace pellorin
