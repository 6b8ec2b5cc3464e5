#pragma once

#include <cstddef>

#include "host/base/math.h"

namespace content {

// A friend beside his pot: he stirs in it, carries each dish to the place where the hero takes it, and
// strikes at monsters. His blows are only an animation, and hurt nobody.
struct FriendAtPot {
    size_t Pot;  // index in SceneDataTowerDefence::Pots
    const char *Picture, *Dish;
    host::Vec2 Stands;  // position of the friend's feet in the stage
    float DishLies;     // x in the stage
};
void AddFriendAtPot(const FriendAtPot& who);

}  // namespace content
