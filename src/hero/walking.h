#pragma once

#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "world/ground_checks.h"

// How the hero walks, aims, passes through colliders, and finds the ground.
namespace redev::quastel {

// Walks while left or right is held. The hero calls it. While it is disabled, a dash or a blow moves the
// hero.
class ArrowsToMove : public Component {
public:
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override { fields.Add("Locomotion", Locomotion); }
    void UpdateWith();
};

// Moves the point at which the hero aims to where the player looks, and turns the hand there. If the point is
// behind the hero, he turns round. The hero calls it.
class HeroLookingTarget : public Component {
public:
    Ref<Object> Target;  // null: created by the first update
    Ref<Object> Hand;

    void Fields(FieldList& fields) override { fields.Add("Target", Target).Add("Hand", Hand); }
    void UpdateWith(float dt);
    static Vec2 CurrentLookingDirection();
};

// Sets the layer of the hero's solid colliders. The layer decides what he passes through: monsters during a
// roll, and planks as well while the down key is held.
class BodyColliderLayerManager : public Component {
public:
    bool Rolling = false;
    std::vector<Ref<Object>> BodyCollider;
    float ForceThrought = 0;  // seconds for which the hero passes monsters and planks

    void Fields(FieldList& fields) override { fields.Add("BodyCollider", BodyCollider); }
    void Update(float dt) override;

private:
    float _downCounter = 0;  // seconds
};

// Checks for ground below the hero in each fixed step while the player can control him. An animator that
// plays by parameters gets the result.
class GroundCheckerComponent : public Component {
public:
    quastel::GroundChecker GroundChecker;
    Ref<Collider> Feet;
    Ref<redev::Animator> Animator;
    std::string boolAnimator = "Grounded";             // animator parameter: whether the hero stands or swims
    std::vector<std::string> TriggersToReset{"Jump"};  // triggers that a landing resets
    Ref<IWaterChecker> WaterChekerComponent;

    void Fields(FieldList& fields) override;
    void Awake() override { GroundChecker.Collider = Feet; }
    void FixedUpdate(float dt) override;
    bool IsGrounded() const { return GroundChecker.IsGrounded(); }
};

// Counts the hero as grounded a moment longer than he is. The game's own hero doesn't have it.
class FakeGrounder : public Component {
public:
    float GroundedCounter = kExtraGroundedTime;
    bool TrueGrounded = true, FakeGrounded = true;

    void Update(float dt) override;

private:
    static constexpr float kExtraGroundedTime = 0.2f;
};

// Keeps the hero on the ground along slopes and over edges: he walks at his usual speed there, doesn't fly
// off at their ends, and doesn't slide down when he stands still.
class SlopeFeet : public Component {
public:
    static constexpr int kOrder = 1;  // updated after the components that set the hero's speed

    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override { fields.Add("Rigidbody", Rigidbody); }
    void FixedUpdate(float dt) override;
    void OnCollisionEnter(const Contact& contact) override { OnCollisionStay(contact); }
    void OnCollisionStay(const Contact& contact) override;

private:
    bool _wasOnSlope = false;  // whether the hero was on a slope or an edge in the last step
};

// Lets a hero hang on a wall, without sliding, and knows on which side it is: for heroes that are put
// together in an editor. The game's own hero doesn't have it; how he climbs is in hero_movement.cpp.
class HeroWallClimb : public Component {
public:
    static inline Ref<HeroWallClimb> Instance;  // the enabled instance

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
    bool _last = false;  // whether the hero hung on the wall in the last frame
    Ref<Collider> _wallCollider;
    std::vector<Collider*> _found;
};

// Throws the hero high up when a clip calls it. None of the hero's clips does.
class AnimationEventHyperGroundHyperJump : public Component {
public:
    float Force = 7;  // units per second
    Ref<redev::AfterImageFx> AfterImageFx;
    Ref<FxManager> JumpingSmoke;
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void GroundHyperJump();
};

}  // namespace redev::quastel
