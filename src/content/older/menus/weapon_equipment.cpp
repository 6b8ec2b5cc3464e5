/*
 * Builds the page around one WeaponListController, which the tabs, the cells of the list, the two
 * current weapons and the abandon question all refer to. BuildWeaponEquipment creates this
 * controller first, then the tabs and the cells on the left, then the current weapons and texts on
 * the right. The question comes last, because it has to lie in front of the other things on the
 * right page.
 */
#include "ui/legacy/weapon_equipment.h"

#include "content/older/menus/weapons.h"

// The older page on which the player chooses the weapon of each hand. On the left is a tab for each hand,
// with the weapons that it can hold. On the right are the weapons that the hero holds now.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;
using namespace redev::quastel::WeaponEquipment;

namespace {

// Applied to the cell and to its icon alike, so that they keep their proportions.
constexpr float kCellScale = 1.2f;

WeaponSlotTab& AddTab(const Notebook& book, WeaponListController& page, bool isMain) {
    constexpr Vec2 kTab{150, 64};
    // The tabs cover x from 80 to 230 and from 250 to 400, which leaves 20 between them.
    Object& object = Add(book.Left, isMain ? "MainTab" : "SubTab", {isMain ? 80.0f : 250.0f, 60}, kTab);
    auto& tab = object.Add<WeaponSlotTab>();
    Draw(object, "ui/slip", kSlipBorder);
    // The frame stands out by 6 on each side, so it is 12 wider and higher than the tab.
    Object& chosen = Add(object, "Chosen", {-6, -6}, kTab + Vec2{12, 12});
    Draw(chosen, "ui/cursor", kCursorBorder).TakesPointer = false;
    tab.SelectedFx = chosen.Add<redev::Fx>();
    Draw(Add(object, "Hand", {51, 8}, {48, 48}), isMain ? "ui/hand_main" : "ui/hand_sub").TakesPointer =
        false;
    tab.MainWeapon = isMain;
    tab.Controller = page;
    return tab;
}

WeaponEquipment::WeaponCell& AddCurrent(const Notebook& book, WeaponListController& page, bool isMain) {
    constexpr float kLargeCellScale = 1.8f;
    const Vec2 place{isMain ? 50.0f : 300.0f, 20};
    // AddCells is used here for a single cell, so that it gets the same parts as the cells of the
    // list, only larger.
    Object& object = *AddCells(book.Right, {.Place = place, .Size = kNotebookCell * kLargeCellScale},
                               IconCell(kLargeCellScale))[0];
    Draw(Add(object, "Hand", {-40, 84}, {44, 44}), isMain ? "ui/hand_main" : "ui/hand_sub").TakesPointer =
        false;
    WeaponEquipment::WeaponCell& cell = MakeEquipmentCell(object);
    // No position in WeaponCells can be -1, so this cell cannot be mistaken for one of the list.
    cell.Index = -1;
    cell.Controller = page;
    auto& turn = object.Add<HoverToTab>();
    turn.MainHand = isMain;
    turn.Controller = page;
    return cell;
}

// Returns the button without an action. The caller adds what a press does.
host::Button& AddButton(Object& parent, std::string_view name, std::string_view words, Vec2 place,
                        std::string_view picture) {
    Object& button = Add(parent, name, place, {190, 48});
    WriteSlip(button, picture, words, 22);
    return button.Add<host::Button>();
}

// Adds the button with which the player throws a weapon away, and a question that shows this weapon.
void AddAbandoning(Object& paper, WeaponListController& page) {
    host::Button& abandon = AddButton(paper, "Abandon", "丟掉", {150, 520}, "ui/dark_slip");
    page.AbandonButton = abandon.Owner();
    // Yes covers x from 28 to 218 and No from 232 to 422, so both margins in the 450 wide question
    // are 28.
    Object& question = Add(paper, "Question", {20, 380}, {450, 190});
    Draw(question, "ui/slip", kSlipBorder);
    page.AbandonIcon = Draw(Add(question, "Icon", {30, 24}, {84, 84}), "ui/dish_unknown");
    page.AbandonIcon->KeepAspect = true;
    AddLabel(question, "Words", {130, 20}, {300, 92}, "確定要丟掉？", 26);
    // This press does not hide the question itself. The controller gets the question as
    // AbandonConfirm below.
    AddButton(question, "Yes", "丟掉", {28, 126}, "ui/red_slip").Clicked.emplace_back([&page] {
        page.Abandon();
    });
    // The lambda outlives this function, but it refers to the question object on the page and not
    // to a local copy.
    const auto hide = [&question] { question.SetActive(false); };
    AddButton(question, "No", "取消", {232, 126}, "ui/dark_slip").Clicked.emplace_back(hide);
    question.SetActive(false);
    page.AbandonConfirm = question;
    // The first press only opens the question. Nothing is thrown away before Yes is pressed.
    abandon.Clicked.emplace_back([&question] { question.SetActive(true); });
}

}  // namespace

FlowStep& BuildWeaponEquipment(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponEquipment", "裝備");
    auto& page = AddStretched(book.Paper, "Keys").Add<WeaponListController>();
    page.Root = book.Root;
    page.UINavigationKeyboudMouse = book.Keys;
    auto& tabs = page.Owner().Add<TabManager>();
    tabs.HoverIndexer = page.Owner().Add<HoverIndexer>();
    tabs.Main = AddTab(book, page, true);
    tabs.Sub = AddTab(book, page, false);
    page.TabManager = tabs;

    const CellRows rows{.Place = {4, 150},
                        .Size = kNotebookCell * kCellScale,
                        .Columns = WeaponListController::kColumns,
                        .Rows = 3,
                        .Gap = {10, 20}};
    Cells cells = AddCells(book.Left, rows, IconCell(kCellScale));
    // The grid is always a full rectangle, which can have more cells than the controller wants.
    // Extra ones go from the end, so the others keep their positions: with 15 cells and a limit of
    // 13, cells 14 and 13 would go. The object is destroyed before its pointer is dropped, because
    // the pointer is needed for that.
    while (cells.size() > WeaponListController::kCells) {
        host::DestroyNow(cells.back());
        cells.pop_back();
    }
    for (Object* cell : cells) {
        page.WeaponCells.emplace_back(MakeEquipmentCell(*cell));
        page.WeaponCells.back()->Controller = page;
    }
    page.CurrentMain = AddCurrent(book, page, true);
    page.CurrentSub = AddCurrent(book, page, false);
    page.Name = AddLabel(book.Right, "Name", {0, 180}, {490, 50}, {}, 30);
    page.Name->Style.Serif = true;
    page.Description = AddParagraph(book.Right, "Description", {0, 240}, {490, 150}, 22);
    // The question covers y from 380 to 570, over the end of the description and the abandon
    // button. It is added after them, so it is drawn in front.
    AddAbandoning(book.Right, page);
    return AddStep(book);
}

}  // namespace content
