#pragma once

#include "ui/legacy/page_grid.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"

// All weapons as recipes, under the heading of their kind. The hero can make each weapon as often as he has
// its ingredients.
namespace redev::quastel::UI {

using WeaponCrafting::WeaponDatas;

// A price, tinted by whether the player has as much experience.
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
    Ref<Object> SlashesGroup;  // strikes the row out while the player lacks something
    std::vector<Ref<Object>> Slashes;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh(const WeaponData& weapon) const;
};

// The heading over weapons of one kind.
class WeaponSectionHead : public Component {
public:
    Ref<Text> Name;

    void Fields(FieldList& fields) override { fields.Add("Name", Name); }
};

// Fills rows and headings for the present page.
class WeaponRecipeListUIController : public Component {
public:
    std::vector<Ref<WeaponRow>> WeaponRows;  // the rows and the headings lie in one column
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

// The keys go through the rows; a confirm forges.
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
