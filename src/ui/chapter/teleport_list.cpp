/*
 * Lists the teleport stops in pages, shows details of the chosen one and sends the hero there.
 * Generators turn records into texts, colours and pictures, and treat a missing record like a
 * locked one. Both ways to travel, from this list and from another page, meet in `Execute`, which
 * starts the effects and the delayed journey. `TelportingUIOPener` gives static access to the
 * newest page and can place the cursor on a given record.
 */
#include "ui/chapter/teleport_list.h"

#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/older/temple_cells.h"
#include "world/teleport.h"

namespace redev::quastel {
namespace {

using pellorin::TelportingStopData;

constexpr std::string_view kUnknown = "--";
constexpr Color kActive{1, 1, 1, 1}, kLocked{0.5f, 0.5f, 0.5f, 1};
constexpr float kTravelDelay = 1;  // seconds from the choice until the hero travels

class UIDatasGeneratorTelportingDataInList : public UIDataGenerator<TelportingTempleData*> {
public:
    DataForUI Format() const override { return {.Texts = {{"Name", ""}}, .Colors = {{"Name", {}}}}; }
    // Writes by position, so index 0 must stay the "Name" entry in both lists of `Format`.
    void RefreshWithoutAlloc(DataForUI& shown, TelportingTempleData* const& record) const override {
        const bool isKnown = record && record->IsUnlocked();
        shown.Texts[0].Value = isKnown ? record->Name.Text() : kUnknown;
        shown.Colors[0].Value = isKnown ? kActive : kLocked;
    }
};

class DetailGenerator : public UIDataGenerator<TelportingTempleData*> {
public:
    explicit DetailGenerator(const Picture* defaultIcon) : _defaultIcon(defaultIcon) {}
    DataForUI Format() const override { return {.Texts = {{"Name", ""}}, .Images = {{"Snapshot", nullptr}}}; }
    void RefreshWithoutAlloc(DataForUI& shown, TelportingTempleData* const& record) const override {
        const bool isKnown = record && record->IsUnlocked();
        shown.Texts[0].Value = isKnown ? record->Name.Text() : kUnknown;
        // The default icon also stands in for a known stop that has no picture.
        shown.Images[0].Value = isKnown && record->Sanpshot ? record->Sanpshot : _defaultIcon;
    }

private:
    const Picture* _defaultIcon;
};

}  // namespace

// --- The list, and what it is about ---

std::unique_ptr<UIDatasGenerator<TelportingTempleData*>> TelportingUIListController::AllocGenerator() {
    const auto one = std::make_shared<UIDatasGeneratorTelportingDataInList>();
    auto behindTheLast = std::make_shared<DataForUI>(one->Format());
    // A null record yields "--" in grey. This becomes the content of cells behind the last stop,
    // so that they look like stops the hero doesn't know.
    one->RefreshWithoutAlloc(*behindTheLast, nullptr);
    MasterCellsDisplayer->DefaultData = behindTheLast;
    return std::make_unique<UIDatasGenerator<TelportingTempleData*>>(
        TelportingStopData::IncludingOldDatas().Count(), one);
}

TelportingTempleData* TelportingUIListController::RefreshData(int index) {
    return TelportingStopData::IncludingOldDatas()[index];
}

void DetailRefresh::Fields(FieldList& fields) {
    auto& detail = TelportingTempleDataDetailRefresher;
    fields.Add("MasterCellsDisplayer", detail.MasterCellsDisplayer);
    fields.Add("NavigationGrid", detail.NavigationGrid).Add("DetailCell", detail.DetailCell);
    fields.Add("DefaultIcon", DefaultIcon);
}

void DetailRefresh::Refresh() {
    auto& detail = TelportingTempleDataDetailRefresher;
    // The list of stops and the generator are set up on the first call only. `DefaultIcon` must be
    // assigned before that, because the generator keeps the pointer it gets here.
    if (!detail.DetailGenerator) {
        const auto& stops = TelportingStopData::IncludingOldDatas();
        detail.AllData.assign(stops.begin(), stops.end());
        detail.DetailGenerator = std::make_shared<DetailGenerator>(DefaultIcon);
    }
    detail.Refresh();
}

// --- TelportingUIListNavigator ---

void TelportingUIListNavigator::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("Root", Root).Add("TelportingUIListController", TelportingUIListController);
    fields.Add("DetailRefresher", DetailRefresher).Add("TelportingUIController", TelportingUIController);
    fields.Add("_invalidOperation", _invalidOperation).Add("UITimeSlow", UITimeSlow);
    fields.Add("_readyToTelport", _readyToTelport);
}

void TelportingUIListNavigator::Refresh() {
    TelportingUIListController->Refresh();
    DetailRefresher->Refresh();
}

void TelportingUIListNavigator::Close() {
    Root->SetShowing(false);
}

void TelportingUIListNavigator::NextPage() {
    TelportingUIListController->MasterCellsDisplayer->Pager->NextPage();
}
void TelportingUIListNavigator::PrePage() {
    TelportingUIListController->MasterCellsDisplayer->Pager->PrePage();
}

// Erases every entry equal to the key of the chosen stop, and then redraws the list and the
// details. Does nothing if no stop is chosen.
void TelportingUIListNavigator::Debug_Delete() {
    if (const auto* current = DetailRefresher->TelportingTempleDataDetailRefresher.TargetData) {
        std::erase(QSManager::Instance->UserData.TelporingTempleUnlocked, current->Key());
        Refresh();
    }
}

// A missing or locked stop only plays the effect for an invalid operation. A record with `Data`
// takes the route through the other `Use`, which builds a fresh record from the stop; a record
// without it is used as it is.
void TelportingUIListNavigator::Use() {
    const auto* current = DetailRefresher->TelportingTempleDataDetailRefresher.TargetData;
    if (!current || !current->IsUnlocked()) {
        _invalidOperation->Play();
    } else if (current->Data) {
        Use(*current->Data);
    } else {
        Execute(*current);
    }
}

void TelportingUIListNavigator::Use(TelportingStopData& stop) {
    // The record is a member, not a local variable, because `TargetData` still points to it after
    // this method has returned. The next call overwrites it.
    _tempData.SetKey(stop.GameObjectName());
    _tempData.Scene = stop.SceneName();
    // The display shows this name when the hero arrives. If it is empty, the display shows the stage's own
    // name.
    _tempData.Name.Original = stop.Key.empty() ? "" : stop.Name;
    _tempData.Data = &stop;
    DetailRefresher->TelportingTempleDataDetailRefresher.TargetData = &_tempData;
    Execute(_tempData);
}

// The name is stored and the effects start at once, while the journey itself begins `kTravelDelay`
// later. This leaves one second for the cover to darken the screen and for the effect to play.
void TelportingUIListNavigator::Execute(const TelportingTempleData& record) {
    BattleUiManager::TelportingName = record.Name.Original;
    UITimeSlow->SetEnabled(false);
    BattleUiManager::Instance()->BlackCoverTransit(TelportingUIController->_curveIn);
    HeroManager::Instance->ReadyForTelport();
    _readyToTelport->Play();
    DelayToTelport::Instance()->TelportTo(record, kTravelDelay);
}

// --- TelportingUIOPener ---

void TelportingUIOPener::Fields(FieldList& fields) {
    fields.Add("TelportingUIListController", TelportingUIListController);
    fields.Add("TelportingUIListNavigator", TelportingUIListNavigator);
}

// Before the first page has started there is no instance; then this returns false, and
// `SetShowing` does nothing.
bool TelportingUIOPener::Showing() {
    return Instance && Instance->TelportingUIListNavigator->Root->Showing();
}

void TelportingUIOPener::SetShowing(bool showing) {
    if (Instance) {
        Instance->TelportingUIListNavigator->Root->SetShowing(showing);
    }
}

void TelportingUIOPener::GotoPage(const TelportingTempleData* record) {
    const int place = TelportingStopData::IncludingOldDatas().IndexOf(record);
    const MasterCellsDisplayer& list = *TelportingUIListController->MasterCellsDisplayer;
    const int cells = CountOf(list.Cells);
    // The place in the whole list is split into a page and a cell. With 8 cells, place 19 is on
    // page 19 / 8 = 2, at cell 19 % 8 = 3. The checks for 0 cells avoid a division by zero.
    list.Pager->CurrentPage = cells ? place / cells : 0;
    TelportingUIListController->Refresh();
    TelportingUIListNavigator->SetIndex(cells ? place % cells : place);
    // The cursor has moved since the list was refreshed, so the details need a refresh too.
    TelportingUIListNavigator->Refresh();
}

}  // namespace redev::quastel
