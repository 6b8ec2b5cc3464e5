#pragma once

#include "bullets/bullet_pool.h"

// Bullets of bosses that fly in ways of their own.
namespace pellorin {

// Climbs like an arm that swings ever wider.
class GetterRobo3Arm : public BulletHellManager {
public:
    float TimeStartOffset = 0;  // of its swing, as an arc

protected:
    Vec2 GetPosition(int index, float dt) override;
};

}  // namespace pellorin
