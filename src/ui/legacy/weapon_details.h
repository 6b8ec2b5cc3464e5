#pragma once

#include <memory>
#include <vector>

#include "cuisine/older/describers.h"
#include "localization/text_localizer.h"
#include "progress/older_lists.h"
#include "progress/recipe_records.h"
#include "ui/framework/master_cells.h"

// The details of the chosen weapon in the older menus.
namespace redev::quastel::UI {

// One attack of the weapon, with two texts for each kind of damage.
class AttackDataUIDetail : public Component {
public:
    struct KeyValuePairCell {
        Ref<Text> Key, Value;
    };
    Ref<Text> Name;
    std::vector<KeyValuePairCell> KeyValuePairCells;
    std::shared_ptr<quastel::AttackData> AttackData;

    void Fields(FieldList& fields) override { fields.Add("Name", Name); }
    void Refresh();
};

// All details of a weapon. When the player has seen them, the weapon is no longer new.
class WeaopnDataDetail : public Component {
public:
    static constexpr std::string_view kLockedName = "？？？";

    std::shared_ptr<WeaponData> Data;         // set by the page before it calls Refresh
    std::vector<Ref<Object>> PractiecToHide;  // visible until the weapon was made once
    std::vector<Ref<AttackDataUIDetail>> AttackDatas;
    Ref<Image> Icon;
    Ref<Text> Name, Description, DamageSum, ExpRequired;
    Ref<Object> Main, Sub;  // icons that show to which hand the weapon belongs
    const Picture* LockedIcon = nullptr;
    Color ColorExp, ColorExpNotEnough;

    void Fields(FieldList& fields) override;
    void Refresh();
    bool InfoUnlocked() const { return Data && Data->InfoUnlocked(); }

private:
    void ShowLocked();
    void ShowAttacks();
    std::string Describe();
    void CountView(RecipeRecord record);

    std::shared_ptr<WeaponData> _last;  // the weapon that was shown last
    dishes::DescribeForUICollector _collector;
};

// Shows the present weapon of a hand in a cell, and updates the cell after each change.
class UICurrentWeapon : public Component {
public:
    Ref<MasterCell> Cell;  // a cell with one image
    bool IsMainWeapon = true;
    const Picture* DefaultIcon = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    std::shared_ptr<DataForUI> _shown;
};

}  // namespace redev::quastel::UI
