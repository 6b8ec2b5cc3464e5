/*
 * Shows the conversations page by page and lets the player repeat one that was heard. The display
 * turns a page and a cell into an entry of the dialogue table, while the navigator moves the
 * cursor and changes pages. Confirming starts the conversation in the window of the page and hands
 * the input to WaitForEnd, which runs the window until it is done. EndOfDialogue then hides the
 * window and makes the list the input state again, with the cursor on the same cell.
 */
#include "ui/status_book/older/dialogue_history.h"

#include <algorithm>
#include <ranges>

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "localization/translated_words.h"
#include "progress/debug_switches.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {

// --- What it shows ---

DialogueHistoryDisplay::DialogueHistoryDisplay(const Object& page)
    : _current(page.Find("Center/Foot/Current")->Get<Text>()),
      _next(page.Find("Center/Foot/Next")->Get<Text>()),
      _max(page.Find("Center/Foot/Max")->Get<Text>()),
      _prev(page.Find("Center/Foot/Prev")->Get<Text>()) {
    // Each child adds one entry to both lists, so an index means the same cell in Rects and in
    // _cells.
    for (Object* cell : page.Find("Center/Body")->Children()) {
        Rects.emplace_back(cell->Get<Rect>());
        _cells.push_back({cell->Find("Text")->Get<Text>(), cell->Find("Name")->Get<Text>(),
                          cell->Find("Porrait")->Get<Image>()});
    }
}

int DialogueHistoryDisplay::CountPerPage() const {
    return CountOf(_cells);
}

Dialogues2* DialogueHistoryDisplay::At(int cell) const {
    return GetOrDefault(DialoguesList::Table(), _page * CountPerPage() + cell);
}

int DialogueHistoryDisplay::GetMax() const {
    const auto all = DialoguesList::Table();
    const auto last = std::ranges::find_if(all | std::views::reverse, &Dialogues2::IsTalked);
    // The distance to rend() counts the entries up to and including the last one that was heard,
    // even if earlier ones were not. With 6 cells per page and index 12 as the last, it is 13,
    // which gives (13 - 1) / 6 + 1 = 3 pages. If none was heard, the distance 0 is raised to 1, so
    // that one page remains.
    const auto behind = std::max<std::ptrdiff_t>(all.rend() - last, 1);
    return static_cast<int>(behind - 1) / CountPerPage() + 1;
}

void DialogueHistoryDisplay::SetPage(int page) {
    // GetMax returns at least 1, so the upper limit is never below 0. Turning past either end
    // stays on that page.
    _page = std::max(0, std::min(page, GetMax() - 1));
}

void DialogueHistoryDisplay::Refresh() {
    for (int i = 0; i < CountPerPage(); ++i) {
        _cells[i].Refresh(At(i));
    }
    const int pages = GetMax();
    _current->Words = std::to_string(_page + 1);
    _max->Words = std::to_string(pages);
    _next->SetEnabled(_page < pages - 1);
    _prev->SetEnabled(_page > 0);
}

void DialogueHistoryDisplay::DiaCell::Refresh(const Dialogues2* dialogue) const {
    // Count is tested because the next line reads the first sentence. A conversation without
    // sentences is therefore shown as locked.
    const bool isHeard = dialogue && dialogue->IsTalked() && dialogue->Count() > 0;
    const Sentence* first = isHeard ? &(*dialogue)[0] : nullptr;
    ShowTranslated(*Text, first ? first->Text : UiPages::locked);
    ShowTranslated(*Name, first ? first->Name : UiPages::locked);
    Porrait->Look = first ? first->GetPortraitSprite() : nullptr;
    Porrait->SetEnabled(Porrait->Look != nullptr);
}

// --- Its input ---

class DialogueHistoryNavigator::WaitForEnd : public UserInputState {
public:
    explicit WaitForEnd(std::shared_ptr<DialogueHistoryNavigator> list) : _list(std::move(list)) {}

    void Update(float, pellorin::MainEngine& engine) override {
        redev::quastel::TalkingUIManager& window = *_list->_talkingUiManager;
        // This runs in each frame, even while the window is still inactive. The Deny key and
        // UpdateWith have to wait until it is active.
        window.CheckLoading();
        if (!window.IsBusy()) {
            // The window has refused the conversation, because an earlier conversation had only just ended.
            _list->EndOfDialogue();
        } else if (window.Owner().ActiveSelf()) {
            if (engine.Input->Deny.IsDown()) {
                _list->EndOfDialogue();
            } else {
                window.UpdateWith();
            }
        }
    }

private:
    // Keeps the list alive while this state waits, since Talk gets only a plain pointer to it.
    const std::shared_ptr<DialogueHistoryNavigator> _list;
};

DialogueHistoryNavigator::DialogueHistoryNavigator(UIStatus& ui, const Object& page)
    : _ui(ui),
      _display(page),
      _talkingUiManager(page.Find("TalkingUI")->Get<redev::quastel::TalkingUIManager>()),
      _bgCover(page.Find("BG")) {
    Stop();
}

void DialogueHistoryNavigator::Stop() {
    _talkingUiManager->StopSfx();
    _talkingUiManager->Owner().SetActive(false);
    _bgCover->SetActive(false);
}

void DialogueHistoryNavigator::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(_display.Rects[_index].Get());
    engine.Ui->SetDebugDescription(
        "按 I 講過此對話；Backspace 刪除講過的紀錄；按 O 全部解鎖");  // untranslated
    _display.Refresh();
}

void DialogueHistoryNavigator::Exit() {
    Engine->Ui->HideMessage();
}

void DialogueHistoryNavigator::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // Right and Left pressed in the same frame cancel each other out and turn no page.
    if (const int turn = input.Right.IsDown() - input.Left.IsDown()) {
        _display.SetPage(_display.Page() + turn);
        _display.Refresh();
    }
    // Down leaves the list only from the last cell. On the other cells the key is left to
    // GridNavigate below.
    if (input.Deny.IsDown() || (input.Down.IsDown() && _index == _display.CountPerPage() - 1)) {
        engine.SetNextInputState(_ui.Entrance);
        return;
    }
    if (input.Confirm.IsDown()) {
        Confirm(engine);
        return;
    }
    GridNavigate(1, _display.Rects, _index, engine);
    if (redev::quastel::DebugSwitches::DebugMode()) {
        Debug();
    }
}

void DialogueHistoryNavigator::Confirm(pellorin::MainEngine& engine) {
    const Dialogues2* dialogue = _display.At(_index);
    if (!dialogue || !dialogue->IsTalked()) {
        BattleManager2Ui::ShowDenyMsg("尚未解鎖");
        return;
    }
    engine.Ui->Hover(nullptr);
    _bgCover->SetActive(true);
    _talkingUiManager->Talk(*dialogue, this);
    engine.SetNextInputState(std::make_shared<WaitForEnd>(shared_from_this()));
}

// Reached through ITalkingCallback, and from WaitForEnd when the player presses Deny or the window
// isn't busy.
void DialogueHistoryNavigator::EndOfDialogue() {
    Stop();
    Engine->SetNextInputState(shared_from_this());
}

void DialogueHistoryNavigator::Debug() {
    UserStatus& player = UserStatus::Current();
    Dialogues2* dialogue = _display.At(_index);
    if (dialogue && host::KeyDown(host::KeyCode::I)) {
        player.SetHeard(*dialogue, true);
    } else if (dialogue && host::KeyDown(host::KeyCode::Backspace)) {
        player.SetHeard(*dialogue, false);
    } else if (host::KeyDown(host::KeyCode::O)) {
        for (Dialogues2* each : DialoguesList::Table()) {
            player.SetHeard(*each, true);
        }
    } else {
        return;
    }
    _display.Refresh();
}

}  // namespace pellorin
