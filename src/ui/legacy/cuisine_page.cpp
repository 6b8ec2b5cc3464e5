/*
 * Runs a cooking page on which the player moves through a grid of dishes, a row for the stomach
 * and a column of tabs. Each of these grids has a `RefreshLite`, which reacts to cursor movement
 * by updating the page and placing the cursor, and a `Confirm`, which acts on the chosen cell.
 * `CurrentSelected` links them: `RefreshSelection` sets it, and cooking, eating and removing work
 * on it. Changes go into the saved game first, and the page, the effects and the hero are then
 * refreshed from there.
 */
#include "ui/legacy/cuisine_page.h"

#include "cuisine/older/shield_dishes.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/text.h"
#include "hero/hero_manager.h"
#include "localization/translated_words.h"
#include "progress/key_items.h"
#include "progress/older_lists.h"
#include "progress/recipe_states.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/buff_list.h"
#include "ui/legacy/page_grid.h"
#include "ui/status_book/older/performances.h"

namespace redev::quastel::UI {

using pellorin::BattleManager2Ui;
using pellorin::RecipeStates;
using pellorin::Translate;
using pellorin::UserStatus;

namespace {

constexpr std::string_view kUnknown = "--";
constexpr std::string_view kBringUp = "此料理已胃裡，吐出來？",
                           kEatAnyway = "此料理在當前武器下無法發揮效果，確定要吃？",
                           kFull = "你的胃袋已無法塞下更多料理", kShort = "素材不足",
                           kNoRecipe = "You don't have the recipe.";

// Returns the key of the dish in the older part of the saved game. Four dishes have a key only there.
std::string KeyOf(const CuisineData& dish) {
    // The list holds pairs of key and number, so it is searched by number. Its key is used only if
    // the dish has none of its own; otherwise the dish's key wins.
    const auto shield =
        std::ranges::find(Buff::ShieldDishes, dish.cusineID, &NameOf<pellorin::CuisineID>::second);
    const bool isFirst = dish.Key().empty() && shield != Buff::ShieldDishes.end();
    return isFirst ? std::string(shield->first) : dish.Key();
}

// Returns the position of the first slot with this dish, or -1 if it isn't in the stomach. The
// search uses `KeyOf`, so a slot must be filled with the same key, as `Eqiup` does.
int SlotOf(const CuisineData& dish) {
    const auto slot = std::ranges::find(Game().Buffes(), KeyOf(dish), &Buff::DataKey);
    return slot == Game().Buffes().end() ? -1 : static_cast<int>(slot - Game().Buffes().begin());
}
// Returns the first slot without a valid entry, or -1 if the stomach is full.
int FreeSlot() {
    const auto slot = std::ranges::find_if_not(Game().Buffes(), &Buff::IsValid);
    return slot == Game().Buffes().end() ? -1 : static_cast<int>(slot - Game().Buffes().begin());
}

Color IconColor(CuisineData* dish) {
    if (!dish || !dish->IsRevealed()) {
        return RecipeStates::Hidden;
    }
    // Having cooked the dish before counts more than the ingredients: such a dish keeps the
    // default tint even if nothing is left to cook it with.
    return dish->IsCrafted()           ? Color()
           : Game().IsAvailible(*dish) ? RecipeStates::NotPracticed
                                       : RecipeStates::Unavailable;
}

void Write(const Ref<Text>& label, std::string_view words) {
    ShowTranslated(*label, words);
}

}  // namespace

void CuisineUI::Fields(FieldList& fields) {
    fields.Add("_root", _root).Add("Tabs", Tabs).Add("Icon", Icon).Add("UnlockerIcon", UnlockerIcon);
    fields.Add("Name", Name).Add("Description", Description).Add("ExpRequired", ExpRequired);
    fields.Add("MyExp", MyExp).Add("UnlockerName", UnlockerName).Add("ExpGroup", ExpGroup);
    fields.Add("UnlockerHint", UnlockerHint).Add("Cook", Cook).Add("Cursor", Cursor);
    fields.Add("NotEnouthIngredients", NotEnouthIngredients);
}

// Creates a list with the dishes of chapters 1 and 2, and the first dishes that gave the hero a shield.
void CuisineUI::Awake() {
    _instance = *this;
    _cursor = OwnCursor(*Cursor);
    for (const auto& chapter : std::span(CuisineData::Chapters).first(2)) {
        for (pellorin::CuisineDataBase* dish : chapter) {
            // Entries of other types are left out, so positions in `_list` can differ from those
            // in the chapter.
            if (auto* usual = dynamic_cast<CuisineData*>(dish)) {
                _list.push_back(usual);
            }
        }
    }
    for (const auto& [key, number] : Buff::ShieldDishes) {
        _list.push_back(Buff(key).GetCusineData2());
    }
}

CuisineData* CuisineUI::DishAt(int cell) const {
    // Each tab covers 49 cells, so cell 3 on tab 1 is entry 52. Callers must expect null for cells
    // after the end of the list.
    return GetOrDefault(_list, cell + kCells * _tab);
}

void CuisineUI::SetShowing(bool showing) {
    // Without a change nothing may run, or the cursor would be taken or returned twice.
    if (!_root || showing == Showing()) {
        return;
    }
    _root->SetActive(showing);
    if (!showing) {
        // Any of the three grids may have the keys when the page closes, so all are detached.
        // Otherwise a closed page could still react to keys.
        for (const Grid* grid : std::initializer_list<const Grid*>{&_dishes, &_stomach, &_tabs}) {
            UINavigatorInput::DetachIfActive(grid);
        }
        _cursor.Return();
        return;
    }
    if (CellGroup->Groups.empty()) {
        CellGroup->Optimize();
    }
    Refresh();
    _dishes.Width = kColumns;
    _dishes.Height = kRows;
    // The cursor is shown at the dish that was chosen last, because `Index` keeps its value. But the next key
    // press moves the cursor as if it were in the first cell.
    _dishes.X = _dishes.y = 0;
    // The grid must be current before `RefreshLite`, because `RefreshStomach` compares the current
    // grid to decide on the deleting hint.
    UINavigatorInput::Instance().SetCurrent(&_dishes);
    _cursor.Take();
    _dishes.RefreshLite();
}

// --- What it shows ---

void CuisineUI::Refresh() {
    RefreshTabs();
    // This also updates the grid of dishes at its end, so there is no separate call for it.
    RefreshSelection(CurrentSelected);
    RefreshStomach();
    MyExp->Words = ToStringCache(Game().Exp);
}

void CuisineUI::RefreshTabs() {
    for (int i = 0; const Ref<Animator>& tab : Tabs) {
        tab->Play(i++ == _tab ? "Active" : "Deactive");
    }
}

void CuisineUI::RefreshCusineList() {
    for (int i = 0; const CusineCell& cell : CusineCells) {
        CuisineData* dish = DishAt(i++);
        // A cell without a dish gets an empty record, so the code below needs no special case for
        // it.
        const RecipeRecord record =
            dish ? Game().CookbookRecipesRecords().FindCuisine(*dish) : RecipeRecord{};
        cell.Icon->Look = dish ? dish->Icon() : nullptr;
        cell.Icon->SetEnabled(dish);
        cell.Icon->Tint = IconColor(dish);
        cell.Frame->Tint = dish && Game().IsAvailible(*dish) ? Color() : RecipeStates::UnavailableFrame;
        cell.Equipt->SetEnabled(dish && SlotOf(*dish) >= 0);
        // A dish is marked as new if it can be cooked, never was, and hasn't been viewed.
        // `RefreshSelection` raises the view count before it redraws the cells, so the mark goes
        // away as soon as the cursor reaches the dish.
        cell.New->SetEnabled(dish && Game().IsAvailible(*dish) && !dish->IsCrafted() &&
                             record.ViewCount == 0);
        cell.Recommanded->SetEnabled(Game().IsRecommended(dish));
    }
}

void CuisineUI::RefreshSelection(CuisineData* dish) {
    CurrentSelected = dish;
    const bool isRevealed = dish && dish->IsRevealed(), isCrafted = dish && dish->IsCrafted();
    RefreshIngredients();
    Icon->Look = dish ? dish->Icon() : nullptr;
    Icon->SetEnabled(dish);
    // A dish that isn't revealed appears as a black shape, and its texts are replaced by
    // `kUnknown`.
    Icon->Tint = isRevealed ? Color() : Color(0, 0, 0);
    Write(Name, isRevealed ? Translate(dish->Name) : kUnknown);
    Write(Description, isRevealed ? dish->FormatedDescription() : kUnknown);
    ExpGroup->SetActive(!isCrafted);
    ExpRequired->Words = isRevealed ? ToStringCache(dish->ExpRequired) : kUnknown;
    ExpRequired->Tint =
        isRevealed && Game().Exp >= dish->ExpRequired ? ColorPreset::Exp : ColorPreset::Shortage;

    // The item that unlocks the dish is looked up only while the dish is hidden. The hint itself
    // is also active when no dish is selected, but then without icon and name.
    pellorin::ImportantItem2* unlocker = dish && !isRevealed ? dish->RequirdRecipe : nullptr;
    UnlockerHint->SetActive(!isRevealed);
    UnlockerIcon->Look = unlocker ? unlocker->IconSprite() : nullptr;
    UnlockerIcon->SetEnabled(unlocker);
    Write(UnlockerName, unlocker ? Translate(unlocker->Name) : "");
    if (dish) {
        RecipeRecord record = Game().CookbookRecipesRecords().FindCuisine(*dish);
        // Each refresh with a selected dish adds one, even if the cursor hasn't moved. The number
        // is therefore no count of visits; this page only tests whether it is zero.
        ++record.ViewCount;
        Game().CookbookRecipesRecords().Update(record);
    }
    // A dish that was cooked before needs no ingredients, so only its place in the stomach can
    // hide this. If it is already there, neither of the two objects is active.
    Cook->SetActive(dish && (isCrafted || Game().IsAvailible(*dish)) && SlotOf(*dish) < 0);
    NotEnouthIngredients->SetActive(dish && !isCrafted && !Game().IsAvailible(*dish));
    // This must follow the record update above, or the selected cell would still show its mark.
    RefreshCusineList();
}

// Shows the ingredients until the player has cooked the dish for the first time.
void CuisineUI::RefreshIngredients() {
    const bool isWanted = CurrentSelected && CurrentSelected->IsRevealed() && !CurrentSelected->IsCrafted();
    std::vector<pellorin::IngredientPair3> pairs;
    if (isWanted) {
        pairs.assign(CurrentSelected->Ingredients3.begin(), CurrentSelected->Ingredients3.end());
    }
    // The page has a fixed set of rows. With five rows and three ingredients, rows 0 to 2 are
    // filled and rows 3 and 4 are hidden. For an unwanted list `pairs` is empty, which hides them
    // all.
    for (size_t i = 0; i < IngredientCells.size(); ++i) {
        const IngredientRow& row = IngredientCells[i];
        row.Row->SetActive(i < pairs.size());
        if (i < pairs.size()) {
            const auto item = pairs[i].Ingredient->GetBackwardCapacity_ItemData();
            const int held = Game().Ingredients().CountOf(item.get());
            row.Icon->Look = item->Sprite;
            Write(row.Name, item->Name().Text());
            row.Total->Words = ToStringCache(held);
            row.Number->Words = ToStringCache(pairs[i].Count);
            // Holding exactly the needed number is enough: 3 of 3 has the normal colour, 2 of 3
            // the one for a shortage.
            row.Number->Tint = held < pairs[i].Count ? ColorPreset::Shortage : ColorPreset::Enough;
        }
    }
}

void CuisineUI::RefreshStomach() {
    for (int i = 0; const StomachFood& food : StomachFoods) {
        // Pictures and slots are matched by position, so `StomachFoods` must not have more entries
        // than the stomach has slots.
        const CuisineData* dish = Game().Buffes()[i].GetCusineData2();
        food.Icon->Look = dish ? dish->Icon() : nullptr;
        food.Icon->SetEnabled(dish);
        // Only the food under the cursor shows the hint, and only while the stomach row has the
        // keys. The other grids call this function too, so that the hint disappears when the
        // cursor leaves the row.
        food.DeletingHint->SetEnabled(dish && i == _stomach.Index() &&
                                      UINavigatorInput::Instance().Current() == &_stomach);
        ++i;
    }
}

// --- What the player does ---

void CuisineUI::Craft(CuisineData& dish) {
    CurrentSelected = &dish;
    Craft();
}

void CuisineUI::Craft() {
    CuisineData* dish = CurrentSelected;
    // Nothing is paid while a first making is under way. Whether the player can afford the dish
    // isn't checked here, so callers must do that first.
    if (!dish || FirstMaking::IsUnderWay()) {
        return;
    }
    Game().Substract(Items(dish->Ingredients3));
    // The value stops at zero: with 30 held and 50 required, 0 remains.
    Game().Exp = std::max(0, Game().Exp - dish->ExpRequired);
    const std::string key = KeyOf(*dish);
    RecipeRecord record = Game().CookbookRecipesRecords().FindCuisine(*dish);
    ++record.PracticeCount;
    Game().CookbookRecipesRecords().Update(record);
    UserStatus::Current().Cooked.Add(dish);
    // The dish is recognised by its address, and cooking it also enters a key item in the saved
    // game.
    if (dish == &pellorin::CuisineData2List_c1::DoubleJump) {
        Game().ImportantItems().Update("Doublejump_ItemData");
    }
    // The page is drawn after payment and records, so it already shows the new amounts. The steps
    // below are only for a dish whose key isn't yet among the important items.
    Refresh();
    if (Game().ImportantItems().Contains(key)) {
        return;
    }
    const Ref<PerformanceBaseTimeline> performance = CookPerformance::PerformanceBase();
    // The lambdas capture by value, because they may run after this function has returned. The
    // item is static for the same reason, and each presentation overwrites it.
    const auto present = [dish, key] {
        static ItemData shown;
        shown.Apply(*dish);
        shown.SetKey(key);
        shown.Sprite = dish->Icon();
        ImportantUIOpener::ShowIfNotInRecord(shown);
    };
    const auto count = [key, performance, page = Ref<CuisineUI>(*this)] {
        // The key is entered here if there was no performance or if it was canceled, so that the
        // first making doesn't start again next time.
        if (!performance || performance->Canceled) {
            Game().ImportantItems().Update(key);
        }
        // The page may have been closed or destroyed in the meantime, so the reference is tested
        // before use.
        if (page && page->Showing()) {
            page->Refresh();
        }
    };
    FirstMaking{performance, &UserData::CookPerformanced, present, count}.Begin();
}

void CuisineUI::Eqiup() {
    // Without a selected dish or a free slot, nothing happens. A dish that is already in the
    // stomach isn't noticed here; `DishGrid::Confirm` tests this before it calls.
    const int slot = CurrentSelected ? FreeSlot() : -1;
    if (slot >= 0) {
        Game().Buffes()[slot] = Buff(KeyOf(*CurrentSelected));
        Refresh();
        // The slot must be written before these calls, because `RefreshHero` reads the stomach
        // again instead of being told what changed.
        BuffBook::RefreshEffects();
        RefreshHero();
    }
}

void CuisineUI::RemoveSelected() {
    const int slot = CurrentSelected ? SlotOf(*CurrentSelected) : -1;
    if (slot >= 0) {
        Game().Buffes()[slot] = {};
        Refresh();
        BuffBook::RefreshEffects();
        RefreshHero();
    }
}

void CuisineUI::RefreshHero() {
    HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !pellorin::AssetManager::Instance) {
        return;
    }
    // All dishes are visited, not only the eaten ones, so that the mask and shield of a removed
    // dish are switched off too.
    for (const pellorin::CuisineAsset& dish : pellorin::AssetManager::Instance->CuisineAssets) {
        const bool isEaten = Game().Buffes().Contains(dish.ID);
        hero->EquipMask(dish.Mask, isEaten);
        dishes::ApplyShieldDish(dish.ID, isEaten);
    }
}

void CuisineUI::Ask(std::string_view question, void (CuisineUI::*agreed)()) {
    // Both answers end here. The page takes the cursor again, and the grid of dishes restores its
    // selection and cursor position.
    const auto back = [this] {
        _cursor.Take();
        _dishes.RefreshLite();
    };
    const auto agree = [this, agreed, back] {
        (this->*agreed)();
        back();
    };
    // The first function carries out the action and then returns to the page; the second only
    // returns.
    pellorin::ConfirmingDiaBox::Show(Translate(question), {agree, back});
}

// --- The keys ---

void CuisineUI::Grid::PutCursor(const Ref<Rect>& cell, Vec2 size) const {
    UINavigatorCursor::Instance().target = cell;
    if (Page.Cursor) {
        Page.Cursor->SetSize(size);
    }
}

void CuisineUI::DishGrid::RefreshLite() {
    NavDown = &Page._stomach;
    NavLeft = &Page._tabs;
    // The selection follows the cursor, so `Confirm` can rely on `CurrentSelected` being the dish
    // in this cell.
    Page.RefreshSelection(Page.DishAt(Index()));
    Page.RefreshStomach();
    constexpr Vec2 kSize{64, 64};
    PutCursor(Page.CusineCells.at(Index()).Place, kSize);
}

void CuisineUI::DishGrid::Confirm() {
    CuisineData* dish = Page.CurrentSelected;
    if (!dish) {
        return;
    }
    // The order of the checks matters. A dish in the stomach is offered for removal before
    // ingredients or room are considered, and a lack of ingredients stops only a dish that was
    // never cooked.
    const bool isCrafted = dish->IsCrafted(), hasRoom = FreeSlot() >= 0;
    if (!dish->IsRevealed()) {
        BattleManager2Ui::ShowDenyMsg(kNoRecipe);
    } else if (SlotOf(*dish) >= 0) {
        Page.Ask(kBringUp, &CuisineUI::RemoveSelected);
    } else if (!isCrafted && !Game().IsAvailible(*dish)) {
        BattleManager2Ui::ShowDenyMsg(kShort);
    } else if (!isCrafted) {
        dish->Craft();
        // A newly cooked dish is eaten at once only if there is room and it is recommended.
        // Otherwise it stays cooked, and the player can confirm it again later.
        if (hasRoom && Game().IsRecommended(dish)) {
            Page.Eqiup();
        }
    } else if (!hasRoom) {
        BattleManager2Ui::ShowDenyMsg(kFull);
    } else if (Game().IsRecommended(dish)) {
        Page.Eqiup();
    } else {
        Page.Ask(kEatAnyway, &CuisineUI::Eqiup);
    }
}

void CuisineUI::StomachRow::RefreshLite() {
    Width = BuffesList::kSlots;
    Height = 1;
    // The size must be set first, because the index is limited to it and then used to access the
    // slots.
    Clamp();
    NavUp = &Page._dishes;
    // An empty slot gives null, which clears the details and shows `kUnknown` instead of a name.
    Page.RefreshSelection(Game().Buffes()[Index()].GetCusineData2());
    Page.RefreshStomach();
    constexpr Vec2 kSize{50, 50};
    PutCursor(Page.StomachFoods.at(Index()).Place, kSize);
}

void CuisineUI::StomachRow::Confirm() {
    // The food is removed without a question, unlike in the grid of dishes.
    Game().Buffes()[Index()] = {};
    Page.Refresh();
    // `Refresh` still shows the details of the removed dish. This call selects the slot again,
    // which is now empty.
    RefreshLite();
    BuffBook::RefreshEffects();
    RefreshHero();
}

void CuisineUI::TabColumn::RefreshLite() {
    Width = 1;
    Height = kTabs;
    Clamp();
    NavRight = NavDown = NavUp = &Page._dishes;
    // Moving the cursor is enough to change the tab. `_tab` must be set before the refreshes,
    // because `DishAt` uses it to choose the dishes. `CurrentSelected` stays as it was until the
    // cursor enters another grid.
    Page._tab = Index();
    Page.RefreshTabs();
    Page.RefreshCusineList();
    Page.RefreshStomach();
    const Ref<Rect> tab = Page.Tabs.at(Index())->Owner().Get<Rect>();
    PutCursor(tab, tab->Size());
}

// Moves the cursor back to the cell in the grid of dishes where it was before.
void CuisineUI::TabColumn::Confirm() {
    Page._dishes.SetIndex(Page._dishes.Index());
    UINavigatorInput::Isolate(&Page._dishes);
}

}  // namespace redev::quastel::UI
