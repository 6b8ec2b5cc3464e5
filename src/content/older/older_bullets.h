#pragma once

#include <string_view>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_hell.h"

namespace content {

// A pool of the older bullets below the object. Each hit of one costs so much health. An emitter
// (src/bullets/older/bullet_emitter.h) that is given the pool shoots them.
redev::bullethell2d::BulletHellManager& AddOlderBullets(host::Object& parent, std::string_view picture,
                                                        int count, int damage, bool isHero = false);

// For the hero: the emitter then rests until its group is toggled. Each time it fires to where he looks, as
// long as its Duration says.
redev::FxManager& FiresForHero(redev::bullethell2d::BulletEmitter& emitter);

}  // namespace content
