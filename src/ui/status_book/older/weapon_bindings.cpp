/*
 * Declares what a weapon page shows and how the cursor moves through it. Each binding pairs a path
 * in the template with a function that computes the value from a weapon or ingredient, so a
 * refresh only has to run these functions again. Hovering over a cell in the grid or the dock
 * writes Weapon::Selected, and the details on the right read it back. Empty cells pass null to the
 * functions, so each one that uses its argument has to cope with that.
 */
#include "cuisine/cuisine_data.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/status_book/older/book_cells.h"
#include "ui/status_book/older/ingredient_cells.h"
#include "ui/status_book/older/weapon_pages.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/presentation.h"

// Connects the objects of a book's template with what they show. Paths are relative to the canvas of the
// pages.
namespace pellorin {
namespace {

using Weapon = WeaponData2Base;

const Picture* DetailIcon(const Weapon* weapon) {
    // A weapon without its own icon gets the default one. If the asset manager doesn't exist yet,
    // the result stays null.
    const Picture* icon = GetWeaponIcon(weapon ? weapon->Key() : "");
    return icon || !AssetManager::Instance ? icon : AssetManager::Instance->DefaultIcon;
}

}  // namespace

std::shared_ptr<WeaponCell> WeaponCells(int chapter) {
    // The cell keeps a function instead of the list, so it reads the weapons anew when asked. at()
    // throws for a chapter that doesn't exist.
    auto cell = std::make_shared<WeaponCell>([chapter] {
        return chapter == kAllChapters ? Weapon::AllData()
                                       : std::span<Weapon* const>(Weapon::Chapters.at(chapter));
    });
    cell->Add("Frame", FrameColor);
    // Three bindings share this object, and each supplies another kind of value: the picture,
    // whether it is shown, and its colour.
    cell->Add("Icon", [](const Weapon* weapon) { return GetWeaponIcon(weapon ? weapon->Key() : ""); });
    cell->Add("Icon", [](const Weapon* weapon) { return weapon != nullptr; });
    cell->Add("Icon", IconColor);
    cell->Add("Equped", [](const Weapon* weapon) { return weapon && weapon->IsEquiped(); });
    cell->Add("New", [](const Weapon* weapon) { return weapon && weapon->IsNewArrival(); });
    // Compares pointers, so the mark follows the one selected weapon. The check for null keeps
    // empty cells unmarked when nothing is selected.
    cell->Add("Selected", [](const Weapon* weapon) { return weapon && weapon == Weapon::Selected; });
    return cell;
}

std::shared_ptr<UINode<Weapon, IngredientPair3>> WeaponIngredients() {
    auto cell = std::make_shared<UINode<Weapon, IngredientPair3>>(
        [](const Weapon* weapon) { return weapon ? &weapon->Ingredients3 : nullptr; });
    // Cells without an ingredient disappear completely, so a weapon with two ingredients shows
    // just two cells.
    cell->Add("[Root]", [](const IngredientPair3* pair) { return pair != nullptr; });
    cell->Add("Icon", GetIcon);
    cell->Add("Number", [](const IngredientPair3* pair) { return pair ? ToStringCache(pair->Count) : ""; });
    cell->Add("Number", [](const IngredientPair3* pair) {
        return HasEnough(pair) ? IngredietnStateColor::Okay : IngredietnStateColor::NotEnought;
    });
    cell->Add("Name", IngredientName, Shown::Localizing);
    cell->Add("Number/Total", CountInBagText);
    return cell;
}

// All paths lie below `locked`, so the whole panel vanishes with its first binding when the weapon
// isn't locked. A locked weapon without a required recipe keeps its text but has no picture.
void AddLocked(WeaponCell& detail, const std::string& locked) {
    detail.Add(locked, [](const Weapon* weapon) { return weapon && weapon->IsLocked(); }, Shown::GameObject);
    detail.Add(locked + "/Upper/Icon", [](const Weapon* weapon) -> const Picture* {
        return weapon && weapon->RequirdRecipe ? weapon->RequirdRecipe->IconSprite() : nullptr;
    });
    detail.Add(
        locked + "/Text", [](const Weapon* weapon) { return weapon ? weapon->LockingDescription() : ""; },
        Shown::Localizing);
}

UIPage2WeaponUI3::UIPage2WeaponUI3(std::string root, std::string labels, int chapter)
    : _labelsPath(std::move(labels)), _switch(std::make_shared<WeaponUISwitch>(chapter)) {
    // Reads the member because `labels` was moved into it and may be empty by now.
    const std::string column = root + "/" + _labelsPath, left = root + "/Center/Left", grid = left + "/Grids",
                      dock = root + "/Dock/Cells";
    // The labels are on the left of both rows, with the grid and the dock beside them. Column 1 as
    // default starts the cursor at the weapons instead of the labels.
    NavigatorLayoutSibling layout({{column, grid}, {column, dock}});
    layout.DefaultIndex.Column = 1;
    Add(std::move(layout));
    NavigatorHover hover;
    for (const std::string& path : {grid, dock}) {
        hover.Add<Weapon>(path, [](Weapon* weapon) { Weapon::Selected = weapon; });
    }
    Add(std::move(hover));
    // What confirming does depends on where the cursor is: it selects in the grid, unequips in the
    // dock, and switches the chapter on the labels.
    NavigatorConfirmingStack steps;
    steps.Add(grid, std::make_shared<WeaponSelect>());
    steps.Add(dock, std::make_shared<WeaponUnequip>());
    steps.Add(column, _switch);
    Add(std::move(steps));
    AddHands(dock);
    Add(grid, WeaponCells(chapter),
        Pager2(left + "/pager/Prev", left + "/pager/Next", left + "/pager/Current", left + "/pager/Total"));
    AddDetail(root, chapter);
}

void UIPage2WeaponUI3::AddHands(const std::string& path) {
    // Asks for the current status each time, so the dock also follows when another status becomes
    // current. An empty hand is null and hides its icon.
    auto hand = std::make_shared<UINode<void, Weapon>>([] { return UserStatus::Current().Weapons(); });
    hand->Add("EquipCell/Icon",
              [](const Weapon* weapon) { return GetWeaponIcon(weapon ? weapon->Key() : ""); });
    hand->Add("EquipCell/Icon", [](const Weapon* weapon) { return weapon != nullptr; });
    Add(path, std::move(hand));
}

void UIPage2WeaponUI3::AddDetail(const std::string& root, int chapter) {
    UINode<void, Weapon> detail([] { return Weapon::Selected; });
    const std::string center = root + "/Center", right = root + "/Right (1)",
                      title = right + "/Padding/Title", icon = right + "/Padding/IconBG",
                      ingredients = right + "/Ingredients (1)";

    detail.Add(center + "/Left/Exp/Number",
               [](Weapon*) { return ToStringCache(QSManager::Instance->UserData.Exp); });
    // Just the first chapter's page binds the visibility of its labels here.
    if (chapter == 0) {
        detail.Add(center + "/Left/Labels", [](Weapon*) { return ShowLabels(); }, Shown::GameObject);
    }
    AddLocked(detail, right + "/InforLocked");
    detail.Add(title, [](const Weapon* weapon) { return Translate(GetNameText(weapon)); }, Shown::Localizing);
    detail.Add(icon + "/Icon", DetailIcon);
    detail.Add(icon + "/Icon", GetDetailColor);
    detail.Add(
        icon + "/SubHand", [](const Weapon* weapon) { return Translate(GetSlotText(weapon)); },
        Shown::Localizing);
    detail.Add(
        icon + "/IconBG (1)/Description",
        [](Weapon* weapon) { return weapon ? weapon->DescriptionFormated() : ""; }, Shown::Localizing);
    // Crafted weapons show neither price nor ingredients. Without a weapon the two differ: the
    // price stays visible, while the ingredients below are hidden.
    detail.Add(
        icon + "/Exp", [](const Weapon* weapon) { return !weapon || !weapon->IsCrafted(); },
        Shown::GameObject);
    detail.Add(icon + "/Exp/ExpValue", GetExpText);
    detail.Add(icon + "/Exp/ExpValue", [](const Weapon* weapon) {
        // Uses the colour rule of the dishes for the price of a weapon; without a weapon it is
        // black.
        return weapon ? CuisineDataBase::GetExpColor(weapon->ExpRequired) : Color(0, 0, 0);
    });
    detail.Add(ingredients, WeaponIngredients());
    detail.Add(
        ingredients, [](const Weapon* weapon) { return weapon && !weapon->IsCrafted(); }, Shown::GameObject);
    Add(detail);
}

}  // namespace pellorin
