/*
 * Finds conversations by key and supplies their lines and portraits. `Init` fills the lookup table
 * from the story's lists, and `FindByKey` reads only this table. `Named` searches the lists
 * directly and therefore works earlier; for an unknown key it creates an empty conversation, which
 * `Init` later registers again.
 */
#include "dialogue/dialogues2.h"

#include <algorithm>
#include <deque>

#include "engine/asset_manager.h"
#include "framework/collections.h"
#include "host/base/log.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"

namespace redev::quastel {

std::string TalkData::GetText(Language language) const {
    switch (language) {
        case Language::Alien:
            // Chosen at random in each call, so two calls for the same line can return different
            // texts.
            return std::string(RandomChooseNonAlloc(TranslationRow::AlienLanguage));
        case Language::English:
            return TextInEnglish;
        case Language::SimpifedChinsese:
            return TextInSimplfiedChinese;
        default:
            return Text;
    }
}

}  // namespace redev::quastel

namespace pellorin {
namespace {

RecordTable<Dialogues2> dialogues;
// A deque doesn't move its elements when one is added at the end. References that `Named` has
// returned, and the entries in `dialogues`, therefore stay valid.
std::deque<Dialogues2> unwritten;  // conversations whose keys are in tables, but which nobody has written yet

// Looks through the story's table before the examples, so a key that is in both leads to the
// story's conversation.
Dialogues2* FindWritten(std::string_view key) {
    for (const auto table : {DialoguesList::Table(), DialoguesList::Examples()}) {
        const auto found = std::ranges::find(table, key, &Dialogues2::Key);
        if (found != table.end()) {
            return *found;
        }
    }
    return nullptr;
}

}  // namespace

const Picture* Sentence::GetPortraitSprite() const {
    const AssetManager* assets = AssetManager::Instance;
    return assets ? assets->FindDialoguesPortrait(Portrait) : nullptr;
}

const TalkData& Sentence::GetTalkData() const {
    // The copy is made at the first call. Later changes to `Text` or `Name` don't reach it.
    if (!_talkdata) {
        _talkdata = TalkData{.Text = Text, .Name = Name};
    }
    return *_talkdata;
}

bool Dialogues2::IsTalked() const {
    return UserStatus::Current().Talked.Contains(this);
}

void Dialogues2::Init() {
    dialogues.Clear();
    for (const auto table : {DialoguesList::Table(), DialoguesList::Examples()}) {
        for (Dialogues2* dialogue : table) {
            if (!dialogues.Add(dialogue->Key, *dialogue)) {
                LogError("two conversations have the same key", dialogue->Key);
            }
        }
    }
    // `Named` may have registered these before, but the `Clear` above has removed them, so they
    // are added again.
    for (Dialogues2& dialogue : unwritten) {
        dialogues.Add(dialogue.Key, dialogue);
    }
}

Dialogues2* Dialogues2::FindByKey(std::string_view key) {
    return dialogues.Find(key);
}

Dialogues2& Dialogues2::Named(std::string_view key) {
    if (Dialogues2* dialogue = FindWritten(key)) {
        return *dialogue;
    }
    // A wrong key that was asked for before gives the same object again, without a second error in
    // the log.
    const auto known = std::ranges::find(unwritten, key, &Dialogues2::Key);
    if (known != unwritten.end()) {
        return *known;
    }
    LogError("there is no such conversation", key);
    Dialogues2& dialogue = unwritten.emplace_back();
    dialogue.Key = key;
    // Makes the new conversation visible to `FindByKey` at once, even if `Init` has already run.
    dialogues.Add(key, dialogue);
    return dialogue;
}

}  // namespace pellorin
