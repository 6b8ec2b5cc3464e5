#pragma once

#include <string_view>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_hell.h"

namespace content {

// Adds a pool of older bullets as a child of `parent`. Each hit does `damage` damage. The pool needs an
// emitter to shoot (src/bullets/older/bullet_emitter.h).
redev::bullethell2d::BulletHellManager& AddOlderBullets(host::Object& parent, std::string_view picture,
                                                        int count, int damage, bool isHero = false);

// Lets the hero shoot with an emitter, which is off at first. When the returned group is toggled on, the
// emitter shoots in the direction in which the hero faces, as long as its Duration says.
redev::FxManager& FiresForHero(redev::bullethell2d::BulletEmitter& emitter);

}  // namespace content
