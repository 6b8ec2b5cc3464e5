#pragma once

#include <vector>

#include "bullets/bullet_pool.h"

// Bullets that burst from the gun, slow down, and may then fly on in another way.
namespace pellorin {

// Bullets that slow down to a certain speed, and keep it.
class BulletHellmanagerVelocityLimitation : public BulletHellManager {
public:
    float ThresholdSpeed = 1;  // square of the speed that the bullets keep
    float Scalar = 0.93f;      // factor for a bullet's speed in each step

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that slow down in each step. Once a bullet has almost stopped, or is old enough, it flies away in a
// spiral around its place. Bullets with an odd index turn in the other direction.
class BulletHellmanagerTimeline : public BulletHellManager {
public:
    float Braking = 0.8f;  // factor for a bullet's speed in each step
    float SpeedLesserThan = 0.1f, OrTimeGreaterThanInSeconds = 2;
    float RotatingDegree = 20, Accerlation = 0.5f;  // degrees per second; units per second, each second

protected:
    Vec2 GetPosition(int index, float dt) override;

private:
    // The spiral of a bullet that has almost stopped.
    struct RotatingRay {
        bool Spirals = false;
        // Age of the row's bullet in the last step. A lower age in this step means that the row now holds a
        // new bullet.
        float Age = 0;
        Vec2 Start;
        float Degree = 0, AwayVelocity = 0, Time = 0;
    };

    Vec2 Spiral(int index, RotatingRay& ray, float dt);

    std::vector<RotatingRay> _rays;
};

}  // namespace pellorin
