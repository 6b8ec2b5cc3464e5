#pragma once

#include <memory>
#include <vector>

#include "cuisine/older/describers.h"
#include "localization/text_localizer.h"
#include "progress/older_lists.h"
#include "progress/recipe_records.h"
#include "ui/framework/master_cells.h"

// The older menus' details of the chosen weapon.
namespace redev::quastel::UI {

// One of the weapon's attacks: a pair of texts for each kind of damage that it deals.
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

// All details. A weapon that the player has looked at here is no longer new.
class WeaopnDataDetail : public Component {
public:
    static constexpr std::string_view kLockedName = "？？？";

    std::shared_ptr<WeaponData> Data;         // the page sets it, and then calls Refresh
    std::vector<Ref<Object>> PractiecToHide;  // shown until the weapon was forged once
    std::vector<Ref<AttackDataUIDetail>> AttackDatas;
    Ref<Image> Icon;
    Ref<Text> Name, Description, DamageSum, ExpRequired;
    Ref<Object> Main, Sub;  // icons of the hand that the weapon belongs to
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

    std::shared_ptr<WeaponData> _last;  // the weapon that was seen last
    dishes::DescribeForUICollector _collector;
};

// Shows the weapon that a hand holds in a cell, and follows each change.
class UICurrentWeapon : public Component {
public:
    Ref<MasterCell> Cell;  // with one image
    bool IsMainWeapon = true;
    const Picture* DefaultIcon = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    std::shared_ptr<DataForUI> _shown;
};

}  // namespace redev::quastel::UI
