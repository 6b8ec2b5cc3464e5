/*
 * Moves bullets that brake by a fixed factor in each step, so the braking depends on the number of
 * steps and not on dt. One kind stops braking below a limit; the other changes to a spiral, whose
 * state is kept per bullet index.
 */
#include "bullets/braking_bullets.h"

#include "framework/geometry.h"

namespace pellorin {

Vec2 BulletHellmanagerVelocityLimitation::GetPosition(int index, float dt) {
    if (Velocity[index].LengthSquared() > ThresholdSpeed) {
        Velocity[index] *= Scalar;
    }
    return Position[index] += Velocity[index] * dt;
}

Vec2 BulletHellmanagerTimeline::GetPosition(int index, float dt) {
    _rays.resize(Position.size());
    RotatingRay& ray = _rays[static_cast<size_t>(index)];
    const float age = BulletData[index].Time;
    // An index can be reused, so an age that hasn't grown means a new bullet, which must not
    // inherit the old spiral.
    if (age <= ray.Age) {
        ray = {};
    }
    ray.Age = age;
    const bool stands = Velocity[index].LengthSquared() < SpeedLesserThan * SpeedLesserThan;
    // Spirals stays set until the reset, because Spiral overwrites the velocity that is tested
    // here.
    if (!ray.Spirals && (stands || age > OrTimeGreaterThanInSeconds)) {
        ray.Spirals = true;
        ray.Start = Position[index];
        ray.Degree = redev::Degree(Velocity[index]);
    }
    if (ray.Spirals) {
        return Spiral(index, ray, dt);
    }
    Velocity[index] *= Braking;
    return Position[index] += Velocity[index] * dt;
}

Vec2 BulletHellmanagerTimeline::Spiral(int index, RotatingRay& ray, float dt) {
    ray.AwayVelocity += Accerlation * dt;
    ray.Degree += (index % 2 == 0 ? RotatingDegree : -RotatingDegree) * dt;
    ray.Time += dt;
    // The distance grows with the square of the time: with an acceleration of 0.5, after 2 seconds
    // it is about 2 * 1 = 2 units.
    const Vec2 place = ray.Start + redev::Rotate({1, 0}, ray.Degree) * (ray.Time * ray.AwayVelocity);
    Velocity[index] = place - Position[index];
    return Position[index] = place;
}

}  // namespace pellorin
