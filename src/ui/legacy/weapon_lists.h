#pragma once

#include "ui/legacy/new_entries.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"

// Lists of weapons, with marks on the new ones.
namespace redev::quastel::WeaponCrafting {

// --- The book's weapons: such a list only shows which of them are new ---

class WeaponCellsDisplayerAvailible : public Component {
public:
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayer> WeaponCellsDisplayer;

    void Fields(FieldList& fields) override { fields.Add("WeaponCellsDisplayer", WeaponCellsDisplayer); }
    void Refresh() const;  // sets the weapons of `WeaponCellsDisplayer`
};

// Provides a single value for each weapon: whether it is new.
class UIDataGeneratorWeaponData : public redev::UIDataGenerator<std::shared_ptr<WeaponData>> {
public:
    DataForUI Format() const override { return {.Toggles = {{"New"}}}; }
    void RefreshWithoutAlloc(DataForUI& shown, const std::shared_ptr<WeaponData>& weapon) const override;
};

// Passes the weapons of the book to a MasterCellsDisplayer in each frame.
class WeaponCellsDisplayerToCellsDisplayer : public Component {
public:
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayer> WeaponCellsDisplayer;
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override;
    void Update(float) override { Refresh(); }
    void Refresh();

private:
    std::unique_ptr<redev::UIDatasGenerator<std::shared_ptr<WeaponData>>> _generator;
};

// Opens the book of weapons at a page that contains a new weapon.
class WeaponsGotoNewPage : public Component {
public:
    Ref<BuffBook::GotoNewPage> GotoNewPage;
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayerAvailible> WeaponCellsDisplayerAvailible;
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayerToCellsDisplayer>
        WeaponCellsDisplayerToCellsDisplayer;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// --- All released weapons as a list of values ---

// Marks a new weapon.
class WeaponCellNew : public Component {
public:
    std::shared_ptr<WeaponData> Data;
    Ref<FxManager> New;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
    // Shows or hides `New`. If the player no longer has the item that unlocked the weapon's details, also
    // makes the weapon unavailable again.
    void Refrsh() const;
};

// Shows the weapons of the present page in the cells.
class WeaponCraftingListDisplayer : public Component {
public:
    int Index = 0;  // index of the chosen weapon in the whole list
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
    std::shared_ptr<WeaponData> At(int cell) const;  // returns the weapon of a cell on the present page

private:
    struct WeaponListData {
        std::shared_ptr<redev::WeaponData> WeaponData;
        std::shared_ptr<redev::DataForUI> DataForUI;
    };
    void GetAllPages();
    void Show(const WeaponListData& entry, bool selected) const;

    std::vector<WeaponListData> _datas;
};

}  // namespace redev::quastel::WeaponCrafting

namespace redev::quastel::UI {

// The book's list of weapons, with the details of the weapon under the cursor.
class WeaponCraftingBookDisplayer : public Component {
public:
    Ref<UI::WeaopnDataDetail> WeaopnDataDetail;
    Ref<BuffBook::IngredientsUI> IngredientsUIWeaponcrafting;
    Ref<WeaponCrafting::WeaponCraftingListDisplayer> WeaponCraftingListDisplayer;
    Ref<WeaponCrafting::WeaponCellNew> WeaponCellNew;

    void Fields(FieldList& fields) override;
    void Refresh(int index);
};

// Lets keys move through the list and turn its pages.
class UINavigation2DNavigationHorizontalWeaponCrafting : public UINavigation2DNavigationHorizontal {
public:
    Ref<UI::WeaponCraftingBookDisplayer> WeaponCraftingBookDisplayer;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh() override { WeaponCraftingBookDisplayer->Refresh(Index()); }
    void ScrollDown() override;
    void ScrollUp() override;
    void Use() override {}
    void Debug_Delete() override;  // the player no longer knows the weapon
};

}  // namespace redev::quastel::UI
