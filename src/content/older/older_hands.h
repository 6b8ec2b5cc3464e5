#pragma once

#include "weapons/older/hand_weapons.h"

namespace content {

// Everything that the older hero's hands can show: components for items in the older list of weapons, and two
// fists for empty hands.
struct OlderHands {
    redev::quastel::arms::Barehand *Forward = nullptr, *Other = nullptr;
    std::vector<host::Ref<host::Component>> Things;  // including the fists
};

// Foods that change the effect of some things in the hero's hand. Each may be null.
struct FoodsOfHands {
    std::shared_ptr<redev::quastel::FoodData> ShrimpSickle, WillTea, TeaFrogSoup, RoastRibbon;
};

// Adds everything that the older hero can hold, as children of his hand. The bow shoots the item in his other
// hand: a twig or a prickly seed. If a seed hits, the target's health becomes visible.
OlderHands AddOlderHands(host::Object& hand, redev::quastel::arms::IWielder& hero, const FoodsOfHands& foods);

}  // namespace content
