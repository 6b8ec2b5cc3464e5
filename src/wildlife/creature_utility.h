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
// how it dies. The creature on the same object drives it.
class CreatureUtility : public RedevBehaviour, public IFixedUpdate, public IFacer {
public:
    static constexpr int LayerCreature = BodyLayer,
                         LayerRolling = FallingLayer;  // for bodies that are in nobody's way

    // --- What an editor sets ---
    Ref<Collider> MovingCollider, DamageReciever;
    Ref<Body> Rigidbody;
    Ref<redev::Animator> Animator;  // with "ActionOption", "Grounded", "HorizontalSpeed", "Die" and triggers
    Ref<Sprite> SpriteRenderer;     // turns white when it is hit
    Ref<Object> FaceRotator;
    Ref<RedevFxShake> Shaker;
    Ref<Particles> HitEffect;
    Ref<Object> HealthBarGroup, HealthBarValue;
    bool HealthBarStays = false;  // as long as it lives; otherwise only for a while after each hit
    bool FaceRightInDefault = true;
    RedevRadioData Health, Will;
    quastel::Stomach Stomach;
    int JumpCountMax = 1;
    CasterMelee StepOfensive;  // strikes where it lands, if it has a range

    // --- Its state ---
    BasicInventory Dock{10};  // what it carries
    bool Dead = false, IsAttacking = false;
    bool Eating = false;  // it stands still while it eats
    int JumpCount = 1;
    float JumpCooldown = 0;  // seconds
    float FrictionX = 0.9f;  // the share of its speed that is left after each fixed step
    IDropper* Dropper = &EmptyDropper::Instance;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;

    bool IsStuck() const { return _hitStuckCounter > 0 || Eating || Dead; }
    bool IsGrounded() const { return _isGrounded; }
    bool InWater() const { return static_cast<bool>(_water); }
    // A creature that is out of sight doesn't digest, and some seconds later doesn't move.
    bool IsVisible() const { return _rest.IsVisible; }

    // --- Commands; a creature that is stuck refuses them ---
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
    void Hold(float seconds) { _hitStuckCounter = seconds; }  // its clip goes on, but it doesn't move
    void FreeStuck();
    void ClearAnimatorTrigger();

    void Hurt(const AttackResult& result, IDropper& dropper = EmptyDropper::Instance);
    void Die();
    void Revive();

    void UpdateWith(float dt);
    void UpdateHunger(float dt);  // called now and then
    void FixedUpdateWith(float dt) override;

    // --- Its fixed step in parts, for code that drives a body in its own way ---
    bool GroundCheck(float dt);   // does nothing for a while after a jump
    float FixedVelocityUpdate();  // applies friction; returns the speed to the side before that
    void FixedWaterUpdate();
    void Float(float dt, bool dives);  // for light creatures: water nearly carries them, unless they dive
    Collider* WaterCollider() const { return _water.Get(); }
    const GroundChecker& Ground() const { return _groundCheck; }
    void LeaveGround();  // at a jump; looks for ground again some time later

    // A hero on foot doesn't push the creature along: both bounce apart.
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
    void GroundCounterUpdate(float dt);
    void CountOffGroundUpdate(float dt);

    DisablingRigidbodyWhenInvisible _rest;
    GroundChecker _groundCheck;
    Ref<Collider> _water;
    bool _isGrounded = false, _flip = false;
    Vec2 _lastVelocity;
    float _barredWay = 0;        // the side, below 0 for left, where a wall or the hero blocks its way
    float _hitStuckCounter = 0;  // seconds, as all that follow
    float _healthBarCounter = 0;
    float _poisonTime = 0, _bleedTime = 0;
    float _dropItemCounter = -1;
    float _deactivateCounter = -1;  // until the corpse disappears; each further hit takes one off
    float _offGround = 0, _groundCooldown = 0, _barredFor = 0;
};

}  // namespace redev::quastel
