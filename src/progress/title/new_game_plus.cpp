/*
 * Lets the player begin the story again in a slot of their choice. Accepting the offer makes
 * OpenSlots create the page, which gets the input through WaitAFrame. SelectASlot then settles on
 * a slot, asks first if it's in use, and Execute makes it the current slot before StartNewGame
 * resets the progress. The stage itself loads later, from a coroutine that waits for the cover
 * while the game is paused.
 */
#include "progress/title/new_game_plus.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "framework/timers.h"
#include "progress/game_manager.h"
#include "progress/title/main_title_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/remake/teleport_page.h"

namespace pellorin {
namespace {

constexpr float kCoverTime = 2;  // seconds until the black cover hides everything

// Creates a new page each time, because the labels of the last page contain translated texts, which can't be
// translated again.
void OpenSlots(pellorin::MainEngine& engine) {
    // Is kept between calls, so that the next call can remove the page that this one creates.
    static Ref<Object> page;
    Destroy(page.Get());
    page = Copy(*engine.AssetManager->autoAsset.uiAsset.newGameSlots, engine.Ui->CanvasRoot());
    page->SetSiblingIndex(0);
    const TextLocalizer title(*page->Find("Title")->Get<Text>());
    auto slots = std::make_shared<SelectASlot>(*page->Find("saveSlots"), title);
    engine.SetNextInputState(std::make_shared<WaitAFrame>(std::move(slots)));
}

}  // namespace

// --- The choice of a slot ---

SelectASlot::SelectASlot(Object& slots, const TextLocalizer& title) : Display(slots), _title(title) {
    // The title isn't part of the slots' object, so Display doesn't show or hide it. Enter and
    // Leave must switch it separately.
    _title.Owner()->SetActive(false);
    // If no slot is empty, the selection frame begins at the slot of the current game, so that the player
    // doesn't overwrite another game by mistake.
    const auto empty = std::ranges::find_if_not(Display.Data, &redev::SaveData::IsValid);
    // If the second slot is the first empty one, this gives 1. If three slots are all full and the
    // saved index is 5, the clamp gives 2. There must be at least one slot, or the upper limit
    // would be -1.
    _index = empty == Display.Data.end()
                 ? std::clamp(redev::SaveSlotsUi::SaveSlotIndex.Value(), 0, CountOf(Display.Data) - 1)
                 : static_cast<int>(empty - Display.Data.begin());
}

void SelectASlot::Initialize(pellorin::MainEngine& engine) {
    for (const Ref<Rect>& slot : Display.Rects) {
        // Can't move into the constructor: shared_from_this works only once a shared pointer owns
        // the page.
        quastel::MouseNavigator::Dictionary[slot] = shared_from_this();
    }
    quastel::MouseNavigator::Dictionary[Display.CancelClicker()] = shared_from_this();
    quastel::MouseNavigator::DontShowBorder.insert(Display.CancelClicker());
    quastel::MouseNavigator::Initialize(engine);
}

void SelectASlot::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Runs again when the player declines to overwrite a game, because that answer makes this page
    // the next state once more.
    Display.Refresh();
    Display.Show();
    _title.Owner()->SetActive(true);
    _title.Refresh();
}

void SelectASlot::Update(float, pellorin::MainEngine& engine) {
    if (engine.Input->Confirm.IsDown()) {
        Confirm(engine);
        // Leaves before the navigation, so the slot that is confirmed is the one that was
        // highlighted when the key was pressed.
        return;
    }
    GridNavigate(1, Display.Rects, _index, engine);
    engine.Ui->Hover(Display.Rects[_index].Get());
    if (engine.Input->Deny.IsDown()) {
        Leave(engine);
    }
}

void SelectASlot::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (const int slot = IndexOf(Display.Rects, rect); slot >= 0) {
        _index = slot;
        engine.Ui->Hover(&rect);
    }
}

void SelectASlot::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (&rect == &Display.CancelClicker()) {
        Leave(engine);
        return;
    }
    // The page registers just its slots and the cancel area for the mouse, so what remains is a
    // slot. It must be selected first, because Confirm uses `_index`.
    Hover(rect, engine);
    Confirm(engine);
}

void SelectASlot::Confirm(pellorin::MainEngine& engine) {
    if (!Display.Data[_index].IsValid()) {
        Execute(engine, _index);
        return;
    }
    // The callbacks hold the page, so it stays alive while the question is open. The slot is
    // copied, so the answer applies to the slot that was asked about even if `_index` changes
    // meanwhile.
    auto self = shared_from_this();
    engine.Ui->Dialogue(Translate("將會覆蓋存檔，此動作無法反悔，確定選擇此存檔位置？"),
                        {.Confirm = [self, slot = _index](DiaBox& box) { self->Execute(*box.Engine, slot); },
                         .Deny = [self](DiaBox& box) { box.Engine->SetNextInputState(self); }});
}

void SelectASlot::Execute(pellorin::MainEngine& engine, int slot) {
    // The slot must be set first, because StartNewGame works for whichever slot is current.
    redev::SaveSlotsUi::SaveSlotIndex.SetValue(slot);
    redev::SaveSlotsUi::DropScreenShot();
    ConfirmToNewGamePlus::StartNewGame(engine);
    Leave(engine);
}

void SelectASlot::Leave(pellorin::MainEngine& engine) {
    Display.Hide();
    _title.Owner()->SetActive(false);
    engine.SetNextInputState(engine.HeroControlState);
}

void WaitAFrame::Update(float, pellorin::MainEngine& engine) {
    engine.SetNextInputState(Target);
}

// --- The offer ---

UiDialogueCallback ConfirmToNewGamePlus::Callback() {
    return {.Confirm = [](DiaBox& box) { OpenSlots(*box.Engine); },
            .Deny = [](DiaBox& box) { TeleportingUiRemake::Open(*box.Engine, nullptr); }};
}

void ConfirmToNewGamePlus::StartNewGame(pellorin::MainEngine& engine) {
    UserStatus& status = UserStatus::Current();
    // Changes single parts instead of calling StartAnew as the difficulty page does, so the rest
    // of the status carries over into the new game.
    status.Talked.Clear();
    status.NewGamePlus = true;
    status.TelportingStopUnlocked.Clear();

    // Starts with empty data, so that all bosses, triggers and the story begin again.
    UserData& record = QSManager::Instance->UserData;
    // Is filled before it replaces the record. Emptying the record directly would lose the two
    // values that are kept.
    UserData fresh;
    fresh.difficulty2 = record.difficulty2;
    fresh.Exp = record.Exp;
    record = std::move(fresh);

    if (auto* display = quastel::BattleUiManager::Instance()) {
        display->BlackCover();
    }
    CoroutineProxy::Start([]() -> Routine {
        // Counts unscaled time, so the pause set below can't hold up the wait. For these two
        // seconds the old stage is still loaded behind the cover.
        co_await UnscaledSeconds(kCoverTime);
        quastel::BattleManager::LoadScene(redev::MainTitleManager::_4_Tutorial, "");
        // Lifts the pause only after the new stage has been requested, so the hero can't act in
        // the old one before that.
        QSManager::Instance->SetPause(false);
    });
    QSManager::Instance->SetPause(true);  // the hero can't move while the cover hides the screen
    engine.HeroControlState->FadedOut = false;
    engine.SetNextInputState(engine.HeroControlState);
}

}  // namespace pellorin
