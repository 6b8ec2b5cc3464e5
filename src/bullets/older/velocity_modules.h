#pragma once

#include "bullets/older/bullet_hell.h"

// Modules that change the flight of the older bullets. An emitter gives its bullets a chain of modules. In
// each fixed step each module changes the velocity, before the bullet moves.
namespace redev::bullethell2d {

class VelocityModules : public Pipeline<Ref<BulletHellBullet>> {
public:
    // Does nothing: the base class would run the modules here, but each bullet runs them itself.
    void OnEnable() override {}
};

class VelocityModule : public PipelineModule<Ref<BulletHellBullet>> {
public:
    void Calculate() final {
        Change(*Input);
        Ouput = Input;
    }

protected:
    virtual void Change(BulletHellBullet& bullet) = 0;
    static float LifeFraction(const BulletHellBullet& bullet) { return bullet.Life / bullet.MaxLife; }
};

// Pulls bullets towards a place.
class BlackHoleAcceleration : public VelocityModule {
public:
    Ref<Object> Target;
    Vec2 LocalPosition;                 // place of the target, in the manager's space
    float ConstantForce = 0.16333334f;  // velocity that each step adds, in units per second
    // Additional force. The curve's x value is the fraction of the bullet's life that has passed.
    AnimationCurvePack AddForceOverTime;
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Speeds up moving bullets that are slower than Min.
class MinClamp : public VelocityModule {
public:
    float Min = 1;

    void Fields(FieldList& fields) override { fields.Add("Min", Min); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Pushes bullets to the right of their direction. `Horizontal` is the strength of the push during a bullet's
// life, from 0 (start) to 1 (end).
class VelocityOverLifeTime : public VelocityModule {
public:
    Curve Horizontal;

    void Fields(FieldList& fields) override { fields.Add("Horizontal", Horizontal); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Pushes bullets forwards.
class VelocityOverLifeTimeVertical : public VelocityModule {
public:
    Curve Vertical;

    void Fields(FieldList& fields) override { fields.Add("Vertical", Vertical); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

class VelocityScalerAccelerator : public VelocityModule {
public:
    Vec2 Force{0, -9.8f};  // units per second squared

    void Fields(FieldList& fields) override { fields.Add("Force", Force); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

class VelocityScalerModule : public VelocityModule {
public:
    float Scaler = 1.1f;  // factor for a bullet's speed in each step
    bool UsingAddingScalerOverLifeTime = false;
    AnimationCurvePack AddingScalerOverLifeTime;

    void Fields(FieldList& fields) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

// When a bullet ends, moves an emitter to that place and switches it on.
class TelportMonoWhenBulletDied : public VelocityModule {
public:
    Ref<Component> Emitter;
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

}  // namespace redev::bullethell2d
