/*
 * Shows the teleport stops page by page and sends the hero to the confirmed one. The position in
 * the list is a page plus a row, and StopAt turns both into a stop; keys and pointer only change
 * these two numbers and then call Refresh, which redraws names, screenshot and pager from them.
 * Enter registers the rows and arrows for the mouse, and Exit takes them out and unloads the
 * screenshots, so these two must stay in balance. Screenshots load while the list is already open,
 * which is why Update refreshes once more when they are there.
 */
#include "ui/status_book/older/stop_list.h"

#include <algorithm>

#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/remake/teleport_page.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr std::string_view kDefaultSnap = "defaultTeleportingStopScreenShot";
constexpr Color kUnknown{0, 0, 0};

std::span<TelportingStopData* const> Stops() {
    return TelportingStopData::DataIncludingOldData();
}

// A null stop, which is an empty row after the end of the list, looks the same as a locked one:
// the text for locked places in black.
void ShowName(TextLocalizer& label, TelportingStopData* stop, Color known) {
    const bool isKnown = stop && !stop->IsLocked();
    if (isKnown && stop->Key.empty()) {
        label.SetText(stop->Name);  // stops for developers have the name of a scene, which isn't translated
    } else {
        label.SetOriginText(isKnown ? std::string_view(stop->Name) : UiPages::locked);
    }
    label.SetColor(isKnown ? known : kUnknown);
}

class CloseButton : public Component, public PointerClickListener {
public:
    TeleportingUi3* State = nullptr;

    void OnPointerClick(const PointerEvent&) override { State->Close(); }
};

}  // namespace

const Picture* TeleportingUi3::GetSnap(const SceneLoader& snaps, std::string_view key) {
    // Tries the stop's own picture first and then the default one. While nothing is loaded there
    // are no roots, so both rounds find nothing and the result is null without a warning. Once
    // loaded, a missing picture is logged before the default is tried.
    for (std::string_view name : {key, kDefaultSnap}) {
        for (const Object* root : snaps.GetRoots()) {
            if (root->Name() == name) {
                return root->Get<Sprite>()->Image;
            }
        }
        if (!name.empty() && !snaps.GetRoots().empty()) {  // true if the screenshots are loaded
            LogWarning("there is no picture of this place in art/snap", name);
        }
    }
    return nullptr;
}

void TeleportingUi3::Initialize(Object& root) {
    _root = root;
    _rows.clear();
    _leftNames.clear();
    const Object& left = *root.Find("Center/Padding/Left");
    // The template decides how many rows a page has; all page arithmetic uses this number.
    for (Object* row : left.Find("NameList")->Children()) {
        _rows.emplace_back(row->Get<Rect>());
        _leftNames.emplace_back(*row->Find("Name")->Get<Text>());
    }
    // Both colours must be read before the first Refresh, which may paint the labels black. at()
    // throws if the template has no rows, so MaxPage can't divide by zero later.
    _okayColor = _leftNames.at(0).GetColor();
    _snapShot = root.Find("Center/Padding/Detail/Screenshot")->Get<Image>();
    _selectedName = TextLocalizer(*root.Find("Center/Padding/Detail/Name")->Get<Text>());
    _selectedColor = _selectedName.GetColor();
    _leftRect = left.Find("Pager/Buttons/LeftArrow")->Get<Rect>();
    _rightRect = left.Find("Pager/Buttons/RightArrow")->Get<Rect>();
    _pager.Initialize(root);
    _animator = root.Get<Animator>();
    _canvasGroup = root.GetOrAdd<CanvasGroup>();
    root.Add<CloseButton>().State = this;
    root.SetActive(false);
}

// Counts from zero. Locked stops at the end are cut off, but those between known ones still take
// up rows. With 10 rows and the last known stop at place 23, the result is 23 / 10 = 2. An empty
// or fully locked list still has page 0.
int TeleportingUi3::MaxPage() const {
    const auto stops = Stops();
    int last = CountOf(stops) - 1;
    while (last > 0 && stops[last]->IsLocked()) {
        --last;
    }
    return std::max(last, 0) / CountOf(_rows);
}

TelportingStopData* TeleportingUi3::StopAt(int row) const {
    // With 10 rows, row 3 of page 2 is place 23. The last page may have rows beyond the list, and
    // these give null.
    const int place = row + _currentPage * CountOf(_rows);
    return row >= 0 && place < CountOf(Stops()) ? Stops()[place] : nullptr;
}

void TeleportingUi3::RefreshName(size_t row) {
    ShowName(_leftNames[row], StopAt(static_cast<int>(row)), _okayColor);
}

void TeleportingUi3::Refresh() {
    for (size_t row = 0; row < _rows.size(); ++row) {
        RefreshName(row);
    }
    TelportingStopData* stop = StopAt(_index);
    const bool isKnown = stop && !stop->IsLocked();
    // A locked stop gets no picture, so the screenshot doesn't reveal the place.
    SetSpriteAndEnable(*_snapShot, isKnown ? GetSnap(_snapsScene, stop->GetSpriteKey()) : nullptr);
    ShowName(_selectedName, stop, _selectedColor);
    // Pages count from zero inside, but the player sees them from one.
    _pager.Refresh(_currentPage + 1, MaxPage() + 1);
}

// --- Its input ---

void TeleportingUi3::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Exit unloaded the screenshots, so the refresh after loading is due again.
    _pointerMovesFrame = _firstRefresh = false;
    Refresh();
    engine.Ui->Hover(_rows[_index].Get());
    _root->SetActive(true);
    _animator->Play("Show");
    for (const Ref<Rect>& row : _rows) {
        MouseNavigator::Dictionary[row] = shared_from_this();
    }
    MouseNavigator::Dictionary[_leftRect] = MouseNavigator::Dictionary[_rightRect] = shared_from_this();
    MouseNavigator::Initialize(engine);
    // Exit turns this off again: the object stays active while it plays "Hide" and must not catch
    // clicks meant for the game.
    _canvasGroup->BlocksPointer = _canvasGroup->Interactable = true;
}

void TeleportingUi3::Exit() {
    for (const Ref<Rect>& row : _rows) {
        MouseNavigator::Dictionary.erase(row);
    }
    MouseNavigator::Dictionary.erase(_leftRect);
    MouseNavigator::Dictionary.erase(_rightRect);
    _canvasGroup->BlocksPointer = _canvasGroup->Interactable = false;
    Engine->Ui->HideMessage();
    _snapsScene.Unload();
}

void TeleportingUi3::TurnTo(int page) {
    // Steps before the first or after the last page are ignored, so callers needn't check. The row
    // stays the same on the new page.
    if (page >= 0 && page <= MaxPage()) {
        _currentPage = page;
        Refresh();
    }
}

void TeleportingUi3::Update(float, pellorin::MainEngine& engine) {
    _snapsScene.Update();
    // Enter drew the page without a screenshot if the images weren't loaded yet; this fills it in
    // once.
    if (!_firstRefresh && _snapsScene.IsLoaded()) {
        _firstRefresh = true;
        Refresh();
    }
    const UserInput& input = *engine.Input;
    if (input.Deny.IsDown() || KeyDown(KeyCode::E)) {
        Close();
        return;
    }
    if (input.Confirm.IsDown()) {
        Confirm();
        return;
    }
    if (input.Left.IsDown()) {
        TurnTo(_currentPage - 1);
    }
    if (input.Right.IsDown()) {
        TurnTo(_currentPage + 1);
    }
    if (GridNavigate(1, _rows, _index, engine)) {
        Refresh();
    }
    if (!_pointerMovesFrame) {
        engine.Ui->Hover(_rows[_index].Get());
    }
}

void TeleportingUi3::Hover(Rect& rect, pellorin::MainEngine&) {
    // The arrows are registered too, but have no row; hovering over them keeps the chosen stop.
    if (const int row = IndexOf(_rows, rect); row >= 0) {
        _index = row;
        Refresh();
    }
    _pointerMovesFrame = true;
}

void TeleportingUi3::Click(Rect& rect, pellorin::MainEngine&) {
    if (const int row = IndexOf(_rows, rect); row >= 0) {
        _index = row;
        Confirm();
    } else {
        // Only the rows and the two arrows are registered, so whatever isn't a row or the right
        // arrow is the left one.
        TurnTo(_currentPage + (&rect == _rightRect.Get() ? 1 : -1));
    }
}

void TeleportingUi3::Confirm() {
    TelportingStopData* stop = StopAt(_index);
    if (!stop) {
        return;
    }
    if (stop->IsLocked()) {
        // The list stays open after this message, so the player can choose another stop.
        BattleManager2Ui::ShowDenyMsg("尚未點香");
        return;
    }
    TeleportingUiRemake::Travel(*stop);
    Close();
}

void TeleportingUi3::Close() {
    // Only requests the change of state. The mouse entries and the screenshots are released in
    // Exit.
    Engine->SetNextInputState(Engine->HeroControlState);
    _animator->Play("Hide");
}

}  // namespace pellorin
