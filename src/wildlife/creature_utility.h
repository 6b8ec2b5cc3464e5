#pragma once

#include "combat/attack_data.h"
#include "combat/battle_manager.h"
#include "components/redev_fx.h"
#include "framework/gauge.h"
#include "framework/layers.h"
#include "framework/switches.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "progress/inventory.h"
#include "wildlife/digestion.h"
#include "wildlife/droppers.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The body of an animal: its health and stomach, how it moves, jumps and turns, how it reacts to hits, and
// how it dies. The component for the animal's kind, such as `Snail`, is on the same object and calls these
// functions.
class CreatureUtility : public RedevBehaviour, public IFixedUpdate, public IFacer {
public:
    static constexpr int LayerCreature = BodyLayer,
                         LayerRolling = FallingLayer;  // bodies on this layer don't collide with other bodies

    // --- What an editor sets ---
    Ref<Collider> MovingCollider, DamageReciever;
    Ref<Body> Rigidbody;
    // needs the parameters "ActionOption", "Grounded", "HorizontalSpeed", "Die" and some triggers
    Ref<redev::Animator> Animator;
    Ref<Sprite> SpriteRenderer;  // turns white after a hit
    Ref<Object> FaceRotator;
    Ref<RedevFxShake> Shaker;
    Ref<Particles> HitEffect;
    Ref<Object> HealthBarGroup, HealthBarValue;
    // true: the health bar is visible while the animal lives; false: only for some time after each hit
    bool HealthBarStays = false;
    bool FaceRightInDefault = true;
    RedevRadioData Health, Will;
    quastel::Stomach Stomach;
    int JumpCountMax = 1;
    CasterMelee StepOfensive;  // hits what the animal lands on; unused if its `Range` is null

    // --- Its state ---
    BasicInventory Dock{10};  // the items that the animal carries
    bool Dead = false, IsAttacking = false;
    bool Eating = false;  // true: the animal is eating and stands still
    int JumpCount = 1;
    float JumpCooldown = 0;  // seconds until the animal can jump
    float FrictionX = 0.9f;  // fraction of the speed that remains after each fixed step
    IDropper* Dropper = &EmptyDropper::Instance;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;

    bool IsStuck() const { return _hitStuckCounter > 0 || Eating || Dead; }
    bool IsGrounded() const { return _isGrounded; }
    bool InWater() const { return static_cast<bool>(_water); }
    // Returns true if the animal is in view. Otherwise it doesn't digest, and some seconds later it stops
    // moving.
    bool IsVisible() const { return _rest.IsVisible; }

    // --- Commands; ignored while `IsStuck` ---
    bool Jump(float force);
    void SetHorizontalSpeed(float speed);
    bool FaceRight() const override { return _flip != FaceRightInDefault; }
    void SetFaceRight(bool right) override;
    // also turns the animal while it can't move
    void ForceFaceRight(bool right) { Flip(right != FaceRightInDefault); }
    void PlayAttack(int index);
    void PlayJump();
    void PlayRoll();
    void PlayHurt();
    void HitStuck(float seconds);
    // stops the animal for some seconds, while its clip continues
    void StopFor(float seconds) { _hitStuckCounter = seconds; }
    void FreeStuck();
    void ClearAnimatorTrigger();

    void Hurt(const AttackResult& result, IDropper& dropper = EmptyDropper::Instance);
    void Die();
    void Revive();

    void UpdateWith(float dt);
    void UpdateHunger(float dt);  // called every few seconds
    void FixedUpdateWith(float dt) override;

    // --- Its fixed step in parts, for code that drives a body in its own way ---
    // returns true if the animal is on the ground; always returns false for a short time after a jump
    bool GroundCheck(float dt);
    float FixedVelocityUpdate();  // applies friction, and returns the horizontal speed before that
    void FixedWaterUpdate();
    void Float(float dt, bool dives);  // for light animals: they sink slowly, or with normal speed if `dives`
    Collider* WaterCollider() const { return _water.Get(); }
    const GroundChecker& Ground() const { return _groundCheck; }
    void LeaveGround();  // for a jump: ignores the ground for a moment, because the feet still touch it

    // When the hero walks into the animal, both are thrown back, so that he can't push it along.
    void OnCollisionEnter(const Contact& contact) override { OnCollisionStay(contact); }
    void OnCollisionStay(const Contact& contact) override;

private:
    void Flip(bool flip);
    void RefreshHealth();
    void NeedGround(float part);
    void SpurtFrom(Vec2 attacker);
    void SufferPoison(float dt);
    void Decay(float dt);
    void DropItems();
    void Vanish();  // hides the corpse, and drops its items if this hasn't happened yet
    void UpdateKnockback(float dt);
    void GroundCounterUpdate(float dt);
    void CountOffGroundUpdate(float dt);

    DisablingRigidbodyWhenInvisible _rest;
    GroundChecker _groundCheck;
    Ref<Collider> _water;
    bool _isGrounded = false, _flip = false;
    Vec2 _lastVelocity;
    Vec2 _push;                  // force of the last hit, until the short stop after the hit is over
    float _blockedSide = 0;      // the side on which a wall or the hero blocks the way; below 0: left
    float _hitStuckCounter = 0;  // seconds until the animal can move again
    float _healthBarCounter = 0;
    float _poisonTime = 0, _bleedTime = 0;
    float _dropItemCounter = -1;
    float _deactivateCounter = -1;  // seconds until the corpse disappears; each hit shortens them by one
    float _offGround = 0, _groundCooldown = 0, _blockedTimeLeft = 0, _thrownFor = 0;
};

}  // namespace redev::quastel
