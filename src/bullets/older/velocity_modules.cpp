/*
 * Changes bullet velocities in place, so a later module in the chain works on the result of the
 * earlier ones. Some modules add a fixed amount and others a share of the present velocity, so
 * their order matters.
 */
#include "bullets/older/velocity_modules.h"

#include "host/scene/world.h"

namespace redev::bullethell2d {

void BlackHoleAcceleration::Fields(FieldList& fields) {
    fields.Add("Target", Target)
        .Add("ConstantForce", ConstantForce)
        .Add("AddForceOverTime", AddForceOverTime)
        .Add("BulletHellManager", BulletHellManager);
}

void BlackHoleAcceleration::Update(float) {
    // Converts the target once per frame into the space of the bullets' local positions, so Change
    // needs no conversion for each bullet.
    LocalPosition = BulletHellManager->Owner().ToLocal(Target->Position()).XY();
}

void BlackHoleAcceleration::Change(BulletHellBullet& bullet) {
    const Vec2 way = (LocalPosition - bullet.RapidLocalPosition()).Normalized();
    bullet.Velocity += way * (AddForceOverTime.Output.At(LifeFraction(bullet)) + ConstantForce);
}

void MinClamp::Change(BulletHellBullet& bullet) {
    // With Min 1, a velocity of (0.3, 0.4) has the length 0.5 and becomes (0.6, 0.8).
    if (bullet.Velocity.Length() < Min) {
        bullet.Velocity = bullet.Velocity.Normalized() * Min;
    }
}

void VelocityOverLifeTime::Change(BulletHellBullet& bullet) {
    // A quarter turn clockwise: (0, 1) gives (1, 0). It is as long as the velocity, so faster
    // bullets are pushed harder.
    const Vec2 aside{bullet.Velocity.y, -bullet.Velocity.x};
    bullet.Velocity += aside * Horizontal.At(LifeFraction(bullet));
}

void VelocityOverLifeTimeVertical::Change(BulletHellBullet& bullet) {
    // A curve value of 0.1 adds a tenth of the present speed in each step, and a negative value
    // brakes.
    bullet.Velocity += bullet.Velocity * Vertical.At(LifeFraction(bullet));
}

void VelocityScalerAccelerator::Change(BulletHellBullet& bullet) {
    bullet.Velocity += Force * Time().FixedDelta;
}

void VelocityScalerModule::Fields(FieldList& fields) {
    fields.Add("Scaler", Scaler)
        .Add("UsingAddingScalerOverLifeTime", UsingAddingScalerOverLifeTime)
        .Add("AddingScalerOverLifeTime", AddingScalerOverLifeTime);
}

void VelocityScalerModule::Change(BulletHellBullet& bullet) {
    const float adding =
        UsingAddingScalerOverLifeTime ? AddingScalerOverLifeTime.Output.At(LifeFraction(bullet)) : 0;
    // The factor compounds: at 1.1 a bullet is about 2.6 times as fast after ten steps.
    bullet.Velocity = bullet.Velocity * (Scaler + adding);
}

void TelportMonoWhenBulletDied::Fields(FieldList& fields) {
    fields.Add("Emitter", Emitter).Add("BulletHellManager", BulletHellManager);
}

void TelportMonoWhenBulletDied::Change(BulletHellBullet& bullet) {
    if (bullet.Life >= bullet.MaxLife) {
        // Moves the emitter before enabling it, so that it doesn't start at its old place.
        Emitter->Owner().SetPosition(BulletHellManager->Owner().ToWorld(bullet.RapidLocalPosition()));
        Emitter->SetEnabled(true);
    }
}

}  // namespace redev::bullethell2d
