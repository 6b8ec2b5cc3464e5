/*
 * Builds the cookbook page in two forms that share most of their parts. BuildBook makes the
 * notebook, the dish cells, the details and the stomach, joins them to one BuffbookController, and
 * returns them together as a Book. BuildBuffBook passes this Book to AddGrids, which adds the key
 * grids, the comparisons and the step that opens the page. BuildBuffBookAlone adds only a cursor
 * and a plain step. The order matters inside BuildBook, because the weapon table and the cook
 * buttons are reached through the details made just before.
 */
#include "components/fx_items.h"
#include "components/game/music.h"
#include "content/older/menus/dishes.h"
#include "content/pages/page_templates.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/sound/source.h"
#include "progress/game_manager.h"
#include "ui/legacy/buff_book_grids.h"

// The cookbook. Twelve dishes are on the left, the chosen dish is on the right, and the hero's stomach is
// below both.
namespace content {

using host::Clip;
using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;
using namespace redev::quastel::BuffBook;
using redev::FxManager;

namespace {

constexpr float kCellScale = 1.24f;  // size of the cells, as a factor of their size in other menus
constexpr float kDishPagerTop = 462, kStomachTop = 560;
constexpr Vec2 kHintPlace{0, 380};

// --- The stomach ---

// Adds clips for the hero's face. He chews a dish, spits it out, or waits if his stomach is empty.
void AnimateFace(Object& face) {
    // Each clip ends with hero/head, the picture of the resting face, so no grimace is left at its
    // end. Three states take their names from BuffUIManager, which gets this animator in
    // AddStomach.
    host::AnimatorPlan plan("Eater");
    plan.State("Rests", FaceClip("Eater rests", {"hero/head"}));
    plan.State(UI::BuffUIManager::Empty,
               FaceClip("Eater waits", {"ui/face_open", "ui/face_open", "hero/head"}));
    plan.State(UI::BuffUIManager::Eat,
               FaceClip("Eater eats", {"ui/face_open", "ui/face_wide", "ui/face_bite", "ui/face_chew_1",
                                       "ui/face_chew_2", "ui/face_chew_1", "ui/face_chew_2", "hero/head"}));
    plan.State(
        UI::BuffUIManager::Vomit,
        FaceClip("Eater brings it up", {"ui/face_sick", "ui/face_sick", "ui/face_vomit_1", "ui/face_vomit_2",
                                        "ui/face_vomit_1", "ui/face_sick", "hero/head"}));
    AnimatePage(face, plan);
}

// Returns the bar, and hands the slots back through `cells`, because AddGrids needs them for the
// cursor of the stomach.
UI::BuffUIManager& AddStomach(const Notebook& book, Cells& cells) {
    constexpr Vec2 kSlotSize{78, 74};
    // The paths nest the icon and the remove sign under Buff, and the loop below finds them by
    // these names. Back is beside Buff, so the slot's background stays visible while Buff is
    // hidden.
    const PathPart parts[] = {
        {"Back", {}, kSlotSize, "ui/slip", kSlipBorder},
        {"Buff", {}, kSlotSize},
        {"Buff/Icon", {13, 9}, {52, 52}, "ui/dish_unknown"},
        {"Buff/Remove", {54, -6}, {28, 28}, "ui/close"},
    };
    Object& row = Add(book.Paper, "Stomach", {290, kStomachTop}, {620, 90});
    auto& bar = row.Add<UI::BuffUIManager>();
    Object& face = Add(row, "Face", {-110, -14}, {104, 92});
    Draw(face, "hero/head").TakesPointer = false;
    AnimateFace(face);
    bar._Animator = face.Get<host::Animator>();

    // One text panel serves the whole stomach. Each cell gets the same pop, name and description
    // below, so the words of one dish replace those of another.
    Object& words = Add(book.Paper, "Words", {330, kStomachTop - 100}, {500, 92});
    Draw(words, "ui/dark_slip", kSlipBorder).TakesPointer = false;
    words.SetActive(false);
    host::Text& name = AddLabel(words, "Name", {16, 6}, {468, 30}, {}, 22);
    host::Text& description = AddLabel(words, "Description", {16, 36}, {468, 50}, {}, 18);
    name.Tint = description.Tint = kPaper;
    Object& pops = host::CreateObject("Pops", &row);
    pops.Add<redev::FxGameObject>().TheGameObject = words;
    auto& pop = pops.Add<FxManager>();

    cells = AddCells(row, {.Size = kSlotSize, .Columns = redev::BuffesList::kSlots}, parts);
    for (Object* slot : cells) {
        auto& cell = slot->Find("Buff")->Add<UI::BuffCell>();
        cell._manager = bar;
        cell._icon = slot->Find("Buff/Icon")->Get<host::Image>();
        cell._deletingHint = slot->Find("Buff/Remove");
        cell._infoPop = pop;
        cell._name = name;
        cell._description = description;
        // The bar keeps its cells in the order of the slots, from first to last.
        bar._cells.emplace_back(cell);
    }
    return bar;
}

// --- The chosen dish ---

BuffDetail& AddDetails(const Notebook& book) {
    constexpr float kWordScale = 1.5f;  // BuffDetail sets small font sizes, so this makes the text larger
    auto& details = book.Right.Add<BuffDetail>();
    details._icon = Draw(Add(book.Right, "Icon", {0, 0}, {120, 120}), "ui/dish_unknown");
    // Copied right after Draw, while the icon still shows the unknown dish. This picture is then
    // the default one.
    details._defaultIcon = details._icon->Look;
    details._name = AddLabel(book.Right, "Name", {132, 0}, {290, 74}, {}, 30);
    details._name->Style.Serif = true;
    details.ExpRequiring = AddNumber(book.Right, "Price", "fx/exp", {132, 80}, 196);
    // The number is a child of the price group. Hiding this parent also hides the words that are
    // added to it next.
    Object& price = *details.ExpRequiring->Owner().Parent();
    AddLabel(price, "Words", {44, 2}, {70, 36}, "要價", 19).Tint = kPaper;
    details.PracticedToHide.emplace_back(price);
    details.CurrentExp = AddNumber(book.Right, "CurrentExp", "fx/exp", {336, 80}, 150);
    details.ColorNotEnough = ColorPreset::Shortage;

    // The size is divided by the scale that is applied below: about 326.7 x 78.7, times 1.5,
    // covers 490 x 118 on the page.
    Object& words = Add(book.Right, "Description", {0, 130}, {490 / kWordScale, 118 / kWordScale});
    // With the pivot in the upper left corner, the scaling extends the text to the right and down,
    // and the corner stays at its place. The y is negative because it counts upwards here.
    words.Get<host::Rect>()->SetPivot({0, 1}).SetAnchoredPosition({0, -130});
    words.SetLocalScale({kWordScale, kWordScale, 1});
    details._description = Write(words, "", 12, TextAlign::Left);
    details._description->Style.Row = host::TextRow::Top;
    details.More = Add(book.Right, "More", {440, 222}, {50, 24});
    Write(*details.More, "……", 24).TakesPointer = false;  // untranslated

    details.BuffDetailIngredientsUI = AddIngredients(book.Right, {0, 252}, 4);
    // This has the same place as the ingredients, so the two would cover each other if both were
    // visible.
    Object& unlocker = Add(book.Right, "Unlocker", {0, 252}, {490, 120});
    Draw(unlocker, "ui/slip", kSlipBorder);
    details.UnlockerInfo = unlocker.Add<UnlockerInfo>();
    details.UnlockerInfo->Sprite = Draw(Add(unlocker, "Icon", {14, 14}, {92, 92}), "ui/dish_unknown");
    details.UnlockerInfo->Name = AddLabel(unlocker, "Name", {122, 12}, {354, 96});
    details.CookButton = Add(book.Right, "Buttons", {120, 464}, {250, 50});
    // Both slips fill the same button, and BuildBook looks them up by the names NotEnough and
    // Cook. Change a name in both places.
    WriteSlip(AddStretched(*details.CookButton, "NotEnough"), "ui/grey_slip", "還做不了");
    WriteSlip(AddStretched(*details.CookButton, "Cook"), "ui/red_slip", "烹調！");
    return details;
}

// Adds one row for each of two hands, side by side. The rows are 240 wide and begin at 0 and 250,
// which leaves a gap of 10. They start hidden.
DamagePipelineComparisonOffensivesDisplayer& AddComparisons(Object& page) {
    auto& comparisons = page.Add<DamagePipelineComparisonOffensivesDisplayer>();
    for (int hand = 0; hand < 2; ++hand) {
        Object& row = Add(page, "Comparison", {250.0f * static_cast<float>(hand), 430}, {240, 30});
        auto group = [&row](std::string_view name, float x) -> BeltGroup& {
            Object& object = Add(row, name, {x, 0}, {44, 30});
            auto& made = object.Add<BeltGroup>();
            made.Text = Write(object, "", 20, TextAlign::Right);
            return made;
        };
        // The columns fill the row without overlap: the name ends at 130, Before at 174, the sign
        // at 194 and After at 238.
        auto& comparison = row.Add<DamagePipelineComparisonOffensive>();
        comparison.Index = hand;
        comparison.AttackName = AddLabel(row, "Name", {0, 0}, {130, 30}, {}, 18);
        comparison.Before = group("Before", 130);
        Write(Add(row, "To", {176, 0}, {18, 30}), ">", 20).TakesPointer = false;
        comparison.After = group("After", 194);
        comparison.Bigger = ColorPreset::Enough;
        comparison.Smaller = ColorPreset::Shortage;
        row.SetActive(false);
        comparisons.DamagePipelineComparisonOffensives.emplace_back(comparison);
    }
    return comparisons;
}

// Adds a table of the damage that the dish's own attack does. Each kind of damage has a line, such as "Poison
// 10 + 6 x 50 % = 13": the attack does 10 by itself, and adds half of the weapons' 6. After the player has
// cooked the dish, the page shows this table instead of the ingredients.
void AddWeaponShare(Object& page, BuffDetail& details) {
    constexpr int kKinds = DamageTypes::kKinds;
    constexpr float kRowHeight = 20;
    Object& panel = Add(page, "WeaponShare", {0, 250}, {490, kRowHeight * kKinds});
    auto& shares = panel.Add<AddingHeroWeaponDamageWithScalerDisplayer>();
    for (int i = 0; i < kKinds; ++i) {
        Object& row = Add(panel, "Row", {0, kRowHeight * static_cast<float>(i)}, {400, kRowHeight});
        // Numbers are aligned to the right, so that their digits line up. The signs, and the first
        // column at x 0, are aligned to the left.
        auto label = [&row](float x, float width, std::string_view sign = {}) -> host::Text& {
            Object& object = Add(row, "Part", {x, 0}, {width, kRowHeight});
            return Write(object, sign, 18, sign.empty() && x > 0 ? TextAlign::Right : TextAlign::Left);
        };
        label(166, 20, "+");
        label(236, 20, "x");
        label(304, 46, "% =");
        // The order here follows the fields of the struct, not the line on the page. The x values
        // set the visible order: type 0, basic value 116, weapon value 184, percentage 252, total
        // 346.
        shares.DetailingDamageInfoCells.push_back({.Root = row,
                                                   .Type = label(0, 116),
                                                   .BasicValue = label(116, 44),
                                                   .ScalerInPercent = label(252, 48),
                                                   .WeaponValue = label(184, 46),
                                                   .Total = label(346, 50)});
    }
    shares.Sum = AddLabel(panel, "Sum", {406, 0}, {80, 30}, {}, 28, TextAlign::Right);
    // The manager must exist before the page is built. Colours are matched to kinds by index, and
    // at() throws if the list has fewer pairs than there are kinds.
    const auto& colours = redev::QSManager::Instance->DamageTypesColor.ColorPairs;
    for (size_t kind = 0; kind < shares.Colors.size(); ++kind) {
        shares.Colors[kind] = colours.at(kind).Color;
    }
    panel.SetActive(false);
    // The opener is on the page and not on the panel, because the panel starts inactive.
    auto& opener = page.Add<AddingHeroWeaponDamageWithScalerDisplayerOpener>();
    opener._BuffDetail = details;
    opener.AddingHeroWeaponDamageWithScalerDisplayer = shares;
}

// Controller is a reference, so a copy of a Book, or a const one, still leads to the same
// controller, and its fields can be set.
struct Book {
    Notebook Paper;
    Cells Dishes, Stomach;
    BuffbookController& Controller;
};

Book BuildBook(Object& canvas, std::string_view name) {
    const Notebook book = AddNotebook(canvas, name, "開胃小吃");
    const CellRows rows{.Place = {84, 60},
                        .Size = kNotebookCell * kCellScale,
                        .Columns = BuffbookController::kColumns,
                        .Rows = 4,
                        .Gap = {24, 12}};
    const Cells dishes = AddCells(book.Left, rows, IconCell(kCellScale));
    auto& controller = book.Root.Add<BuffbookController>();
    controller._UINavigationKeyboudMouse = book.Keys;
    controller.BuffListDisplayer = AddDishList(book.Left, dishes, kDishPagerTop);
    controller.RecipeCellsBuffList = book.Left.Get<RecipeCellsBuffList>();
    // Index counts the cells from 0 in the order of `dishes`. Each cell must already have its
    // BuffCell and BuffInCell here, because both are used at once.
    for (int i = 0; Object * cell : dishes) {
        auto& dish = *cell->Get<BuffCell>();
        dish.Controller = controller;
        dish.Index = i++;
        auto& isNew = cell->Add<BuffbookCellNewDisplayer>();
        isNew.fxManager = cell->Get<BuffInCell>()->New;
        controller.BuffbookCellNewDisplayers.emplace_back(isNew);
    }
    controller._detailer = AddDetails(book);
    AddWeaponShare(book.Right, *controller._detailer);
    controller._cook = *controller._detailer->CookButton->Find("Cook");
    controller._notEnough = *controller._detailer->CookButton->Find("NotEnough");
    // The hints share one place on the right page. AddGrids uses this one again for the dish grid,
    // and puts its own hint at the same place.
    controller._deny = AddHint(book.Right, "Deny", kHintPlace, "還做不了");
    controller.fxFullHint = AddHint(book.Right, "Full", kHintPlace, "吃不下了");
    // AddStomach fills this, so it must run before the Book is returned.
    Cells stomach;
    controller._buffesUI = AddStomach(book, stomach);
    controller._FlyingItemManager2 = AddFlights(book, {620, 60}, {200, kStomachTop});
    controller.UITimeSlow = book.Root.Add<UITimeSlow>();
    return {book, dishes, stomach, controller};
}

// Adds a grid that the player controls with keys. It is in front of the pages, and has its own cursor.
template <class Grid>
Grid& AddGrid(const Book& book, std::string_view name, const Cells& cells, int columns) {
    auto& grid = AddStretched(book.Paper.Paper, name).Add<Grid>();
    AddCursor(book.Paper, grid, cells, columns);
    return grid;
}

// Creates both grids first and links them afterwards, because the stomach grid refers to the dish
// grid, and both share the manager and the comparisons.
BuffBookStep& AddGrids(const Book& book) {
    Object& paper = book.Paper.Paper;
    auto& manager = paper.Add<BuffBookNavigationManager>();
    auto& dishes = AddGrid<BuffbookControllerDownToRemoveBuffes>(book, "DishKeys", book.Dishes,
                                                                 BuffbookController::kColumns);
    auto& stomach =
        AddGrid<UINavigation2DBuffes>(book, "StomachKeys", book.Stomach, redev::BuffesList::kSlots);
    dishes.BuffbookController = book.Controller;
    dishes.Comparisons = stomach.Comparisons = AddComparisons(book.Paper.Right);
    dishes.alreadHas = AddHint(book.Paper.Right, "Already", kHintPlace, "你的胃拒絕相同的料理");
    dishes.deny = book.Controller._deny;
    stomach.BuffUIManager = book.Controller._buffesUI;
    stomach.BuffDetail = book.Controller._detailer;
    stomach.Book = dishes;
    dishes.BuffBookNavigationManager = stomach.BuffBookNavigationManager = manager;
    // The left page and the stomach row get the manager's own indices, so the mouse and the keys
    // use the same numbers for the two halves.
    book.Paper.Left.Add<BuffBookNavigationCellForMouse>().Index = BuffBookNavigationManager::kBook;
    book.Controller._buffesUI->Owner().Add<BuffBookNavigationCellForMouse>().Index =
        BuffBookNavigationManager::kStomach;
    manager.Book = dishes;
    manager.Buffes = stomach;
    RefreshOnTurn(*book.Controller.BuffListDisplayer->Pager, dishes);

    // The step is beside the book's root and not inside it. It switches that root on and off, and
    // inside it would be switched off together with the page.
    Object& object = host::CreateObject("BuffBookStep", book.Paper.Root.Parent());
    object.Add<redev::FxGameObject>().TheGameObject = book.Paper.Root;
    auto& step = object.Add<BuffBookStep>();
    step.FxAnimator = object.Add<FxManager>();
    step.ToggleON = AddSound(object, "Opens", "event:/UISfx/CookBookOpen");
    step.ToggleOff = AddSound(object, "Closes", "event:/UISfx/CookBookClose");
    step.UITimeSlow = book.Controller.UITimeSlow;
    step.BuffUIManager = book.Controller._buffesUI;
    step.BuffBookNavigationManager = manager;
    // PagerNewHint gets its page data through this component, so the component needs the list
    // first. The two marks are at x 112 and 358 and at y 468, which is 6 below the top of the
    // pager.
    step.GotoNewPageBuffListDisplayer = paper.Add<GotoNewPageBuffListDisplayer>();
    step.GotoNewPageBuffListDisplayer->BuffListDisplayer = book.Controller.BuffListDisplayer;
    step.PagerNewHint = paper.Add<PagerNewHint>();
    step.PagerNewHint->GotoNewPageBuffListDisplayer = step.GotoNewPageBuffListDisplayer;
    step.PagerNewHint->Pre =
        AddMark(book.Paper.Left, "NewBefore", "ui/new", {112, kDishPagerTop + 6}, {30, 30});
    step.PagerNewHint->Next =
        AddMark(book.Paper.Left, "NewBehind", "ui/new", {358, kDishPagerTop + 6}, {30, 30});
    // The controller and the manager both get the step here, because it doesn't exist when they
    // are made.
    manager.BuffBookStep = book.Controller._step = step;
    return step;
}

}  // namespace

FlowStep& BuildBuffBookAlone(Object& canvas) {
    const Book book = BuildBook(canvas, "BuffBookAlone");
    // The cursor takes its size from the first dish cell and is 14 larger in both directions, so
    // its border shows around the cell.
    const Vec2 size = book.Dishes[0]->Get<host::Rect>()->Size() + Vec2{14, 14};
    Object& cursor = host::CreateRect("Cursor", &book.Paper.Root, size).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    book.Controller.Cursor = cursor;
    // Without AddGrids there is no BuffBookStep, so the controller gets the notebook's plain step.
    book.Controller._step = AddStep(book.Paper);
    return *book.Controller._step;
}

FlowStep& BuildBuffBook(Object& canvas) {
    // The temporary Book lasts until AddGrids returns. The step belongs to a scene object and not
    // to the Book, so the returned reference stays valid after that.
    return AddGrids(BuildBook(canvas, "BuffBook"));
}

}  // namespace content
