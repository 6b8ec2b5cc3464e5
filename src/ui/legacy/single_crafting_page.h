#pragma once

#include "ui/chapter/older/button_menus.h"
#include "ui/legacy/page_grid.h"
#include "ui/legacy/weapon_cells.h"

namespace redev::quastel::WeaponCrafting {

// The first page for crafting. It has twelve weapons. The player can make each of them once, if all
// ingredients are there. If the pointer is over a weapon, its details are shown, but the weapon isn't chosen.
class WeaponCraftingBook : public PageGrid {
public:
    Ref<redev::quastel::HoverIndexer> HoverIndexer;
    Ref<redev::Pager> Pager;
    std::vector<Ref<WeaponCell>> Cells;
    Ref<Text> Name, Description, Story;
    Ref<Image> Icon;
    const Picture* EmptyIcon = nullptr;
    Ref<Object> MainPose, SubPose, TwoHand;  // icons that show which hand the weapon needs
    Ref<Button> CraftButton;
    Ref<BuffBook::IngredientsUI> Ingredients;
    Ref<FxManager> Made;
    Ref<FlyingItemManager2> Flights;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

    int Index() const override { return HoverIndexer->Index(); }
    void SetIndex(int index) override { HoverIndexer->SetIndex(index); }
    void Select(int index);
    void Hover(int index);
    void HoverExit();

    void Refresh() override;
    void Use() override;
    void NextPage() override { Pager->NextPage(); }
    void PrePage() override { Pager->PrePage(); }

private:
    void GetAllPages();
    std::shared_ptr<WeaponData> Selected() const;
    void RefreshDetails(const WeaponData* weapon);

    std::vector<std::shared_ptr<WeaponData>> _all;
};

// Makes a cell of the book react to the pointer.
class WeaponCellPointer : public Component, public PointerHoverListener, public PointerPressListener {
public:
    Ref<WeaponCraftingBook> Page;
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Page", Page).Add("Index", Index); }
    void OnPointerEnter(const PointerEvent&) override { Page->Hover(Index); }
    void OnPointerExit(const PointerEvent&) override { Page->HoverExit(); }
    void OnPointerDown(const PointerEvent&) override { Page->Select(Index); }
};

}  // namespace redev::quastel::WeaponCrafting
