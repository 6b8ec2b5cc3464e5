#pragma once

#include <memory>

#include "hero/animation_clips.h"

namespace content {

// How the hero moves. Clips also decide when a jump leaves the ground, when a dash begins and ends, and when
// a blow lands.
std::shared_ptr<redev::quastel::HeroAnimations> MakeHeroAnimations();

}  // namespace content
