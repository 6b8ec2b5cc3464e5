#pragma once

#include <string_view>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_hell.h"

namespace content {

// Adds a pool of older bullets below `parent`. Each hit costs `damage` health. To shoot, the pool needs an
// emitter (src/bullets/older/bullet_emitter.h).
redev::bullethell2d::BulletHellManager& AddOlderBullets(host::Object& parent, std::string_view picture,
                                                        int count, int damage, bool isHero = false);

// Lets the hero shoot with an emitter. It is off at first. When the returned group is toggled on, it shoots
// for the emitter's Duration in the direction in which the hero looks.
redev::FxManager& FiresForHero(redev::bullethell2d::BulletEmitter& emitter);

}  // namespace content
