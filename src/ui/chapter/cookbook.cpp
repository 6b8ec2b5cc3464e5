/*
 * Runs the cookbook: it decides which recipes the player may see, and shows one of them together
 * with a grid of cells. `_recipes` holds the list for the present way of cooking, `_page` selects
 * the part of it in the cells, and `_current` is the recipe shown in detail. Clicks, keys and
 * labels change these three and then call CookbookController::Refresh, which redraws the book from
 * them. What the hero knows lies in `UserData.Cookbook`, and each redraw reads it again. Opening
 * the book first brings this record up to date, because the list depends on it.
 */
#include "ui/chapter/cookbook.h"

#include <algorithm>
#include <array>

#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "hero/hero_manager.h"
#include "host/input/input.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/recipe_states.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/older/hero_dock.h"
#include "ui/chapter/taught_recipe.h"

namespace redev::quastel::UI {
namespace {

constexpr Color kLocked{0, 0, 0, 1};

// Returns a copy. A change to it has no effect until it is handed to `Cookbook.Update`.
RecipeStatus StatusOf(Recipe& recipe) {
    return QSManager::Instance->UserData.Cookbook.Find(recipe);
}

// Returns true if the cookbook shows the name and the text of a dish. The hero must know the recipe and have
// used it at least once.
bool IsRevealed(const RecipeStatus& status) {
    return status.Unlocked && status.UsageCount > 0;
}

// Merges progress into the record, and never takes any away: a known recipe stays known, and a
// usage count of 5 stays 5. A count of 0 rises to 1 if the dish has been tried. The marks for new
// recipes stay as they are.
void WriteDown(Recipe& recipe, bool isKnown, bool isTried) {
    RecipeStatus status = StatusOf(recipe);
    status.Unlocked = status.Unlocked || isKnown;
    status.UsageCount = std::max(status.UsageCount, isTried ? 1 : 0);
    QSManager::Instance->UserData.Cookbook.Update(status);
}

// Adds the dishes that the hero has learned at newer stoves to the cookbook.
void WriteDownDishes() {
    // Recipes without a counterpart among the newer dishes are skipped and keep their record.
    for (const std::shared_ptr<Recipe>& recipe : AllRecipes()) {
        if (pellorin::CuisineDataBase* dish = pellorin::CuisineData::FindById(recipe->Key())) {
            WriteDown(*recipe, dish->IsRevealed(), dish->IsCrafted());
        }
    }
}

// Returns true if the hero's quick slots contain all ingredients.
bool IsAtHand(const Recipe& recipe) {
    const IDockHero* hero = IDockHero::Instance.Get();
    return hero && IInventoryExtension::Contains(hero->Dock().get(), recipe.Ingredients);
}

}  // namespace

// The mark plays while at least one recipe still has a "new" flag. RecipeCell::OnPointerDown
// clears these flags.
void CookbookButton::Refresh() {
    _New->SetIsPlaying(std::ranges::any_of(AllRecipes(), [](const auto& recipe) {
        const RecipeStatus status = StatusOf(*recipe);
        return status.NewUnlocked || status.NewPracticed;
    }));
}

// --- A recipe ---

void RecipeCell::Fields(FieldList& fields) {
    fields.Add("_inBeta", _inBeta).Add("_newPractice", _newPractice).Add("_newUnlocked", _newUnlocked);
    fields.Add("_Availible", _Availible).Add("_fx", _fx).Add("_icon", _icon).Add("_Cookbook", _Cookbook);
}

// Call this before `Refresh`: it ends the marks and clears the words, and `Refresh` starts again
// those that the recipe needs. The selection effect ends here only for an empty cell, because
// `Refresh` sets it for a filled one.
void RecipeCell::SetShowing(bool showing) {
    _showing = showing;
    _icon->Owner().SetActive(showing);
    for (const Ref<Fx>& mark : {_newPractice, _newUnlocked, _Availible}) {
        mark->End();
    }
    _inBeta->Words.clear();
    if (!showing) {
        _fx->End();
    }
}

void RecipeCell::Refresh(Recipe& recipe, bool selected) {
    _recipe = &recipe;
    const RecipeStatus status = StatusOf(recipe);
    // Known but never cooked. The picture then gets its own tint, between the black of a locked
    // recipe and the plain colours of a tried one.
    const bool isUntried = status.Unlocked && status.UsageCount <= 0;
    _icon->Look = recipe.Result.Icon();
    _icon->Tint = !status.Unlocked ? kLocked : isUntried ? pellorin::RecipeStates::NotPracticed : Color();
    _newPractice->SetIsPlaying(status.NewPracticed);
    _newUnlocked->SetIsPlaying(status.NewUnlocked);
    _Availible->SetIsPlaying(status.Unlocked && IsAtHand(recipe));
    _fx->SetIsPlaying(selected);
    _inBeta->Words = recipe.InBeta() ? "inBeta" : "";  // untranslated
}

void RecipeCell::OnPointerDown(const PointerEvent&) {
    if (_recipe) {
        RecipeStatus status = StatusOf(*_recipe);
        // The flags must be stored as cleared before the book turns to the recipe, because that
        // redraws the cells and the button from the stored status.
        status.NewUnlocked = status.NewPracticed = false;
        QSManager::Instance->UserData.Cookbook.Update(status);
    }
    // A filled cell opens its recipe and leaves the grid as it is. A press on an empty cell turns
    // back a page.
    if (_showing) {
        _Cookbook->PageWithoutChangeGrid(_recipe);
    } else {
        _Cookbook->PrePage();
    }
}

// --- A way of cooking ---

void Label::Fields(FieldList& fields) {
    fields.Add("Book", Book).Add("Method", Method).Add("New", New);
}

// Hides the label if its way of cooking has no visible recipes. CookbookController::TurnPages
// relies on this to skip empty ways.
void Label::Refresh() {
    New->End();
    CookbookController::UpdateRecipes(Method, _recipes);
    Owner().SetActive(!_recipes.empty());
}

void Label::OnPointerDown(const PointerEvent&) {
    Refresh();
    Book->GoToLabel(Method);
}

// --- The book ---

void CookbookController::Fields(FieldList& fields) {
    fields.Add("_CookbookButton", _CookbookButton).Add("Labels", Labels);
    fields.Add("NextPageHint", NextPageHint).Add("PrePageHint", PrePageHint);
    fields.Add("Root", Root).Add("Book", Book).Add("Title", Title).Add("Description", Description);
    fields.Add("RecipeDescription", RecipeDescription).Add("MethodName", MethodName);
    fields.Add("UnlockedCount", UnlockedCount).Add("MaxCount", MaxCount);
    fields.Add("CurrentPageText", CurrentPageText).Add("TotalPagesText", TotalPagesText);
    fields.Add("Icon", Icon).Add("Ingredients", Ingredients).Add("Cells", Cells).Add("Progress", Progress);
    fields.Add("NoneRecipe", NoneRecipe).Method("GetAllLabels", &CookbookController::GetAllLabels);
    fields.Method("GetAllCells", &CookbookController::GetAllCells);
}

void CookbookController::Update(float) {
    // If there are several books, the key works just for the one that `FindCookbook` returns,
    // which is also the one that `Teach` opens.
    if (KeyDown(KeyCode::B) && FindCookbook() == this) {
        SetShowing(!_showing);
    }
}

void CookbookController::GetAllLabels() {
    std::optional<std::vector<Ref<Label>>> found;
    Labels = GetComponentsInChildren(Owner(), found);
}
void CookbookController::GetAllCells() {
    std::optional<std::vector<Ref<RecipeCell>>> found;
    Cells = GetComponentsInChildren(Owner(), found);
}

CookbookController* CookbookController::FindCookbook() {
    return FindOnce<CookbookController>().Get();
}

void CookbookController::Teach(const std::shared_ptr<Recipe>& recipe) {
    if (!recipe) {
        return;
    }
    // This has to come first: a locked recipe can be missing from the book's list. Since the
    // recipe also counts as tried, its name and text are visible at once.
    WriteDown(*recipe, true, true);
    if (CookbookController* book = FindCookbook()) {
        book->ShowAt(*recipe);
    } else {
        TaughtRecipe::Open(recipe);
    }
}

// Opening resets the book to its first page, so the jump to the recipe must come afterwards.
void CookbookController::ShowAt(Recipe& recipe) {
    SetShowing(true);
    Page(&recipe);
}

// Closing twice does nothing, but opening an open book again updates its list and goes back to the
// first recipe of the present way of cooking.
void CookbookController::SetShowing(bool showing) {
    if (!showing && !_showing) {
        return;  // the book is already closed; every page that opens calls this function
    }
    _showing = showing;
    Root->Play(showing ? Up : Down);
    Book->Play(showing ? Open : Close);
    if (showing) {
        if (FlowManager* pages = FlowManager::Get()) {
            pages->HideOther(*this);
        }
        // Must run before `UpdateRecipes`, which leaves out some recipes while they are locked.
        WriteDownDishes();
        UpdateRecipes(_method);
        _page = 0;
        _current = RecipeAt(0);
        Refresh();
    }
}

// Opens a recipe and moves the grid to the page that contains it. Null leads to the empty
// placeholder page, and the grid isn't filled again.
void CookbookController::Page(Recipe* recipe) {
    PageWithoutChangeGrid(recipe);
    if (recipe) {
        UpdateRecipes(recipe->Method);
        // A recipe that isn't in the list has a negative index, which becomes page 0. If a page
        // had 12 cells, index 13 would be on page 1, since pages count from 0.
        _page = std::max(0, IndexOf(_recipes, recipe)) / CellsAPage;
        Refresh();
    }
}

// Shows a recipe without rebuilding `_recipes` or moving the page. For null, `NoneRecipe` takes
// its place, so that `_current` can be used without a check, and the emptied list clears the
// cells.
void CookbookController::PageWithoutChangeGrid(Recipe* recipe) {
    _current = recipe;
    if (!recipe) {
        _page = 0;
        _current = NoneRecipe.get();
        _recipes.clear();
    }
    _method = _current->Method;
    Refresh();
}

void CookbookController::GoToLabel(int method) {
    UpdateRecipes(method);
    if (!_recipes.empty()) {
        _page = 0;
    }
    _current = RecipeAt(0);
    Refresh();
}

int CookbookController::TotalPages() const {
    // Rounds up: with 12 cells a page, 12 recipes need one page and 13 need two. An empty list has
    // 0 pages.
    return (CountOf(_recipes) + CellsAPage - 1) / CellsAPage;
}

void CookbookController::TurnTo(int page) {
    // The lower limit is applied last, because an empty list makes the upper one -1. The page then
    // becomes 0.
    _page = std::max(0, std::min(page, TotalPages() - 1));
    _current = RecipeAt(_page * CellsAPage);
    Refresh();
}

// Turns within the present way of cooking if it can. Beyond the first or last page it goes on to
// the neighbouring visible label, and from the last label round to the first. With fewer than two
// visible labels it stays where it is.
void CookbookController::TurnPages(int step) {
    const int page = _page + step;
    if (page >= 0 && page < TotalPages()) {
        return TurnTo(page);
    }
    std::vector<int> ways;
    for (const Ref<Label>& label : Labels) {
        if (label->Owner().ActiveSelf()) {
            ways.push_back(label->Method);
        }
    }
    const int count = CountOf(ways);
    if (count > 1) {
        // Adding `count` keeps the number from becoming negative: with three labels, a step of -1
        // from the first gives (0 - 1 + 3) % 3 = 2, the last.
        GoToLabel(ways[(IndexOf(ways, _method) + step + count) % count]);
        // `TotalPages` counts the new list here, so this must follow `GoToLabel`. Turning back
        // enters the new way at its last page, as if leafing through one long book.
        TurnTo(step < 0 ? TotalPages() - 1 : 0);
    }
}

// Fills `recipes` with the visible recipes for a way of cooking. The pointers don't keep the
// recipes alive.
void CookbookController::UpdateRecipes(int method, std::vector<Recipe*>& recipes) {
    recipes.clear();
    for (const std::shared_ptr<Recipe>& recipe : AllRecipes()) {
        const bool isReleased = !recipe->InBeta() || QSManager::Instance->Beta;
        const bool isHidden = recipe->HideInCookbookWhenLocked && !StatusOf(*recipe).Unlocked;
        // Ways of cooking are bits: a recipe with `Method` 3 appears under both 1 and 2, and one
        // with 0 under none.
        if (isReleased && !isHidden && (recipe->Method & method)) {
            recipes.push_back(recipe.get());
        }
    }
    // Recipes that come later in `AllRecipes` stand first in the book.
    std::ranges::reverse(recipes);
}

void CookbookController::UpdateRecipes(int method) {
    _method = method;
    UpdateRecipes(method, _recipes);
}

// Returns `NoneRecipe` for an index outside the list, so callers compare with that instead of
// null.
Recipe* CookbookController::RecipeAt(int index) const {
    return GetOrDefault(_recipes, index, NoneRecipe.get());
}

// Returns the cell of the open recipe, or -1 if it isn't on this page. With 12 cells a page, index
// 14 is cell 2 on page 1, and -1 on page 0.
int CookbookController::SelectedCell() const {
    const int cell = IndexOf(_recipes, _current) - _page * CellsAPage;
    return cell >= 0 && cell < CellsAPage ? cell : -1;
}

// Returns false for an empty cell and changes nothing, which lets CookbookGrid::Refresh turn the
// page instead.
bool CookbookController::SelectCell(int cell) {
    Recipe* recipe = RecipeAt(_page * CellsAPage + cell);
    if (recipe == NoneRecipe.get()) {
        return false;
    }
    PageWithoutChangeGrid(recipe);
    return true;
}

// Redraws the whole book. `_current` must not be null. Details appear in two stages: ingredients
// as soon as the recipe is unlocked, name and texts after the dish has also been used once.
void CookbookController::Refresh() {
    _CookbookButton->Refresh();
    const RecipeStatus status = StatusOf(*_current);
    const bool isRevealed = IsRevealed(status);
    ShowNames(isRevealed);
    const std::array seconds{DescribedValue(_current->RequiringSeconds).Text};
    ShowTranslated(*RecipeDescription, isRevealed
                                           ? FormatText(pellorin::Translate(_current->Description), seconds)
                                           : std::string(Unknown));
    RefreshProgress();
    for (const Ref<Label>& label : Labels) {
        label->Refresh();
    }

    for (int i = 0; const Ref<Image>& slot : Ingredients) {
        const bool isShown = status.Unlocked && i < _current->Ingredients.Count();
        slot->Owner().SetActive(isShown);
        if (isShown) {
            slot->Look = _current->Ingredients[i]->Sprite;
        }
        ++i;
    }
    const pellorin::IngredientPairs3 pairs(_current->Ingredients);
    // These rows follow the number of `pairs`, not the number of ingredients that the slots above
    // use.
    for (int i = 0; i < CountOf(Sources); ++i) {
        const bool isShown = status.Unlocked && i < pairs.Count();
        Sources[i].Row->SetActive(isShown);
        if (isShown) {
            ShowTranslated(*Sources[i].Name, pellorin::Translate(pairs[i].Ingredient->Name));
            RefreshMonsterInfo(Sources[i].Drops, *pairs[i].Ingredient);
        }
    }
    Icon->Look = _current->Result.Icon();
    Icon->Tint = !status.Unlocked ? kLocked : isRevealed ? Color() : pellorin::RecipeStates::NotPracticed;
    ShowTranslated(*MethodName, pellorin::Translate(QSManager::GetMethodInfo(_method).LoneName));

    for (int i = 0; const Ref<RecipeCell>& cell : Cells) {
        Recipe* recipe = RecipeAt(_page * CellsAPage + i++);
        const bool isShown = recipe != NoneRecipe.get();
        cell->SetShowing(isShown);
        if (isShown) {
            cell->Refresh(*recipe, recipe == _current);
        }
    }
    CurrentPageText->Words = ToStringCache(_page + 1);
    TotalPagesText->Words = ToStringCache(TotalPages());
    // The hints tell only whether this way of cooking has more pages. `TurnPages` may still go on
    // to another label where they are hidden.
    PrePageHint->SetActive(_page > 0);
    NextPageHint->SetActive(_page < TotalPages() - 1);
}

void CookbookController::ShowNames(bool isRevealed) {
    ItemData& dish = *_current->Result.Data;
    ShowTranslated(*Title, isRevealed ? dish.Name().Text() : std::string(Unknown));
    ShowTranslated(*Description, isRevealed ? dish.DescriptionText() : std::string(Unknown));
}

void CookbookController::RefreshProgress() const {
    const auto all = AllRecipes();
    const auto isCounted = [](const auto& recipe) { return recipe->IsValid() && !recipe->InBeta(); };
    const auto isRevealed = [](const auto& recipe) { return IsRevealed(StatusOf(*recipe)); };
    const auto revealed = std::ranges::count_if(all, isRevealed);
    MaxCount->Words = ToStringCache(static_cast<int>(std::ranges::count_if(all, isCounted)));
    UnlockedCount->Words = ToStringCache(static_cast<int>(revealed));
    // Without recipes, the division would be 0 / 0, so the bar gets 0.
    Progress.Refresh(all.empty() ? 0 : static_cast<float>(revealed) / static_cast<float>(all.size()));
}

// --- Its keys ---

void CookbookGrid::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("Book", Book);
}

void CookbookGrid::Update(float dt) {
    // A click or a label may have changed the selection since the last frame, so the keys start
    // from the book's selected cell. Without one they start from cell 0.
    SetIndex(std::max(0, Book->SelectedCell()));
    UINavigationGrid::Update(dt);
}

// Opens the recipe in the cell that the keys have reached. If that cell is empty and directly
// follows the selected one, the page turns: from cell 4 to an empty cell 5 it does, to an empty
// cell 9 it doesn't.
void CookbookGrid::Refresh() {
    const bool isRightOfSelected = Index() == Book->SelectedCell() + 1;
    if (!Book->SelectCell(Index()) && isRightOfSelected) {
        NextPage();
    }
}

void CookbookGrid::TurnPages(int step) {
    Book->TurnPages(step);
    // The book has chosen a recipe on the new page, and the grid's index has to follow it.
    SetIndex(std::max(0, Book->SelectedCell()));
}

// --- Simmer ---

void CallSimmerButton::Fields(FieldList& fields) {
    fields.Add("Hint", Hint).Add("Words", Words).Add("Cover", Cover);
}

void CallSimmerButton::Start() {
    Hint->Stop();
    // The button exists for the player only while `Beta` is set.
    Owner().SetActive(QSManager::Instance->Beta);
}

void CallSimmerButton::OnPointerEnter(const PointerEvent&) {
    Hint->Play();
    Words->Restart();
}

// Does nothing unless both the hero and the battle's display exist. The cover starts first, and
// the revival follows after the darkening time, so that it isn't seen.
void CallSimmerButton::Execute() {
    constexpr float kDarkeningTime = 2;  // seconds
    if (!HeroManager::Instance || !BattleUiManager::Instance()) {
        return;
    }
    HeroManager::Instance->ReadyForTelport();
    BattleUiManager& display = *BattleUiManager::Instance();
    display.BlackCoverTransit(Cover);
    // The delayed call captures the display and not this button, so it doesn't need the button any
    // more.
    display.CallLater([&display] { display.Revive(); }, kDarkeningTime);
}

}  // namespace redev::quastel::UI
