#pragma once

#include "weapons/older/hand_weapons.h"

namespace content {

// The things that the older hero can hold. Each belongs to an item of the older weapon list. His hand shows
// the thing in its slot, or a fist if the slot is empty.
struct OlderHands {
    redev::quastel::arms::Barehand *Forward = nullptr, *Other = nullptr;
    std::vector<host::Ref<host::Component>> Things;  // including the fists
};

// Foods that change some of the things in the hero's hands. Any may be null.
struct FoodsOfHands {
    std::shared_ptr<redev::quastel::FoodData> ShrimpSickle, WillTea, TeaFrogSoup, RoastRibbon;
};

// Adds all that the older hero can hold, below his hand. The bow shoots twigs, and prickly seeds, which mark
// what they hit.
OlderHands AddOlderHands(host::Object& hand, redev::quastel::arms::IWielder& hero, const FoodsOfHands& foods);

}  // namespace content
