/*
 * Turns key presses into cursor moves and actions on the dish page. The grid, the stomach and the
 * tabs each have a state with its own index. When one of them opens another, it passes itself
 * along as the way back, so the cursor is found again where it was left. The chosen dish is shared
 * with the page through CuisineData::Selected, which must be set before the page acts on it or
 * redraws.
 */
#include "ui/chapter/older/chapter_cooking_states.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "progress/user_status.h"
#include "ui/chapter/older/chapter_cooking_page.h"
#include "ui/framework/grid_navigate.h"
#include "ui/status_book/older/performances.h"

namespace pellorin {
namespace {

constexpr int kChapter2Label = 1;  // index of the tab of the second chapter

}  // namespace

void CookingPageState::Update(float, pellorin::MainEngine& engine) {
    // While FirstMaking is under way, the page can't even be closed. If TryClose has closed it,
    // Navigate must not run, as it could replace the input state that Close has just set.
    if (!FirstMaking::IsUnderWay() && !_display.TryClose()) {
        Navigate(engine);
    }
}

// --- The dishes ---

ChaterCookingUi3GridNavi::ChaterCookingUi3GridNavi(CookingUIBase& page, int index)
    : CookingPageState(page), _index(index) {
    page.RefreshStomach();
}

void ChaterCookingUi3GridNavi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(_display.GridRects()[_index].Get());
    // The index decides, not the earlier choice: after a visit to the stomach, the dish under the
    // grid's cursor is chosen again.
    CuisineData::Selected = _display.List()[_index];
    _display.Refresh(CuisineData::Selected);
    _display.RefreshGrid();
}

void ChaterCookingUi3GridNavi::Navigate(pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // With fewer dishes than one row holds, the row is only as wide as the list: 5 dishes give 5
    // columns.
    const int cells = CountOf(_display.GridRects()), columns = std::min(cells, CookingUIBase::kColumns);
    // Rows count from 0: 14 dishes end in row 1 (13 / 7), 15 dishes in row 2 (14 / 7).
    const int lastRow = (cells - 1) / CookingUIBase::kColumns;
    if (input.Down.IsDown() && _index / CookingUIBase::kColumns >= lastRow) {
        engine.SetNextInputState(std::make_shared<StomachNavi>(_display, shared_from_this()));
        // Returns so that GridNavigate doesn't handle the same key press as a move within the
        // grid.
        return;
    }
    // True in the first column, at the indices 0, 7, 14 and so on.
    if (input.Left.IsDown() && _index % CookingUIBase::kColumns == 0) {
        engine.SetNextInputState(std::make_shared<ChapterSelection>(_display, shared_from_this()));
        return;
    }
    if (input.Confirm.IsDown()) {
        Confirm(engine);
    }
    if (GridNavigate(columns, _display.GridRects(), _index, engine)) {
        CuisineData::Selected = _display.List()[_index];
        _display.Refresh(CuisineData::Selected);
        _display.RefreshGrid();
    }
}

// Cooks or eats the chosen dish, or starts to upgrade it. An upgrade is only possible if the hero has cooked
// the dish and can't eat it now.
void ChaterCookingUi3GridNavi::Confirm(pellorin::MainEngine& engine) {
    CuisineDataBase* dish = CuisineData::Selected;
    _display.SetFlight(*_display.GridRects()[_index]);
    // A dish that is already in the stomach counts as having no room even if slots are free.
    // Without a dish this is false, so the test below never reads a null dish.
    const bool hasNoRoom = dish && (dish->IsEquipt() || UserStatus::Current().Stomach().IsFull());
    if (hasNoRoom && dish->IsCrafted() && dish->CanUpgrade()) {
        engine.SetNextInputState(std::make_shared<_UpgradeState>(_display, shared_from_this()));
    } else {
        _display.EatCuisine(dish);
    }
}

void ChaterCookingUi3GridNavi::_UpgradeState::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _display.ShowUpgradeHint();
    engine.Ui->Hover(_display.PriceRect());
}

// Hides the hint on leaving, whichever key ended the state.
void ChaterCookingUi3GridNavi::_UpgradeState::Exit() {
    _display.HideUpgradeHint();
}

void ChaterCookingUi3GridNavi::_UpgradeState::Navigate(pellorin::MainEngine& engine) {
    if (engine.Input->Left.IsDown()) {
        engine.SetNextInputState(_back);
    }
    if (engine.Input->Confirm.IsDown()) {
        // The state stays active, so another press can buy the next level; Left leads back to the
        // grid.
        _display.Upgrade();
    }
}

// --- The stomach ---

void StomachNavi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _display.RefreshStomach();
    engine.Ui->Hover(_display.StomachsRects()[_index].Get());
    // Shows the dish in the slot but leaves Selected unchanged until the cursor moves or Confirm
    // is pressed.
    _display.Refresh(UserStatus::Current().Stomach()[_index]);
}

void StomachNavi::Navigate(pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    const Stomach2& stomach = UserStatus::Current().Stomach();
    if (input.Up.IsDown()) {
        engine.SetNextInputState(_back);
    }
    if (_index == 0 && input.Left.IsDown()) {
        engine.SetNextInputState(std::make_shared<ChapterSelection>(_display, shared_from_this()));
    }
    if (input.Confirm.IsDown()) {
        // Needed because Selected may still be the dish from the grid, and Vomit would then act on
        // that one.
        CuisineData::Selected = stomach[_index];
        _display.Vomit();
    }
    // The number of slots is passed as the width, so they form a single row.
    if (GridNavigate(Stomach2::kSlots, _display.StomachsRects(), _index, engine)) {
        CuisineData::Selected = stomach[_index];
        _display.Refresh(CuisineData::Selected);
        _display.RefreshStomach();
    }
}

// --- The labels ---

void ChapterSelection::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(_display.LabelRects()[_index].Get());
}

void ChapterSelection::Navigate(pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Right.IsDown()) {
        engine.SetNextInputState(_back);
    }
    // Down on the last tab leads to the stomach, and Up there returns to this tab.
    if (input.Down.IsDown() && _index >= CountOf(_display.LabelRects()) - 1) {
        engine.SetNextInputState(std::make_shared<StomachNavi>(_display, shared_from_this()));
        return;
    }
    if (input.Confirm.IsDown()) {
        _index == kChapter2Label ? _display.ToChapter2() : engine.SetNextInputState(_back);
    }
    // A width of 1 makes the tabs a column.
    GridNavigate(1, _display.LabelRects(), _index, engine);
}

}  // namespace pellorin
