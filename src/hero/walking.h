#pragma once

#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "world/ground_checks.h"

// The components with which the hero walks, aims, finds the ground, and passes through monsters and planks.
namespace redev::quastel {

// Moves the hero while the player holds left or right. The hero calls it. While it is disabled, a dash or a
// blow moves the hero.
class ArrowsToMove : public Component {
public:
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override { fields.Add("Locomotion", Locomotion); }
    void UpdateWith();
};

// Moves the point at which the hero aims, and turns his hand towards it. If the point is behind the hero, he
// turns round. HeroManager calls UpdateWith in each frame.
class HeroLookingTarget : public Component {
public:
    Ref<Object> Target;  // null: the first update creates it
    Ref<Object> Hand;

    void Fields(FieldList& fields) override { fields.Add("Target", Target).Add("Hand", Hand); }
    void UpdateWith(float dt);
    static Vec2 CurrentLookingDirection();
};

// Sets the layer of the hero's solid colliders, so that he passes through monsters during a roll, and also
// through planks while the player holds the down key.
class BodyColliderLayerManager : public Component {
public:
    bool Rolling = false;
    std::vector<Ref<Object>> BodyCollider;
    float ForceThrought = 0;  // seconds for which monsters and planks don't stop the hero

    void Fields(FieldList& fields) override { fields.Add("BodyCollider", BodyCollider); }
    void Update(float dt) override;

private:
    // seconds for which the hero can still fall through planks after the player has released the down key
    float _downCounter = 0;
};

// Checks in each fixed step whether there is ground below the hero, while the player can control him. Also
// passes the result to `Animator`, if there is one.
class GroundCheckerComponent : public Component {
public:
    quastel::GroundChecker GroundChecker;
    Ref<Collider> Feet;
    Ref<redev::Animator> Animator;
    std::string boolAnimator = "Grounded";  // parameter of the animator: true while the hero stands or swims
    // triggers of the animator that are reset when the hero lands
    std::vector<std::string> TriggersToReset{"Jump"};
    Ref<IWaterChecker> WaterChekerComponent;

    void Fields(FieldList& fields) override;
    void Awake() override { GroundChecker.Collider = Feet; }
    void FixedUpdate(float dt) override;
    bool IsGrounded() const { return GroundChecker.IsGrounded(); }
};

// The hero still counts as standing on the ground for a moment after he has left it. Not used by the game.
class FakeGrounder : public Component {
public:
    float GroundedCounter = kExtraGroundedTime;
    bool TrueGrounded = true, FakeGrounded = true;

    void Update(float dt) override;

private:
    static constexpr float kExtraGroundedTime = 0.2f;
};

// Keeps the hero on the ground when he walks on slopes and over edges. He has his usual speed there, doesn't
// fly off at the end of a slope, and doesn't slide down when he stands.
class SlopeFeet : public Component {
public:
    static constexpr int kOrder = 1;  // is updated after the components that set the hero's speed

    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override { fields.Add("Rigidbody", Rigidbody); }
    void FixedUpdate(float dt) override;
    void OnCollisionEnter(const Contact& contact) override { OnCollisionStay(contact); }
    void OnCollisionStay(const Contact& contact) override;

private:
    bool _wasOnSlope = false;  // true: the hero was on a slope or an edge in the last step
    float _rise = 0;           // upward speed in the last step, in units per second; 0 on a slope
};

// Lets a hero hold on to a wall without sliding down, and stores on which side the wall is. No object has
// this component: the game's hero climbs with the code in hero_movement.cpp.
class HeroWallClimb : public Component {
public:
    static inline Ref<HeroWallClimb> Instance;  // the component that is enabled

    quastel::GroundChecker GroundChecker;  // checks for walls
    Ref<Collider> Wall;
    Ref<redev::Locomotion> Locomotion;
    Ref<FxManager> Fx;
    bool WallRight = false;
    bool WallAttached = false;

    void Fields(FieldList& fields) override;
    static bool Active() { return static_cast<bool>(Instance); }
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }
    void Start() override;
    void FixedUpdate(float dt) override;
    void Update(float dt) override;

private:
    bool _last = false;  // true: the hero held on to the wall in the last frame
    Ref<Collider> _wallCollider;
    std::vector<Collider*> _found;
};

// Makes the hero jump very high when a clip calls it. None of the hero's clips does this.
class AnimationEventHyperGroundHyperJump : public Component {
public:
    float Force = 7;  // upward speed in units per second
    Ref<redev::AfterImageFx> AfterImageFx;
    Ref<FxManager> JumpingSmoke;
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void GroundHyperJump();
};

}  // namespace redev::quastel
