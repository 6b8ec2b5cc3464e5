#pragma once

#include "dialogue/talking_ui_manager.h"

namespace redev::quastel {

// Makes sure that a conversation really starts. A script that stops the hero until the conversation is over
// needs this: the talking window ignores a request that comes immediately after another conversation. This
// class then asks again. Its owner updates it in each frame, and calls End when the window calls back.
class RetryingTalk {
public:
    // If `dialogue` is null, IsOver returns true at once.
    void Begin(const pellorin::Dialogues2* dialogue, ITalkingCallback& callback);
    void Update();
    void End() { _dialogue = nullptr; }
    bool IsOver() const { return !_dialogue; }

private:
    const pellorin::Dialogues2* _dialogue = nullptr;
    ITalkingCallback* _callback = nullptr;
};

}  // namespace redev::quastel
