#include "cuisine/cuisine_data.h"

#include "engine/extension.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"

namespace pellorin {
namespace {

using host::Color;

constexpr Color kWhite{1, 1, 1, 1}, kRed{1, 0, 0, 1};
constexpr Color kUnavailable{1, 1, 1, 0.16015625f}, kUnavailableFrame{1, 1, 1, 0.3359375f};
constexpr Color kHidden{0, 0, 0, 0.16015625f}, kNeverCooked{0.5f, 0.5f, 0.5f, 1};
constexpr Color kExpOkay{0.98396027f, 1, 0.5518868f, 1}, kUpgradeOkay{1, 0.92156863f, 0.015686275f, 1};

RecordTable<CuisineDataBase> dishes;

int PlayersExp() {
    return QSManager::Instance ? QSManager::Instance->UserData.Exp : 0;
}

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
           PlayersExp() >= ExpRequired;
}

void CuisineDataBase::Read() {
    IsRead = IsRead || CanCraft();
}

bool CuisineDataBase::CanUpgrade() {
    const bool hasBook = UserStatus::Current().NewGamePlus || CookBooks::Chpt01UpdateMenu.IsObtained() ||
                         !Contains(CuisineData::Chapters[0], this);
    return hasBook && GetLevel() < CountOf(Upgrades);
}

bool CuisineDataBase::IsExpEnoughForUpgrade() {
    const int level = GetLevel();
    return level >= 0 && level < CountOf(Upgrades) && PlayersExp() >= Upgrades[level].Price;
}

std::string CuisineDataBase::UpgradePriceInString() {
    const int level = GetLevel();
    return level >= 0 && level < CountOf(Upgrades) ? ToStringCache(Upgrades[level].Price) : "";
}

Color CuisineDataBase::FrameColor() {
    return CanCraft() || IsEquipt() ? kWhite : kUnavailableFrame;
}

Color CuisineDataBase::IconColor() {
    if (!IsRevealed()) {
        return kHidden;
    }
    return IsCrafted() ? kWhite : CanCraft() ? kNeverCooked : kUnavailable;
}

Color CuisineDataBase::UpgradePriceColor() {
    return IsExpEnoughForUpgrade() ? kUpgradeOkay : kRed;
}

Color CuisineDataBase::GetExpColor(int expRequired) {
    return PlayersExp() < expRequired ? kRed : kExpOkay;
}

const Picture* CuisineDataBase::Icon() const {
    return GetCuisineIcon(Key());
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
