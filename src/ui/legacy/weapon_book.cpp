/*
 * Runs the page where weapons are made and put into the hero's hands. WeaponCraftingNavs switches
 * the input between the book and the dock. The book's Refresh passes the chosen weapon to the
 * refresher, the state display and the details. Its Use either equips a weapon that is already
 * made, or pays for a new one and equips it after its first presentation. Both ways go through
 * TakeInHand and WeaponEquip, where the order around the save matters, since the hands are kept in
 * the Game() lists as well as in UserStatus.
 */
#include "ui/legacy/weapon_book.h"

#include "progress/achievements.h"
#include "progress/user_status.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/status_book/older/performances.h"
#include "weapons/weapon_data2.h"
#include "world/weapon_crafter.h"

namespace redev::quastel::WeaponCrafting {
namespace {

// Returns a reference, so assigning {} to the result empties the hero's real hand and not a copy.
MutableWeaponList& HandOf(const WeaponData& weapon) {
    return Game().GetWeaponList(weapon.MainHand);
}

}  // namespace

void WeaponCraftingNavs::Fields(FieldList& fields) {
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
    fields.Add("WeaponCraftingBookNav", WeaponCraftingBookNav);
}

void WeaponCraftingNavs::SetIndex(int index) const {
    // Isolate takes no argument, so the index must be set before the call.
    GameObjectChildrenStateMachine->Index = index;
    GameObjectChildrenStateMachine->Isolate();
}

// --- The page ---

void UIWeaponCraftingRefresher::Fields(FieldList& fields) {
    fields.Add("WeaponCellsDisplayer", WeaponCellsDisplayer).Add("WeaponCraftingDock", WeaponCraftingDock);
    fields.Add("IngredientsUIWeaponcrafting", IngredientsUIWeaponcrafting);
}

void UIWeaponCraftingRefresher::Refresh(const WeaponData* selected) {
    WeaponCraftingDock->Refresh();
    BuffBook::IngredientsUI& ingredients = *IngredientsUIWeaponcrafting;
    ingredients.Recipe.SetIngredients(selected ? selected->Ingredients() : Items());
    ingredients.Refresh();
    // The ingredients of a locked weapon stay hidden, as does the whole list when no weapon is
    // chosen.
    ingredients.Owner().SetActive(selected && !selected->IsLocked());
    WeaponCellsDisplayer->Refresh();
}

// Turns on the effect whose position equals the state and turns off the others. Unequip has the
// value 2, so it shows the third entry.
void CraftingStateDisplayer::Refresh(CraftingStateDisplayerState state) const {
    for (int i = 0; const Ref<FxManager>& shown : States) {
        shown->Toggle(i++ == static_cast<int>(state));
    }
}

// A dynamic_cast of null gives null, so the hint also appears when no interactable is open.
void WeaponCrafterNeedHint::Refresh() const {
    Hint->Toggle(!dynamic_cast<const WeaponCrafter*>(Interactable::Opend.Get()));
}

// --- The weapons ---

void WeaponCraftingBookNav::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("WeaponCraftingBook", WeaponCraftingBook).Add("Refresher", Refresher).Add("State", State);
    fields.Add("WeaopnDataDetail", WeaopnDataDetail).Add("WeaponCraftingNavs", WeaponCraftingNavs);
    fields.Add("FxDeny", FxDeny).Add("FxSuccees", FxSuccees).Add("Flights", Flights);
}

void WeaponCraftingBookNav::Refresh() {
    const std::shared_ptr<WeaponData> weapon = CurrentSelected();
    Refresher->Refresh(weapon.get());
    State->Refresh(StateOf(weapon.get()));
    WeaopnDataDetail->Data = weapon;
    WeaopnDataDetail->Refresh();
}

CraftingStateDisplayerState WeaponCraftingBookNav::StateOf(const WeaponData* weapon) const {
    using enum CraftingStateDisplayerState;
    if (weapon && weapon->IsForged()) {
        return HandOf(*weapon).ExistingCount() < 1 ? Equip : Unequip;
    }
    // An empty cell gives the same state as a weapon whose ingredients are missing.
    return weapon && weapon->Recipe().Availible() ? Craft : NotEnoughIngredents;
}

void WeaponCraftingBookNav::Use() {
    const std::shared_ptr<WeaponData> weapon = CurrentSelected();
    // While a first making is under way the key does nothing, so a second press can't pay for the
    // weapon again.
    if (!weapon || FirstMaking::IsUnderWay()) {
        return;
    }
    if (weapon->IsForged()) {
        TakeInHand(*weapon);
    } else if (weapon->Recipe().CanEquip()) {
        Craft(weapon);
    } else {
        FxDeny->Play();
        return;
    }
    // Reached after equipping as well as after making, but not after a refusal. Craft has already
    // counted the new weapon here, so the last missing one can complete the set at once.
    const WeaponDataList* all = WeaponDataList::Instance();
    if (all && std::ranges::all_of(all->Readies, &WeaponData::IsForged)) {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_Chp1Weapon);
    }
}

// Makes the weapon. If the player has had it before, the game doesn't present it, and doesn't put it into the
// hero's hand.
void WeaponCraftingBookNav::Craft(const std::shared_ptr<WeaponData>& weapon) {
    PayAndCount(*weapon);
    // Exp never drops below zero: with 30 Exp and a price of 50, the player keeps 0.
    Game().Exp = std::max(0, Game().Exp - weapon->ExpRequired);
    pellorin::UserStatus::Current().Crafted.Add(weapon->WeaponData2);
    const std::string key = weapon->ItemData->Key();
    if (Game().ImportantItems().Contains(key)) {
        return;
    }
    PerformanceBaseTimeline* performance = WeaponCraftingPerformance::PerformanceBase();
    const auto present = [weapon] { ImportantUIOpener::ShowIfNotInRecord(*weapon->ItemData); };
    // These callbacks can run after Craft has returned, so they hold their own copies of the
    // weapon and the key. The page and the performance may be gone by then, so both are held as
    // Ref and tested before use.
    const auto count = [weapon, key, performance = Ref<PerformanceBaseTimeline>(performance),
                        book = Ref<WeaponCraftingBookNav>(*this)] {
        // Without a performance, or after a canceled one, the key is recorded here, so that the
        // next making of this weapon takes the early return above.
        if (!performance || performance->Canceled) {
            Game().ImportantItems().Update(key);
        }
        if (book) {
            // The player may have moved the highlight in the meantime. It goes back to the new
            // weapon before TakeInHand refreshes the page for the current index.
            book->SetIndex(book->WeaponCraftingBook->CellOf(*weapon));
            book->TakeInHand(*weapon);
        }
    };
    FirstMaking{performance, &UserData::WeaponCraftingPerformed, present, count}.Begin();
}

void WeaponCraftingBookNav::TakeInHand(const WeaponData& weapon) {
    // The old weapon has to leave first, because Put needs a free place in the list.
    HandOf(weapon) = {};
    WeaponEquip(weapon);
    Refresh();
    FxSuccees->Play();
}

// Each save empties the older lists of weapons in both hands. So after the save this function fills them
// again.
void WeaponCraftingBookNav::WeaponEquip(const WeaponData& weapon) {
    pellorin::UserStatus& player = pellorin::UserStatus::Current();
    weapon.MainHand ? player.SetMainWeapon(weapon.WeaponData2) : player.SetSubWeapon(weapon.WeaponData2);
    player.Refresh();
    // This must be a copy and not a reference, because SaveToFile empties the list itself. For a
    // main-hand weapon it keeps the contents of the other hand, which are written back after the
    // save.
    const MutableWeaponList otherHand = Game().GetWeaponList(!weapon.MainHand);
    player.SaveToFile();
    Game().GetWeaponList(!weapon.MainHand) = otherHand;
    // This hand needs no copy from before the save: its single entry is built anew from the
    // weapon.
    HandOf(weapon).Put(RuntimeWeapon(weapon));
    Game().Cache();
    Fly(true, weapon);
}

void WeaponCraftingBookNav::UnEquip() {
    const std::shared_ptr<WeaponData> weapon = CurrentSelected();
    // If the hand holds a different weapon, it is left alone.
    if (weapon && HandOf(*weapon).Contains(weapon.get())) {
        HandOf(*weapon) = {};
        Fly(false, *weapon);
        Refresh();
    }
}

void WeaponCraftingBookNav::Fly(bool toHand, const WeaponData& weapon) const {
    const int place = WeaponCraftingBook->CellOf(weapon);
    const auto& hands = Refresher->WeaponCraftingDock->EquipDockDisplayers;
    // CellOf gives -1 for a weapon that isn't on the current page. There is no cell to fly from or
    // to, so this must be tested before `Cells` is indexed.
    if (place < 0) {
        return;
    }
    Vec3 cell = WeaponCraftingBook->Cells[place]->Owner().Position();
    Vec3 hand = hands[weapon.MainHand ? 0 : 1]->Owner().Position();
    // Fly may return null, and then no icon is set. For a weapon that leaves the hand, the two
    // ends are swapped.
    if (FlyingItem2* item = toHand ? Flights->Fly(cell, hand) : Flights->Fly(hand, cell)) {
        item->Icon().Look = weapon.Icon();
    }
}

void WeaponCraftingBookNav::Debug_Delete() {
    if (const std::shared_ptr<WeaponData> weapon = CurrentSelected()) {
        Game().WeaponCrafting().Update(RecipeRecord{.RecipeName = weapon->AssetName});
        pellorin::UserStatus::Current().Crafted.Remove(weapon->WeaponData2);
        for (const std::shared_ptr<ItemData>& item : weapon->Ingredients()) {
            // Sets the whole stock of the item to 0, not just the amount that the recipe needs: of
            // 9 pieces none remain, even if the recipe takes 2.
            Game().Ingredients().SetCount(item.get(), 0);
        }
        Refresh();
    }
}

// --- The hands ---

void WeaponCraftingDock::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("EquipDockDisplayers", EquipDockDisplayers).Add("WeaopnDataDetail", WeaopnDataDetail);
    fields.Add("WeaponCraftingNavs", WeaponCraftingNavs);
}

void WeaponCraftingDock::Refresh() {
    for (const Ref<EquipDockDisplayer>& hand : EquipDockDisplayers) {
        hand->Refresh();
    }
    // The details follow the dock only while it has the input. Otherwise the weapon chosen in the
    // book would be replaced whenever the book refreshes the dock.
    if (WeaponCraftingNavs->Index() == WeaponCraftingNavs::Dock) {
        const RuntimeWeapon* held = Game().GetWeaponList(Index() == 0).Current();
        WeaopnDataDetail->Data = held ? held->Data() : nullptr;
        WeaopnDataDetail->Refresh();
    }
}

void WeaponCraftingDock::Use() {
    Game().GetWeaponList(Index() == 0) = {};
    // The book's refresh writes its own weapon into its details. The dock refreshes afterwards, so
    // its hand is what remains if both use the same panel.
    WeaponCraftingNavs->WeaponCraftingBookNav->Refresh();
    Refresh();
}

// Moves the highlight to the last row of the book, in the column where it was before.
void WeaponCraftingDock::ScrollUp() {
    WeaponCraftingBookNav& book = *WeaponCraftingNavs->WeaponCraftingBookNav;
    // The remainder is the column, and the product is the start of the last row. With 12 cells, a
    // width of 4 and index 5, this is 1 + (3 - 1) * 4 = 9.
    book.SetIndex(book.Index() % book.Width() + (book.Count() / book.Width() - 1) * book.Width());
    WeaponCraftingNavs->SetIndex(WeaponCraftingNavs::Book);
}

}  // namespace redev::quastel::WeaponCrafting
