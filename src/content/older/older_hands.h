#pragma once

#include "weapons/older/hand_weapons.h"

namespace content {

// The things that the older hero can hold. Each belongs to an item of the older weapon list. His hand shows
// the thing in its slot, or a fist if the slot is empty.
struct OlderHands {
    redev::quastel::arms::Barehand *Forward = nullptr, *Other = nullptr;
    std::vector<host::Ref<host::Component>> Things;  // with the fists
};

// Foods that change some of them. Any may be missing.
struct FoodsOfHands {
    std::shared_ptr<redev::quastel::FoodData> ShrimpSickle, WillTea, TeaFrogSoup, RoastRibbon;
};

// Adds them below the hero's hand. Twigs are arrows, and prickly seeds leave marks.
OlderHands AddOlderHands(host::Object& hand, redev::quastel::arms::IWielder& hero, const FoodsOfHands& foods);

}  // namespace content
