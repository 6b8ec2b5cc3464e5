/*
 * Holds the input states of the weapon page: the grid, the chapter labels, the ingredients, the
 * two hands, the buttons, and the scenes that follow the making of a weapon. One state has the
 * input at a time and passes it on with SetNextInputState. They work on the same page, and
 * CurrentSelected is what links them: RefreshDetail changes it, and the crafting, the button and
 * the final scenes act on it. A finished weapon is first recorded as made, then presented, and
 * then flies to the hand.
 */
#include "ui/remake/weapon_states.h"

#include <algorithm>

#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/sound/sound.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/status_hub.h"
#include "ui/remake/weapon_page.h"

namespace pellorin {
namespace {

// The frame may be gone with the page's scene.
template <class T>
void Hide(const Ref<T>& frame) {
    if (frame) {
        Toggle(frame.Get(), false);
    }
}

}  // namespace

// The answer is dropped here. The grid and the hands override this and use it to react only to
// rects of their own.
void WeaponPageState::Hover(Rect& rect, pellorin::MainEngine& engine) {
    engine.IsOtherState(rect, *this);
}

// --- WeaponUiEntrance ---

void WeaponUiEntrance::Enter(pellorin::MainEngine& engine) {
    WeaponPageState::Enter(engine);
    _ui.MainCursor->Owner().SetActive(true);
    _ui.MainSelectedFrame->Owner().SetActive(true);
    CursorRefresh(engine);
    // Selects only if the shown weapon isn't in this chapter's list. Coming back from the
    // ingredients therefore keeps the details, while a change of chapter replaces them.
    if (!std::ranges::count(_ui.GetData(), _ui.CurrentSelected)) {
        Select();  // the page greets with a weapon, and so does each chapter
    }
}

void WeaponUiEntrance::Exit() {
    // The cursor may be gone with the scene. MainSelectedFrame isn't hidden, so the chosen weapon
    // stays marked while another state has the input.
    if (_ui.MainCursor) {
        _ui.MainCursor->Owner().SetActive(false);
    }
}

void WeaponUiEntrance::CursorRefresh(pellorin::MainEngine& engine) {
    // An index without a cell leaves the cursor where it was.
    if (const Ref<Rect> cell = GetOrDefault(_ui.MainCellRects, _index)) {
        _ui.MainCursor->Owner().SetPosition(cell->Owner().Position());
    }
    engine.Ui->Hover(nullptr);
}

void WeaponUiEntrance::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // The edges of the grid are checked before the navigation, because a step beyond them leads to
    // another state. With a width of 4, the left column is 0, 4, 8 and so on. Without labels there
    // is nowhere to go, and the key is left to the grid.
    if (_index % kGridWidth == 0 && input.Left.IsDown() && !_ui.LabelNavi.Rects.empty()) {
        engine.SetNextInputState(_ui.Share(_ui.LabelNavi));
        return;
    }
    // Back is a weak pointer, so the state behind this page may be gone. Up in the first row then
    // does nothing special.
    const std::shared_ptr<UserInputState> back = Back.lock();
    // The bottom row: with 12 cells in rows of 4, these are the indices from 8.
    if (_index >= kGridCells - kGridWidth) {
        if (input.Down.IsDown()) {
            engine.SetNextInputState(_ui.Share(_ui.EquipNav));
            return;
        }
    } else if (_index < kGridWidth && input.Up.IsDown() && back) {
        engine.SetNextInputState(back);
        return;
    }
    if (engine.IsClosingKeyDown()) {
        _ui.Close(engine, back);
        return;
    }
    if (input.Confirm.IsDown()) {
        Confirm(engine, _index);
    }
    if (GridNavigateWithOutHover(kGridWidth, _ui.MainCellRects, _index, engine)) {
        CursorRefresh(engine);
        Select();
    }
}

void WeaponUiEntrance::Select() {
    // On an empty cell the details of the last weapon stay, but the page is still redrawn.
    if (WeaponData2Base* weapon = GetOrDefault(_ui.GetData(), _index)) {
        _ui.RefreshDetail(weapon);
    }
    _ui.Refresh();
}

// Takes the index as a parameter, because a double click names its own cell while the key uses the
// cursor.
void WeaponUiEntrance::Confirm(pellorin::MainEngine& engine, int index) {
    if (WeaponData2Base* weapon = GetOrDefault(_ui.GetData(), index)) {
        // Makes this weapon CurrentSelected before Craft, because the performance reads the weapon
        // from there and not from an argument.
        _ui.RefreshDetail(weapon);
        Craft(*_ui.MainCellRects[index], engine, weapon);
    }
}

// Moves only the cursor. The details follow on Click, which relies on the index stored here.
void WeaponUiEntrance::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        _index = IndexOf(_ui.MainCellRects, rect);
        CursorRefresh(engine);
    }
}

void WeaponUiEntrance::Click(Rect&, pellorin::MainEngine&) {
    Select();
}

void WeaponUiEntrance::DoubleClick(Rect& rect, pellorin::MainEngine& engine) {
    Confirm(engine, IndexOf(_ui.MainCellRects, rect));
}

// What is made costs neither experience nor ingredients; one has to have them.
void WeaponUiEntrance::Craft(const Rect& from, pellorin::MainEngine& engine, WeaponData2Base* weapon) {
    if (!weapon) {
        return;
    }
    if (weapon->IsCrafted()) {
        Equip(from, *weapon);
    } else if (!_ui.CanCraft) {
        // The missing place is reported before any cost, since no experience or ingredient would
        // help without it.
        BattleManager2Ui::ShowDenyMsg(RequiringCrafter);
    } else if (QSManager::Instance->UserData.Exp < weapon->ExpRequired) {
        // Asked separately from CanCraft, so that the player learns which of the two is lacking.
        BattleManager2Ui::ShowDenyMsg("所需領悟點不足");
        engine.SetNextInputState(_ui.Share(_ui.IngredientsNav));
    } else if (weapon->CanCraft()) {
        engine.SetNextInputState(std::make_shared<WeaponCraftingPerformingState>(_ui.shared_from_this()));
    } else {
        BattleManager2Ui::ShowDenyMsg("素材不足");
        // The ingredient state shows its first entry as soon as it is entered, so it is opened
        // only if the weapon is revealed and has ingredients.
        if (weapon->IsRevealed() && weapon->Ingredients3.Count() > 0) {
            engine.SetNextInputState(_ui.Share(_ui.IngredientsNav));
        }
    }
}

void WeaponUiEntrance::Equip(const Rect& from, WeaponData2Base& weapon) {
    // The pointer is copied because Equip may change ToEquip. An icon still in flight is settled
    // before a new one starts; if it is the same weapon, the second request only ends the flight.
    if (const WeaponData2Base* flies = _ui.ToEquip) {
        _ui.Equip();
        if (flies == &weapon) {
            return;
        }
    }
    _ui.FlyToHand(from, weapon);
    PlayOnce(EventUisfxWeaponequip);
}

// --- LabelStateWeapon ---

Rect& LabelStateWeapon::HoverFrame() const {
    return *_ui.ChapterLabelSelectionFrame;
}

std::shared_ptr<UserInputState> LabelStateWeapon::Back() const {
    return _ui.Share(_ui.Entrance);
}

void LabelStateWeapon::Confirm(int index) {
    // An index without a label is ignored.
    if (const Ref<Rect> label = GetOrDefault(Rects, index)) {
        _ui.SwitchToLabel(*label);
    }
}

// --- WeaponIngredient ---

void WeaponIngredient::Enter(pellorin::MainEngine& engine) {
    UiNavigator::Enter(engine);
    // Shows the first ingredient at once, so that keys have a starting point. Rects must not be
    // empty here.
    _ui.ShowIngredient(0);
    MoveOnto(*_ui.IngredientSelectionFrame, *Rects.front());
}

void WeaponIngredient::Exit() {
    // Without Root the frame and the detail are gone too, so the base class is skipped as well.
    if (_ui.Root) {
        UiNavigator::Exit();
        Toggle(_ui.IngredientDetail, false);
    }
}

void WeaponIngredient::Hover(Rect& rect, pellorin::MainEngine& engine) {
    UiNavigator::Hover(rect, engine);
    // Rects that aren't ingredients give -1 and leave the detail as it is.
    if (const int index = IndexOf(Rects, rect); index >= 0) {
        _ui.ShowIngredient(index);
    }
}

void WeaponIngredient::HoverExit(Rect&, pellorin::MainEngine&) {
    Toggle(_ui.IngredientDetail, false);
}

Rect& WeaponIngredient::HoverFrame() const {
    return *_ui.IngredientSelectionFrame;
}

std::shared_ptr<UserInputState> WeaponIngredient::Back() const {
    return _ui.Share(_ui.Entrance);
}

// Left leads back to the grid. The result tells the caller that the state is being left.
bool WeaponIngredient::IsExitingUpdate(pellorin::MainEngine& engine) {
    const bool leaves = engine.Input->Left.IsDown();
    if (leaves) {
        engine.SetNextInputState(Back());
    }
    return leaves;
}

// --- EquipOnHandState ---

void EquipOnHandState::Enter(pellorin::MainEngine& engine) {
    WeaponPageState::Enter(engine);
    // Also loads the weapon of this hand into CurrentSelected, which Confirm needs.
    Refresh();
}

void EquipOnHandState::Exit() {
    Hide(_ui.EquipFrame);
}

void EquipOnHandState::Frame(int index) {
    const Ref<Image>& hand = index == 0 ? _ui.MainHandSlotIcon : _ui.SubHandSlotIcon;
    MoveOnto(*_ui.EquipFrame, *hand->Owner().Get<Rect>());
    _ui.EquipFrame->Owner().SetActive(true);
}

void EquipOnHandState::Refresh() {
    const UserStatus& player = UserStatus::Current();
    // _index 0 is the main hand and 1 the other; the frame and the details must use the same one.
    Frame(_index);
    _ui.RefreshDetail(_index == 0 ? player.MainWeapon() : player.SubWeapon());
}

void EquipOnHandState::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Up.IsDown()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
        return;
    }
    if (input.Confirm.IsDown()) {
        Confirm();
        return;
    }
    // Listed in the order of _index, as one row of two.
    const Ref<Rect> hands[] = {_ui.MainHandSlotIcon->Owner().Get<Rect>(),
                               _ui.SubHandSlotIcon->Owner().Get<Rect>()};
    if (GridNavigateWithOutHover(2, hands, _index, engine)) {
        Refresh();
    }
}

void EquipOnHandState::Confirm() {
    // The hand to empty follows from the selected weapon, not from _index. For an empty hand
    // CurrentSelected is null and nothing is taken off.
    if (const WeaponData2Base* weapon = _ui.CurrentSelected) {
        UserStatus& player = UserStatus::Current();
        if (weapon->MainHand()) {
            player.SetMainWeapon(nullptr);
        } else {
            player.SetSubWeapon(nullptr);
        }
    }
    _ui.Refresh();
    PlayOnce(EventUisfxWeaponunequip);
}

void EquipOnHandState::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        // Only the frame moves. _index and the details change on Click, so the confirm key still
        // acts on the weapon whose details are shown.
        Frame(&rect.Owner() == &_ui.MainHandSlotIcon->Owner() ? 0 : 1);
    }
}

void EquipOnHandState::Click(Rect& rect, pellorin::MainEngine&) {
    _index = &rect.Owner() == &_ui.MainHandSlotIcon->Owner() ? 0 : 1;
    Refresh();
}

// --- Buttons ---

void CraftButtonState::Enter(pellorin::MainEngine& engine) {
    WeaponPageState::Enter(engine);
    _ui.CraftButtonHoverHint->SetActive(true);
}

void CraftButtonState::Exit() {
    Hide(_ui.CraftButtonHoverHint);
}

void CraftButtonState::Click(Rect& rect, pellorin::MainEngine& engine) {
    // Uses the same path as the grid, so the button and the cell give the same messages. The icon
    // flies from the button here.
    _ui.Entrance.Craft(rect, engine, _ui.CurrentSelected);
}

void CraftButtonState::Update(float, pellorin::MainEngine& engine) {
    const bool confirms = engine.Input->Confirm.IsDown();
    if (confirms) {
        Click(*_ui.CraftButton->Get<Rect>(), engine);
    }
    // Craft may already have chosen the next state, such as the performance or the ingredients,
    // and that must not be replaced. After a plain equip there is none, and the input returns to
    // the grid.
    if ((confirms || LeavesButton(*engine.Input)) && !engine.NextInputState()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

void WeaponUiClose::Enter(pellorin::MainEngine& engine) {
    WeaponPageState::Enter(engine);
    _ui.ExitHover->SetActive(true);
}

void WeaponUiClose::Exit() {
    Hide(_ui.ExitHover);
}

void WeaponUiClose::Return(pellorin::MainEngine& engine) {
    // Keeps a state that was already requested in this frame.
    if (!engine.NextInputState()) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

void WeaponUiClose::Update(float, pellorin::MainEngine& engine) {
    if (engine.IsClosingKeyDown() || engine.Input->Confirm.IsDown()) {
        Close(engine);
    } else if (engine.Input->Left.IsDown() || engine.Input->Down.IsDown()) {
        Return(engine);
    }
}

void WeaponUiClose::Close(pellorin::MainEngine& engine) {
    // The status page is null, or of another type, if the weapon page wasn't opened from it. The
    // cast then gives null, and the page closes without a state to return to.
    auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get());
    _ui.Close(engine, status ? status->Share(status->Entrance) : nullptr);
}

// --- A new weapon ---

const Object& WeaponCraftingPerformingState::Prefab() const {
    return *_ui->CraftingPerformance;
}
Object& WeaponCraftingPerformingState::Root() const {
    return _ui->Root->Owner();
}
// A reference into the user data, so the caller can set the flag as well as read it.
bool& WeaponCraftingPerformingState::Trigger() {
    return QSManager::Instance->UserData.WeaponCraftingPerformed;
}
void WeaponCraftingPerformingState::End(pellorin::MainEngine& engine) {
    // Recorded before the presentation starts, so the weapon counts as made by the time Exit
    // equips it.
    UserStatus::Current().Crafted.Add(_ui->CurrentSelected);
    engine.SetNextInputState(std::make_shared<NewItemObtainedWeapon>(_ui));
}

bool NewItemObtainedWeapon::IsTranslatedSucced() const {
    std::string translated;
    const LocalizationManager* texts = LocalizationManager::Instance;
    // Both the name and the description must have a translation; the text itself is thrown away.
    // Without a localization manager the answer is false.
    return texts && texts->TryTranslate(_ui->CurrentSelected->Name, translated) &&
           texts->TryTranslate(_ui->CurrentSelected->DescriptionTemplate, translated);
}
std::string NewItemObtainedWeapon::Description() const {
    return _ui->CurrentSelected->DescriptionFormated();
}
std::string NewItemObtainedWeapon::Name() const {
    return _ui->CurrentSelected->Name;
}
const Picture* NewItemObtainedWeapon::GetIcon() const {
    return _ui->CurrentSelected->Icon();
}
Object& NewItemObtainedWeapon::UIRoot() const {
    return _ui->Root->Owner();
}
void NewItemObtainedWeapon::Exit(pellorin::MainEngine& engine) {
    const auto weapons = _ui->GetData();
    // The weapon must be in the chapter shown. Otherwise the search would give the size of the
    // list, which isn't the cell of a weapon.
    const auto place = std::ranges::find(weapons, _ui->CurrentSelected) - weapons.begin();
    // A new weapon goes to the hand without a further key press, starting from its own cell.
    _ui->Entrance.Equip(*_ui->MainCellRects[place], *_ui->CurrentSelected);
    engine.SetNextInputState(_ui->Share(_ui->Entrance));
}

}  // namespace pellorin
