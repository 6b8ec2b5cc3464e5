#pragma once

#include <algorithm>

#include "host/scene/world.h"

namespace host {

// Computes how many frames of the game are due, so that it runs at 60 frames per second on any display. On a
// display of about 60 Hz each refresh shows exactly one new frame.
class FramePace {
public:
    // `elapsed`: seconds since the last call.
    int FramesDue(double elapsed) {
        _owed += elapsed / kFrameSeconds;
        int due = static_cast<int>(_owed);
        _owed -= due;
        // With half a frame left over, a refresh of the display is least likely to get no frame or two. The
        // small pull towards that makes up for displays that run at 59.9 Hz, and averages out at other rates.
        if (due > 0) {
            _owed += std::clamp(0.5 - _owed, -kMaxCorrection, kMaxCorrection);
        }
        return std::min(due, kMaxFramesAtOnce);
    }

private:
    static constexpr double kMaxCorrection = 0.005;  // frames
    static constexpr int kMaxFramesAtOnce = 4;       // a machine that is too slow plays slower

    double _owed = 0.5;
};

}  // namespace host
