/*
 * Measures a saved game against the data of a finished one. For percentages, `Calculate` applies
 * the same `Count` to both games and divides; for experience, `Sum` adds up what the finished
 * game's records are worth. The methods of `HundredPercentUserdata` edit the finished data on
 * which both results rely.
 */
#include "progress/completion.h"

#include <algorithm>

#include "progress/game_manager.h"
#include "progress/teleport_stops.h"

namespace redev::quastel {
namespace {

constexpr int kTempleExp = 35;

// Returns the sum of the experience points that `list` gives for these records. A record that isn't in the
// list counts as 0.
template <class Records, class List, class Name>
int Worth(const Records& records, const List* list, Name name) {
    int sum = 0;
    for (const auto& record : records) {
        AchievementData data;
        // The practice count doesn't matter here: a record that is in the list brings its full
        // `Exp`.
        if (list && list->TryGetValue(record.*name, data)) {
            sum += data.Exp;
        }
    }
    return sum;
}

// Sets the PracticeCount of each record whose recipe is in the list. `times` returns the count for a recipe.
template <class List, class Times>
void Normalize(RecipeRecords& records, const List* list, Times times) {
    // Changes a copy of each record. `UpdateTheStack` comes after the loop, so that the records
    // don't change while the loop runs through them.
    for (RecipeRecord record : records) {
        if (auto recipe = list ? list->Find(record.RecipeName) : nullptr) {
            record.PracticeCount = times(*recipe);
            records.PushToUpdateStack(record);
        }
    }
    records.UpdateTheStack();
}

}  // namespace

void HundredPercentUserdata::DistinctDialogues() {
    // Cleared first, so that a second call doesn't list a dialogue twice.
    _list.clear();
    for (const Achievement& talk : QSManager::Instance->UserData.Dialogues()) {
        if (!UserData.Dialogues().Contains(talk.Name)) {
            _list.push_back(talk);
        }
    }
}

void HundredPercentUserdata::AddToDialogues() {
    // Uses what the last `DistinctDialogues` found; without such a call it adds nothing.
    for (const Achievement& talk : _list) {
        UserData.Dialogues().Update(talk.Name);
    }
}

void HundredPercentUserdata::NonBetaRecipe() {
    RecipeRecords& records = UserData.CookbookRecipesRecords();
    records.Clear();
    // Needs `AllBuffRecipes`, unlike `NormalizeRecipes`, which skips a missing list.
    for (const auto& recipe : *AllBuffRecipes) {
        if (recipe && !recipe->BetaOnly) {
            records.Update({.RecipeName = recipe->AssetName,
                            .PracticeCount = recipe->RequiringPracticingCountForComplete});
        }
    }
}

void HundredPercentUserdata::NormalizeRecipes() {
    Normalize(UserData.CookbookRecipesRecords(), AllBuffRecipes,
              [](const BuffRecipe& recipe) { return recipe.RequiringPracticingCountForComplete; });
    Normalize(UserData.WeaponCrafting(), WeaponDataList,
              [](const WeaponData& weapon) { return weapon.RequiringPracticingCountForComplete; });
}

void AchiementPercentCalculator::Calculate() {
    const int all = HundredPercentUserdata ? Count(HundredPercentUserdata->UserData) : 0;
    // 30 points of 120 give 25 percent. The check of `all` avoids a division by zero, and the
    // casts keep the fraction. A player who has more than the finished game gets more than 100.
    Percent =
        all > 0 && QSManager::Instance
            ? 100.0f * static_cast<float>(Count(QSManager::Instance->UserData)) / static_cast<float>(all)
            : 0;
}

int CookbookAchiemetnCalcuator::Count(UserData& record) const {
    // `HundredPercentUserdata` isn't null here, because `Calculate` calls `Count` only if there is
    // finished data.
    const auto* recipes = HundredPercentUserdata->AllBuffRecipes;
    return recipes ? record.CookbookRecipesRecords().CalculatePoints(*recipes) : 0;
}

int ExpSumCalculatorCookbook::Sum(quastel::HundredPercentUserdata& finished) const {
    return Worth(finished.UserData.CookbookRecipesRecords(), finished.AllBuffRecipes,
                 &RecipeRecord::RecipeName);
}

int ExpSumCalculatorWeaponCrafting::Sum(quastel::HundredPercentUserdata& finished) const {
    return Worth(finished.UserData.WeaponCrafting(), finished.WeaponDataList, &RecipeRecord::RecipeName);
}

int ExpSumCalculatorDataAchiementDialogues::Sum(quastel::HundredPercentUserdata& finished) const {
    return Worth(finished.UserData.Dialogues(), finished.AllDialogues, &Achievement::Name);
}

int ExpSumCalculatorDataAchiementImportantItems::Sum(quastel::HundredPercentUserdata& finished) const {
    return Worth(finished.UserData.ImportantItems(), finished.AllItem, &Achievement::Name);
}

int ExpSumCalculatorDataTemples::Sum(quastel::HundredPercentUserdata& finished) const {
    // Keys without a known temple are left out: if 4 of 5 unlocked keys are known, the result is 4
    // * 35 = 140.
    const auto& temples = pellorin::TelportingStopData::IncludingOldDatas();
    return kTempleExp *
           static_cast<int>(std::ranges::count_if(finished.UserData.TelporingTempleUnlocked,
                                                  [&](const auto& key) { return temples.Find(key); }));
}

}  // namespace redev::quastel
