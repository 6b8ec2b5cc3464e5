#pragma once

#include <memory>

#include "hero/animation_clips.h"

namespace content {

// Makes the hero's animations. Their clips also decide when a jump leaves the ground, when a dash begins and
// ends, and when a blow hits.
std::shared_ptr<redev::quastel::HeroAnimations> MakeHeroAnimations();

// A blow: the fist swings from one angle to another, and the body leans forwards with it. At the time
// `Strike` the fist reaches the target. A thing that is thrown leaves the hand at the end of the swing.
struct Blow {
    float From, To;          // angles of the fist at the start and at the end of the swing, in degrees
    float Strike, Length;    // times in seconds
    int Hand = 0;            // the hand whose weapon strikes
    const char* Event = "";  // event that the clip calls at its start, in addition to "Attacking"
};
inline constexpr float kBlowSwing = 0.07f;  // duration of the swing in seconds
// Seconds from the start of a blow to each of its poses.
struct BlowTimes {
    float WoundUp, Contact, Through;

    explicit BlowTimes(const Blow& blow, bool throws = false);
};
// where in the swing the fist meets the target: 0 is `From`, 1 is `To`
inline constexpr float kContact = 0.7f;
host::Clip MakeBlow(std::string_view name, const Blow& blow, bool throws = false);
// Like MakeBlow, but only the hand moves. So the rest of the hero can run or fall at the same time.
host::Clip MakeHandBlow(std::string_view name, const Blow& blow, bool throws = false);

// --- Clips that play on top of the hero's current animation ---
const host::Clip* HeroFlinches();
// The next three are for lines of a talk that say what the hero does.
const host::Clip* HeroNods();
const host::Clip* HeroShakesHead();
const host::Clip* HeroReachesOut();
const host::Clip* HeroBendsKnees();  // the hero bends his knees when he lands
const host::Clip* HeroRises();
const host::Clip* HeroSwims();
const host::Clip* HeroClings();
const host::Clip* HeroBraces();
const host::Clip* HeroIsAway();

}  // namespace content
