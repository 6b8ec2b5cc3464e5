/*
 * Builds the page of dishes by pairing paths in the template with functions that return what to
 * show there: a picture, a color, a text or whether the object is visible. The constructor adds
 * the stomach, the grid of a chapter and the details, then the layout for the cursor and the
 * actions for confirming and hovering. The link between these parts is CuisineData::Selected.
 * Hovering over a dish in the grid or the stomach writes it, and the details and the marks in the
 * cells read it.
 */
#include "engine/extension.h"
#include "framework/text.h"
#include "progress/game_manager.h"
#include "progress/recipe_states.h"
#include "progress/user_status.h"
#include "ui/status_book/older/book_cells.h"
#include "ui/status_book/older/dish_rules.h"
#include "ui/status_book/older/ingredient_cells.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/ui_pages.h"

// Connects the objects of a book's template with what they show. Paths are relative to the canvas of the
// pages.
namespace pellorin {
namespace {

using Dish = CuisineDataBase;

// Returns `words()`, a text about the dish. Returns "???" if the dish is locked, and "--" if `dish` is null.
std::string TextOrPlaceholder(const Dish* dish, const std::function<std::string()>& words) {
    // Null is tested first, because IsLocked needs a dish. `words` runs only for an unlocked dish,
    // so the functions passed in can use the dish without a check of their own.
    return std::string(!dish ? UiPages::locked : dish->IsLocked() ? UiPages::LockedString : words());
}

}  // namespace

std::shared_ptr<DishCell> StomachCells() {
    // Looks up the current status at each call and returns a reference, so that the list isn't
    // copied.
    auto slot = std::make_shared<DishCell>([]() -> auto& { return UserStatus::Current().Stomach(); });
    slot->Add("Cover", [](const Dish* dish) { return dish ? dish->Icon() : nullptr; });
    slot->Add("Cover", [](const Dish* dish) { return dish != nullptr; });
    slot->Add("DeletingHint", [](const Dish* dish) { return dish && dish == CuisineData::Selected; });
    return slot;
}

std::shared_ptr<DishCell> DishCells(int chapter) {
    auto cell =
        std::make_shared<DishCell>([chapter]() -> auto& { return CuisineData::Chapters.at(chapter); });
    // The dish may be null in these functions, so each of them has to supply a value for that
    // case.
    cell->Add("Frame", [](Dish* dish) { return dish ? dish->FrameColor() : RecipeStates::UnavailableFrame; });
    cell->Add("Icon", [](const Dish* dish) { return GetCuisineIcon(dish ? dish->Key() : ""); });
    cell->Add("Icon", [](Dish* dish) { return dish ? dish->IconColor() : RecipeStates::Hidden; });
    cell->Add("Equpted", [](Dish* dish) { return dish && dish->IsEquipt(); });
    cell->Add("New", [](const Dish* dish) { return dish && dish->IsNewArrival(); });
    cell->Add("Recoomended", [](const Dish* dish) { return dish && dish == CuisineData::Selected; });
    return cell;
}

std::shared_ptr<UINode<Dish, IngredientPair3>> DishIngredients() {
    auto cell = std::make_shared<UINode<Dish, IngredientPair3>>([](Dish* dish) {
        // Only CuisineData brings ingredients here. For other kinds of dishes, and for null, the
        // cast gives null and there is no list.
        const auto* general = dynamic_cast<const CuisineData*>(dish);
        return general ? &general->Ingredients3 : nullptr;
    });
    cell->Add("Name", IngredientName, Shown::Localizing);
    cell->Add("Icon (6)", GetIcon);
    cell->Add("[Root]", [](const IngredientPair3* pair) { return pair && pair->Ingredient; });
    // A count of 0 leaves the text empty instead of showing a zero.
    cell->Add("Number", [](const IngredientPair3* pair) {
        return pair && pair->Count != 0 ? ToStringCache(pair->Count) : "";
    });
    cell->Add("Number", GetCountColor);
    cell->Add("Total", CountInBagText);
    return cell;
}

SmartCuisineUi2::SmartCuisineUi2(const std::string& root, int chapter)
    : _switch(std::make_shared<SwitchCuisineUiChapter>(chapter)) {
    const std::string book = root + "/Buffbook/Root/Book", labels = book + "/Labels",
                      list = book + "/PageList/Content",
                      slots = root + "/Buffbook/Buffes/BuffUIRoot/BuffUI/Cells";
    OpenSfx = "event:/UISfx/CookBookOpen";
    const std::string pager = book + "/PageList/Page";
    Add(slots, StomachCells());
    Add(list, DishCells(chapter),
        Pager2(pager + "/Arrow/Arrow Pre", pager + "/Arrow/Arrow Next", pager + "/CurrentPage",
               pager + "/ToatalPages"));
    AddDetail(book, chapter);

    NavigatorLayoutSibling layout({{labels, list}, {labels, slots}});
    layout.DefaultIndex.Column = chapter == 0 ? 1 : 0;
    Add(std::move(layout));
    NavigatorConfirmingStack steps;
    steps.Add(list, std::make_shared<ConfirmEat>());
    steps.Add(slots, std::make_shared<ConfirmStomach>());
    steps.Add(labels, _switch);
    Add(std::move(steps));
    NavigatorHover hover;
    for (const std::string& path : {list, slots}) {
        // Only the selection changes here. The details take the dish from it and not from the
        // cell.
        hover.Add<Dish>(path, [](Dish* dish) { CuisineData::Selected = dish; });
    }
    Add(std::move(hover));
}

void SmartCuisineUi2::AddDetail(const std::string& book, int chapter) {
    UINode<void, Dish> detail([] { return CuisineData::Selected; });
    // Gives null without a dish, so the bindings below only have to test the recipe itself.
    const auto recipe = [](const Dish* dish) { return dish ? dish->RequirdRecipe : nullptr; };
    const std::string page = book + "/PageDetail", locked = page + "/UnlockerInfor";

    detail.Add(book + "/Exp/Number", [](Dish*) { return ToStringCache(QSManager::Instance->UserData.Exp); });
    detail.Add(page + "/Icon", [](const Dish* dish) { return GetCuisineIcon(dish ? dish->Key() : ""); });
    // Without a dish the color is Known; Unknown is only for a locked dish.
    detail.Add(page + "/Icon", [](const Dish* dish) {
        return dish && dish->IsLocked() ? RecipeStates::Unknown : RecipeStates::Known;
    });
    detail.Add(
        page + "/Name",
        [](const Dish* dish) { return TextOrPlaceholder(dish, [dish] { return Translate(dish->Name); }); },
        Shown::Localizing);
    // Also visible without a dish, when the text inside is a placeholder. It disappears once the
    // dish is crafted.
    detail.Add(page + "/Exp", [](Dish* dish) { return !dish || !dish->IsCrafted(); }, Shown::GameObject);
    detail.Add(page + "/Exp/GameObject", [](const Dish* dish) {
        return TextOrPlaceholder(dish, [dish] { return ToStringCache(dish->ExpRequired); });
    });
    detail.Add(page + "/Exp/GameObject",
               [](const Dish* dish) { return dish ? dish->ExpColor() : RecipeStates::Unknown; });
    detail.Add(
        page + "/Description/Components",
        [](Dish* dish) { return TextOrPlaceholder(dish, [dish] { return dish->FormatedDescription(); }); },
        Shown::Localizing);
    // Only chapter 0 binds the visibility of the labels; in the other chapters this node doesn't
    // change it.
    if (chapter == 0) {
        detail.Add(book + "/Labels", [](Dish*) { return ShowLabels(); });
    }
    detail.Add(
        page + "/CookButton/NotEnouthIngredients", [](const Dish* dish) { return dish && !dish->CanCraft(); },
        Shown::GameObject);
    detail.Add(
        page + "/CookButton/Cook", [](Dish* dish) { return dish && dish->ShowCookButton(); },
        Shown::GameObject);
    detail.Add(locked + "/Head/UnlockerInfor (1)", [recipe](const Dish* dish) -> const Picture* {
        return recipe(dish) ? recipe(dish)->IconSprite() : nullptr;
    });
    detail.Add(
        locked + "/Text",
        [recipe](const Dish* dish) { return recipe(dish) ? recipe(dish)->LockingMessage() : ""; },
        Shown::Localizing);
    if (chapter != 0) {
        const std::string upgrade = page + "/UpgradeRoot";
        // For a chosen dish this is the opposite of the condition for Exp above, so the page shows
        // either the Exp part or the upgrade, but not both.
        detail.Add(upgrade, [](Dish* dish) { return dish && dish->IsCrafted(); });
        detail.Add(
            upgrade + "/Price", [](Dish* dish) { return dish && dish->ShowPrice(); }, Shown::GameObject);
        detail.Add(
            upgrade + "/Price/Value", [](Dish* dish) { return dish ? dish->UpgradePriceInString() : ""; },
            Shown::Localizing);
        detail.Add(upgrade + "/Price/Value",
                   [](Dish* dish) { return dish ? dish->UpgradePriceColor() : RecipeStates::Unknown; });
    }
    detail.Add(locked, [](const Dish* dish) { return dish && dish->IsLocked(); }, Shown::GameObject);
    detail.Add(page + "/Ingredients", DishIngredients());
    // A crafted dish hides its ingredients, and one that isn't crafted shows them only if it is
    // revealed. For a dish that is neither, this is false || (true && false), so the part is
    // hidden. Without a dish it stays visible.
    detail.Add(
        page + "/Ingredients", [](Dish* dish) { return !dish || (!dish->IsCrafted() && dish->IsRevealed()); },
        Shown::GameObject);
    Add(detail);
}

}  // namespace pellorin
