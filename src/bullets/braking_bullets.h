#pragma once

#include <vector>

#include "bullets/bullet_pool.h"

// Bullets that burst from the gun, slow down, and may then fly on in another way.
namespace pellorin {

// Slows down to a speed that it keeps.
class BulletHellmanagerVelocityLimitation : public BulletHellManager {
public:
    float ThresholdSpeed = 1;  // the square of that speed
    float Scalar = 0.93f;      // of its speed, in each step

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// First it slows down in each step. Once it nearly stands still, or is old enough, it leaves on a ray that
// turns around the place where it stood: odd ones the other way.
class BulletHellmanagerTimeline : public BulletHellManager {
public:
    float Braking = 0.8f;  // of its speed, in each step
    float SpeedLesserThan = 0.1f, OrTimeGreaterThanInSeconds = 2;
    float RotatingDegree = 20, Accerlation = 0.5f;  // a second

protected:
    Vec2 GetPosition(int index, float dt) override;

private:
    // Of a bullet that has stood still.
    struct RotatingRay {
        bool Spirals = false;
        float Age = 0;  // of the bullet in the last step; if it is less now, another bullet has this row
        Vec2 Start;
        float Degree = 0, AwayVelocity = 0, Time = 0;
    };

    Vec2 Spiral(int index, RotatingRay& ray, float dt);

    std::vector<RotatingRay> _rays;
};

}  // namespace pellorin
