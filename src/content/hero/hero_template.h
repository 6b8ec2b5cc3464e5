#pragma once

#include "framework/after_images.h"
#include "host/drawing/particles.h"
#include "host/scene/object.h"

namespace content {

// The hero's figure is laid out in screen points from his feet.
inline constexpr float kHeroPoints = 135;
inline constexpr host::Vec2 kHeroMiddle{0, 28}, kHeroHand{10, 22};

// Returns the template of the hero with all his child objects, which is built once. Battles copy it. The
// templates of weapons contain objects with the same names as those below its "HeroAnimator".
host::Object& HeroTemplate();

// Adds the dust under the hero's feet.
host::Particles& HeroDust(host::Object& animator, std::string_view name, int count, host::Spread direction);
// Adds the ring of light that appears around the hero when he has dodged at the last moment.
host::Particles& HeroDodgeRing(host::Object& hero, std::string_view name);
// Leaves fading copies of the hero's figure behind him while he is fast.
redev::AfterImageFx& HeroAfterImages(host::Object& hero, host::Sprite& source);

// The template of the hint that tells the player how to shake off a stun.
host::Object& MakeStunHint();

}  // namespace content
