/*
 * Splits the page of the buff book between a grid over the dishes and a grid over the stomach's
 * slots. BuffBookNavigationManager::Index names the grid in use; code that changes it must call
 * Isolate afterwards, which activates that grid, deactivates the other and redraws. The grids do
 * this when the cursor scrolls from one to the other, the mouse areas when the pointer enters
 * them, and the page when it opens. The dish grid passes selection and cooking on to
 * BuffbookController, while the stomach grid reads the slots itself and removes dishes from them.
 */
#include "ui/legacy/buff_book_grids.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"

namespace redev::quastel::BuffBook {
namespace {

bool IsEaten(const std::shared_ptr<BuffRecipe>& recipe) {
    return recipe && Game().Buffes().Contains(recipe->Buff.get());
}

}  // namespace

// --- Over the dishes ---

void BuffbookControllerDownToRemoveBuffes::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("BuffbookController", BuffbookController).Add("Comparisons", Comparisons);
    fields.Add("BuffBookNavigationManager", BuffBookNavigationManager);
    fields.Add("alreadHas", alreadHas).Add("deny", deny);
}

void BuffbookControllerDownToRemoveBuffes::Refresh() {
    // Both grids write to the same comparison display. This check keeps a refresh of the grid not
    // in use from overwriting what the other one shows.
    if (BuffBookNavigationManager->Index != BuffBook::BuffBookNavigationManager::kBook) {
        return;
    }
    BuffbookController->SetEnabled(false);  // otherwise the book would react to the same keys
    // Must come before Selected(), which reads the selection that this call sets. It also redraws
    // the book.
    BuffbookController->SelectCell(Index());
    const auto recipe = BuffbookController->Selected();
    const bool isKnown = recipe && recipe->Needs.InfoUnlocked();
    // A dish with locked details is passed as null, so the comparison can't reveal its effects.
    Comparisons->Compare(isKnown ? recipe : nullptr,
                         IsEaten(recipe) ? CamparingState::Equiped : CamparingState::Equiping);
}

void BuffbookControllerDownToRemoveBuffes::Use() {
    // The book's own Use would cook an eaten dish again into its old slot. On this page that is
    // refused, with a hint.
    if (IsEaten(BuffbookController->Selected())) {
        alreadHas->Play();
        deny->Play();
    } else {
        BuffbookController->Use();
    }
}

void BuffbookControllerDownToRemoveBuffes::ScrollDown() {
    BuffBookNavigationManager->Index = BuffBook::BuffBookNavigationManager::kStomach;
    BuffBookNavigationManager->Isolate();
}

void BuffbookControllerDownToRemoveBuffes::Debug_Delete() {
    if (const auto recipe = BuffbookController->Selected()) {
        // Replaces the whole record with a fresh one that has only the name set, so the views and
        // the stamp go as well. The ingredients drop to 0, not just by the amount the dish needs.
        Game().CookbookRecipesRecords().Update(RecipeRecord{.RecipeName = recipe->Key()});
        for (const auto& item : recipe->Ingredients()) {
            Game().Ingredients().SetCount(item.get(), 0);
        }
    }
}

// --- Over the stomach ---

void UINavigation2DBuffes::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("BuffUIManager", BuffUIManager).Add("BuffDetail", BuffDetail).Add("Book", Book);
    fields.Add("Comparisons", Comparisons).Add("BuffBookNavigationManager", BuffBookNavigationManager);
}

void UINavigation2DBuffes::Refresh() {
    if (BuffBookNavigationManager->Index != BuffBook::BuffBookNavigationManager::kStomach) {
        return;
    }
    const auto buff = Game().Buffes()[Index()].Data();
    // Shares ownership of the buff's data but points to its Recipe, so the data stays alive as
    // long as the detail column holds the recipe. An empty slot gives null, which clears the
    // column.
    const auto recipe = buff ? std::shared_ptr<BuffRecipe>(buff, buff->Recipe) : nullptr;
    BuffDetail->Refresh(recipe);
    // Must follow the refresh above, which turns the button on whenever the hero is at a stove.
    BuffDetail->CookButton->SetActive(false);  // here the hero can only spit out dishes
    Comparisons->Compare(recipe, CamparingState::Disarm);
}

void UINavigation2DBuffes::Use() {
    BuffUIManager->_cells.at(Index())->RemoveThisBuff();
    // Updates the marks of eaten dishes on the book's cells, since the removed dish may be on the
    // current page.
    Book->BuffbookController->BuffListDisplayer->Refresh();
    Refresh();
}

// Moves the highlight to the last row of the book, in the column where it was before.
void UINavigation2DBuffes::ScrollUp() {
    const int lastRow = Book->Max() / Book->Width();
    // With Max() 11 and a width of 3, lastRow is 3, and an old index of 4 (column 1) becomes 1 + 9
    // = 10. The minimum covers a short last row: with Max() 10, column 2 would give 11 and is cut
    // to 10.
    Book->SetIndex(std::min(Book->Index() % Book->Width() + lastRow * Book->Width(), Book->Max()));
    BuffBookNavigationManager->Index = BuffBook::BuffBookNavigationManager::kBook;
    BuffBookNavigationManager->Isolate();
}

// --- Which grid gets the input ---

void BuffBookNavigationManager::Fields(FieldList& fields) {
    fields.Add("Book", Book).Add("Buffes", Buffes).Add("BuffBookStep", BuffBookStep);
}

void BuffBookNavigationManager::Update(float) {
    if (!BuffBookStep->Showing()) {
        // Also covers the case where OnEnable has activated a grid while the page is closed: the
        // next update switches both off again.
        DeactivateAll();
    }
}

void BuffBookNavigationManager::Isolate() {
    Book->Owner().SetActive(Index == kBook);
    Buffes->Owner().SetActive(Index == kStomach);
    // Redraws even if this grid was already active, for example when the pointer enters the same
    // area again.
    Index == kBook ? Book->Refresh() : Buffes->Refresh();
}

void BuffBookNavigationManager::DeactivateAll() {
    Book->Owner().SetActive(false);
    Buffes->Owner().SetActive(false);
}

void BuffBookNavigationCellForMouse::OnPointerEnter(const PointerEvent&) {
    if (const Ref<BuffBookNavigationManager> manager = FindOnce<BuffBookNavigationManager>()) {
        manager->Index = Index;
        manager->Isolate();
    }
}

// --- The page ---

void BuffBookStep::Fields(FieldList& fields) {
    fields.Add("GotoNewPageBuffListDisplayer", GotoNewPageBuffListDisplayer);
    fields.Add("BuffBookNavigationManager", BuffBookNavigationManager).Add("FxAnimator", FxAnimator);
    fields.Add("ToggleON", ToggleON).Add("ToggleOff", ToggleOff).Add("UITimeSlow", UITimeSlow);
    fields.Add("BuffUIManager", BuffUIManager).Add("PagerNewHint", PagerNewHint);
}

void BuffBookStep::SetShowing(bool showing) {
    if (!showing && !Showing()) {
        return;  // this is called each time another page opens, even if this page is already closed
    }
    // Showing() reads the state of FxAnimator, so the check above has to come before this toggle.
    FxAnimator->Toggle(showing);
    UITimeSlow->SetEnabled(showing);
    if (showing) {
        // The dish list is shared by all displayers and must be filled before the next line looks
        // for the page to open.
        BuffListDisplayer::GetAllBuffes();
        GotoNewPageBuffListDisplayer->Refresh();
        BuffBookNavigationManager->Index = BuffBook::BuffBookNavigationManager::kBook;
        BuffBookNavigationManager->Isolate();
        ToggleON->Play();
    } else {
        BuffBookNavigationManager->DeactivateAll();
        ToggleOff->Play();
        GotoNewPageBuffListDisplayer->SaveLastPage();
    }
    // Runs for opening and closing alike, after the grids have been switched.
    BuffUIManager->Refresh();
}

void BuffBookStep::Update(float) {
    if (Showing()) {
        PagerNewHint->UpdateWith();
    }
}

}  // namespace redev::quastel::BuffBook
