/*
 * Builds the notebook in which weapons are forged and links its parts by references.
 * BuildWeaponBook makes the weapon cells first, because the marks, the list and the key grid are
 * all put on these same objects. The WeaponCellsDisplayer from AddWeapons is the shared centre:
 * the new marks, the navigation and the refresher all hold it. Two grids, one for the weapons and
 * one for the hands, sit under one switcher and share one details panel. Presses on the slips go
 * back to the WeaponCraftingBookNav.
 */
#include "ui/legacy/weapon_book.h"

#include "components/fx_items.h"
#include "content/older/menus/weapons.h"
#include "ui/legacy/weapon_lists.h"

// The book in which the hero forges weapons. The left page shows thirty weapons, and both of his hands below
// them. The right page shows the chosen weapon and its ingredients.
namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;
using namespace redev::quastel::WeaponCrafting;

namespace {

// kColumns is used for the layout of the cells and again for the grid in AddGrid. The two must
// agree, or the cursor would step to a different cell than the one beside it.
constexpr int kColumns = 6, kRows = 5;
// kBetweenHands runs from the left edge of one hand to the left edge of the other, so the second
// hand stands at x = 170 + 86 = 256.
constexpr Vec2 kDock{170, 470}, kBetweenHands{86, 0};

// MakeWeaponCells runs before the loop, so the New mark is added to each cell after the Held and
// Beta marks. One RecipeCells object serves the whole page, and the tint of each cell is tied to
// it.
WeaponCellsDisplayer& AddWeapons(const Notebook& book, const Cells& cells) {
    auto& list = book.Left.Add<WeaponCellsDisplayer>();
    list.Cells = MakeWeaponCells(cells);
    list.Pager = AddPager(book.Left);
    list.RecipeCells = book.Left.Add<UIRecipe::RecipeCells>();
    for (Object* cell : cells) {
        AddTint(*cell, *list.RecipeCells);
        cell->Add<WeaponNew>().fxManager = AddMark(*cell, "New", "ui/new", {50, -6}, {28, 28});
        // The cell carries two cell types side by side: the WeaponCell that the weapon list shows,
        // and a MasterCell, the type that a MasterCellsDisplayer such as the one in AddNews works
        // with.
        cell->Add<redev::MasterCell>();
    }
    return list;
}

// Marks the new weapons in the book.
void AddNews(const Notebook& book, WeaponCellsDisplayer& list) {
    auto& flags = book.Left.Add<redev::MasterCellsDisplayer>();
    // Both displayers hold the same pager, so that they agree on which page is open.
    flags.Pager = list.Pager;
    auto& all = book.Root.Add<WeaponCellsDisplayerAvailible>();
    all.WeaponCellsDisplayer = list;
    auto& mirror = book.Root.Add<WeaponCellsDisplayerToCellsDisplayer>();
    mirror.WeaponCellsDisplayer = list;
    mirror.MasterCellsDisplayer = flags;
    // The opener below needs this object, and this one needs the flags, so the order of the steps
    // follows these references.
    BuffBook::GotoNewPage& news = AddNewPaging(book, book.Root, flags);
    auto& opener = book.Root.Add<WeaponsGotoNewPage>();
    opener.GotoNewPage = news;
    opener.WeaponCellsDisplayerAvailible = all;
    opener.WeaponCellsDisplayerToCellsDisplayer = mirror;
}

Cells AddHands(const Notebook& book, WeaponCraftingDock& dock) {
    // Gap is the space between two cells, so the cell's width is taken off the 86 to get the
    // intended step from hand to hand.
    const Cells hands =
        AddCells(book.Left, {.Place = kDock, .Columns = 2, .Gap = kBetweenHands - Vec2{kNotebookCell.x, 0}},
                 kIconCell);
    for (Object* cell : hands) {
        // The first cell is the main hand. Its mark goes to the left (170 - 44 = 126 on the page)
        // and the other one to the right (256 + 78 = 334), so the marks never stand between the
        // two cells.
        const bool isMain = cell == hands[0];
        Object& mark = Add(*cell, "Hand", isMain ? Vec2{-44, 16} : Vec2{78, 16}, {40, 40});
        Draw(mark, isMain ? "ui/hand_main" : "ui/hand_sub").TakesPointer = false;
        auto& hand = cell->Add<EquipDockDisplayer>();
        hand.Icon = cell->Find("Icon")->Get<host::Image>();
        hand.Icon->KeepAspect = true;
        hand.IsMainHand = isMain;
        dock.EquipDockDisplayers.emplace_back(hand);
    }
    return hands;
}

// Adds a label that shows what the confirm key does now. A click on the label does the same.
template <class Press>
redev::FxManager& AddState(Object& page, std::string_view words, std::string_view picture, Press press) {
    // Each state has the same place and size, so the slips lie on top of each other and should be
    // shown one at a time. The outer object stays active and carries the effect components, while
    // only the inner slip is switched on and off.
    Object& state = Add(page, "State", {120, 544}, {250, 48});
    Object& slip = AddStretched(state, "Slip");
    WriteSlip(slip, picture, words);
    slip.SetActive(false);
    slip.Add<host::Button>().Clicked.emplace_back(press);
    state.Add<redev::FxGameObject>().TheGameObject = slip;
    return state.Add<redev::FxManager>();
}

CraftingStateDisplayer& AddStates(Object& page, WeaponCraftingBookNav& weapons) {
    auto& states = page.Add<CraftingStateDisplayer>();
    // Copies of this lambda stay in the buttons after the function returns. They refer to the
    // navigation component itself, which therefore has to live as long as the slips.
    const auto use = [&weapons] {
        weapons.Use();
        weapons.Refresh();
    };
    // No key goes with the slips, so their order here is what ties each one to its state. The grey
    // slip also calls Use, which therefore has to cope with a press while ingredients are short.
    states.States = {AddState(page, "打造！", "ui/red_slip", use), AddState(page, "裝備", "ui/red_slip", use),
                     AddState(page, "卸下", "ui/dark_slip", [&weapons] { weapons.UnEquip(); }),
                     AddState(page, "素材不足", "ui/grey_slip", use)};
    return states;
}

void AddAnvilHint(const Notebook& book) {
    Object& hint = Add(book.Left, "NoAnvil", {180, 8}, {312, 34});
    Object& words = AddStretched(hint, "Words");
    AddLabel(words, "Text", {0, 0}, {312, 34}, "附近沒有鐵砧", 20, TextAlign::Right).Tint = kAccentShade;
    hint.Add<redev::FxGameObject>().TheGameObject = words;
    book.Root.Add<WeaponCrafterNeedHint>().Hint = hint.Add<redev::FxManager>();
}

// Adds a grid. It gets the player's input while the pointer is over its cells.
void AddGrid(const Notebook& book, UINavigationGrid& grid, const Cells& cells, int columns,
             redev::GameObjectChildrenStateMachine& switcher) {
    AddCursor(book, grid, cells, columns);
    // The pointer component goes on the parent that the cells share, so there must be at least one
    // cell.
    auto& pointer = cells[0]->Parent()->Add<UINavigation2DMouseCellStateMachineOnly>();
    pointer.UINavigation2D = grid;
    pointer.GameObjectChildrenStateMachine = switcher;
}

}  // namespace

FlowStep& BuildWeaponBook(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponBook", "武器");
    const Cells cells =
        AddCells(book.Left, {.Place = {4, 60}, .Columns = kColumns, .Rows = kRows}, kIconCell);
    WeaponCellsDisplayer& list = AddWeapons(book, cells);
    AddNews(book, list);

    // Each grid gets an object of its own under Keys, because the switcher works with whole child
    // objects.
    auto& navs = AddStretched(book.Paper, "Keys").Add<WeaponCraftingNavs>();
    auto& weapons = AddStretched(navs.Owner(), "Book").Add<WeaponCraftingBookNav>();
    auto& dock = AddStretched(navs.Owner(), "Dock").Add<WeaponCraftingDock>();
    const Cells hands = AddHands(book, dock);
    auto& switcher = navs.Owner().Add<redev::GameObjectChildrenStateMachine>();
    switcher.Children = {weapons.Owner(), dock.Owner()};
    navs.GameObjectChildrenStateMachine = switcher;
    navs.WeaponCraftingBookNav = weapons;
    weapons.WeaponCraftingNavs = dock.WeaponCraftingNavs = navs;

    weapons.WeaponCraftingBook = list;
    // Both grids write to one details panel, so the right page can follow whichever of them has
    // the input.
    weapons.WeaopnDataDetail = dock.WeaopnDataDetail = AddWeaponDetails(book.Right);
    weapons.Refresher = book.Root.Add<UIWeaponCraftingRefresher>();
    weapons.Refresher->WeaponCellsDisplayer = list;
    weapons.Refresher->WeaponCraftingDock = dock;
    weapons.Refresher->IngredientsUIWeaponcrafting = AddIngredients(book.Right, {0, kBelowOneAttack}, 4);
    weapons.Refresher->IngredientsUIWeaponcrafting->Hide = false;
    weapons.State = AddStates(book.Right, weapons);
    weapons.FxDeny = AddHint(book.Right, "Deny", {0, 494}, "素材不足");
    weapons.FxSuccees = AddSound(book.Paper, "Equips", "event:/UISfx/WeaponEquip");
    weapons.Flights = AddFlights(book, {}, {});
    AddAnvilHint(book);

    AddGrid(book, weapons, cells, kColumns, switcher);
    AddGrid(book, dock, hands, 2, switcher);
    // After a page turn the same cells show other weapons, so the navigation has to refresh
    // although the cursor has not moved.
    RefreshOnTurn(*list.Pager, weapons);
    return AddStep(book);
}

}  // namespace content
