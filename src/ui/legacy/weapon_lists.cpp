/*
 * Fills two kinds of weapon lists and takes their marks for new weapons from the player's recipe
 * records. For the book, one component loads the weapons, a second turns them into "New" values in
 * each frame, and a third runs both when it is enabled and then goes to a page. The full list
 * keeps one reusable value object per weapon. The book displayer refreshes that list before it
 * looks up the weapon at the cursor, which then goes to the mark, the details and the ingredients.
 */
#include "ui/legacy/weapon_lists.h"

#include "progress/game_manager.h"
#include "ui/legacy/page_grid.h"
#include "weapons/older/all_weapons.h"

namespace redev::quastel::WeaponCrafting {
namespace {

constexpr Color kUnavailableFrame{1, 1, 1, 0.3359375f};
constexpr float kUnavailableOpacity = 0.16015625f;

const RecipeRecord* RecordOf(const WeaponData& weapon) {
    return Game().WeaponCrafting().TryFind(weapon.AssetName);
}

// A weapon without a record counts as seen, so callers can pass on a null from RecordOf.
bool IsUnseen(const RecipeRecord* record) {
    return record && record->Available && record->ViewCount < 1;
}

// Show writes these values by position, so the order here has to match its `marks` array and its
// two colour indexes.
DataForUI BlankEntry() {
    return {.Images = {{"Icon"}},
            .Toggles = {{"Seleted"}, {"Beta"}, {"Equipt"}, {"New"}},
            .Colors = {{"Icon"}, {"Frame"}}};
}

}  // namespace

// --- The book's weapons ---

void WeaponCellsDisplayerAvailible::Refresh() const {
    WeaponCellsDisplayer->AllWeapons.ClearAndAddRange(pellorin::Weapons::AllWeaponDatas());
}

void UIDataGeneratorWeaponData::RefreshWithoutAlloc(DataForUI& shown,
                                                    const std::shared_ptr<WeaponData>& weapon) const {
    // Writes slot 0, the single toggle that Format declares. A new record isn't enough: the
    // weapon's details must be unlocked too.
    const RecipeRecord* record = RecordOf(*weapon);
    shown.Toggles[0].Value = record && record->IsNew() && weapon->InfoUnlocked();
}

void WeaponCellsDisplayerToCellsDisplayer::Fields(FieldList& fields) {
    fields.Add("WeaponCellsDisplayer", WeaponCellsDisplayer);
    fields.Add("MasterCellsDisplayer", MasterCellsDisplayer);
}

void WeaponCellsDisplayerToCellsDisplayer::Refresh() {
    const auto& weapons = WeaponCellsDisplayer->AllWeapons;
    // The generator is built on the first call, when the number of weapons is known, and reused in
    // later frames.
    if (!_generator) {
        _generator = std::make_unique<redev::UIDatasGenerator<std::shared_ptr<WeaponData>>>(
            weapons.Count(), std::make_shared<UIDataGeneratorWeaponData>());
    }
    MasterCellsDisplayer->AllData.Max = weapons.Count();
    MasterCellsDisplayer->Refresh(_generator->RefreshNonAlloc(weapons));
}

void WeaponsGotoNewPage::Fields(FieldList& fields) {
    fields.Add("GotoNewPage", GotoNewPage);
    fields.Add("WeaponCellsDisplayerAvailible", WeaponCellsDisplayerAvailible);
    fields.Add("WeaponCellsDisplayerToCellsDisplayer", WeaponCellsDisplayerToCellsDisplayer);
}

void WeaponsGotoNewPage::OnEnable() {
    // The weapons must be set first, because the next call reads them to work out the "New"
    // values.
    WeaponCellsDisplayerAvailible->Refresh();
    WeaponCellsDisplayerToCellsDisplayer->Refresh();
    GotoNewPage->Refresh();
    WeaponCellsDisplayerAvailible->WeaponCellsDisplayer->Refresh();
}

// --- The list ---

void WeaponCellNew::Refrsh() const {
    const RecipeRecord* record = Data ? RecordOf(*Data) : nullptr;
    const bool isKnown = Data && Data->InfoUnlocked();
    if (record && record->Available && !isKnown) {
        // The record is const here, so the change goes into a copy that Update stores.
        RecipeRecord lost = *record;
        lost.Available = false;
        Game().WeaponCrafting().Update(lost);
    }
    // `isKnown` is tested first: whenever the Update above has run it is false, so `record` isn't
    // read again after the stored record changed.
    New->Toggle(isKnown && IsUnseen(record));
}

void WeaponCraftingListDisplayer::Fields(FieldList& fields) {
    fields.Add("MasterCellsDisplayer", MasterCellsDisplayer);
}

std::shared_ptr<WeaponData> WeaponCraftingListDisplayer::At(int cell) const {
    const int place = MasterCellsDisplayer->PlaceOf(cell);
    // A place after the last weapon gives null, for example an empty cell on the last page.
    return cell >= 0 && place < CountOf(_datas) ? _datas[place].WeaponData : nullptr;
}

void WeaponCraftingListDisplayer::GetAllPages() {
    const WeaponDataList* weapons = WeaponDataList::Instance();
    const auto source = !weapons                    ? WeaponDatas()
                        : QSManager::Instance->Beta ? WeaponDatas(weapons->Datas)
                                                    : WeaponDatas(weapons->Readies);
    // Entries that remain keep their DataForUI. If the list grows from 3 to 5, entries 3 and 4
    // start with null and get a blank one below.
    _datas.resize(source.size());
    for (size_t i = 0; i < source.size(); ++i) {
        _datas[i].WeaponData = source[i];
        if (!_datas[i].DataForUI) {
            _datas[i].DataForUI = std::make_shared<DataForUI>(BlankEntry());
        }
        Show(_datas[i], static_cast<int>(i) == Index);
    }
}

void WeaponCraftingListDisplayer::Show(const WeaponListData& entry, bool selected) const {
    const WeaponData& weapon = *entry.WeaponData;
    const bool isAvailable = weapon.Recipe().Availible();
    const bool marks[] = {selected, weapon.BetaOnly, Game().HasWeaponOnHand(&weapon),
                          IsUnseen(RecordOf(weapon))};
    DataForUI& shown = *entry.DataForUI;
    shown.Images[0].Value = weapon.Icon();
    for (size_t i = 0; i < std::size(marks); ++i) {
        shown.Toggles[i].Value = marks[i];
    }
    // The icon is a faint black shape while the details are locked, faint white if they are
    // unlocked but the recipe isn't available, and opaque white when both hold.
    shown.Colors[0].Value = !weapon.InfoUnlocked() ? Color(0, 0, 0, kUnavailableOpacity)
                                                   : Color(1, 1, 1, isAvailable ? 1 : kUnavailableOpacity);
    shown.Colors[1].Value = isAvailable ? Color() : kUnavailableFrame;
}

void WeaponCraftingListDisplayer::Refresh() {
    GetAllPages();
    auto& shown = MasterCellsDisplayer->AllData;
    shown.Clear();
    shown.Max = CountOf(_datas);
    for (const WeaponListData& entry : _datas) {
        shown.Add(entry.DataForUI);
    }
    MasterCellsDisplayer->Refresh();
}

}  // namespace redev::quastel::WeaponCrafting

namespace redev::quastel::UI {

void WeaponCraftingBookDisplayer::Fields(FieldList& fields) {
    fields.Add("WeaopnDataDetail", WeaopnDataDetail).Add("WeaponCellNew", WeaponCellNew);
    fields.Add("IngredientsUIWeaponcrafting", IngredientsUIWeaponcrafting);
    fields.Add("WeaponCraftingListDisplayer", WeaponCraftingListDisplayer);
}

void WeaponCraftingBookDisplayer::Refresh(int index) {
    WeaponCraftingListDisplayer->Index = index;
    WeaponCraftingListDisplayer->Refresh();
    // At reads the entries that the list's Refresh has just rebuilt, so this can't move up.
    // Without a weapon the result is null, and the ingredients below are emptied and switched off.
    const std::shared_ptr<WeaponData> weapon = WeaponCraftingListDisplayer->At(index);
    WeaponCellNew->Data = weapon;
    WeaponCellNew->Refrsh();
    WeaopnDataDetail->Data = weapon;
    WeaopnDataDetail->Refresh();
    BuffBook::IngredientsUI& ingredients = *IngredientsUIWeaponcrafting;
    ingredients.Recipe.SetIngredients(weapon ? weapon->Ingredients() : Items());
    ingredients.Hide = !WeaopnDataDetail->InfoUnlocked();
    ingredients.Owner().SetActive(weapon && !weapon->IsLocked());
    ingredients.Refresh();
}

void UINavigation2DNavigationHorizontalWeaponCrafting::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("WeaponCraftingBookDisplayer", WeaponCraftingBookDisplayer);
}

void UINavigation2DNavigationHorizontalWeaponCrafting::ScrollDown() {
    WeaponCraftingBookDisplayer->WeaponCraftingListDisplayer->MasterCellsDisplayer->Pager->NextPage();
}
void UINavigation2DNavigationHorizontalWeaponCrafting::ScrollUp() {
    WeaponCraftingBookDisplayer->WeaponCraftingListDisplayer->MasterCellsDisplayer->Pager->PrePage();
}

void UINavigation2DNavigationHorizontalWeaponCrafting::Debug_Delete() {
    if (const auto& weapon = WeaponCraftingBookDisplayer->WeaopnDataDetail->Data) {
        // All fields except the name fall back to their defaults and replace what was stored.
        // `weapon` refers to the Data that Refresh() reassigns, so don't use it after that call.
        Game().WeaponCrafting().Update(RecipeRecord{.RecipeName = weapon->AssetName});
        Refresh();
    }
}

}  // namespace redev::quastel::UI
