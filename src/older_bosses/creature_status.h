#pragma once

namespace redev::quastel {

// Is called when a boss is beaten, and when he is gone.
class ICreatureStatusEvent {
public:
    virtual ~ICreatureStatusEvent() = default;
    virtual void Beaten() {}  // may be called again until the boss is gone
    virtual void Retreated() = 0;
};

}  // namespace redev::quastel
