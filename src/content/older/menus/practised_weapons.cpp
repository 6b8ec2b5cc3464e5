/*
 * Shows the forged weapons in a grid with a pager, and one large cell for each hand. MakeCells
 * turns the plain cells of both pages into weapon cells with an icon and a mark. The navigator
 * connects the two sides: it gets the weapons and the hands, carries the cursor, and is refreshed
 * when the pager turns.
 */
#include "ui/legacy/practised_weapons.h"

#include "content/older/menus/weapons.h"

// The weapons that the hero has forged are on the left, both of his hands are on the right.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

namespace {

// Five cells of 74 * 1.2 = 88.8 points and four gaps of 10, starting at 4, end at 488 of the
// page's 500 points.
constexpr int kColumns = 5, kRows = 3;
constexpr float kCellScale = 1.2f;

std::vector<host::Ref<UI::WeaponCell2>> MakeCells(const Cells& cells) {
    std::vector<host::Ref<UI::WeaponCell2>> made;
    for (Object* cell : cells) {
        auto& weapon = cell->Add<UI::WeaponCell2>();
        weapon.Icon = cell->Find("Icon")->Get<host::Image>();
        weapon.Icon->KeepAspect = true;
        // The mark takes the size of its cell, so it fits both the small and the large ones.
        weapon.Equiped = AddMark(*cell, "Held", "ui/dish_eaten", {}, cell->Get<host::Rect>()->Size());
        made.emplace_back(weapon);
    }
    return made;
}

UI::WeaponsOnHand& AddHand(Object& page, bool isMain) {
    constexpr float kLargeCellScale = 2;
    const float top = isMain ? 80 : 320;
    Draw(Add(page, "Hand", {60, top + 34}, {72, 72}), isMain ? "ui/hand_main" : "ui/hand_sub");
    auto& hand = page.Add<UI::WeaponsOnHand>();
    hand.IsMainHand = isMain;
    // Columns and Rows keep their default of 1, so each hand has a single cell of 148 by 140
    // points.
    hand.WeaponCell2s = MakeCells(AddCells(
        page, {.Place = {180, top}, .Size = kNotebookCell * kLargeCellScale}, IconCell(kLargeCellScale)));
    return hand;
}

}  // namespace

FlowStep& BuildPractisedWeapons(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "PractisedWeapons", "武器");
    const Cells cells = AddCells(book.Left,
                                 {.Place = {4, 90},
                                  .Size = kNotebookCell * kCellScale,
                                  .Columns = kColumns,
                                  .Rows = kRows,
                                  .Gap = {10, 40}},
                                 IconCell(kCellScale));
    auto& weapons = book.Left.Add<UI::Weapons>();
    weapons.WeaponCells = MakeCells(cells);
    weapons.Pager = AddPager(book.Left);
    auto& grid = AddOnlyTab<UI::AllWeaponsNavigator>(book);
    grid.Weapons = weapons;
    grid.WeaponsOnHands = {AddHand(book.Right, true), AddHand(book.Right, false)};
    AddCursor(book, grid, cells, kColumns);
    RefreshOnTurn(*weapons.Pager, grid);
    return AddStep(book);
}

}  // namespace content
