#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

class Offensive;

// The switches of the developers' mode, for all code that acts differently then. Its console, `DebugManager`,
// changes them; other code can read them without knowing the console.
class DebugSwitches {
public:
    // Whether invisible things are marked and hits are logged. Other code calls ShowsMarks.
    static inline bool showActionCouncielStatus = false;
    static inline Ref<quastel::Offensive> Offensive;  // an attacker whose hits are logged

    static bool DebugMode();
    static void SetDebugMode(bool on);
    static bool ShowsMarks() { return showActionCouncielStatus && DebugMode(); }
    // Returns true in the frame in which a developer skips a wait.
    static bool CanSkip();
    // Returns true if the skip is meant for a talk or a scripted scene. While a boss fights, a skip leads to
    // his next spell card instead, and talks and scenes go on.
    static bool CanSkipStory() { return !_bossFights && CanSkip(); }
    // Returns true once for each skip. For code that runs in fixed steps, because some frames have no fixed
    // step.
    static bool TakeSkip();
    static bool WillNotDie() { return _willNotDie; }  // whether the hero, his car and his pots can't die

protected:
    static void NoticeSkip(bool bossFights);  // call it once a frame

    static inline bool _willNotDie = false;
    static inline bool _bossFights = false;
};

}  // namespace redev::quastel
