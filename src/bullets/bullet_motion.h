#pragma once

#include "bullets/bullet_pool.h"

// The ways in which bullets fly.
namespace pellorin {

// Straight on.
class BulletHellManagerLinner : public BulletHellManager {
protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Straight on, in a world that moves.
class BulletHellManagerLinnerRelateive : public BulletHellManagerLinner {
public:
    Vec2 RelativeVel;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// In an arc, like a thrown thing.
class GravityBulletHellManager : public BulletHellManager {
public:
    float Gravity = -9.8f, GravityScaler = 1;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Slower and slower, down to a speed that it keeps.
class BulletManagerDamping : public BulletHellManager {
public:
    std::vector<float> damp;  // of each bullet, in a step
    float min = 0.5f;

    using BulletHellManager::Init;
    void Init(int maxBullets, Object& prefab, BulletHellFaction& faction) override;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Faster and faster, weaving from side to side. No record fires any.
class BulletHellManagerAccerlation : public BulletHellManager {
public:
    int DirectionAccerlation = 0;
    float HorizontalAccerlationSinY = 0;  // how far to the sides
    float TimeScalar = 0;                 // how often a second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Outwards on a ray that turns around where it was shot.
class BulletHellManagerRotatingRay : public BulletHellManager {
public:
    float Acceleration = 0;
    float RotatingDegree = 0;  // a second

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Follows its target: each step it turns by a part of the angle that is left.
class BulletHellManagerSlerper : public BulletHellManager {
public:
    float Lerping = 0.2f;

protected:
    Vec2 GetPosition(int index, float dt) override;
};

}  // namespace pellorin
