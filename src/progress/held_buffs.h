#pragma once

#include "host/scene/component.h"
#include "progress/name_records.h"

// Lists of the first generation's dishes that somebody has eaten: the player, in his saved game, or a
// creature.
namespace redev::quastel::dishes {

class IBuffOwner {
public:
    virtual ~IBuffOwner() = default;
    virtual const BuffesList& GetBuffes() const = 0;
};

// The empty list of a creature that can't eat.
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
    const BuffesList& GetBuffes() const override;  // an empty list without a game
};

// Lets the dishes that the player has eaten wear off.
class BuffesUpdator : public Component {
public:
    void Update(float dt) override;
};

}  // namespace redev::quastel::dishes
