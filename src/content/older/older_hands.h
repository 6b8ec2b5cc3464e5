#pragma once

#include "weapons/older/hand_weapons.h"

namespace content {

// The things that the older hero can hold. Each belongs to an item in the older list of weapons. His hand
// shows the thing whose item is in the slot, or a fist if the slot is empty.
struct OlderHands {
    redev::quastel::arms::Barehand *Forward = nullptr, *Other = nullptr;
    std::vector<host::Ref<host::Component>> Things;  // including the fists
};

// Foods that change what some of these things do. Each may be null.
struct FoodsOfHands {
    std::shared_ptr<redev::quastel::FoodData> ShrimpSickle, WillTea, TeaFrogSoup, RoastRibbon;
};

// Adds everything that the older hero can hold below his hand. The bow shoots twigs, or prickly seeds, which
// mark their target.
OlderHands AddOlderHands(host::Object& hand, redev::quastel::arms::IWielder& hero, const FoodsOfHands& foods);

}  // namespace content
