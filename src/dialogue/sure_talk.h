#pragma once

#include "dialogue/talking_ui_manager.h"

namespace redev::quastel {

// Makes sure that a conversation takes place, for a script that holds the hero until it is over. The talking
// window drops a request that comes right after another conversation; this class asks again. Its owner
// updates it in each frame, and ends it when the window calls back.
class SureTalk {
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
