#pragma once

#include "framework/after_images.h"
#include "host/drawing/particles.h"
#include "host/scene/object.h"

namespace content {

// Positions in the hero's figure are in screen points, measured from his feet. `kHeroPoints` of these points
// make one unit.
inline constexpr float kHeroPoints = 135;
inline constexpr host::Vec2 kHeroMiddle{0, 28}, kHeroHand{10, 22};

// Returns the template of the hero with all its child objects. It is built once, and battles copy it.
// Templates of weapons repeat the names of the objects below its "HeroAnimator", to say where the weapon's
// parts are added.
host::Object& HeroTemplate();

// Adds the dust under the hero's feet.
host::Particles& HeroDust(host::Object& animator, std::string_view name, int count, host::Spread direction);
// Adds the ring of light that appears around the hero when he dodges at the last moment.
host::Particles& HeroDodgeRing(host::Object& hero, std::string_view name);
// Leaves fading copies of the hero's figure behind him while he is fast.
redev::AfterImageFx& HeroAfterImages(host::Object& hero, host::Sprite& source);

// Makes the template of the hint that shows how to end a stun earlier.
host::Object& MakeStunHint();

}  // namespace content
