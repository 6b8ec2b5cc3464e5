#pragma once

#include <cstdint>

namespace host {

// Anything that is pressed and released: a key, a finger, a controller's button. It changes at most once in a
// reading and keeps further changes for the next one, so that even the shortest press is seen.
class Switch {
public:
    bool Held = false;
    bool Down = false, Up = false;  // whether the last reading has changed it
    bool Repeated = false;          // reported as pressed once more while held

    void Report(bool pressed) {
        if (pressed != Last()) {
            // At the limit, dropping the last change also leads to the reported state. No player is fast
            // enough to reach the limit.
            _waiting += _waiting < kMaxWaiting ? 1 : -1;
        } else if (pressed) {
            _repeated = true;
        }
    }

    void Read() {
        Down = Up = false;
        Repeated = _repeated;
        _repeated = false;
        if (_waiting > 0) {
            --_waiting;
            Held = !Held;
            (Held ? Down : Up) = true;
        }
    }

    // The state that was reported last.
    bool Last() const { return Held != (_waiting % 2 == 1); }
    bool Settled() const { return _waiting == 0; }

private:
    static constexpr int8_t kMaxWaiting = 3;

    int8_t _waiting = 0;
    bool _repeated = false;
};

}  // namespace host
