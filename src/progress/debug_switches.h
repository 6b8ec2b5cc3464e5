#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

class Offensive;

// The switches of the developers' mode. The developers' console, `DebugManager`, changes them. All code can
// read them here without including the console.
class DebugSwitches {
public:
    // Whether invisible things are marked and hits are logged. Use ShowsMarks to read it.
    static inline bool showActionCouncielStatus = false;
    static inline Ref<quastel::Offensive> Offensive;  // an attacker whose hits are logged

    static bool DebugMode();
    static void SetDebugMode(bool on);
    static bool ShowsMarks() { return showActionCouncielStatus && DebugMode(); }
    // Returns true in the frame in which a developer presses the key to skip a wait.
    static bool CanSkip();
    // Returns true if the skip is meant for a dialogue or a scripted scene. During the fight with a boss, a
    // skip starts the boss's next spell card instead, and dialogues and scenes continue.
    static bool CanSkipStory() { return !_bossFights && CanSkip(); }
    // Returns true only once for each skip. For code in FixedUpdate, because some frames have no fixed step
    // and would miss the skip.
    static bool TakeSkip();
    static bool WillNotDie() { return _willNotDie; }  // whether the hero, his car and his pots can't die

protected:
    static void NoticeSkip(bool bossFights);  // call this in each frame, so that TakeSkip notices each skip

    static inline bool _willNotDie = false;
    static inline bool _bossFights = false;
};

}  // namespace redev::quastel
