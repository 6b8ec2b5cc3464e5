/*
 * Shows weapons page by page as recipe rows under headings and makes the chosen one. The
 * controller filters the weapons, gives their count to the pager and then reads the weapon of each
 * row through At, which depends on both steps. The navigator refreshes the controller first and
 * hands the weapon at its index to the details, where Use picks it up. An attempt to make a weapon
 * ends with another Refresh.
 */
#include "ui/legacy/weapon_recipe_list.h"

#include "framework/text.h"
#include "host/base/random.h"
#include "localization/translated_words.h"

namespace redev::quastel::UI {

void ExpPrice::Fields(FieldList& fields) {
    fields.Add("PriceNumber", PriceNumber).Add("Enough", Enough).Add("NotEnough", NotEnough);
}

void ExpPrice::Refresh(int price) const {
    PriceNumber->Words = ToStringCache(price);
    // Experience equal to the price is enough: 50 against a price of 50 gives `Enough`.
    PriceNumber->Tint = Game().Exp < price ? NotEnough : Enough;
}

void WeaponRow::Fields(FieldList& fields) {
    fields.Add("Name", Name).Add("Icon", Icon).Add("Ingredients", Ingredients).Add("Price", Price);
    fields.Add("SlashesGroup", SlashesGroup).Add("Slashes", Slashes);
}

void WeaponRow::Start() {
    constexpr float kChance = 0.6f;
    // The slashes are drawn by lot here and not in Refresh, which switches just their group, so a
    // row keeps its pattern when the page changes.
    for (const Ref<Object>& slash : Slashes) {
        slash->SetActive(RandomValue() < kChance);
    }
}

void WeaponRow::Refresh(const WeaponData& weapon) const {
    ShowTranslated(*Name, weapon.ItemData->Name().Text());
    Icon->Look = weapon.Icon();
    Ingredients->Recipe.SetIngredients(weapon.Ingredients());
    Ingredients->Hide = false;
    Ingredients->Refresh();
    Price->Refresh(weapon.UnlockPrice);
    SlashesGroup->SetActive(!Game().Contains(weapon.Ingredients()));
}

void WeaponRecipeListUIController::Fields(FieldList& fields) {
    fields.Add("WeaponRows", WeaponRows).Add("WeaponSectionHeads", WeaponSectionHeads);
    fields.Add("Pager", Pager).Add("ShowBetaRecipes", ShowBetaRecipes);
}

void WeaponRecipeListUIController::Filter() {
    _filtered.clear();
    if (const WeaponDataList* weapons = WeaponDataList::Instance()) {
        std::ranges::copy_if(*weapons, std::back_inserter(_filtered),
                             [this](const auto& weapon) { return ShowBetaRecipes || !weapon->BetaOnly; });
    }
}

std::shared_ptr<WeaponData> WeaponRecipeListUIController::At(int row) const {
    return GetOrDefault(WeaponCrafting::PageOf(_filtered, *Pager, CountOf(WeaponRows)), row);
}

void WeaponRecipeListUIController::Refresh() {
    Filter();
    Pager->SetTotalPages(CountOf(_filtered), CountOf(WeaponRows));
    Pager->Refresh();
    // Takes the headings out from between the rows, so that leftovers of the previous page don't
    // stand there.
    for (const Ref<WeaponSectionHead>& heading : WeaponSectionHeads) {
        heading->Owner().SetActive(false);
        heading->Owner().SetSiblingIndex(heading->Owner().Parent()->Children().size());
    }
    std::string_view kind;
    size_t next = 0;  // index of the next heading
    for (int i = 0; const Ref<WeaponRow>& row : WeaponRows) {
        const std::shared_ptr<WeaponData> weapon = At(i++);
        row->Owner().SetActive(weapon != nullptr);
        if (!weapon) {
            continue;
        }
        // Kinds A, A, B put one heading above the first row and one above the third. When the
        // headings run out, the remaining rows follow without one. `kind` may view the text of an
        // earlier weapon, which `_filtered` keeps alive.
        if (weapon->Category != kind && next < WeaponSectionHeads.size()) {
            const WeaponSectionHead& heading = *WeaponSectionHeads[next++];
            ShowTranslated(*heading.Name, TranslationRow(weapon->Category).Text());
            heading.Owner().SetSiblingIndex(row->Owner().SiblingIndex());
            heading.Owner().SetActive(true);
            kind = weapon->Category;
        }
        row->Refresh(*weapon);
    }
}

void WeaponRecipeListNavigator::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("WeaponRecipeListUIController", WeaponRecipeListUIController).Add("DenyFx", DenyFx);
    fields.Add("WeaopnDataDetail", WeaopnDataDetail).Add("Flights", Flights);
}

void WeaponRecipeListNavigator::Refresh() {
    WeaponRecipeListUIController->Refresh();
    WeaopnDataDetail->Data = WeaponRecipeListUIController->At(Index());
    WeaopnDataDetail->Refresh();
}

void WeaponRecipeListNavigator::Use() {
    const std::shared_ptr<WeaponData> weapon = WeaopnDataDetail->Data;
    if (!weapon) {
        return;
    }
    // Missing ingredients leave the list open, while a false result from ForgeIntoHand below
    // closes it.
    if (!Game().Contains(weapon->Ingredients())) {
        DenyFx->Play();
        return;
    }
    if (WeaponCrafting::ForgeIntoHand(*weapon)) {
        WeaponCrafting::Launch(*Flights, weapon->Icon());
    } else {
        Close();
    }
    Refresh();
}

}  // namespace redev::quastel::UI
