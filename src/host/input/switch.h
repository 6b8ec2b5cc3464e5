#pragma once

#include <cstdint>

namespace host {

// Anything that can be pressed and released: a key, a finger, a controller's button. Its state changes at
// most once in each reading, and further changes wait for the next one. So even the shortest press is
// noticed.
class Switch {
public:
    bool Held = false;
    bool Down = false, Up = false;  // whether it was pressed or released in the last call of Read
    bool Repeated = false;          // whether the keyboard has repeated the press while it was held

    void Report(bool pressed) {
        if (pressed != Last()) {
            // If too many changes are waiting, drops the last one instead of adding another. The final state
            // is the same. No player is fast enough to reach this limit.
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

    // Returns the state that was reported last, even if `Read` hasn't applied it to `Held` yet.
    bool Last() const { return Held != (_waiting % 2 == 1); }
    bool Settled() const { return _waiting == 0; }

private:
    static constexpr int8_t kMaxWaiting = 3;

    int8_t _waiting = 0;
    bool _repeated = false;
};

}  // namespace host
