#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

class Offensive;

// The switches of the developers' mode, for all code that acts differently then. Its console, `DebugManager`,
// turns them; code can ask for them without knowing the console.
class DebugSwitches {
public:
    // Whether the invisible is marked and hits are logged; readers ask ShowsMarks.
    static inline bool showActionCouncielStatus = false;
    static inline Ref<quastel::Offensive> Offensive;  // an attacker whose hits are logged

    static bool DebugMode();
    static void SetDebugMode(bool on);
    static bool ShowsMarks() { return showActionCouncielStatus && DebugMode(); }
    // True in the frame in which a developer skips a wait.
    static bool CanSkip();
    // The same for talks and scripted scenes. While a boss fights, a skip leads to his next card, and they go
    // on.
    static bool CanSkipStory() { return !_bossFights && CanSkip(); }
    // True once for each such frame, for code that asks in fixed steps: some frames have none.
    static bool TakeSkip();
    static bool WillNotDie() { return _willNotDie; }  // the hero, his car and his pots

protected:
    static void NoticeSkip(bool bossFights);  // once a frame

    static inline bool _willNotDie = false;
    static inline bool _bossFights = false;
};

}  // namespace redev::quastel
