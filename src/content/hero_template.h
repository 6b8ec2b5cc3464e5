#pragma once

#include "host/scene/object.h"

namespace content {

// The figure is laid out in screen points from his feet.
inline constexpr float kHeroPoints = 135;
inline constexpr host::Vec2 kHeroMiddle{0, 28}, kHeroHand{10, 22};

// The hero's whole tree, made once. Battles copy him from it, and the templates of weapons mirror the part
// below "HeroAnimator", by the same names.
host::Object& HeroTemplate();

// The template of what tells the player how to shake off a stun.
host::Object& MakeStunHint();

}  // namespace content
