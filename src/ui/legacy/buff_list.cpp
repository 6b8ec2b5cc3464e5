/*
 * Builds the list of dishes, cuts it into pages and fills the cells, marks and texts that show
 * them. GetAllBuffes rebuilds the shared list _all, BuffListDisplayer::Refresh passes its size to
 * the pager, and BuffesThisPage returns the part for the current page. That part is a view into
 * _all, so it must not be kept across another GetAllBuffes. Availability and views are stored in
 * the recipe records: the code copies a record, changes the copy and writes it back with Update.
 */
#include "ui/legacy/buff_list.h"

#include "cuisine/older/hero_modules.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "ui/legacy/page_grid.h"

namespace redev::quastel::BuffBook {
namespace {

RecipeRecords& Records() {
    return Game().CookbookRecipesRecords();
}

// Labels are optional: a layout without one of them leaves its reference null, and the text is
// dropped.
void Say(const Ref<Text>& label, std::string_view words) {
    if (label) {
        ShowTranslated(*label, words);
    }
}

// Gives null past the end, so a page with five dishes leaves the sixth and later cells empty.
template <class List>
std::shared_ptr<BuffRecipe> At(const List& recipes, size_t i) {
    return i < recipes.size() ? recipes[i] : nullptr;
}

}  // namespace

dishes::BuffRefresher* EffectsOfDishes() {
    return FindOnce<dishes::BuffRefresher>(true).Get();
}

// Does nothing if there is no BuffRefresher to be found, so callers needn't check for one.
void RefreshEffects() {
    if (dishes::BuffRefresher* effects = EffectsOfDishes()) {
        effects->Refresh();
    }
}

// Availible is computed from the member Recipe, because the parameter has already been moved from.
// This relies on Recipe being declared before Availible in the class.
BuffStatus::BuffStatus(std::shared_ptr<BuffRecipe> recipe, bool selected)
    : Recipe(std::move(recipe)), Availible(Recipe && Recipe->Recipe().Availible()), Selected(selected) {}

// --- The list ---

void BuffCell::Fields(FieldList& fields) {
    fields.Add("_icon", _icon).Add("_availible", _availible).Add("_beta", _beta);
    fields.Add("Equiped", Equiped).Add("Controller", Controller).Add("Index", Index);
}

// Accepts a status without a recipe: the icon is then hidden, and the beta and eaten marks are
// off.
void BuffCell::Refresh(const BuffStatus& status) {
    const BuffRecipe* recipe = status.Recipe.get();
    _icon->Owner().SetActive(recipe);
    _icon->Look = recipe ? recipe->Icon() : nullptr;
    _beta->SetIsPlaying(recipe && recipe->BetaOnly);
    _availible->SetIsPlaying(status.Availible);
    Equiped->Toggle(recipe && Game().Buffes().Contains(recipe->Buff.get()));
}

void BuffCell::Select() {
    if (Controller) {
        Controller->SelectCell(Index);
    }
}

void BuffListDisplayer::Fields(FieldList& fields) {
    fields.Add("Cells", Cells).Add("UINavigation2D", UINavigation2D).Add("Pager", Pager);
}

// Marks dishes as new if the hero can now cook them for the first time. Only the older lists show these
// marks, so it is enough to update them when this list opens.
void BuffListDisplayer::OnEnable() {
    GetAllBuffes();
    for (const auto& recipe : _all) {
        RecipeRecord record = Records().Find(*recipe);
        // Only the first time counts. Once a dish is marked as available, running out of
        // ingredients doesn't take that back here, and getting them again doesn't make it new
        // again.
        if (!record.Available && recipe->Recipe().Availible()) {
            record.SetToAvailable();
            Records().Update(record);
        }
    }
    Refresh();
}

// Null entries are dropped here, so code that walks the list can dereference each recipe. Beta
// dishes are kept only if the game runs as a beta. If no recipes are registered, the list is
// empty.
void BuffListDisplayer::GetAllBuffes() {
    _all.clear();
    if (const AllBuffRecipes* recipes = AllBuffRecipes::Registered()) {
        std::ranges::copy_if(*recipes, std::back_inserter(_all), [](const auto& recipe) {
            return recipe && (!recipe->BetaOnly || QSManager::Instance->Beta);
        });
    }
}

void BuffListDisplayer::Refresh() {
    GetAllBuffes();
    // Without usable cells from the scene data, the list takes the BuffCells found below its own
    // object.
    if (!IsValid(Cells)) {
        std::vector<BuffCell*> cells;
        Owner().CollectBelow(cells, true);
        Cells.assign(cells.begin(), cells.end());
    }
    // The pager needs the new totals before BuffesThisPage reads its current page in the loop
    // below.
    Pager->SetTotalPages(CountOf(_all), CountOf(Cells));
    Pager->Refresh();
    // Without a navigation grid, the first cell counts as the selected one.
    const int selected = UINavigation2D ? UINavigation2D->Index() : 0;
    for (int i = 0; const Ref<BuffCell>& cell : Cells) {
        cell->Refresh({At(BuffesThisPage(), i), i == selected});
        ++i;
    }
}

std::span<const std::shared_ptr<BuffRecipe>> BuffListDisplayer::BuffesThisPage() const {
    // With 30 dishes and 12 cells, page 2 starts at 24 and holds min(12, 6) = 6 dishes. Page 3
    // would start at 36, which is cut to 30, so the result is empty instead of reading past the
    // end.
    const size_t first = std::min(_all.size(), Pager->CurrentPage * Cells.size());
    return std::span(_all).subspan(first, std::min(Cells.size(), _all.size() - first));
}

// --- Colours and icons on the same cells ---

void RecipeCellsBuffList::Fields(FieldList& fields) {
    fields.Add("RecipeCells", RecipeCells).Add("BuffListDisplayer", BuffListDisplayer);
}

void RecipeCellsBuffList::Refresh() {
    BuffListDisplayer->Refresh();
    auto& datas = RecipeCells->Datas;
    // Resets one entry for each cell, so that cells after the last dish don't keep data from the
    // previous page.
    datas.assign(BuffListDisplayer->Cells.size(), {});
    for (size_t i = 0; const auto& recipe : BuffListDisplayer->BuffesThisPage()) {
        datas[i++] = recipe->Recipe();
    }
    RecipeCells->Refresh();
}

void BuffInCell::Refresh() {
    const RecipeRecord record = BuffRecipe ? Records().Find(*BuffRecipe) : RecipeRecord{};
    // A dish is new from the time it can be cooked until its first counted view. A cell without a
    // recipe is judged by a default record.
    New->Toggle(record.Available && record.ViewCount < 1);
}

void BuffInCells::Refresh() {
    for (size_t i = 0; i < Cells.size(); ++i) {
        // Cells beyond the end of buffRecipes keep their old recipe, so a caller that wants them
        // empty must pad the list with nulls, as the method below does.
        if (i < buffRecipes.size()) {
            Cells[i]->BuffRecipe = buffRecipes[i];
        }
        Cells[i]->Refresh();
    }
}

void BuffInCellsDataForBuffListDisplayer::Fields(FieldList& fields) {
    fields.Add("BuffListDisplayer", BuffListDisplayer).Add("BuffInCells", BuffInCells);
}

void BuffInCellsDataForBuffListDisplayer::Refresh() {
    BuffListDisplayer->Refresh();
    // With 12 cells and 5 dishes, the last 7 entries stay null. The copy always fits, because a
    // page never holds more dishes than there are cells.
    BuffInCells->buffRecipes.assign(BuffListDisplayer->Cells.size(), nullptr);
    std::ranges::copy(BuffListDisplayer->BuffesThisPage(), BuffInCells->buffRecipes.begin());
    BuffInCells->Refresh();
}

// Reads the current page without refreshing the list, so the list has to be up to date already.
// BuffbookController::Refresh takes care of this order.
void BuffbookCellNewDisplayer::Refresh() {
    if (const auto* list = Owner().GetAbove<BuffListDisplayer>()) {
        if (auto recipe = At(list->BuffesThisPage(), Index)) {
            fxManager->Toggle(Records().Find(*recipe).IsNew());
        }
    }
}

// --- The column ---

void BuffRecipeDetailDisplayer::Fields(FieldList& fields) {
    fields.Add("_name", _name).Add("_buffDescription", _buffDescription).Add("_description", _description);
    fields.Add("_icon", _icon).Add("_Bufficon", _Bufficon).Add("_defaultIcon", _defaultIcon);
    fields.Add("BuffDetailIngredientsUI", BuffDetailIngredientsUI);
}

void BuffRecipeDetailDisplayer::Refresh() {
    // Everything goes back to placeholders first, since a locked dish returns early and would
    // otherwise show the texts of the one before.
    for (const Ref<Text>& label : {_name, _buffDescription, _description}) {
        Say(label, kNone);
    }
    _icon->Look = _Bufficon->Look = _defaultIcon;
    _icon->Tint = Color(0, 0, 0);
    // No dish at all is treated like a locked one.
    const bool isLocked = !recipe || !recipe->Recipe().InfoUnlocked();
    IngredientsUI& ingredients = *BuffDetailIngredientsUI;
    ingredients.Hide = isLocked;
    ingredients.Owner().SetActive(true);
    if (isLocked) {
        ingredients.Recipe.Name.clear();
        ingredients.Refresh();
        return;
    }
    ingredients.Recipe.Name = recipe->AssetName;
    ingredients.Recipe.SetIngredients(recipe->Ingredients());
    ingredients.Refresh();
    Say(_name, recipe->Name()->Text());
    Say(_buffDescription, recipe->ItemData->DescriptionText());
    Say(_description, recipe->BuffDescription.Text());
    _icon->Look = recipe->Icon();
    _icon->Tint = Color();
    _Bufficon->Look = recipe->Buff->Icon();
    // Counts a view only when the dish changes, not on each refresh. A locked dish returns before
    // _last is set, so going from dish A to a locked one and back to A counts as one view.
    if (recipe != _last) {
        RecipeRecord record = Records().Find(*recipe);
        ++record.ViewCount;
        Records().Update(record);
    }
    _last = recipe;
}

void UINavigation2DNavigationHorizontalBuffbook::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("BuffListDisplayer", BuffListDisplayer).Add("RecipeCells", RecipeCells);
    fields.Add("BuffRecipeDetailDisplayer", BuffRecipeDetailDisplayer);
    fields.Add("BuffInCellsDataForBuffListDisplayer", BuffInCellsDataForBuffListDisplayer);
}

void UINavigation2DNavigationHorizontalBuffbook::Refresh() {
    // Makes the list take its selected cell from this grid's index when it refreshes.
    BuffListDisplayer->UINavigation2D = *this;
    TryGetValue(BuffListDisplayer->BuffesThisPage(), Index(), BuffRecipeDetailDisplayer->recipe);
    BuffRecipeDetailDisplayer->Refresh();
    RecipeCells->Refresh();
    // Comes after the detail column, which may just have counted the first view. The new mark of
    // the selected dish thus goes out in the same refresh.
    BuffInCellsDataForBuffListDisplayer->Refresh();
}

void UINavigation2DNavigationHorizontalBuffbook::ScrollDown() {
    // Turns a page instead of moving between rows. The list is refreshed afterwards because its
    // cells depend on the pager's current page.
    BuffListDisplayer->Pager->NextPage();
    BuffListDisplayer->Refresh();
}
void UINavigation2DNavigationHorizontalBuffbook::ScrollUp() {
    BuffListDisplayer->Pager->PrePage();
    BuffListDisplayer->Refresh();
}

void UINavigation2DNavigationHorizontalBuffbook::Debug_Delete() {
    if (const auto& recipe = BuffRecipeDetailDisplayer->recipe) {
        Records().Update(RecipeRecord{.RecipeName = recipe->Key()});
        // The item must go too: UpdateRecipeRecord looks for this key, and while it is there the
        // dish skips the first-making scene.
        Game().ImportantItems().Remove(recipe->ItemData->Key());
    }
}

}  // namespace redev::quastel::BuffBook
