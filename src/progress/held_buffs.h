#pragma once

#include "host/scene/component.h"
#include "progress/name_records.h"

// Owners of eaten dishes of the first generation: the player, in his saved game, and creatures.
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

// The dishes of a creature.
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
