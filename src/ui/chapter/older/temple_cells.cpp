/*
 * Runs the page on which the player picks a temple and is sent there after a delay. The column's
 * `Selection` is the shared state: keys and pointer change it, and the page looks up its temple
 * through `Datas`. `Execute` starts the countdown, during which `Update` reads no keys. `Telport`
 * runs when the countdown ends, or earlier if the page is disabled.
 */
#include "ui/chapter/older/temple_cells.h"

#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/teleport.h"

namespace redev::quastel {
namespace {

constexpr float kTravelDelay = 1;  // seconds from the choice until the hero travels

}  // namespace

void TelportingUICell::Refresh(std::string_view name, bool selected, bool enabled, bool pressed) {
    if (!_textLocalizer) {
        _textLocalizer = TextLocalizer(*_name);
    }
    _textLocalizer.SetText(name);
    _animator->Refresh(selected, !enabled, pressed);
}

// --- The column ---

void TelportingUICellsController::Fields(FieldList& fields) {
    fields.Add("_cellsManager", _cellsManager).Add("_cells", _cells);
    fields.Add("_TelportingUIController", _TelportingUIController);
}

const std::vector<TelportingTempleData*>& TelportingUICellsController::Datas() {
    // The list is rebuilt from the saved keys at each call. Keys without a known stop are skipped
    // and don't count towards the limit.
    _datas.clear();
    const auto& stops = pellorin::TelportingStopData::IncludingOldDatas();
    for (const std::string& key : QSManager::Instance->UserData.TelporingTempleUnlocked) {
        TelportingTempleData* temple = stops.Find(key);
        if (temple && CountOf(_datas) < kMaxTemples) {
            _datas.push_back(temple);
        }
    }
    return _datas;
}

void TelportingUICellsController::Refresh() {
    // Fills `_datas`, which the other overload reads without updating it.
    Datas();
    for (int i = 0; i < CountOf(_cells); ++i) {
        Refresh(i, i == Selection, false);
    }
}

void TelportingUICellsController::Refresh(int index, bool selected, bool pressed) {
    // With three temples, cells 0 to 2 show names, and the others show the default name and look
    // disabled.
    const bool isFilled = index < CountOf(_datas);
    _cells[index]->Refresh(isFilled ? _datas[index]->Name.Text() : std::string(DefaultName), selected,
                           isFilled, pressed);
}

void TelportingUICellsController::CellHover(int index) {
    Selection = index;
    _TelportingUIController->Refresh();
}

// Sends the hero to the temple in the clicked cell. `CellHover` has already chosen this cell.
void TelportingUICellsController::CellDown(int index) {
    _TelportingUIController->Execute();
    Selection = index;
    // The pressed look lasts until the next full `Refresh`, which draws all cells as not pressed.
    Refresh(index, true, true);
}

// --- The page ---

void TelportingUIController::Fields(FieldList& fields) {
    fields.Add("_step", _step).Add("_snap", _snap).Add("_name", _name).Add("_navigation", _navigation);
    fields.Add("_TelportingUICellsController", _TelportingUICellsController);
    fields.Add("_readyToTelport", _readyToTelport).Add("_invalidOperation", _invalidOperation);
    fields.Add("_curveIn", _curveIn).Add("UITimeSlow", UITimeSlow).Add("_defaultSnap", _defaultSnap);
}

void TelportingUIController::OnEnable() {
    if (FlowManager* pages = FlowManager::Get()) {
        pages->HideOther(*_step);
    }
    _counter = 0;
    Refresh();
}

void TelportingUIController::OnDisable() {
    // A positive counter means that the page was hidden during the countdown. When `Telport` hides
    // the page after a full countdown, the counter is no longer positive, so the hero isn't sent
    // twice.
    if (std::exchange(_counter, 0) > 0) {
        Telport();
    }
}

void TelportingUIController::Update(float dt) {
    if (!Locked()) {
        ReadInput();
        return;
    }
    _counter -= dt;
    if (!Locked()) {
        Telport();
    }
}

void TelportingUIController::ReadInput() {
    const UIInput& input = _navigation->InputData;
    int& selection = _TelportingUICellsController->Selection;
    const int cells = CountOf(_TelportingUICellsController->_cells);
    if (input.Up) {
        // Adding `cells - 1` steps back without a negative number: with 10 cells, 0 goes to 9.
        // Empty cells can be selected as well.
        selection = (selection + cells - 1) % cells;
        Refresh();
    }
    if (input.Down) {
        selection = (selection + 1) % cells;
        Refresh();
    }
    if (input.Confirm) {
        Execute();
    }
    if (input.Cancel) {
        Owner().SetActive(false);
    }
}

void TelportingUIController::Refresh() {
    _TelportingUICellsController->Refresh();
    if (!_nameLocalizer) {
        _nameLocalizer = TextLocalizer(*_name);
    }
    const TelportingTempleData* temple =
        GetOrDefault(_TelportingUICellsController->Datas(), _TelportingUICellsController->Selection, nullptr);
    // The default picture serves both an empty cell and a temple without a picture of its own.
    _snap->Look = temple && temple->Sanpshot ? temple->Sanpshot : _defaultSnap;
    _nameLocalizer.SetText(temple ? temple->Name.Text()
                                  : std::string(TelportingUICellsController::DefaultName));
}

void TelportingUIController::Execute() {
    TelportingTempleData* temple =
        GetOrDefault(_TelportingUICellsController->Datas(), _TelportingUICellsController->Selection, nullptr);
    // An empty cell leaves the counter alone, so the page goes on reading input.
    if (!temple) {
        _invalidOperation->Play();
        return;
    }
    UITimeSlow->SetEnabled(false);
    BattleUiManager::Instance()->BlackCoverTransit(_curveIn);
    // From here on `Locked` returns true.
    _counter = kTravelDelay;
    HeroManager::Instance->ReadyForTelport();
    _readyToTelport->Play();
    // Stored now, so that a later change of `Selection` doesn't alter the destination.
    _target = temple->Data;
}

void TelportingUIController::Telport() {
    SendHeroTo(_target->SceneName(), _target->GameObjectName(), true);
    Owner().SetActive(false);
}

}  // namespace redev::quastel
