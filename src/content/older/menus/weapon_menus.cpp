/*
 * Holds the parts that the weapon pages have in common, and the table of their builders. The two
 * cell makers expect cells that already have an Icon, and add marks sized from the cell itself, so
 * they work for cells of any scale.
 */
#include "content/older/menus/older_menus.h"
#include "content/older/menus/weapons.h"

namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

// The result has the same order as the cells, so an index fits both.
std::vector<host::Ref<WeaponCrafting::WeaponCell>> MakeWeaponCells(const Cells& cells) {
    std::vector<host::Ref<WeaponCrafting::WeaponCell>> made;
    for (Object* cell : cells) {
        const Vec2 size = cell->Get<host::Rect>()->Size();
        auto& weapon = cell->Add<WeaponCrafting::WeaponCell>();
        weapon.Icon = cell->Find("Icon")->Get<host::Image>();
        weapon.Icon->KeepAspect = true;
        weapon.Equpted = AddMark(*cell, "Held", "ui/dish_eaten", {}, size);
        // Measured from the lower edge: the mark is 28 high and starts 26 above that edge, so it
        // hangs 2 below the cell.
        weapon.BetaFx = AddGlow(*cell, "Beta", "ui/short", {-4, size.y - 26}, {28, 28});
        made.emplace_back(weapon);
    }
    return made;
}

WeaponEquipment::WeaponCell& MakeEquipmentCell(Object& cell) {
    const Vec2 size = cell.Get<host::Rect>()->Size();
    auto& weapon = cell.Add<WeaponEquipment::WeaponCell>();
    weapon.IconImage = cell.Find("Icon")->Get<host::Image>();
    weapon.IconImage->KeepAspect = true;
    // An offset of -6 with 12 more in size keeps the glow centred. On a cell 100 wide it runs from
    // -6 to 106.
    weapon.SelectedFx = AddGlow(cell, "Selected", "ui/dish_chosen", {-6, -6}, size + Vec2{12, 12});
    weapon.EquippedFx = AddGlow(cell, "Held", "ui/dish_eaten", {}, size);
    weapon.HoverFx = AddGlow(cell, "Hover", "ui/dish_cursor", {-4, -4}, size + Vec2{8, 8});
    return weapon;
}

// The owner only carries the components. The marks go on the left page beside the pager, whoever
// the owner is.
BuffBook::GotoNewPage& AddNewPaging(const Notebook& book, Object& owner, redev::MasterCellsDisplayer& list) {
    auto& news = owner.Add<BuffBook::GotoNewPage>();
    news.MasterCellsDisplayer = list;
    auto& hints = owner.Add<BuffBook::PagerNewHint_masterCells>();
    hints.GotoNewPageBuffListDisplayer = news;
    hints.Pre = AddMark(book.Left, "NewBefore", "ui/new", {112, kPagerTop + 6}, {30, 30});
    hints.Next = AddMark(book.Left, "NewBehind", "ui/new", {358, kPagerTop + 6}, {30, 30});
    return news;
}

std::span<const OlderMenu> WeaponMenus() {
    // The returned span points into this array, so it must be static. WeaponEquipment stands
    // before WeaponCircle, whose builder looks for that page on the canvas.
    static constexpr OlderMenu kMenus[] = {
        {"WeaponBook", BuildWeaponBook},
        {"WeaponBookAlone", BuildSingleCraftingPage},
        {"WeaponList", BuildWeaponList},
        {"WeaponRecipes", BuildWeaponRecipes},
        {"PractisedWeapons", BuildPractisedWeapons},
        {"WeaponEquipment", BuildWeaponEquipment},
        {"WeaponCircle", BuildWeaponCircle},
    };
    return kMenus;
}

}  // namespace content
