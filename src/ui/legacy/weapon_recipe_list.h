#pragma once

#include "ui/legacy/page_grid.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"

// All weapons as recipes, with a heading for each kind. The hero can make a weapon as often as he has the
// ingredients.
namespace redev::quastel::UI {

using WeaponCrafting::WeaponDatas;

// A price. Its colour shows whether the player has enough experience.
class ExpPrice : public Component {
public:
    Ref<Text> PriceNumber;
    Color Enough, NotEnough;

    void Fields(FieldList& fields) override;
    void Refresh(int price) const;
};

// A weapon with its ingredients.
class WeaponRow : public Component {
public:
    Ref<Text> Name;
    Ref<Image> Icon;
    Ref<BuffBook::IngredientsUI> Ingredients;
    Ref<ExpPrice> Price;
    Ref<Object> SlashesGroup;  // crosses out the row while something is missing
    std::vector<Ref<Object>> Slashes;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh(const WeaponData& weapon) const;
};

// The heading above weapons of one kind.
class WeaponSectionHead : public Component {
public:
    Ref<Text> Name;

    void Fields(FieldList& fields) override { fields.Add("Name", Name); }
};

// Shows the rows and headings of the present page.
class WeaponRecipeListUIController : public Component {
public:
    std::vector<Ref<WeaponRow>> WeaponRows;  // needs the same parent as the headings, which move between rows
    std::vector<Ref<WeaponSectionHead>> WeaponSectionHeads;
    Ref<redev::Pager> Pager;
    bool ShowBetaRecipes = false;

    void Fields(FieldList& fields) override;
    void Refresh();
    std::shared_ptr<WeaponData> At(int row) const;

private:
    void Filter();

    std::vector<std::shared_ptr<WeaponData>> _filtered;
};

// Lets the player choose a row with the keys. The confirm key makes the weapon in this row.
class WeaponRecipeListNavigator : public PageGrid {
public:
    Ref<UI::WeaponRecipeListUIController> WeaponRecipeListUIController;
    Ref<UI::WeaopnDataDetail> WeaopnDataDetail;
    Ref<FxManager> DenyFx;
    Ref<FlyingItemManager2> Flights;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    int Max() const override { return CountOf(WeaponRecipeListUIController->WeaponRows) - 1; }
    void Refresh() override;
    void Use() override;
    void NextPage() override { WeaponRecipeListUIController->Pager->NextPage(); }
    void PrePage() override { WeaponRecipeListUIController->Pager->PrePage(); }
};

}  // namespace redev::quastel::UI
