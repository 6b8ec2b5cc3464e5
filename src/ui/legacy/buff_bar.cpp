/*
 * Shows the dishes in the stomach in two places, and lets the player remove them. Both the bar and
 * the separate page read the game's own list through Eaten, and a position in their cells is the
 * number of a slot. Removing a dish writes an empty entry into its slot, so the other dishes keep
 * their places. The views store no list of their own and have to be refreshed after a change.
 */
#include "ui/legacy/buff_bar.h"

#include "combat/battle_manager.h"
#include "framework/collections.h"
#include "localization/translated_words.h"
#include "ui/legacy/page_grid.h"

namespace redev::quastel {
namespace {

// Returns a reference, so an assignment to an element changes the state of the game.
BuffesList& Eaten() {
    return Game().Buffes();
}

}  // namespace

namespace UI {

void BuffCell::Fields(FieldList& fields) {
    fields.Add("_manager", _manager).Add("_icon", _icon).Add("_deletingHint", _deletingHint);
    fields.Add("_infoPop", _infoPop).Add("_name", _name).Add("_description", _description);
}

void BuffCell::OnDisable() {
    if (_infoPop) {
        _infoPop->Stop();  // hides the description, because the slot under the pointer is no longer visible
    }
}

void BuffCell::Refresh(const Buff& buff) {
    _buff = buff.Data();
    Owner().SetActive(_buff != nullptr);
    _deletingHint->SetActive(_buff != nullptr);
    if (_buff) {
        _icon->Look = _buff->Icon();
    }
}

void BuffCell::RemoveThisBuff() {
    // The slot must be emptied before Refresh, which reads the list again. This cell has to be in
    // the manager's _cells, or the index is past their end.
    Eaten()[_manager->GetCellIndex(*this)] = {};
    _manager->_Animator->Play(BuffUIManager::Vomit);
    _manager->Refresh();
    BuffBook::RefreshEffects();
}

void BuffCell::OnPointerEnter(const PointerEvent&) {
    if (_buff) {
        // The texts are shared by the slots, so they are written anew on each entry, before the
        // description appears.
        ShowTranslated(*_name, _buff->Name()->Text());
        ShowTranslated(*_description, _buff->Recipe->ItemData->DescriptionText());
    }
    _infoPop->Toggle(_buff != nullptr);
}

void BuffUIManager::Fields(FieldList& fields) {
    fields.Add("_cells", _cells).Add("_Animator", _Animator);
}

void BuffUIManager::Update(float dt) {
    constexpr float kRefreshInterval = 2;
    Counter -= dt;
    // Counter starts at 0, so the first update refreshes at once. Setting it to 5 delays the next
    // refresh by five seconds.
    if (Counter <= 0) {
        Counter = kRefreshInterval;
        Refresh();
        if (!BattleManager::Instance().Hero() || Eaten().IsEmpty()) {
            _Animator->Play(Empty);
        }
    }
}

void BuffUIManager::Refresh() {
    for (int i = 0; const Ref<BuffCell>& cell : _cells) {
        cell->Refresh(Eaten()[i++]);
    }
}

int BuffUIManager::GetCellIndex(const BuffCell& cell) const {
    // Compares addresses. It is the reverse of the numbering in Refresh, so the index belongs to
    // the dish that the cell shows.
    return static_cast<int>(std::ranges::find(_cells, &cell, &Ref<BuffCell>::Get) - _cells.begin());
}

}  // namespace UI

namespace BuffBook {

void BuffesInStomach::Refresh() {
    for (int i = 0; const Ref<Image>& icon : Cells) {
        const auto buff = Eaten()[i++].Data();
        icon->Owner().SetActive(buff != nullptr);
        icon->Look = buff ? buff->Icon() : nullptr;
    }
}

void AllCuisines::Refresh() {
    std::vector<std::shared_ptr<BuffRecipe>> cooked;
    const RecipeRecords& records = Game().CookbookRecipesRecords();
    // Without registered recipes, `cooked` stays empty and the cells are hidden.
    if (const AllBuffRecipes* recipes = AllBuffRecipes::Registered()) {
        std::ranges::copy_if(*recipes, std::back_inserter(cooked), [&records](const auto& recipe) {
            return recipe && records.Find(*recipe).PracticeCount > 0;
        });
    }
    Pager->SetTotalPages(CountOf(cooked), CountOf(Cells));
    Pager->Refresh();
    // Starts at the first recipe of the page: with 12 cells, page 1 begins at recipe 12.
    // SetTotalPages comes first, so the pager knows the current number of recipes.
    for (int i = Pager->CurrentPage * CountOf(Cells); const CuisinesCell& cell : Cells) {
        const auto recipe = GetOrDefault(cooked, i++);
        cell.Icon->Owner().SetActive(recipe != nullptr);
        cell.Icon->Look = recipe ? recipe->Icon() : nullptr;
        // The check for null comes first, because cells after the last recipe have none.
        cell.Equipted->Toggle(recipe && Eaten().Contains(recipe->Buff.get()));
    }
}

void BuffRemoverNavigator::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("BuffesInStomach", BuffesInStomach).Add("AllCuisines", AllCuisines);
}

void BuffRemoverNavigator::Refresh() {
    BuffesInStomach->Refresh();
    // Needed after a removal too, because the marks depend on what is in the stomach.
    AllCuisines->Refresh();
}

void BuffRemoverNavigator::Use() {
    // Width is 1 and Max is the last slot, so Index serves directly as the slot number. On an
    // empty slot this changes nothing.
    Eaten()[Index()] = {};
    Refresh();
}

}  // namespace BuffBook

}  // namespace redev::quastel
