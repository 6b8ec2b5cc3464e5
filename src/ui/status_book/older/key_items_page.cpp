/*
 * Shows the key items in a grid, with the details of one of them beside it, and handles the keys
 * and clicks for it. One index connects everything: it counts the cells in Grids, their parts in
 * _cells and the items in AllDatas, so all three must keep the same order. The input state moves
 * its own hover index and passes it to RefreshDetail, and the page remembers it for the next
 * Refresh.
 */
#include "ui/status_book/older/key_items_page.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "progress/debug_switches.h"
#include "progress/key_items.h"
#include "progress/user_status.h"
#include "ui/framework/grid_navigate.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

// Must match the layout of the grid on the page, because moving up and down counts with it.
constexpr int kColumns = 9;

// Returns the item with this index. If the index is after the last item, returns an item that the player
// never gets.
ImportantItem2& ItemAt(int index) {
    static ImportantItem2 unknown = ImportantItem2::UnknownsItem;
    ImportantItem2* item = GetOrDefault(ImportantItem2::AllDatas(), index);
    return item ? *item : unknown;
}

void ShowIcon(Image& icon, ImportantItem2& item) {
    icon.Look = item.IconSprite();
    // Black tint keeps only the outline of the picture, so an item that wasn't found shows its
    // shape but no details.
    icon.Tint = item.IsObtained() ? Color(1, 1, 1) : Color(0, 0, 0);
}

}  // namespace

UiImportantItems::UiImportantItems(const Object& page)
    : _icon(page.Find("Center/Detail/Icon")->Get<Image>()),
      _name(*page.Find("Center/Detail/Name")->Get<Text>()),
      _description(*page.Find("Center/Detail/Description")->Get<Text>()) {
    for (const Object* cell : page.Find("Center/Grid")->Children()) {
        Grids.emplace_back(cell->Get<Rect>());
        _cells.emplace_back(*cell);
    }
}

void UiImportantItems::Refresh() {
    RefreshDetail(_selected);
    for (int i = 0; const ImpGridCell& cell : _cells) {
        // The grid can have more cells than there are items. The rest show the unknown item.
        ImportantItem2& item = ItemAt(i++);
        ShowIcon(*cell.Icon, item);
        cell.New->SetActive(item.IsUnRead());
    }
}

void UiImportantItems::RefreshDetail(int index) {
    ImportantItem2& item = ItemAt(index);
    const bool isObtained = item.IsObtained();
    _name.SetOriginText(isObtained ? std::string_view(item.Name) : UiPages::locked);
    _description.SetOriginText(isObtained ? std::string_view(item.Description) : UiPages::locked);
    ShowIcon(*_icon, item);
    _selected = index;
}

void UiInputStateImportatnItems::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // The index is kept when the player leaves the grid, so he comes back to the same cell.
    engine.Ui->Hover(_targetPage.Grids[_hoverIndex].Get());
    engine.Ui->SetDebugDescription("按 i 獲得；按 backspace 移除");  // untranslated
}

void UiInputStateImportatnItems::Update(float, pellorin::MainEngine& engine) {
    // True for a cell with no cell below it. With 27 cells the limit is 17, so Down leaves the
    // grid from 18 to 26. This comes before GridNavigate, so that the same key press isn't also
    // used to move in the grid.
    if (engine.Input->Down.IsDown() && _hoverIndex > CountOf(_targetPage.Grids) - kColumns - 1) {
        engine.SetNextInputState(_ui.Entrance);
        return;
    }
    if (GridNavigate(kColumns, _targetPage.Grids, _hoverIndex, engine)) {
        _targetPage.RefreshDetail(_hoverIndex);
    }
    if (engine.Input->Deny.IsDown()) {
        engine.SetNextInputState(_ui.Entrance);
        return;
    }
    _ui.Entrance->CheckClose();
    if (redev::quastel::DebugSwitches::DebugMode()) {
        Debug();
    }
}

void UiInputStateImportatnItems::Debug() const {
    // Null for a cell after the last item, so the keys do nothing there. If both keys are pressed
    // at once, the item is added.
    ImportantItem2* item = GetOrDefault(ImportantItem2::AllDatas(), _hoverIndex);
    const bool gets = host::KeyDown(host::KeyCode::I);
    if (item && (gets || host::KeyDown(host::KeyCode::Backspace))) {
        auto& owned = UserStatus::Current().ImportantItems;
        gets ? owned.Add(item) : owned.Remove(item);
        _targetPage.Refresh();
    }
}

void UiInputStateImportatnItems::Click(Rect& rect, pellorin::MainEngine&) {
    // A negative result of IndexOf becomes 0, so the index stays usable and the first item is
    // shown.
    _hoverIndex = std::max(0, IndexOf(_targetPage.Grids, rect));
    _targetPage.RefreshDetail(_hoverIndex);
}

}  // namespace pellorin
