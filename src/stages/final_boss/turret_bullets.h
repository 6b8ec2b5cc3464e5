#pragma once

#include <memory>
#include <string_view>

#include "stages/final_boss/bullets.h"

namespace pellorin::final_boss {

// Rings of bullets from one of the turrets in the shaft of the last boss. Each ring is rotated a little
// compared with the ring before. The less health the turret has, the faster the rings follow each other. The
// shaft's code decides when the turret may shoot, and updates the bullets.
class TurretBullets {
public:
    float Delay = 0;  // how many more seconds the turret doesn't shoot

    void BulletInit(std::string_view prefab);
    void Emit(float dt, Vec2 gunPoint, float healthRate);
    void Update(float dt);
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

private:
    std::shared_ptr<BulletPool> _bullets;
    int _index = -1;
    float _interval = 3;  // seconds until the next ring
    float _theta = 0;
};

// Harmless shots that fly to the boss and heal him.
class BulletsEffect {
public:
    explicit BulletsEffect(std::string_view prefab);

    void Emit(float dt, Vec2 position);  // fires one shot in each call; `dt` isn't used
    bool Update(float dt, Vec2 target);  // returns true if shots have reached the target
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

private:
    std::shared_ptr<BulletPool> _bullets;
    int _index = -1;
};

}  // namespace pellorin::final_boss
