#pragma once

#include <memory>

#include "hero/animation_clips.h"

namespace content {

// How the hero moves. Clips also decide when a jump leaves the ground, when a dash begins and ends, and when
// a blow lands.
std::shared_ptr<redev::quastel::HeroAnimations> MakeHeroAnimations();

// A blow: the fist swings from one turn to another, and the body leans into it.
struct Blow {
    float From, To;          // degrees of the fist
    float Strike, Length;    // seconds
    int Hand = 0;            // whose weapon strikes
    const char* Event = "";  // what else it calls at its beginning
};
inline constexpr float kBlowSwing = 0.07f;  // seconds from one turn to the other
host::Clip MakeBlow(std::string_view name, const Blow& blow);

}  // namespace content
