#pragma once

#include "bullets/bullet_pool.h"

// The ways in which bullets fly.
namespace pellorin {

// Bullets that fly straight on.
class BulletHellManagerLinner : public BulletHellManager {
protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that fly straight on, and can also move along with a vehicle, such as the car of the escort.
// `RelativeVel` is the velocity of the vehicle.
class BulletHellManagerLinnerRelateive : public BulletHellManagerLinner {
public:
    Vec2 RelativeVel;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that fly in an arc, like thrown things.
class GravityBulletHellManager : public BulletHellManager {
public:
    float Gravity = -9.8f, GravityScaler = 1;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that slow down to a certain speed, and keep it.
class BulletManagerDamping : public BulletHellManager {
public:
    std::vector<float> damp;  // factor for the speed of each bullet in each step
    float min = 0.5f;

    using BulletHellManager::Init;
    void Init(int maxBullets, Object& prefab, BulletHellFaction& faction) override;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that get faster and swing from side to side. No monster shoots them.
class BulletHellManagerAccerlation : public BulletHellManager {
public:
    int DirectionAccerlation = 0;
    float HorizontalAccerlationSinY = 0;  // how far a bullet swings to each side, in units
    float TimeScalar = 0;                 // how many times a bullet swings to and fro in a second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that fly away from the place of the shot in a spiral.
class BulletHellManagerRotatingRay : public BulletHellManager {
public:
    float Acceleration = 0;
    float RotatingDegree = 0;  // how fast a bullet turns around the place of the shot, in degrees per second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that follow a target. In each step a bullet turns by a fraction (`Lerping`) of the angle between
// its direction and the target.
class BulletHellManagerSlerper : public BulletHellManager {
public:
    float Lerping = 0.2f;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

}  // namespace pellorin
