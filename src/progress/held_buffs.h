#pragma once

#include "host/scene/component.h"
#include "progress/name_records.h"

// Lists of dishes of the first generation that somebody has eaten. The player's list is in the saved game,
// others belong to creatures.
namespace redev::quastel::dishes {

class IBuffOwner {
public:
    virtual ~IBuffOwner() = default;
    virtual const BuffesList& GetBuffes() const = 0;
};

// An empty list, for creatures that can't eat.
struct EmptyBuffes {
    static inline const BuffesList Instance{0};
};

// The dishes that a creature has eaten.
class Buffes : public Component, public IBuffOwner {
public:
    BuffesList List;

    const BuffesList& GetBuffes() const override { return List; }
};

class UserdataBuffOwner : public IBuffOwner {
public:
    const BuffesList& GetBuffes() const override;  // returns an empty list if no game is running
};

// Counts down how long the dishes that the player has eaten still have an effect.
class BuffesUpdator : public Component {
public:
    void Update(float dt) override;
};

}  // namespace redev::quastel::dishes
