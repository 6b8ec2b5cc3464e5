#pragma once

#include <vector>

#include "bullets/bullet_pool.h"

// Bullets that are fast at first and then slow down. Some kinds then fly on in another way.
namespace pellorin {

// Bullets that slow down to a certain speed, and keep it.
class BulletHellmanagerVelocityLimitation : public BulletHellManager {
public:
    float ThresholdSpeed = 1;  // a bullet slows down until the square of its speed is below this
    float Scalar = 0.93f;      // factor for a bullet's speed in each step

protected:
    Vec2 GetPosition(int index, float dt) override;
};

// Bullets that slow down in each step. A bullet that has almost stopped, or is old enough, then flies away in
// a spiral around the place where it is. Bullets with an odd index turn in the other direction.
class BulletHellmanagerTimeline : public BulletHellManager {
public:
    float Braking = 0.8f;  // factor for a bullet's speed in each step
    float SpeedLesserThan = 0.1f, OrTimeGreaterThanInSeconds = 2;
    // turn of the spiral in degrees per second; outward acceleration in units per second squared
    float RotatingDegree = 20, Accerlation = 0.5f;

protected:
    Vec2 GetPosition(int index, float dt) override;

private:
    // The spiral in which a bullet flies after it has almost stopped.
    struct RotatingRay {
        bool Spirals = false;
        // The bullet's age in the last step. If the age is lower now, a new bullet has replaced the old one,
        // and the spiral must be reset.
        float Age = 0;
        Vec2 Start;
        float Degree = 0, AwayVelocity = 0, Time = 0;
    };

    Vec2 Spiral(int index, RotatingRay& ray, float dt);

    std::vector<RotatingRay> _rays;
};

}  // namespace pellorin
