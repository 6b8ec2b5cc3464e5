#include "cuisine/cuisine_data.h"

#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

RecordTable<CuisineDataBase> dishes;

}  // namespace

int CuisineDataBase::GetLevel() {
    return UserStatus::Current().CuisineLevel.GetOrDefault(this);
}

float CuisineDataBase::GetValueByLevel(int i) {
    int level = GetLevel();
    bool upgraded = level > 0 && level <= CountOf(Upgrades);
    return (upgraded ? Upgrades[level - 1].Values : Values).at(i);
}

std::string CuisineDataBase::GetDescription(int level) const {
    if (level < 0 || level > CountOf(Upgrades) || !LocalizationManager::Instance) {
        return "";
    }
    std::vector<DescribedValue> numbers;
    for (float value : level > 0 ? Upgrades[level - 1].Values : Values) {
        const bool isColored = !Contains(DontColor, CountOf(numbers));
        numbers.emplace_back(value).IsNumber = isColored;
    }
    return FormatDescription(LocalizationManager::Instance->Translate(GetDescriptionTemplate(level)),
                             numbers);
}

bool CuisineDataBase::IsEquipt() {
    return UserStatus::Current().Stomach().Contains(this);
}

bool CuisineDataBase::IsRevealed() const {
    return !RequirdRecipe || RequirdRecipe->IsObtained();
}

bool CuisineDataBase::IsCrafted() {
    return UserStatus::Current().Cooked.Contains(this);
}

bool CuisineDataBase::CanCraft() const {
    return IsRevealed() && UserStatus::Current().Ingredients.IsAvailable(Ingredients3) &&
           QSManager::Instance && QSManager::Instance->UserData.Exp >= ExpRequired;
}

void CuisineData::InitializeDataOnly() {
    dishes.Clear();
    for (const auto& [name, dish] : AllPairs) {
        dish->IdInString = name;
        dishes.Add(name, *dish);
    }
}

std::span<CuisineDataBase* const> CuisineData::AllData() {
    return dishes.All();
}

CuisineDataBase* CuisineData::FindById(std::string_view key) {
    return dishes.Find(key);
}

void CuisineData::Clear() {
    for (CuisineDataBase* dish : dishes.All()) {
        dish->IsRead = false;
        dish->SetIsNewArrival(false);
    }
}

}  // namespace pellorin
