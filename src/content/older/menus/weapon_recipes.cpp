/*
 * Builds the menu in which the player looks through the recipes of weapons. The small builders
 * each make one part of the left page and return its component, whose fields already point at the
 * pictures and texts that it will fill. `BuildWeaponRecipes` collects these components in the list
 * controller, hands the controller and the details on the right page to the navigator, and lays
 * the cursor over the rows. The rows hold only placeholders and empty texts at this point.
 */
#include "content/older/menus/weapons.h"
#include "host/ui/layout.h"
#include "ui/framework/older_grid_cursor.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/weapon_recipe_list.h"

// Weapons in rows, below a title for each kind of weapon. Each row shows the weapon's ingredients and its
// price. The chosen weapon is on the right.
namespace content {

using host::Object;
using host::Ref;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr int kRows = 5, kMostKinds = 4;  // kMostKinds: how many kinds of ingredients fit into a row
constexpr Vec2 kRow{490, 64}, kHeading{490, 26};

// Adds the ingredients to a row. They are in one line, each with its icon and number.
BuffBook::IngredientsUI& AddSmallIngredients(Object& row) {
    // The number starts at 28 and is 36 wide, so it ends exactly at the cell's width of 64. The
    // cells have no gap, so a wider number would run into the next icon.
    constexpr Vec2 kCell{64, 24};
    const PathPart parts[] = {
        {"Icon", {0, 0}, {24, 24}, "ui/dish_unknown"},
        {"Number", {28, 0}, {36, 24}, "", 0, 17, kInk, TextAlign::Left},
    };
    // Four cells of 64 make the list 256 wide. It starts at 78, below the name, and ends at 334,
    // which leaves 50 before the price at 384.
    Object& list = Add(row, "Ingredients", {78, 33}, {kCell.x * kMostKinds, kCell.y});
    for (Object* made : AddCells(list, {.Size = kCell, .Columns = kMostKinds, .Gap = {}}, parts)) {
        auto& cell = made->Add<BuffBook::IngredientCell>();
        cell.Icon = made->Find("Icon")->Get<host::Image>();
        cell.Number = made->Find("Number")->Get<host::Text>();
        cell.Enough = ColorPreset::Enough;
        cell.NotEnough = ColorPreset::Shortage;
    }
    return list.Add<BuffBook::IngredientsUI>();
}

UI::ExpPrice& AddPrice(Object& row) {
    Object& slip = Add(row, "Price", {384, 15}, {98, 34});
    Draw(slip, "ui/dark_slip", kSlipBorder);
    Draw(Add(slip, "Sign", {6, 4}, {26, 26}), "fx/exp");
    auto& price = slip.Add<UI::ExpPrice>();
    price.PriceNumber = AddLabel(slip, "Number", {32, 0}, {58, 34}, {}, 20, TextAlign::Right);
    price.Enough = ColorPreset::Exp;
    price.NotEnough = ColorPreset::Shortage;
    return price;
}

UI::WeaponRow& AddRow(Object& column) {
    Object& object = host::CreateRect("Row", &column, kRow).Owner();
    Draw(object, "ui/slip", kSlipBorder);
    auto& row = object.Add<UI::WeaponRow>();
    row.Icon = Draw(Add(object, "Icon", {10, 4}, {56, 56}), "ui/dish_unknown");
    row.Icon->KeepAspect = true;
    row.Name = AddLabel(object, "Name", {78, 7}, {300, 26}, {}, 20);
    row.Ingredients = AddSmallIngredients(object);
    row.Price = AddPrice(object);
    Object& slashes = AddStretched(object, "Slashes");
    row.SlashesGroup = slashes;
    // The slashes start at 20, 130, 240 and 350. Each is 120 wide, so neighbours overlap by 10,
    // and with their alternating tilts they form one jagged stroke.
    for (int i = 0; i < 4; ++i) {
        Object& slash = Add(slashes, "Slash", {20 + 110 * static_cast<float>(i), 30}, {120, 6});
        slash.SetLocalAngles({0, 0, i % 2 ? 8.0f : -7.0f});
        slash.Add<host::Image>().Tint = kAccentShade.WithAlpha(0.6f);
        row.Slashes.emplace_back(slash);
    }
    return row;
}

UI::WeaponSectionHead& AddHeading(Object& column) {
    Object& object = host::CreateRect("Heading", &column, kHeading).Owner();
    auto& heading = object.Add<UI::WeaponSectionHead>();
    heading.Name = Write(object, "", 20, TextAlign::Left);
    heading.Name->Tint = kAccentShade;
    return heading;
}

}  // namespace

FlowStep& BuildWeaponRecipes(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponRecipes", "武器");
    // Five rows of 64, five headings of 26 and nine gaps of 3 need 477, so 500 is enough even with
    // a heading for each row. A sixth pair would need 573.
    Object& column = Add(book.Left, "Rows", {0, 52}, {kRow.x, 500});
    auto& lines = column.Add<host::LineLayout>();
    lines.Vertical = true;
    lines.Spacing = 3;
    auto& list = book.Left.Add<UI::WeaponRecipeListUIController>();
    list.Pager = AddPager(book.Left);
    Cells rows;
    for (int i = 0; i < kRows; ++i) {
        list.WeaponRows.emplace_back(AddRow(column));
        list.WeaponSectionHeads.emplace_back(AddHeading(column));
        rows.push_back(&list.WeaponRows.back()->Owner());
    }
    auto& grid = AddStretched(book.Paper, "Keys").Add<UI::WeaponRecipeListNavigator>();
    grid.WeaponRecipeListUIController = list;
    grid.WeaopnDataDetail = AddWeaponDetails(book.Right);
    grid.DenyFx = AddHint(book.Right, "Deny", {0, 380}, "素材不足");
    grid.Flights = AddFlights(book, {200, 300}, {770, 490});
    AddHeldWeapon(book.Right, {158, 450}, true);
    AddHeldWeapon(book.Right, {258, 450}, false);
    AddCursor(book, grid, rows, 1);
    // The result of `Get` isn't checked, so the component must already be on the grid's object.
    // Keep this below `AddCursor`.
    grid.Owner().Get<CursorIndexerTransforms>()->Lerping = 0.2f;
    RefreshOnTurn(*list.Pager, grid);
    return AddStep(book);
}

}  // namespace content
