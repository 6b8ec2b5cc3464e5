#pragma once

#include <memory>

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

class GravityBulletHellManager;

// Lobs a handful of bullets at the hero, one of them straight. Older attacks own one each.
class ParabolaEmiter {
public:
    int ExtraBullets = 5;
    bool FaceToHeroOnly = true;  // with the hero behind the shooter, it shoots before itself

    explicit ParabolaEmiter(std::shared_ptr<GravityBulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, Vec2 target, float upForce);
    void Emit(Vec2 position, bool faceToRight);

private:
    std::shared_ptr<GravityBulletHellManager> _pool;
};

}  // namespace pellorin
