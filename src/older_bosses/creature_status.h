#pragma once

namespace redev::quastel {

// Is notified when a boss is beaten, and when he has left.
class ICreatureStatusEvent {
public:
    virtual ~ICreatureStatusEvent() = default;
    virtual void Beaten() {}  // may be called several times until the boss has left
    virtual void Retreated() = 0;
};

}  // namespace redev::quastel
