#pragma once

namespace redev::quastel {

// Hears that a boss has had enough and is gone.
class ICreatureStatusEvent {
public:
    virtual ~ICreatureStatusEvent() = default;
    virtual void Retreated() = 0;
};

}  // namespace redev::quastel
