/*
 * Moves one bullet by one step, with an override of GetPosition for each way of flying.
 * BulletHellManager::FixedUpdate calls it for active bullets, after it has applied Acceleration
 * and Damping to Velocity. Each override must store the new place in Position, which the hit tests
 * read, and leave a Velocity from which Turn and Found can take a direction.
 */
#include "bullets/bullet_motion.h"

#include "framework/geometry.h"

namespace pellorin {
namespace {

constexpr float kDamping = 0.93f;

}  // namespace

Vec2 BulletHellManagerLinner::GetPosition(int index, float dt) {
    return Position[index] += Velocity[index] * dt;
}

Vec2 BulletHellManagerLinnerRelateive::GetPosition(int index, float dt) {
    // RelativeVel isn't stored in Velocity, so a Fletching sprite doesn't turn with it.
    Vec2 place = Position[index] + (Velocity[index] + RelativeVel) * dt;
    return Position[index] = {std::isnan(place.x) ? 0 : place.x, std::isnan(place.y) ? 0 : place.y};
}

Vec2 GravityBulletHellManager::GetPosition(int index, float dt) {
    Velocity[index].y += Gravity * dt * GravityScaler;
    return Position[index] += Velocity[index] * dt;
}

void BulletManagerDamping::Init(int maxBullets, Object& prefab, BulletHellFaction& faction) {
    BulletHellManager::Init(maxBullets, prefab, faction);
    // Needs one entry per row, since GetPosition indexes `damp` like Velocity.
    damp.assign(static_cast<size_t>(maxBullets), kDamping);
}

Vec2 BulletManagerDamping::GetPosition(int index, float dt) {
    // With the usual factor and `min`, and no other change of speed, speed 1 falls to about 0.48
    // in ten steps and then stays.
    if (Velocity[index].LengthSquared() > min * min) {
        Velocity[index] *= damp[index];
    }
    return Position[index] += Velocity[index] * dt;
}

Vec2 BulletHellManagerAccerlation::GetPosition(int index, float dt) {
    pellorin::BulletData& data = BulletData[index];
    const Vec2 ahead = data.StartVelocity.Normalized();
    data.DirectionVelocity += static_cast<float>(DirectionAccerlation) * dt;
    // PositionLiner leaves out the swing, so the swing never adds up over steps.
    data.PositionLiner += ahead * data.DirectionVelocity * dt;
    const float weaving = std::sin(data.Time * TimeScalar * 2 * host::kPi);
    const Vec2 aside = Rotate({1, 0}, redev::Degree(ahead) + 90);
    // This velocity doesn't move the bullet. It only turns the sprite and gives hits a direction.
    Velocity[index] = data.PositionLiner - Position[index];
    return Position[index] = data.PositionLiner + aside * (HorizontalAccerlationSinY * weaving);
}

Vec2 BulletHellManagerRotatingRay::GetPosition(int index, float dt) {
    pellorin::BulletData& data = BulletData[index];
    data.AwayVelocity += Acceleration * dt;
    data.StartDegree += RotatingDegree * dt;
    const Vec2 place =
        StartPosition[index] + Rotate({1, 0}, data.StartDegree) * (data.AwayVelocity * data.Time);
    Velocity[index] = place - Position[index];
    return Position[index] = place;
}

Vec2 BulletHellManagerSlerper::GetPosition(int index, float dt) {
    const float lacks = redev::SignedAngle(Velocity[index], TargetPosition - Position[index]);
    // Restores the launch speed, whatever Acceleration and Damping did. With Lerping 0.2, a gap of
    // 50 degrees closes by 10.
    Velocity[index] = redev::Rotate(Velocity[index], lacks * Lerping).Normalized() *
                      BulletData[index].StartVelocity.Length();
    return Position[index] += Velocity[index] * dt;
}

}  // namespace pellorin
