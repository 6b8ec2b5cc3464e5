/*
 * Shows the saved games as slots and lets the player continue one, start a new one or delete one.
 * UiSaveSlot loads the slots into Data and copies them to its cells in Refresh; UiSlotNavigator is
 * the input state that owns it and keeps the selection in _index and _deleting. Data, Rects and
 * the cells share one order, so one number addresses a slot in all three. Keys arrive through
 * Update, the pointer through Hover and Click, and both lead to Confirm, Deny or DeletingDia. The
 * dialogue for deleting returns to this state through Enter.
 */
#include "progress/title/slot_page.h"

#include <algorithm>
#include <array>

#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "progress/game_manager.h"
#include "progress/title/difficulty_page.h"
#include "progress/title/main_title_manager.h"
#include "progress/title/title_menu.h"
#include "progress/user_status.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {
namespace {

// In seconds. At 60 frames per second, Update holds back its own Hover calls for about 24 frames.
constexpr float kHoverDelay = 0.4f;

// Indexed by slot, from 0. Cell::Refresh reads it with at(), so the page can have ten cells at
// most.
constexpr std::array<std::string_view, 10> kIndexerText = {"壹", "貳", "參", "肆", "伍",
                                                           "陸", "柒", "捌", "玖", "拾"};

// The path must exist below `root` and have a Text, because both results are dereferenced at once.
TextLocalizer LabelAt(const Object& root, std::string_view path) {
    return TextLocalizer(*root.Find(path)->Get<Text>());
}

// Saved games can have a fourth difficulty, which the player can't choose on the page. Its colour is
// `otherwise`.
Color ColorOf(int difficulty, Color otherwise) {
    // Relies on a difficulty of 0 or more, which UserData::KeepWithinLimits ensures when a game is
    // read.
    return difficulty < DifficultyNavigator::kChoices ? DifficultyNavigator::Colors[difficulty] : otherwise;
}

}  // namespace

// --- The page ---

UiSaveSlot::Cell::Cell(Object& root)
    : Delete(root.Find("Delete")->Get<Rect>()),
      _screenShot(root.Find("Frame/ScreenShot")->Get<Image>()),
      _newGamePlus(root.Find("Frame/NewGamePlus")),
      _version(root.Find("Frame/Version")->Get<Text>()),
      _deleting(*Delete->Owner().GetBelow<Text>(true)),
      _difficulty(LabelAt(root, "Frame/Diffculty")),
      _sceneName(LabelAt(root, "Frame/SceneName")),
      _index(LabelAt(root, "Frame/Index")),
      _empty(LabelAt(root, "Frame/Empty/Text")),
      _plain(_difficulty.GetColor()) {}

// Sets every part for valid and for empty slots alike, because the same cell is filled again after
// its game has been deleted.
void UiSaveSlot::Cell::Refresh(const redev::SaveData& data, int slot) {
    const redev::UserData& record = data.Userdata;
    const bool valid = data.IsValid();
    _screenShot->Owner().SetActive(valid);
    _screenShot->Look = data.ScreenShot;
    // A valid game can lack a picture. Its image is then switched off, although the object stays
    // active.
    _screenShot->SetEnabled(data.ScreenShot);
    _difficulty.SetText(valid ? record.GetDifficultyName() : "");
    _difficulty.SetColor(ColorOf(record.difficulty2, _plain));
    _version->Words = valid ? record.Version : "";
    if (valid && record.SceneName.empty()) {
        // The text means "just woken up". The game continues at its beginning, and that place has no name.
        _sceneName.SetOriginText("剛醒來");
    } else {
        // An empty slot without a scene name also comes here, and gets "--" from GetNameForHuman.
        _sceneName.SetText(SceneNameMapping::GetNameForHuman(record.SceneName));
    }
    // Only the numeral is translated, and the brackets are added afterwards. Slot 0 gives 〈壹〉 if
    // its numeral stays the same.
    _index.SetText("〈" + Translate(kIndexerText.at(slot)) + "〉");  // untranslated
    Delete->Owner().SetActive(valid);
    _newGamePlus->SetActive(record.UserStatusData.newGamePlus);
    _empty.Owner()->Parent()->SetActive(!valid);
    _empty.Refresh();
    _deleting.Refresh();
}

UiSaveSlot::UiSaveSlot(Object& root)
    : _root(root), _animator(root.Get<Animator>()), _cancelClicker(root.Find("CancelClicker")->Get<Rect>()) {
    // Both lists grow by one entry for each child, which keeps their positions equal.
    for (Object* cell : root.Find("Center/Content")->Children()) {
        _cells.emplace_back(*cell);
        Rects.push_back(cell->Find("Frame")->Get<Rect>());
    }
    // Must follow the loop, because the number of cells decides how many saved games are loaded.
    RefreshData();
    _animator->Play("Hide", Animator::kAnyLayer, 1);
}

// Compares addresses, not contents. The button of the third cell gives 2.
int UiSaveSlot::DeletingRect(const Rect& rect) const {
    auto found = std::ranges::find(_cells, &rect, [](const Cell& cell) { return cell.Delete.Get(); });
    return found == _cells.end() ? -1 : static_cast<int>(found - _cells.begin());
}

void UiSaveSlot::RefreshData() {
    Data = redev::SaveSlotsUi::LoadSaveData(static_cast<int>(_cells.size()));
}

void UiSaveSlot::Refresh() {
    for (size_t i = 0; i < _cells.size(); ++i) {
        _cells[i].Refresh(Data[i], static_cast<int>(i));
    }
}

// --- Its input ---

UiSlotNavigator::UiSlotNavigator(Object& root, redev::MainTitleManager& title)
    : Display(root), MainTitleManager(title) {
    // The stored number may not fit this page. With four slots, 7 becomes 3 and -1 becomes 0.
    const int lastPlayed = redev::SaveSlotsUi::SaveSlotIndex.Value();
    _index = std::clamp(lastPlayed, 0, static_cast<int>(Display.Rects.size()) - 1);
}

// Runs when the page opens and again after the dialogue for deleting. Delete clears _deleting,
// while a refusal leaves it as it was.
void UiSlotNavigator::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    Display.Refresh();
    Display.Show();
    _delayCounter = kHoverDelay;
    if (_deleting) {
        // selects the slot again, because the player has decided not to delete the game
        engine.Ui->Hover(&Display.DeletingRect(_index));
    }
}

void UiSlotNavigator::Update(float deltaTime, pellorin::MainEngine& engine) {
    if (!MainTitleManager) {
        // a stage was loaded meanwhile, so the title screen is gone
        engine.SetNextInputState(engine.HeroControlState);
        return;
    }
    // Without this check, a key pressed in the same frame could replace the state that the click
    // has requested.
    if (engine.NextInputState()) {
        return;  // a click has already requested the next input state
    }
    _delayCounter -= deltaTime;
    if (engine.Input->Confirm.IsDown()) {
        _deleting ? DeletingDia() : Confirm();
        return;
    }
    if (engine.Input->Deny.IsDown()) {
        Deny();
        return;
    }
    // Only a slot with a game shows a delete button. On an empty slot, Right goes on to
    // GridNavigate instead.
    if (Display.Data[_index].IsValid() && engine.Input->Right.IsDown()) {
        _deleting = true;
        engine.Ui->Hover(&Display.DeletingRect(_index));
    } else if (GridNavigate(1, Display.Rects, _index, engine)) {
        Display.Refresh();
        _deleting = false;
    }
    if (_delayCounter <= 0) {
        engine.Ui->Hover(_deleting ? &Display.DeletingRect(_index) : Display.Rects[_index].Get());
    }
}

// Changes the selection but confirms nothing. Any other area, such as the one for cancelling,
// leaves the selection as it was.
void UiSlotNavigator::Hover(Rect& rect, pellorin::MainEngine&) {
    if (const int frame = IndexOf(Display.Rects, rect); frame >= 0) {
        _index = frame;
        _deleting = false;  // the pointer has moved from a delete button to a slot
    } else if (int slot = Display.DeletingRect(rect); slot >= 0) {
        _index = slot;
        _deleting = true;
    }
}

void UiSlotNavigator::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (&rect == &Display.CancelClicker()) {
        Deny();
    } else if (int slot = Display.DeletingRect(rect); slot >= 0) {
        // DeletingDia and Delete take the slot from _index, so it must be set before the dialogue
        // opens.
        _index = slot;
        DeletingDia();
    } else if (IndexOf(Display.Rects, rect) >= 0) {
        // Sets _index and clears _deleting, so that Confirm acts on the clicked slot even if the
        // keys had selected another.
        Hover(rect, engine);
        Confirm();
    }
}

void UiSlotNavigator::Confirm() {
    // Stored before the check for an empty slot, so that the number is also set when a new game
    // begins there.
    redev::SaveSlotsUi::SaveSlotIndex.SetValue(_index);
    const redev::SaveData& slot = Display.Data[_index];
    if (!slot.IsValid()) {
        Engine->SetNextInputState(DiffcultyNavigator);
        return;
    }
    redev::SaveSlotsUi::Continue(slot, *MainTitleManager);  // the page stays open until the screen is black
    Engine->SetNextInputState(Engine->HeroControlState);
}

void UiSlotNavigator::Deny() {
    // Otherwise Enter would select the delete button when the page is opened again.
    _deleting = false;
    Engine->SetNextInputState(Engine->HeroControlState);
    MainTitleManager->Active();
    Display.Hide();
}

void UiSlotNavigator::DeletingDia() {
    // Moves the selection frame from the delete button to the slot.
    Engine->Ui->Hover(Display.Rects[_index].Get());
    // The shared pointer is made only when the box is answered, so a shared_ptr must own this
    // navigator at that time.
    auto back = [this](DiaBox& box) { box.Engine->SetNextInputState(shared_from_this()); };
    Engine->Ui->Dialogue(Translate("確定刪除？此動作無法反悔"), {.Confirm =
                                                                     [this, back](DiaBox& box) {
                                                                         Delete();
                                                                         back(box);
                                                                     },
                                                                 .Deny = back});
}

// Deletes a game by saving a blank one over it. The current game is therefore reset first, and
// SaveSlotIndex is set to the slot before Save.
void UiSlotNavigator::Delete() {
    UserStatus::Current().StartAnew();
    QSManager::Instance->UserData = {};
    redev::SaveSlotsUi::SaveSlotIndex.SetValue(_index);
    // If saving fails, Data keeps the game, and the slot still shows it.
    if (redev::SaveSlotsUi::Save()) {
        Display.Data[_index] = {};
    }
    Display.Refresh();
    _deleting = false;
}

}  // namespace pellorin
