/*
 * Asks the talking window for a conversation, and asks again in each `Update` while the window
 * isn't busy, until `End` clears `_dialogue`.
 */
#include "dialogue/sure_talk.h"

namespace redev::quastel {

void RetryingTalk::Begin(const pellorin::Dialogues2* dialogue, ITalkingCallback& callback) {
    _dialogue = dialogue;
    _callback = &callback;
    if (dialogue) {
        TalkingUIManager::Instance->Talk(*dialogue, &callback);
    }
}

void RetryingTalk::Update() {
    if (_dialogue && !TalkingUIManager::Instance->IsBusy()) {
        TalkingUIManager::Instance->Talk(*_dialogue, _callback);
    }
}

}  // namespace redev::quastel
