#pragma once

#include <cstddef>

#include "host/base/math.h"

namespace content {

// A friend beside his pot: he stirs in it, carries each dish to the place where the hero takes it, and
// strikes at monsters. This is only to be seen: his blows hurt nobody.
struct FriendAtPot {
    size_t Pot;  // index in the siege's list
    const char *Picture, *Dish;
    host::Vec2 Stands;  // on the ground
    float DishLies;     // x in the stage
};
void AddFriendAtPot(const FriendAtPot& who);

}  // namespace content
