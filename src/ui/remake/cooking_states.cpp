/*
 * Handles the input on the cooking page, with one state for each area: the grid, the stomach, the
 * chapter labels, the ingredients and the buttons. `Entrance`, the grid, is the hub to which the
 * others return through `SetNextInputState`. The states share `CuisineData::Selected`: the grid
 * and the stomach set it, and the ingredient, upgrade and cook button states work on it. A dish
 * cooked for the first time runs through `CookingPerformance` and `NewItemObtained`, and then goes
 * back to the grid and is eaten.
 */
#include "ui/remake/cooking_states.h"

#include <algorithm>

#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/sound/sound.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/status_hub.h"

namespace pellorin {
void CookingState::Hover(Rect& rect, pellorin::MainEngine& engine) {
    // The result is ignored, because a state that doesn't override this has nothing to do for its
    // own rectangles.
    engine.IsOtherState(rect, *this);
}

// --- Entrance ---

void Entrance::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    if (!_ui.IsReady()) {
        return;
    }
    // The index is kept from the last visit, and the chapter may have changed since. Index 9 in a
    // chapter of 6 dishes goes back to 0.
    if (_index >= CountOf(_ui.GetData())) {
        _index = 0;
    }
    CuisineData::Selected = _ui.GetCuisineByIndex(_index);
    _ui.CenterHover(*_ui.CuisineCells[_index].Bg->Owner().Get<Rect>());
    _ui.RefreshCurrentSelected(engine);
}

void Entrance::Exit() {
    _ui.Exit();
    _ui.ClearCursor();
}

void Entrance::SetSelection(pellorin::MainEngine& engine) {
    if (!_ui.IsReady()) {
        return;
    }
    // Protects the access to `CuisineCells`. `SetSelected` gets the index in either case.
    if (_index >= 0 && _index < kGridCells) {
        _ui.CenterHover(*_ui.CuisineCells[_index].Bg->Owner().Get<Rect>());
    }
    _ui.SetSelected(engine, _index);
}

void Entrance::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        // Hovering moves only the frame. The index and the selected dish change on a click or with
        // the keys.
        _ui.CenterHover(rect);
    }
}

void Entrance::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        _index = _ui.CuisineCellsIndexOf(rect);
        SetSelection(engine);
    }
}

void Entrance::DoubleClick(Rect&, pellorin::MainEngine&) {
    // Uses the current index and not the rectangle that was clicked.
    Cook(_ui.GetCuisineByIndex(_index));
}

void Entrance::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // Checked before `IsReady`, so that the player can close the page while it is still loading.
    // `Back` is a weak pointer, so `lock` gives null if that state is gone.
    if (engine.IsClosingKeyDown()) {
        _ui.Close(engine, Back.lock());
        return;
    }
    if (!_ui.IsReady()) {
        return;
    }
    if (input.Confirm.IsDown()) {
        Cook(_ui.GetCuisineByIndex(_index));
        return;
    }
    // True in the last row. In a grid of 20 cells, 5 to a row, that would be index 15 and up. It
    // must be checked before the grid navigation, which handles the same key.
    if (_index >= kGridCells - kGridWidth && input.Down.IsDown()) {
        // Chooses the slot and its dish before the switch, because `StomachNav::Enter` doesn't set
        // the selection.
        _ui.StomachNav.ReadyOnFirstSlot(engine);
        engine.SetNextInputState(_ui.Share(_ui.StomachNav));
        return;
    }
    // An index divisible by the width lies in the first column. The labels can't be reached from
    // here without the book.
    if (_index % kGridWidth == 0 && input.Left.IsDown() && CookBooks::GrillCusineMenu_01.IsObtained()) {
        _ui.LabelNavi.StartAnew();
        engine.SetNextInputState(_ui.Share(_ui.LabelNavi));
    }
    const std::shared_ptr<UserInputState> back = Back.lock();
    // From the top row the player gets back to the state behind the page, but not while the page
    // is open for cooking.
    if (_index < kGridWidth && input.Up.IsDown() && back && !_ui.CanCook) {
        engine.SetNextInputState(back);
    }
    // The navigation changes `_index` itself and reports whether the selection has to follow.
    if (GridNavigateWithOutHover(kGridWidth, _ui.CellRects(), _index, engine)) {
        SetSelection(engine);
    }
}

// Returns true if the performance or the upgrade follows. Eating a dish, refusing it and moving to
// the ingredients return false.
bool Entrance::Cook(CuisineDataBase* dish) {
    if (!dish) {
        return false;
    }
    if (!dish->IsCrafted()) {
        return CookForTheFirstTime(*dish);
    }
    if (!dish->IsEquipt() && !UserStatus::Current().Stomach().IsFull()) {
        _ui.Equip(dish);
        return false;
    }
    // Reached only by a cooked dish that is already eaten or finds the stomach full. If it can't
    // be upgraded either, nothing happens.
    const bool canUpgrade = MainEngine::CanUpgrade(_ui, dish);
    if (canUpgrade) {
        MainEngine::Instance()->SetNextInputState(_ui.Share(_ui.UpgradeNav));
    }
    return canUpgrade;
}

bool Entrance::CookForTheFirstTime(CuisineDataBase& dish) {
    MainEngine& engine = *MainEngine::Instance();
    if (!_ui.CanCook) {
        BattleManager2Ui::ShowDenyMsg("需要尋找廚房");
        return false;
    }
    if (dish.CanCraft()) {
        engine.SetNextInputState(std::make_shared<CookingPerformance>(_ui.shared_from_this(), dish));
        return true;
    }
    // The experience is named first, even if ingredients are lacking too.
    const bool lacksExp = QSManager::Instance->UserData.Exp < dish.ExpRequired;
    BattleManager2Ui::ShowDenyMsg(lacksExp ? "所需領悟點不足" : "素材不足");
    // Only a revealed dish leads on to its ingredients.
    if (dish.IsRevealed()) {
        engine.SetNextInputState(_ui.Share(_ui.IngredienNav));
    }
    return false;
}

// --- StomachNav ---

void StomachNav::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    _ui.HoverStomach(_index);
    _ui.RefreshCurrentSelected(engine);
}

void StomachNav::ReadyOnFirstSlot(pellorin::MainEngine& engine) {
    _index = 0;
    Refresh(engine);
}

void StomachNav::Refresh(pellorin::MainEngine& engine) {
    // Null for an empty slot, so the details then show no dish.
    CuisineData::Selected = UserStatus::Current().Stomach()[_index];
    _ui.HoverStomach(_index);
    _ui.RefreshCurrentSelected(engine);
}

void StomachNav::Confirm() {
    // Must come before `Refresh`, so that the slot is drawn empty. The details are cleared because
    // the slot no longer holds a dish.
    UserStatus::Current().Stomach().Set(_index, nullptr);
    _ui.PlayVomit();
    _ui.Refresh();
    _ui.RefreshDetail(nullptr);
    PlayOnce("event:/UISfx/Vomit");
}

void StomachNav::SetIndex(Rect& rect) {
    // A rectangle that isn't a slot falls back to the first slot, so that the index never becomes
    // negative here.
    _index = std::max(0, IndexOf(_ui.StomachStlotsRects(), rect));
}

void StomachNav::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        // Hovering also moves the index, so the confirm key then empties the slot under the mouse.
        // The details change only with `Refresh`.
        SetIndex(rect);
        _ui.HoverStomach(_index);
    }
}

void StomachNav::Click(Rect& rect, pellorin::MainEngine& engine) {
    SetIndex(rect);
    Refresh(engine);
}

void StomachNav::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Confirm.IsDown()) {
        Confirm();
    }
    if (input.Deny.IsDown()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    } else if (input.Up.IsDown()) {
        // Gives the selection back to the dish in the grid, after the stomach has replaced it.
        _ui.Entrance.SetSelection(engine);
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    } else if (GridNavigateWithOutHover(Stomach2::kSlots, _ui.StomachStlotsRects(), _index, engine)) {
        // The slots form a single row, so the row width passed above is the number of slots.
        Refresh(engine);
    }
}

// --- LabelNaviCuisine ---

Rect& LabelNaviCuisine::HoverFrame() const {
    return *_ui.ChapterLabelSelection;
}

std::shared_ptr<UserInputState> LabelNaviCuisine::Back() const {
    return _ui.Share(_ui.Entrance);
}

void LabelNaviCuisine::Confirm(int index) {
    // An index without a label gives null and is ignored.
    if (const Ref<Rect> label = GetOrDefault(Rects, index)) {
        _ui.SwitchToLabel(*label);
    }
}

// --- SelectIngredients ---

void SelectIngredients::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    // Another dish may have fewer ingredients than the last one. Index 4 becomes 2 if there are 3,
    // and 0 if there are none.
    _index = std::clamp(_index, 0, std::max(0, CountOf(_ui.GetIngredientRects(CuisineData::Selected)) - 1));
    _ui.ShowIngredientDetail(true);
    Refresh(engine);
}

void SelectIngredients::Refresh(pellorin::MainEngine& engine) {
    const CuisineDataBase* dish = CuisineData::Selected;
    _ui.SelectIngredients(_index, dish);
    // With no ingredients the index is still 0, so the count has to be checked before the access.
    if (dish && _index < dish->Ingredients3.Count()) {
        RefreshMonsterInfo(_ui.Drops, *dish->Ingredients3[_index].Ingredient);
    }
    engine.Ui->Hover(nullptr);
}

void SelectIngredients::Exit() {
    _ui.SelectIngredietHide();
    _ui.ShowIngredientDetail(false);
}

void SelectIngredients::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        _index = std::max(0, IndexOf(_ui.GetIngredientRects(CuisineData::Selected), rect));
        Refresh(engine);
        // Needed because `HoverExit` hides the details when the mouse leaves an ingredient.
        _ui.ShowIngredientDetail(true);
    }
}

void SelectIngredients::HoverExit(Rect&, pellorin::MainEngine&) {
    _ui.ShowIngredientDetail(false);
}

void SelectIngredients::Update(float, pellorin::MainEngine& engine) {
    if (engine.Input->Deny.IsDown() || engine.Input->Left.IsDown()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
        Exit();
    } else if (GridNavigateWithOutHover(1, _ui.GetIngredientRects(CuisineData::Selected), _index, engine)) {
        // The ingredients form a single column, hence the row width of 1 above.
        Refresh(engine);
    }
}

// --- UpgradeNav ---

void UpgradeNav::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    if (CuisineDataBase* dish = CuisineData::Selected) {
        _ui.ShowUpgradeDetail(true);
        _ui.ShowNextLevel(*dish);
    }
}

void UpgradeNav::Exit() {
    _ui.ShowUpgradeDetail(false);
}

// Returns true only if the last possible upgrade was bought and the state is being left. After a
// failed upgrade, or if another one is possible, the button stays highlighted.
bool UpgradeNav::Confirm(pellorin::MainEngine& engine) {
    CuisineDataBase* dish = CuisineData::Selected;
    if (!engine.Upgrade(dish)) {
        return false;
    }
    _ui.PlayUpgradeFx();
    _ui.RefreshDetail(dish);
    _ui.Refresh();
    if (dish->CanUpgrade()) {
        _ui.ShowNextLevel(*dish);
        return false;
    }
    engine.SetNextInputState(_ui.Share(_ui.Entrance));
    Exit();
    return true;
}

void UpgradeNav::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // After a confirmation that leaves the state, the keys for leaving must not be handled as
    // well.
    if (input.Confirm.IsDown() && Confirm(engine)) {
        return;
    }
    if (LeavesButton(input)) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
        Exit();
    }
}

// --- CookButtonNav ---

void CookButtonNav::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    _ui.ShowButtonCookSelected(true);
}

void CookButtonNav::Exit() {
    _ui.ShowButtonCookSelected(false);
}

void CookButtonNav::Confirm() {
    // The result isn't needed, because `Update` checks whether a next state was requested.
    _ui.Entrance.Cook(CuisineData::Selected);
    _ui.ShowButtonCookSelected(false);
    _ui.CookButton_CanCook->SetActive(false);
    _ui.CookButton_CanNotCook->SetActive(false);
}

void CookButtonNav::Update(float, pellorin::MainEngine& engine) {
    const bool confirms = engine.Input->Confirm.IsDown();
    if (confirms) {
        Confirm();
    }
    // A new dish has asked for its performance.
    if ((confirms || LeavesButton(*engine.Input)) && !engine.NextInputState()) {
        // Only if no state was requested, since this would otherwise replace the performance, the
        // upgrade or the ingredients. Eating a dish requests none, so the player returns to the
        // grid.
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

// --- CloseState ---

void CloseState::Enter(pellorin::MainEngine& engine) {
    CookingState::Enter(engine);
    Toggle(_ui.CloseHover.Get(), true);
}

void CloseState::Exit() {
    Toggle(_ui.CloseHover.Get(), false);
}

void CloseState::Return(pellorin::MainEngine& engine) {
    // A state that was already requested takes precedence over the grid.
    if (!engine.NextInputState()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

void CloseState::Update(float, pellorin::MainEngine& engine) {
    if (engine.IsClosingKeyDown() || engine.Input->Confirm.IsDown()) {
        Close(engine);
    } else if (engine.Input->Left.IsDown() || engine.Input->Down.IsDown()) {
        Return(engine);
    }
}

void CloseState::Close(pellorin::MainEngine& engine) {
    // Null if the status page is missing or of another type. The page then closes without a state
    // to return to.
    auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get());
    _ui.Close(engine, status ? status->Share(status->Entrance) : nullptr);
}

// --- The first time ---

const Object& CookingPerformance::Prefab() const {
    return *_ui->PrefabCookingPerformance;
}
Object& CookingPerformance::Root() const {
    return _ui->Root->Owner();
}
bool& CookingPerformance::Trigger() {
    // Returned by reference, so that the caller can also set it.
    return QSManager::Instance->UserData.CookPerformanced;
}
void CookingPerformance::End(pellorin::MainEngine& engine) {
    // The dish counts as cooked before the next state presents it and its `Exit` lets the hero eat
    // it.
    UserStatus::Current().Cooked.Add(&Cuisine);
    engine.SetNextInputState(std::make_shared<NewItemObtained>(_ui, Cuisine));
}

bool NewItemObtained::IsTranslatedSucced() const {
    // Only receives the results; what counts is that both the name and the description have a
    // translation.
    std::string translated;
    const LocalizationManager* manager = LocalizationManager::Instance;
    return manager && manager->TryTranslate(Cuisine.Name, translated) &&
           manager->TryTranslate(Cuisine.Description, translated);
}
std::string NewItemObtained::Description() const {
    return Cuisine.FormatedDescription();
}
std::string NewItemObtained::Name() const {
    return Cuisine.Name;
}
const Picture* NewItemObtained::GetIcon() const {
    return Cuisine.Icon();
}
Object& NewItemObtained::UIRoot() const {
    return _ui->Root->Owner();
}
void NewItemObtained::Exit(pellorin::MainEngine& engine) {
    engine.SetNextInputState(_ui->Share(_ui->Entrance));
    // The new dish goes straight to the stomach, without another press of the key.
    _ui->Equip(&Cuisine);
}

}  // namespace pellorin
