#pragma once

#include <string_view>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_hell.h"

namespace content {

// A pool of the older bullets below the object. Each hit costs `damage` health. The pool needs an emitter
// that shoots them (src/bullets/older/bullet_emitter.h).
redev::bullethell2d::BulletHellManager& AddOlderBullets(host::Object& parent, std::string_view picture,
                                                        int count, int damage, bool isHero = false);

// Makes the hero fire an emitter: it is off until its group is toggled, then shoots to where he looks, for
// its Duration.
redev::FxManager& FiresForHero(redev::bullethell2d::BulletEmitter& emitter);

}  // namespace content
