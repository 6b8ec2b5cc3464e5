#include "weapons/weapon_data2.h"

#include "cuisine/cuisine_data.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

RecordTable<WeaponData2Base> weapons;

}  // namespace

bool WeaponData2Base::IsRevealed() const {
    return !RequirdRecipe || RequirdRecipe->IsObtained();
}

bool WeaponData2Base::IsCrafted() const {
    auto* self = const_cast<WeaponData2Base*>(this);
    if (UserStatus::Current().Crafted.Contains(self)) {
        return true;
    }
    return QSManager::Instance &&
           QSManager::Instance->UserData.WeaponCrafting().FindWeaponInCache(*this).PracticeCount > 0;
}

bool WeaponData2Base::CanCraft() const {
    return IsRevealed() && UserStatus::Current().Ingredients.IsAvailable(Ingredients3) &&
           QSManager::Instance && QSManager::Instance->UserData.Exp >= ExpRequired;
}

bool WeaponData2Base::IsRecommended(const CuisineData& dish) const {
    return (IsSword && dish.IsForSword) || (IsAxe && dish.IsForAxe) || (IsChain && dish.IsForChain);
}

void WeaponData2Base::InitializeDataOnly() {
    weapons.Clear();
    for (const auto& [name, weapon] : AllPairs) {
        weapon->_key = name;
        weapons.Add(name, *weapon);
    }
}

std::span<WeaponData2Base* const> WeaponData2Base::AllData() {
    return weapons.All();
}

WeaponData2Base* WeaponData2Base::FindByKey(std::string_view key) {
    return weapons.Find(key);
}

void WeaponData2Base::Clear() {
    for (WeaponData2Base* weapon : weapons.All()) {
        weapon->IsRead = false;
        weapon->SetIsNewArrival(false);
    }
}

}  // namespace pellorin
