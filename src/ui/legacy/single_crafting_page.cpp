/*
 * Lets the player look through the weapons page by page and make the chosen one. Enabling the page
 * rebuilds the list and sets up the pager; after that, pointer, selection and crafting each end in
 * Refresh, which fills the cells and then the details from the same list, page and index. Making a
 * weapon pays first, then puts it into the hand or drops it into the world.
 */
#include "ui/legacy/single_crafting_page.h"

#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel::WeaponCrafting {
namespace {

constexpr std::string_view kNone = "--";

bool CanCraft(const WeaponData& weapon) {
    return !weapon.IsForged() && weapon.Recipe().Availible();
}

void ShowOnConsole(std::string_view message) {
    if (ScreenConsole::Instance) {
        ScreenConsole::Instance->Log(message);
    }
}

}  // namespace

void WeaponCraftingBook::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("HoverIndexer", HoverIndexer).Add("Pager", Pager).Add("Cells", Cells).Add("Name", Name);
    fields.Add("Description", Description).Add("Story", Story).Add("Icon", Icon).Add("EmptyIcon", EmptyIcon);
    fields.Add("MainPose", MainPose).Add("SubPose", SubPose).Add("TwoHand", TwoHand).Add("Made", Made);
    fields.Add("CraftButton", CraftButton).Add("Ingredients", Ingredients).Add("Flights", Flights);
}

void WeaponCraftingBook::OnEnable() {
    GetAllPages();
    Refresh();
}

// The list is built again each time the page is enabled, so a change of Beta shows up then.
// Without a WeaponDataList it stays empty, and the pager gets a count of 0.
void WeaponCraftingBook::GetAllPages() {
    _all.clear();
    if (const WeaponDataList* weapons = WeaponDataList::Instance()) {
        std::ranges::copy_if(*weapons, std::back_inserter(_all), [](const auto& weapon) {
            return !weapon->HideInCraftingUI && (!weapon->BetaOnly || QSManager::Instance->Beta);
        });
    }
    Pager->SetTotalPages(CountOf(_all), CountOf(Cells));
    Pager->Refresh();
}

void WeaponCraftingBook::Select(int index) {
    HoverIndexer->SelectionIndex = index;
    Refresh();
}
void WeaponCraftingBook::Hover(int index) {
    HoverIndexer->Hover(index);
    Refresh();
}
void WeaponCraftingBook::HoverExit() {
    HoverIndexer->Exit();
    Refresh();
}

std::shared_ptr<WeaponData> WeaponCraftingBook::Selected() const {
    return GetOrDefault(PageOf(_all, *Pager, CountOf(Cells)), Index());
}

void WeaponCraftingBook::Refresh() {
    // Cells past the end of the list get null and hide themselves. With 30 weapons and 12 cells,
    // page 2 starts at weapon 24, so cells 6 to 11 are hidden.
    for (int i = 0; const Ref<WeaponCell>& cell : Cells) {
        cell->Refresh(GetOrDefault(PageOf(_all, *Pager, CountOf(Cells)), i++));
    }
    RefreshDetails(Selected().get());
}

void WeaponCraftingBook::RefreshDetails(const WeaponData* weapon) {
    MainPose->SetActive(weapon && weapon->MainHand);
    SubPose->SetActive(weapon && !weapon->MainHand);
    TwoHand->SetActive(weapon && weapon->TwoHand);
    Icon->Look = weapon ? weapon->Icon() : EmptyIcon;
    CraftButton->Interactable = weapon && CanCraft(*weapon);
    ShowTranslated(*Name, weapon ? weapon->ItemData->Name().Text() : kNone);
    ShowTranslated(*Description, weapon ? weapon->ItemData->DescriptionText() : kNone);
    ShowTranslated(*Story, weapon ? weapon->Story.Text() : kNone);
    // IngredientsUI starts with Hide set to true, so it must be cleared here for the real
    // ingredients to appear.
    Ingredients->Hide = false;
    Ingredients->Recipe.SetIngredients(weapon ? weapon->Ingredients() : Items());
    Ingredients->Refresh();
}

void WeaponCraftingBook::Use() {
    const std::shared_ptr<WeaponData> weapon = Selected();
    if (!weapon) {
        return;
    }
    if (!weapon->Recipe().Availible()) {
        return ShowOnConsole("材料不足");
    }
    if (!CanCraft(*weapon)) {
        return;
    }
    // The ingredients are paid in both cases. False means that the hand had no room, so there is
    // no flight to show and the page closes.
    if (ForgeIntoHand(*weapon)) {
        Launch(*Flights, weapon->Icon());
    } else {
        Close();
    }
    ShowOnConsole("製作完成");
    // Paying has changed the stock and the weapon's record, so the cells and the craft button have
    // to be evaluated again.
    Refresh();
    Made->Play();
}

}  // namespace redev::quastel::WeaponCrafting
