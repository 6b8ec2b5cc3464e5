#pragma once

#include "bullets/older/velocity_modules.h"
#include "components/fx_manager.h"

// Shoots volleys of the older bullets. A volley is a fan of bullets. Each number that describes the fan may
// have a random part, follow a curve, and be changed by modules.
namespace redev::bullethell2d {

// --- Numbers ---

class NoiseValue {
public:
    float Constant = 0;
    std::vector<Ref<Pipeline2BeltFloat>> AfterConstantBelt, AfterBelts;
    float Noise = 0;
    float CurveScaler = 0;
    Curve AddCurveOverLifeTime, AddCurveNoiseOverLifeTime;
    float CurveIndex = 0;  // x value at which the curves are read
    float FinalResult = 0;

    NoiseValue(float constant = 0) : Constant(constant) {}
    void Fields(FieldList& fields);
    operator float() const { return FinalResult; }
    void Calculate();
};

class StartingAnglePipeline : public Pipeline2<float> {};

// --- The emitter ---

class BulletEmitter : public Component {
public:
    bool Loop = false;  // true: restarts after `Duration`
    Ref<bullethell2d::BulletHellManager> BulletHellManager;
    Ref<FxManager> FxShoot;
    // modules that change the angle from volley to volley
    bullethell2d::StartingAnglePipeline StartingAnglePipeline;
    bool Rotating = true;                 // bullets point in the direction of their flight
    Ref<VelocityModules> VelocityModule;  // applied to the emitter's bullets
    bool DisableWhenProgressOver1 = true;
    float Duration = 10;                          // seconds
    float DurationProgress = 0;                   // fraction of Duration that has passed
    NoiseValue StartingAngle;                     // degrees: the middle of the fan
    NoiseValue Angle = 90;                        // degrees: the width of the fan
    NoiseValue MaxLife = 10000, IntervalSeconds;  // seconds
    NoiseValue Count = 10;                        // bullets in a volley
    NoiseValue Speed = 5;                         // units per second
    Vec2 SpawingPoint;  // where the last volley started, relative to the BulletHellManager

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void LateUpdate(float dt) override { RuntimeUpdate(dt); }

    void Shoot();  // shoots one volley at once, even if this emitter is disabled
    void RuntimeUpdate(float dt);

private:
    float counter = 0;  // seconds until the next volley
};

// --- Modules of angles ---

// Turns a pattern all the time; the turning gets faster and slower in waves.
class Pipeline2BeltFloatBulletAnglesWave : public Pipeline2BeltFloat {
public:
    float time = 0, Speed = 1;
    float MaxAngles = 90;

    void Fields(FieldList& fields) override { fields.Add("Speed", Speed).Add("MaxAngles", MaxAngles); }
    void OnEnable() override { time = 0; }
    void Update(float dt) override { time += dt * Speed; }
    float Calculate(float input) override;
};

// Makes a pattern narrower and wider in waves.
class Pipeline2BeltFloatBulletAnglesWaveScaler : public Pipeline2BeltFloat {
public:
    float time = 0, Speed = 1;
    float MaxScaler = 0.6f, CurrentScaler = 1;

    void Fields(FieldList& fields) override { fields.Add("Speed", Speed).Add("MaxScaler", MaxScaler); }
    void OnEnable() override { time = 0; }
    void Update(float dt) override { time += dt * Speed; }
    float Calculate(float input) override;
};

// Aims each volley at the hero. It must be the first module for an emitter's angle, because it ignores the
// results of all modules before it.
class SpellCardBulletEmitterLookAtHero : public Pipeline2BeltFloat {
public:
    Ref<Object> Target;  // the object from which the bullets are aimed at the hero

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    float Calculate(float input) override;
};

class SpellCardBulletEmitterLookAtTarget : public Pipeline2BeltFloat {
public:
    Ref<Object> Self, Target;

    void Fields(FieldList& fields) override { fields.Add("Self", Self).Add("Target", Target); }
    float Calculate(float input) override;
};

}  // namespace redev::bullethell2d
