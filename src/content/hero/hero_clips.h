#pragma once

#include <memory>

#include "hero/animation_clips.h"

namespace content {

// Makes the hero's animations. Their clips also decide when a jump leaves the ground, when a dash begins and
// ends, and when a blow lands.
std::shared_ptr<redev::quastel::HeroAnimations> MakeHeroAnimations();

// A blow: the fist swings from one angle to another, and the body leans into it. At the time `Strike` the
// fist reaches its target; a thrown thing leaves the hand at the end of the swing.
struct Blow {
    float From, To;          // degrees of the fist
    float Strike, Length;    // seconds
    int Hand = 0;            // the hand whose weapon strikes
    const char* Event = "";  // another event that the clip calls at its beginning
};
inline constexpr float kBlowSwing = 0.07f;  // seconds from one angle to the other
// When a blow reaches each of its poses, in seconds from its start.
struct BlowTimes {
    float WoundUp, Contact, Through;

    explicit BlowTimes(const Blow& blow, bool throws = false);
};
inline constexpr float kContact = 0.7f;  // where the fist meets the target: 0 is `From`, 1 is `To`
host::Clip MakeBlow(std::string_view name, const Blow& blow, bool throws = false);
// Like MakeBlow, but only the hand strikes, while the rest of the hero still runs or falls.
host::Clip MakeHandBlow(std::string_view name, const Blow& blow, bool throws = false);

// --- Clips that play on top of the hero's current animation ---
const host::Clip* HeroFlinches();
const host::Clip* HeroGivesWay();  // the hero bends his knees as he lands
const host::Clip* HeroRises();
const host::Clip* HeroSwims();
const host::Clip* HeroClings();
const host::Clip* HeroBraces();
const host::Clip* HeroIsAway();

}  // namespace content
