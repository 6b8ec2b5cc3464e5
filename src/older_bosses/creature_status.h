#pragma once

namespace redev::quastel {

// Hears that a boss has had enough, and that he is gone.
class ICreatureStatusEvent {
public:
    virtual ~ICreatureStatusEvent() = default;
    virtual void Beaten() {}  // also again, until the boss is gone
    virtual void Retreated() = 0;
};

}  // namespace redev::quastel
