#pragma once

#include <vector>

#include "progress/older_lists.h"
#include "progress/user_data.h"
#include "ui/framework/small_widgets.h"

// Calculates two things for the older progress page: how complete the older part of the saved game is, in
// percent, and how many experience points a finished game is worth.
namespace redev::quastel {

// The saved data of a finished game, with which the older progress page compares the player's game. The lists
// of dishes, weapons, items and dialogues say how many experience points each of them is worth. The code that
// builds the page fills this object. The methods help developers to create such data from a game that they
// have played.
class HundredPercentUserdata : public DataAsset {
public:
    redev::UserData UserData;
    const redev::AllBuffRecipes* AllBuffRecipes = nullptr;
    const redev::WeaponDataList* WeaponDataList = nullptr;
    const redev::AllItem* AllItem = nullptr;
    const redev::AllDialogues* AllDialogues = nullptr;

    // DistinctDialogues finds the dialogues that the player has heard and that are missing in `UserData`.
    // AddToDialogues then adds them to `UserData`.
    void DistinctDialogues();
    void AddToDialogues();
    void NonBetaRecipe();     // marks all released dishes as mastered, and removes all others
    void NormalizeRecipes();  // sets each dish and weapon to the count at which it is mastered

private:
    std::vector<Achievement> _list;
};

// --- In percent; 0 without a game, or without a finished one to compare it with ---

class AchiementPercentCalculator : public AchiementNavData {
public:
    quastel::HundredPercentUserdata* HundredPercentUserdata = nullptr;

    void Fields(FieldList& fields) override { fields.Add("HundredPercentUserdata", HundredPercentUserdata); }
    void Calculate() override;

protected:
    virtual int Count(UserData& record) const = 0;
};
class AchiementPercentCalculatorDialogues : public AchiementPercentCalculator {
    int Count(UserData& record) const override { return record.Dialogues().Count(); }
};
class ImportantItems : public AchiementPercentCalculator {
    int Count(UserData& record) const override { return record.ImportantItems().Count(); }
};
class CookbookAchiemetnCalcuator : public AchiementPercentCalculator {
    int Count(UserData& record) const override;
};
class WeaponCraftingAchiementNavData : public AchiementPercentCalculator {
    int Count(UserData& record) const override { return record.WeaponCrafting().CalculatePoints(); }
};
class TelportingTemples : public AchiementPercentCalculator {
    int Count(UserData& record) const override { return CountOf(record.TelporingTempleUnlocked); }
};

// --- As experience ---

class ExpSumCalculator : public ExpSumCalculatorData {
public:
    quastel::HundredPercentUserdata* HundredPercentUserdata = nullptr;

    void Fields(FieldList& fields) override { fields.Add("HundredPercentUserdata", HundredPercentUserdata); }
    void Calculate() override { Exp = HundredPercentUserdata ? Sum(*HundredPercentUserdata) : 0; }

protected:
    virtual int Sum(quastel::HundredPercentUserdata& finished) const = 0;
};
class ExpSumCalculatorCookbook : public ExpSumCalculator {
    int Sum(quastel::HundredPercentUserdata& finished) const override;
};
class ExpSumCalculatorWeaponCrafting : public ExpSumCalculator {
    int Sum(quastel::HundredPercentUserdata& finished) const override;
};
class ExpSumCalculatorDataAchiementDialogues : public ExpSumCalculator {
    int Sum(quastel::HundredPercentUserdata& finished) const override;
};
class ExpSumCalculatorDataAchiementImportantItems : public ExpSumCalculator {
    int Sum(quastel::HundredPercentUserdata& finished) const override;
};
class ExpSumCalculatorDataTemples : public ExpSumCalculator {
    int Sum(quastel::HundredPercentUserdata& finished) const override;
};

}  // namespace redev::quastel
