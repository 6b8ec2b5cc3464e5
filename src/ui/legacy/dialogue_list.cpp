/*
 * Fills a page of rows with conversations and replays the one under the cursor. Rows and cursor
 * both find their conversation through TryGetDialguges, which combines the pager's current page
 * with a position on that page. Whether a conversation is readable depends on its key in the saved
 * achievements, which the rows and the navigator look up separately.
 */
#include "ui/legacy/dialogue_list.h"

#include "dialogue/talking_ui_manager.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "host/base/random.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"

namespace redev::quastel::UI {
namespace {

Achievements& Heard() {
    return QSManager::Instance->UserData.Dialogues();
}

std::span<const DialoguesPointer> All() {
    const auto& lists = QSManager::Instance->OlderLists;
    return lists ? std::span(lists->AllDialogues.Readies) : std::span<const DialoguesPointer>();
}

std::string WordsOf(const TalkData& line) {
    // Picks a new random word at each call, so in this language the text of a row can change with
    // each Refresh.
    if (QSManager::Instance->LocalizationManager->Language() == Language::Alien) {
        const auto& words = TranslationRow::AlienLanguage;
        return std::string(words[static_cast<size_t>(RandomRange(0, CountOf(words)))]);
    }
    return pellorin::Translate(line.Text);
}

}  // namespace

void DialoguesUIRow::Fields(FieldList& fields) {
    fields.Add("Key", Key).Add("FirstLineName", FirstLineName).Add("FirstLineContent", FirstLineContent);
}

void DialoguesUIRow::Refresh() {
    std::string name, content;
    if (Data) {
        // The test for empty Lines protects the access to Lines[0] below. A heard conversation
        // without lines therefore shows DefaultName, while a row without Data stays blank.
        const bool isHeard = Heard().Contains(Data->AchievementData().Key) && !Data->Lines.empty();
        name = isHeard ? pellorin::Translate(Data->Lines[0].Name) : DefaultName;
        content = isHeard ? WordsOf(Data->Lines[0]) : DefaultName;
    }
    Key->Words = Data ? Data->AssetName : "";
    ShowTranslated(*FirstLineName, name);
    ShowTranslated(*FirstLineContent, content);
}

void DialoguesUIList::Refresh() {
    Pager->SetTotalPages(CountOf(All()), CountOf(Rows));
    Pager->Refresh();
    for (int i = 0; const Ref<DialoguesUIRow>& row : Rows) {
        // TryGetDialguges leaves its argument alone when it fails, so without this the spare rows
        // of the last page would keep conversations from the page before.
        row->Data = nullptr;
        TryGetDialguges(i++, row->Data);
        row->Refresh();
    }
}

bool DialoguesUIList::TryGetDialguges(int i, DialoguesPointer& dialogues) const {
    // With 5 rows, position 3 on page 2 is entry 13. The first test stops position 5, which would
    // be entry 15 and belong to page 3.
    return i < CountOf(Rows) && TryGetValue(All(), Pager->CurrentPage * CountOf(Rows) + i, dialogues);
}

void DialoguesUINavigator::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("List", List).Add("Deny", Deny).Add("Root", Root);
}

int DialoguesUINavigator::Max() const {
    return CountOf(List->Rows) - 1;
}

const DialoguesPointer& DialoguesUINavigator::Current() {
    List->TryGetDialguges(Index(), _current);
    return _current;
}

void DialoguesUINavigator::Use() {
    DialoguesPointer dialogues;
    // The cursor can stand on an empty row, so the lookup must succeed before the pointer is used.
    // Both failures play Deny.
    if (List->TryGetDialguges(Index(), dialogues) && Heard().Contains(dialogues->AchievementData().Key)) {
        TalkingUIManager::Instance->Talk(*dialogues);
    } else {
        Deny->Play();
    }
}

void DialoguesUINavigator::Debug_Delete() {
    if (const DialoguesPointer& dialogues = Current()) {
        Heard().Remove(dialogues->AchievementData().Key);
    }
}

}  // namespace redev::quastel::UI
