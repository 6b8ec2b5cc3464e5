#pragma once

#include "bullets/bullet_pool.h"

namespace pellorin {

// Bullets that rise while they swing from side to side, wider and wider.
class GetterRobo3Arm : public BulletHellManager {
public:
    float TimeStartOffset = 0;  // phase of the swing in radians

protected:
    Vec2 GetPosition(int index, float dt) override;
};

}  // namespace pellorin
