/*
 * Builds the objects of a cooking page and hands them to a CuisineUI component, which gets
 * references to what is built here and does not search for it. BuildCuisinePage makes the notebook
 * first, because its root, left half and right half are the parents of what follows. The helpers
 * then fill in the bookmarks, the two grids on the left and the details on the right, and each
 * stores its results in the same page object. The parts of cells are found by name, so the tables
 * of parts and the code that reads them must agree.
 */
#include "content/older/menus/dishes.h"
#include "content/pages/page_templates.h"
#include "host/animation/clip.h"
#include "progress/name_records.h"
#include "ui/legacy/cuisine_page.h"

// The first cooking page. On the left are the dishes, the hero's stomach, and bookmarks that stick out. On
// the right are the details of the chosen dish.
namespace content {

using host::Clip;
using host::Image;
using host::Object;
using host::Rect;
using host::TextAlign;
using host::Vec2;
using redev::quastel::UI::CuisineUI;

namespace {

constexpr Vec2 kCell{64, 62}, kSlot{50, 50};

// AddLists looks up these parts by name, so a part that is renamed here must also be renamed
// there.
const PathPart kDishParts[] = {
    {"Frame", {}, kCell, "ui/dish_cell"},
    {"Icon", {8, 5}, {48, 48}, "ui/dish_unknown"},
    {"Recommanded", {-6, -6}, {76, 74}, "ui/dish_chosen"},
    {"Equipt", {}, kCell, "ui/dish_eaten"},
    {"New", {44, -6}, {24, 24}, "ui/new"},
};
const PathPart kSlotParts[] = {
    {"Back", {}, kSlot, "ui/slip", kSlipBorder},
    {"Icon", {6, 5}, {38, 38}, "ui/dish_unknown"},
    {"DeletingHint", {34, -8}, {24, 24}, "ui/close"},
};

template <class T>
host::Ref<T> Part(const Object& object, std::string_view name) {
    // The object must have a child with this name, because the result of Find is used without a
    // test for null.
    return object.Find(name)->Get<T>();
}

// Adds the bookmarks. The chosen one sticks out farther.
void AddTabs(const Notebook& book, CuisineUI& page) {
    host::AnimatorPlan plan("Older bookmark");
    // Both clips begin at the same scale, so a bookmark grows smoothly from its resting size to
    // full size in 0.1 seconds when it is chosen.
    plan.State("Deactive", KeepClip(Clip("Older bookmark rests").Scale("", {{0, {0.8f, 0.9f}}})));
    plan.State("Active",
               KeepClip(Clip("Older bookmark chosen").Scale("", {{0, {0.8f, 0.9f}}, {0.1f, {1, 1}}})));
    for (int i = 0; i < CuisineUI::kTabs; ++i) {
        // Pictures and numbers count from 1, but the entries of Tabs count from 0. The third
        // bookmark has i = 2, uses "ui/bookmark_3" and is placed at a height of 90 + 76 * 2 = 242.
        const std::string number = std::to_string(i + 1);
        Object& tab = Add(book.Paper, "Tab", {-46, 90 + 76 * static_cast<float>(i)}, {74, 62});
        Draw(tab, "ui/bookmark_" + number).TakesPointer = false;
        Write(Add(tab, "Number", {6, 8}, {50, 44}), number, 32).TakesPointer = false;
        AnimatePage(tab, plan);
        page.Tabs.emplace_back(tab.Get<host::Animator>());
    }
}

void AddLists(const Notebook& book, CuisineUI& page) {
    const Cells dishes = AddCells(book.Left,
                                  {.Place = {8, 52},
                                   .Size = kCell,
                                   .Columns = CuisineUI::kColumns,
                                   .Rows = CuisineUI::kRows,
                                   .Gap = {5, 3}},
                                  kDishParts);
    // The group goes on the common parent of the cells, which is reached through the first cell.
    // The grid therefore needs at least one cell.
    page.CellGroup = dishes[0]->Parent()->Add<redev::Cells>();
    for (Object* cell : dishes) {
        page.CellGroup->All.emplace_back(cell->Add<redev::Cell>());
        // These values are assigned by position, in an order that differs from kDishParts. Four of
        // them are images of the same type, so a swap would compile and show the wrong picture.
        page.CusineCells.push_back({cell->Get<Rect>(), Part<Image>(*cell, "Icon"),
                                    Part<Image>(*cell, "Frame"), Part<Image>(*cell, "Equipt"),
                                    Part<Image>(*cell, "New"), Part<Image>(*cell, "Recommanded")});
    }
    // The slots advance by 50 + 19 = 69 points, just like the dishes with 64 + 5. They start (64 -
    // 50) / 2 = 7 points farther right, so each slot is centred on a column of dishes.
    const Cells stomach = AddCells(
        book.Left, {.Place = {15, 528}, .Size = kSlot, .Columns = redev::BuffesList::kSlots, .Gap = {19, 0}},
        kSlotParts);
    for (Object* slot : stomach) {
        page.StomachFoods.push_back(
            {slot->Get<Rect>(), Part<Image>(*slot, "Icon"), Part<Image>(*slot, "DeletingHint")});
    }
}

// The place is fixed here, so the two slips that AddDetails makes cover each other while both are
// active.
Object& AddSlip(Object& page, std::string_view name, std::string_view picture, std::string_view words) {
    Object& slip = Add(page, name, {120, 536}, {250, 50});
    WriteSlip(slip, picture, words);
    return slip;
}

void AddDetails(Object& right, CuisineUI& page) {
    page.Icon = Draw(Add(right, "Icon", {0, 0}, {130, 130}), "ui/dish_unknown");
    page.Name = AddLabel(right, "Name", {144, 0}, {280, 78}, {}, 30);
    page.Name->Style.Serif = true;
    page.ExpRequired = AddNumber(right, "Price", "fx/exp", {144, 88}, 150);
    page.ExpGroup = *page.ExpRequired->Owner().Parent();
    page.MyExp = AddNumber(right, "MyExp", "fx/exp", {340, 88}, 150);
    page.Description = AddParagraph(right, "Description", {0, 146}, {490, 150});

    redev::quastel::BuffBook::IngredientsUI& rows = AddIngredients(right, {0, 304}, 5);
    // The rows are the children of the first child of the object that AddIngredients returns, so
    // this loop depends on that structure.
    for (Object* row : rows.Owner().Child(0)->Children()) {
        page.IngredientCells.push_back({*row, Part<Image>(*row, "Icon"), Part<host::Text>(*row, "Number"),
                                        Part<host::Text>(*row, "Total"), Part<host::Text>(*row, "Name")});
    }
    // This panel starts at the same place as the ingredient rows and covers them while both are
    // active.
    Object& unlocker = Add(right, "Unlocker", {0, 304}, {490, 72});
    Draw(unlocker, "ui/slip", kSlipBorder);
    page.UnlockerHint = unlocker;
    page.UnlockerIcon = Draw(Add(unlocker, "Icon", {14, 8}, {54, 54}), "ui/dish_unknown");
    page.UnlockerName = AddLabel(unlocker, "Name", {80, 8}, {300, 54});
    AddLabel(unlocker, "Hint", {384, 8}, {90, 54}, "？？？", 26, TextAlign::Right).Tint = kAccentShade;
    page.NotEnouthIngredients = AddSlip(right, "NotEnouthIngredients", "ui/grey_slip", "素材不足");
    page.Cook = AddSlip(right, "Cook", "ui/red_slip", "烹調！");
}

}  // namespace

redev::quastel::FlowStep& BuildCuisinePage(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "Cuisine", "料理");
    auto& page = host::CreateObject("CuisineUI", &canvas).Add<CuisineUI>();
    page._root = book.Root;
    AddTabs(book, page);
    AddLists(book, page);
    AddDetails(book.Right, page);
    // The cursor is created after the grids, and it ignores the pointer so that the cell below it
    // can still be clicked.
    page.Cursor = host::CreateRect("Cursor", &book.Root, kCell);
    // The frame has no fixed border, so it is thinner on smaller cells.
    Draw(page.Cursor->Owner(), "ui/cursor").TakesPointer = false;
    return page;
}

}  // namespace content
