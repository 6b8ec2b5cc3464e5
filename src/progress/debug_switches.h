#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

class Offensive;

// What the developers' mode has switched on, for all who act differently then. Its console, `DebugManager`,
// turns the switches; nobody needs to know the console to ask for them.
class DebugSwitches {
public:
    // Whether the invisible is marked and hits are logged; readers ask ShowsMarks.
    static inline bool showActionCouncielStatus = false;
    static inline Ref<quastel::Offensive> Offensive;  // an attacker whose hits are logged

    static bool DebugMode();
    static void SetDebugMode(bool on);
    static bool ShowsMarks() { return showActionCouncielStatus && DebugMode(); }
    // In the frame in which a developer skips what he has to wait for.
    static bool CanSkip();
    // The same for talks and scripted scenes. While a boss fights it is his next card, and they go on.
    static bool CanSkipStory() { return !_bossFights && CanSkip(); }
    // Once for each such frame, for who looks in fixed steps: some frames have none.
    static bool TakeSkip();
    static bool WillNotDie() { return _willNotDie; }  // nor his car, nor his pots

protected:
    static void NoticeSkip(bool bossFights);  // once a frame

    static inline bool _willNotDie = false;
    static inline bool _bossFights = false;
};

}  // namespace redev::quastel
