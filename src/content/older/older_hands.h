#pragma once

#include "weapons/older/hand_weapons.h"

namespace content {

// The things that the older hero can hold. Each belongs to an item in the older list of weapons. The hero's
// hand shows the thing that belongs to the item in this hand. If the hand holds no item, it shows a fist.
struct OlderHands {
    redev::quastel::arms::Barehand *Forward = nullptr, *Other = nullptr;
    std::vector<host::Ref<host::Component>> Things;  // including the fists
};

// Foods that change the effect of some things in the hero's hand. Each may be null.
struct FoodsOfHands {
    std::shared_ptr<redev::quastel::FoodData> ShrimpSickle, WillTea, TeaFrogSoup, RoastRibbon;
};

// Adds everything that the older hero can hold, as children of his hand. The bow shoots what is in his other
// hand: twigs, or prickly seeds, which also make the target's health visible.
OlderHands AddOlderHands(host::Object& hand, redev::quastel::arms::IWielder& hero, const FoodsOfHands& foods);

}  // namespace content
