#pragma once

#include "bullets/bullet_pool.h"

// The ways in which bullets fly.
namespace pellorin {

// Bullets that fly straight on.
class BulletHellManagerLinner : public BulletHellManager {
protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that fly straight on, in a stage whose world moves with the velocity `RelativeVel`.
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

// Bullets that get faster, and weave from side to side. No table uses them.
class BulletHellManagerAccerlation : public BulletHellManager {
public:
    int DirectionAccerlation = 0;
    float HorizontalAccerlationSinY = 0;  // units to each side
    float TimeScalar = 0;                 // swings per second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that fly away on a ray, which turns around the place of the shot.
class BulletHellManagerRotatingRay : public BulletHellManager {
public:
    float Acceleration = 0;
    float RotatingDegree = 0;  // degrees per second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that follow a target. In each step a bullet turns by a fraction of the remaining angle.
class BulletHellManagerSlerper : public BulletHellManager {
public:
    float Lerping = 0.2f;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

}  // namespace pellorin
