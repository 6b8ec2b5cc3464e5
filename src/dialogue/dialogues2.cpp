#include "dialogue/dialogues2.h"

#include <stdexcept>

#include "engine/asset_manager.h"
#include "framework/collections.h"
#include "host/base/log.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"

namespace redev::quastel {

std::string TalkData::GetText(Language language) const {
    switch (language) {
        case Language::Alien:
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

}  // namespace

const Picture* Sentence::GetPortraitSprite() const {
    const AssetManager* assets = AssetManager::Instance;
    return assets ? assets->FindDialoguesPortrait(Portrait) : nullptr;
}

const TalkData& Sentence::GetTalkData() const {
    if (!_talkdata) {
        _talkdata = TalkData{.Text = Text, .Name = Name};
    }
    return *_talkdata;
}

bool Dialogues2::IsTalked() const {
    return UserStatus::Current().Talked.Contains(const_cast<Dialogues2*>(this));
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
}

Dialogues2* Dialogues2::FindByKey(std::string_view key) {
    return dialogues.Find(key);
}

Dialogues2& Dialogues2::Named(std::string_view key) {
    for (const auto table : {DialoguesList::Table(), DialoguesList::Examples()}) {
        for (Dialogues2* dialogue : table) {
            if (dialogue->Key == key) {
                return *dialogue;
            }
        }
    }
    throw std::invalid_argument("there is no conversation '" + std::string(key) + "'");
}

}  // namespace pellorin
