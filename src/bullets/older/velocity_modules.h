#pragma once

#include "bullets/older/bullet_hell.h"

// Modules that change the flight of the older bullets. An emitter gives its bullets a chain of these. Each
// module changes the velocity once in a fixed step, before the bullet moves.
namespace redev::bullethell2d {

class VelocityModules : public Pipeline<Ref<BulletHellBullet>> {
public:
    // Doesn't start the pipeline as the base class does, because each bullet starts it.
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

// Draws bullets to a place.
class BlackHoleAcceleration : public VelocityModule {
public:
    Ref<Object> Target;
    Vec2 LocalPosition;                 // place of the target, in the manager's space
    float ConstantForce = 0.16333334f;  // units per second that each step adds
    // Additional force, by the fraction of the bullet's life that has passed.
    AnimationCurvePack AddForceOverTime;
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Keeps moving bullets at least as fast as Min.
class MinClamp : public VelocityModule {
public:
    float Min = 1;

    void Fields(FieldList& fields) override { fields.Add("Min", Min); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Pushes bullets sideways, clockwise.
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
    Vec2 Force{0, -9.8f};  // units per second, each second

    void Fields(FieldList& fields) override { fields.Add("Force", Force); }

protected:
    void Change(BulletHellBullet& bullet) override;
};

class VelocityScalerModule : public VelocityModule {
public:
    float Scaler = 1.1f;  // factor in each step
    bool UsingAddingScalerOverLifeTime = false;
    AnimationCurvePack AddingScalerOverLifeTime;

    void Fields(FieldList& fields) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

// Puts an emitter where a bullet's life ends, and switches it on.
class TelportMonoWhenBulletDied : public VelocityModule {
public:
    Ref<Component> Emitter;
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override;

protected:
    void Change(BulletHellBullet& bullet) override;
};

}  // namespace redev::bullethell2d
