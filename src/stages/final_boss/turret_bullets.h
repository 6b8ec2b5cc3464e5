#pragma once

#include <memory>
#include <string_view>

#include "stages/final_boss/bullets.h"

namespace pellorin::final_boss {

// Rings of bullets from one of the turrets, each rotated relative to the last. They come faster the less
// health is left. The shaft decides when the turret may shoot, and updates the bullets.
class TurretBullets {
public:
    float Delay = 0;  // seconds for which the turret holds its fire

    void BulletInit(std::string_view prefab);
    void Emit(float dt, Vec2 gunPoint, float healthRate);
    void Update(float dt);
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

private:
    std::shared_ptr<BulletPool> _bullets;
    int _index = -1;
    float _interval = 3;  // seconds to the next ring
    float _theta = 0;
};

// A stream of harmless shots that find their way to the boss and heal him.
class BulletsEffect {
public:
    explicit BulletsEffect(std::string_view prefab);

    void Emit(float dt, Vec2 position);  // shoots one more shot
    bool Update(float dt, Vec2 target);  // returns true if shots have reached the target
    const std::shared_ptr<BulletPool>& Bullets() const { return _bullets; }

private:
    std::shared_ptr<BulletPool> _bullets;
    int _index = -1;
};

}  // namespace pellorin::final_boss
