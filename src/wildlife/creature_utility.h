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

// The body of a creature: its health and stomach, how it moves, jumps and turns, what a hit does to it, and
// how it dies. The creature component on the same object calls it.
class CreatureUtility : public RedevBehaviour, public IFixedUpdate, public IFacer {
public:
    static constexpr int LayerCreature = BodyLayer,
                         LayerRolling = FallingLayer;  // bodies on this layer collide with no other body

    // --- What an editor sets ---
    Ref<Collider> MovingCollider, DamageReciever;
    Ref<Body> Rigidbody;
    Ref<redev::Animator> Animator;  // with "ActionOption", "Grounded", "HorizontalSpeed", "Die" and triggers
    Ref<Sprite> SpriteRenderer;     // turns white when it is hit
    Ref<Object> FaceRotator;
    Ref<RedevFxShake> Shaker;
    Ref<Particles> HitEffect;
    Ref<Object> HealthBarGroup, HealthBarValue;
    bool HealthBarStays = false;  // shown as long as it lives; otherwise only for a while after each hit
    bool FaceRightInDefault = true;
    RedevRadioData Health, Will;
    quastel::Stomach Stomach;
    int JumpCountMax = 1;
    CasterMelee StepOfensive;  // strikes where the creature lands, if this has a range

    // --- Its state ---
    BasicInventory Dock{10};  // what the creature carries
    bool Dead = false, IsAttacking = false;
    bool Eating = false;  // the creature stands still while it eats
    int JumpCount = 1;
    float JumpCooldown = 0;  // seconds
    float FrictionX = 0.9f;  // fraction of its speed that is left after each fixed step
    IDropper* Dropper = &EmptyDropper::Instance;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;

    bool IsStuck() const { return _hitStuckCounter > 0 || Eating || Dead; }
    bool IsGrounded() const { return _isGrounded; }
    bool InWater() const { return static_cast<bool>(_water); }
    // A creature that is out of sight doesn't digest, and some seconds later doesn't move.
    bool IsVisible() const { return _rest.IsVisible; }

    // --- Commands; ignored while `IsStuck` ---
    bool Jump(float force);
    void SetHorizontalSpeed(float speed);
    bool FaceRight() const override { return _flip != FaceRightInDefault; }
    void SetFaceRight(bool right) override;
    void ForceFaceRight(bool right) { Flip(right != FaceRightInDefault); }  // also while it is stuck
    void PlayAttack(int index);
    void PlayJump();
    void PlayRoll();
    void PlayHurt();
    void HitStuck(float seconds);
    void Hold(float seconds) { _hitStuckCounter = seconds; }  // it doesn't move, but its clip goes on
    void FreeStuck();
    void ClearAnimatorTrigger();

    void Hurt(const AttackResult& result, IDropper& dropper = EmptyDropper::Instance);
    void Die();
    void Revive();

    void UpdateWith(float dt);
    void UpdateHunger(float dt);  // called every few seconds
    void FixedUpdateWith(float dt) override;

    // --- Its fixed step in parts, for code that drives a body in its own way ---
    bool GroundCheck(float dt);   // does nothing for a while after a jump
    float FixedVelocityUpdate();  // applies friction; returns the horizontal speed before it
    void FixedWaterUpdate();
    void Float(float dt, bool dives);  // sinks slowly, or at normal speed if `dives`; for light creatures
    Collider* WaterCollider() const { return _water.Get(); }
    const GroundChecker& Ground() const { return _groundCheck; }
    void LeaveGround();  // called at a jump; ground is checked again some time later

    // The hero can't push the creature along by walking: both bounce apart.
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
    void Vanish();  // hides the corpse, and drops its items if they are still due
    void BeThrown(float dt);
    void GroundCounterUpdate(float dt);
    void CountOffGroundUpdate(float dt);

    DisablingRigidbodyWhenInvisible _rest;
    GroundChecker _groundCheck;
    Ref<Collider> _water;
    bool _isGrounded = false, _flip = false;
    Vec2 _lastVelocity;
    Vec2 _push;                  // the force of the last hit, until the hit stop is over
    float _barredWay = 0;        // the side, below 0 for left, where a wall or the hero blocks its way
    float _hitStuckCounter = 0;  // seconds, like the following counters
    float _healthBarCounter = 0;
    float _poisonTime = 0, _bleedTime = 0;
    float _dropItemCounter = -1;
    float _deactivateCounter = -1;  // until the corpse disappears; each hit takes off one second
    float _offGround = 0, _groundCooldown = 0, _barredFor = 0, _thrownFor = 0;
};

}  // namespace redev::quastel
