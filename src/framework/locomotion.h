#pragma once

#include <optional>

#include "framework/behaviour.h"
#include "framework/containers.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/physics/body.h"

// How bodies move. A Locomotion moves a body towards a target in each fixed step. Speed modules change the
// hero's walking speed while they are enabled.
namespace redev {

// Moves a body only while the hero can move. At other times the body keeps its velocity.
class Locomotion : public Component {
public:
    Ref<Object> TargetTransform;  // if set, the body moves to this object
    Ref<Object> MyTransform;      // the body; it has no parent after the start
    bool WillFixedUpdate = true;
    bool Log = false, DebogLog = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void FixedUpdate(float dt) override;

    Vec3 Target();
    void SetTarget(Vec3 target);  // moves the TargetTransform to this position
    Vec3 Position() const;        // returns zero if there is no body
    void SetPosition(Vec3 position);

    virtual Vec3 Velocity() const = 0;
    virtual void SetVelocity(Vec3 velocity) = 0;
    virtual void UpdateWith(float deltaSeconds) = 0;

private:
    Vec3 _target;
};

// Moves a body along the ground. Gravity and jumps move it up and down.
class LocomotionRigidbody2D : public Locomotion {
public:
    Ref<Body> Rigidbody;
    float maxDistanceDelta = 0.5f;  // walking speed in units per second
    Vec2 GroundVelocity;            // velocity of the ground below the body

    void Fields(FieldList& fields) override;
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override;
    void UpdateWith(float deltaSeconds) override;
};

class LocomotionFly : public Locomotion {
public:
    Ref<Body> Rigidbody;
    Ref<IWaterChecker> WaterChekerComponent;
    float FlyingSpeed = 2;  // in units per second
    float gravityScale = 0.2f;
    float slerpingRate = 0.2f;  // how far the body turns to its target in each step, as a fraction

    void Fields(FieldList& fields) override;
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    void UpdateWith(float deltaSeconds) override;
};

class LocomotionStatic : public Locomotion {
public:
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
    void UpdateWith(float) override {}
};

// Sets a parameter of an animator to the square of a body's speed.
class LocomotionAnimator : public Component {
public:
    Ref<redev::Animator> Animator;
    std::string AnimatorParameterSpeed = "Speed";
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    void Update(float) override { UpdateWith(Locomotion->Velocity().LengthSquared()); }
    void UpdateWith(float value);
};

// Sets a parameter of an animator to the speed of a body in the direction of `Direction`.
class LocomotionFaceingAnimator : public Component {
public:
    Ref<redev::Animator> Animator;
    std::string AnimatorParameterSpeed = "Speed";
    Ref<redev::Locomotion> Locomotion;
    Ref<Object> Direction;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

// --- The hero's speed ---

// Changes the hero's speed while this component is enabled. Has no effect if it was enabled before the hero
// existed.
class SpeedModule : public Component {
public:
    float Value = 1;

    void Fields(FieldList& fields) override { fields.Add("Value", Value); }
    void OnEnable() override;
    void OnDisable() override;

protected:
    using List = MutableNonAllocList<Ref<SpeedModule>>;
    virtual List& SpeedModules(LocomotionRigidbody2DSpeedPipeline& pipeline) const = 0;
};
using SpeedModules = MutableNonAllocList<Ref<SpeedModule>>;

class SpeedModuleAdd : public SpeedModule {
protected:
    List& SpeedModules(LocomotionRigidbody2DSpeedPipeline& pipeline) const override;
};

class SpeedModuleMultiply : public SpeedModule {
protected:
    List& SpeedModules(LocomotionRigidbody2DSpeedPipeline& pipeline) const override;
};

class IDescribeForUI {
public:
    virtual ~IDescribeForUI() = default;
    virtual void Describe(std::string& text) const = 0;  // adds a text for menus to `text`
};

class SpeedModuleMultiplySwimFaster : public SpeedModuleMultiply, public IDescribeForUI {
public:
    float InWaterSpeed = 1.5f;

    void Fields(FieldList& fields) override;
    void Update(float) override;
    void Describe(std::string& text) const override;
};

// Sets the speed of a locomotion in each frame: the speed at the start, plus all values that modules add,
// multiplied by the factors of all modules.
class LocomotionRigidbody2DSpeedPipeline : public Component {
public:
    static constexpr int kMaxModules = 10;

    Ref<redev::LocomotionRigidbody2D> LocomotionRigidbody2D;
    SpeedModules SpeedModulesAdd{kMaxModules};
    SpeedModules SpeedModulesMultiply{kMaxModules};
    float Scale = 1;  // the present speed divided by the speed at the start

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float) override;

private:
    float _original = 0;
};

class HeroLocomotionRigidbody2DSpeedPipeline : public Component {
public:
    Ref<redev::SpeedModule> SpeedModule;

    void Fields(FieldList& fields) override { fields.Add("SpeedModule", SpeedModule); }
    void Start() override { SpeedModule->SetEnabled(true); }
};

// --- Small movers ---

// Turns an object round by mirroring it. This also resets the size of its scale to 1.
class FaceRotator : public IFacer {
public:
    Ref<Object> Rotator;

    void Fields(FieldList& fields) { fields.Add("Rotator", Rotator); }
    bool FaceRight() const override { return Rotator->LocalScale().x > 0; }
    void SetFaceRight(bool right) override { Rotator->SetLocalScale({right ? 1.0f : -1.0f, 1, 1}); }
};

// Pulls `Self` towards `BlackholeTransform`. `Self` may circle around it, because nothing slows `Self` down.
class GravityMover : public Component {
public:
    Ref<Object> BlackholeTransform, Self;
    float Gravity = 9.8f;
    float Speed = 0.5f;
    Vec2 Velocity;

    void Fields(FieldList& fields) override;
    void Start() override { Velocity = {}; }
    void FixedUpdate(float dt) override;
};

// When it starts, and each time that `ResetToRecordeds` is called, puts the GravityMovers below its object
// back to their stored positions.
class GravityMoverSnapshot : public Component {
public:
    std::vector<Vec3> RecorededLocalPositions;  // one for each mover

    void Fields(FieldList& fields) override;
    void Start() override { ResetToRecordeds(); }
    void ResetToRecordeds();
    const std::vector<Ref<GravityMover>>& GravityMovers();

private:
    std::optional<std::vector<Ref<GravityMover>>> _movers;
};

enum class Space { World, Self };

// Moves `Transform` along the forward axis of `Direction`, by the same distance in each fixed step.
class TranformTranslate : public Component {
public:
    Ref<Object> Transform, Direction;  // null: the object of this component
    float Speed = 1.0f / 30;           // in units for each fixed step
    redev::Space Space = redev::Space::World;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float) override;
};

}  // namespace redev
