#include "dialogue/last_words.h"

#include <utility>

#include "dialogue/dialogues2.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

const Dialogues2* toCome = nullptr;

}  // namespace

void LastWords::Begin(const Dialogues2& words) {
    UserStatus& status = UserStatus::Current();
    if (status.SetHeard(*Dialogues2::FindByKey(words.Key), true)) {
        toCome = &words;
        status.SaveToFile();
    }
}

bool LastWords::AreToCome(const Dialogues2& words) {
    return toCome == &words;
}

bool LastWords::Hear(Dialogues2& words) {
    const bool wereToCome = AreToCome(words);
    if (wereToCome) {
        toCome = nullptr;
    }
    return UserStatus::Current().SetHeard(words, true) || wereToCome;
}

void LastWords::CutShort() {
    if (const Dialogues2* words = std::exchange(toCome, nullptr)) {
        QSManager::Instance->UserData.Exp += words->Exp;
    }
}

}  // namespace pellorin
