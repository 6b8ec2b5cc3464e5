#pragma once

#include <algorithm>

#include "host/scene/world.h"

namespace host {

// Calculates how many frames of the game are due, so that the game runs at 60 frames per second on any
// display. On a display with about 60 Hz, each refresh shows exactly one new frame.
class FramePace {
public:
    // Returns how many frames the game must run now. `elapsed`: seconds since the last call.
    int FramesDue(double elapsed) {
        _owed += elapsed / kFrameSeconds;
        int due = static_cast<int>(_owed);
        _owed -= due;
        // Keeps the remainder near half a frame, so that small differences in `elapsed` don't make the
        // display repeat or skip a frame. The correction is small: it is enough for a display with 59.9 Hz,
        // and at other rates the corrections cancel each other out.
        if (due > 0) {
            _owed += std::clamp(0.5 - _owed, -kMaxCorrection, kMaxCorrection);
        }
        return std::min(due, kMaxFramesAtOnce);
    }

private:
    static constexpr double kMaxCorrection = 0.005;  // greatest correction of `_owed` in one call, in frames
    // If more frames than this are due, the computer is too slow, and the game runs slower.
    static constexpr int kMaxFramesAtOnce = 4;

    double _owed = 0.5;
};

}  // namespace host
