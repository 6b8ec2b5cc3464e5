#pragma once

#include <string_view>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_hell.h"

namespace content {

// A pool of the older bullets below the object. Each hit costs `damage` health. The pool needs an emitter
// that shoots them (src/bullets/older/bullet_emitter.h).
redev::bullethell2d::BulletHellManager& AddOlderBullets(host::Object& parent, std::string_view picture,
                                                        int count, int damage, bool isHero = false);

// Makes the hero fire an emitter. It is off until the returned group is toggled on, and then shoots in the
// direction in which the hero looks, for the emitter's Duration.
redev::FxManager& FiresForHero(redev::bullethell2d::BulletEmitter& emitter);

}  // namespace content
