#include "wildlife/creature_utility.h"

#include "components/flash.h"
#include "components/footing.h"
#include "components/game/voice.h"
#include "components/gestures.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/physics/physics.h"
#include "world/water.h"

namespace redev::quastel {
namespace {

constexpr float kHealthBarSeconds = 5, kHurtStuckTime = 0.1f;
constexpr float kPoisonSeconds = 5, kPoisonDamage = 10;  // seconds; damage in each second
// The fraction of a full stomach from which the animal recovers, and the fraction of its health that it loses
// in each second while it starves.
constexpr float kSatedThreshold = 0.1f, kStarvationPerSecond = 0.01f;
constexpr float kDecaySeconds = 5, kDropDelay = 2;
constexpr float kJumpCooldown = 0.3f, kGroundRestTime = 0.5f, kCoyoteTime = 0.1f;
constexpr float kStandingFriction = 0.8f;
// A hit throws an animal back by about its own width. It can't control its movement for `kThrownTime`.
constexpr float kThrownTime = 0.25f, kThrownFriction = 0.9f, kThrownSpeedPerForce = 0.05f;
constexpr Vec2 kMaxThrownSpeed{4, 1.5f};
constexpr float kWaterDrag = 7;
// In percent of a hit's damage. If the animal takes less than this, the clip for pain isn't played.
constexpr int kMinHurtEffectiveness = 51;

}  // namespace

void CreatureUtility::Fields(FieldList& fields) {
    fields.Add("MovingCollider", MovingCollider)
        .Add("DamageReciever", DamageReciever)
        .Add("Rigidbody", Rigidbody)
        .Add("Animator", Animator)
        .Add("SpriteRenderer", SpriteRenderer)
        .Add("FaceRotator", FaceRotator)
        .Add("Shaker", Shaker)
        .Add("HitEffect", HitEffect)
        .Add("HealthBarGroup", HealthBarGroup)
        .Add("HealthBarValue", HealthBarValue)
        .Add("HealthBarStays", HealthBarStays)
        .Add("FaceRightInDefault", FaceRightInDefault)
        .Add("Health", Health)
        .Add("Will", Will)
        .Add("SpaceCapacity", Stomach.SpaceCapacity)
        .Add("JumpCountMax", JumpCountMax)
        .Add("StepRange", StepOfensive.Range)
        .Add("StepData", StepOfensive.Data);
}

void CreatureUtility::OnEnable() {
    Rigidbody->Simulated = true;
    _rest.BecameInvisible();  // counts as out of sight until the camera shows it
}

void CreatureUtility::Start() {
    _rest.Rigidbody = Rigidbody;
    _rest.Renderer = SpriteRenderer->Owner().GetOrAdd<RendererVisibleEvent>();
    _rest.Initialize(*this);
    if (HitEffect) {
        HitEffect->Owner().SetParent(nullptr);
    }
    _groundCheck.Collider = MovingCollider;
    StepOfensive.Own = Owner().Get<IDefensive>();
    if (HealthBarGroup) {
        HealthBarGroup->SetActive(false);
    }
    RefreshHealth();
}

// --- Commands ---

bool CreatureUtility::Jump(float force) {
    if (IsStuck() || JumpCount <= 0 || JumpCooldown > 0) {
        return false;
    }
    --JumpCount;
    JumpCooldown = kJumpCooldown;
    LeaveGround();
    Rigidbody->SetVelocity({Rigidbody->Velocity().x, force});
    return true;
}

void CreatureUtility::LeaveGround() {
    _groundCooldown = kJumpCooldown;
    _isGrounded = false;
    Animator->ResetTrigger("Jump");
}

void CreatureUtility::SetHorizontalSpeed(float speed) {
    if (_thrownFor > 0) {
        return;
    }
    FrictionX = speed == 0 ? kStandingFriction : 1;
    if (speed == 0) {
        return;
    }
    SetFaceRight(speed > 0);
    if (!IsStuck() || !_isGrounded) {
        const bool isBarred = _blockedTimeLeft > 0 && speed * _blockedSide > 0;
        Rigidbody->SetVelocity({isBarred ? 0 : speed, Rigidbody->Velocity().y});
    }
}

void CreatureUtility::SetFaceRight(bool right) {
    if (!IsStuck() && !IsAttacking) {
        Flip(right != FaceRightInDefault);
    }
}

void CreatureUtility::Flip(bool flip) {
    _flip = flip;
    if (FaceRotator) {
        FaceRotator->SetLocalAngles({0, flip ? 180.0f : 0.0f, 0});
    }
}

void CreatureUtility::PlayAttack(int index) {
    if (_hitStuckCounter > 0) {
        return;
    }
    Animator->SetInt("ActionOption", index);
    Animator->SetTrigger("Melee");
    if (_isGrounded) {
        FrictionX = kStandingFriction;
    }
}

void CreatureUtility::PlayJump() {
    if (!IsStuck() && IsVisible()) {  // an animal out of view can't jump: physics doesn't simulate its body
        Animator->SetTrigger("Jump");
    }
}

void CreatureUtility::PlayRoll() {
    if (_isGrounded && IsVisible()) {
        Animator->SetTrigger("Roll");
    }
}

void CreatureUtility::PlayHurt() {
    Animator->SetTrigger("Hurt");
}

void CreatureUtility::ClearAnimatorTrigger() {
    for (const char* trigger : {"Hurt", "Melee", "Jump", "Roll"}) {
        Animator->ResetTrigger(trigger);
    }
}

void CreatureUtility::HitStuck(float seconds) {
    if (IsStuck()) {
        return;
    }
    Animator->Speed = 0;
    _hitStuckCounter = seconds;
    Rigidbody->Simulated = false;
}

void CreatureUtility::FreeStuck() {
    Animator->Speed = 1;
    Flash(*SpriteRenderer, false);
    _hitStuckCounter = 0;
    Rigidbody->Simulated = true;
}

// --- Hits ---

void CreatureUtility::Hurt(const AttackResult& result, IDropper& dropper) {
    const Vec3 place = Owner().Position();
    const float damage = result.Damage.Sum();
    Dropper = &dropper;
    --_deactivateCounter;
    Health.value -= damage;
    if (const IOffensive* attacker = result.Offensive.Get()) {
        constexpr float kPushForce = 10;
        const Vec2 away = (place - result.PositionFrom()).XY().Normalized() * result.Damage.Mass;
        _push = (away + attacker->Velocity().XY()) * kPushForce;
    }
    _healthBarCounter = kHealthBarSeconds;
    if (Shaker) {
        Shaker->Shake();
    }
    if (auto* gestures = Owner().Get<Gestures>()) {
        gestures->Flinch(result.PositionFrom().XY(), DamageReciever->Bounds());
    }
    if (result.Damage.Poison > 1) {
        _poisonTime = kPoisonSeconds;
    }
    if (result.Damage.Magic == 2 && result.Damage.Sharpness > 2) {
        _bleedTime = kPoisonSeconds;
    }
    if (damage > 0) {
        SpurtFrom(result.Offensive ? result.PositionFrom().XY() : place.XY());
        Flash(*SpriteRenderer, true);
    }
    if (Dead) {
        if (_deactivateCounter <= 0) {
            Vanish();
        }
        return;
    }
    const IOffensive* attacker = result.Offensive.Get();
    if (attacker && attacker->AttackData() && attacker->AttackData()->HitStuck) {
        HitStuck(kHurtStuckTime);
    }
    RefreshHealth();
    if (damage > 0) {
        Voice(Owner().Name(), Health.value <= Health.min ? "Death" : "Hurt", place.XY());
    }
    if (Health.value <= Health.min) {
        Die();
    } else if (result.Effectiveness >= kMinHurtEffectiveness) {
        PlayHurt();
    }
}

// Shows sparks, which fly up and away from the attacker.
void CreatureUtility::SpurtFrom(Vec2 attacker) {
    if (!HitEffect) {
        return;
    }
    const Vec2 way = (Owner().Position().XY() - attacker).Normalized() + Vec2{0, 1};
    HitEffect->Owner().SetPosition(DamageReciever->Bounds().Center());
    HitEffect->Owner().SetAngles({0, 0, std::atan2(way.y, way.x) * kRadToDeg});
    HitEffect->Restart();
}

void CreatureUtility::Die() {
    Flash(*SpriteRenderer, false);
    _dropItemCounter = kDropDelay;
    _deactivateCounter = kDecaySeconds;
    MovingCollider->Owner().Layer = LayerRolling;
    FrictionX = kStandingFriction;
    IsAttacking = false;
    Dead = true;
    NeedGround(1);
}

void CreatureUtility::Revive() {
    _healthBarCounter = _poisonTime = _bleedTime = _thrownFor = 0;
    _push = {};
    _dropItemCounter = _deactivateCounter = -1;
    MovingCollider->Owner().Layer = LayerCreature;
    Health.SetRate(1);
    DamageReciever->SetEnabled(true);
    Dead = false;
    NeedGround(0.5f);
    RefreshHealth();
}

// Sets the fraction of the feet that must have ground below it. For a dead body this is 1.
void CreatureUtility::NeedGround(float part) {
    if (auto* footing = MovingCollider->Owner().Get<Footing>()) {
        footing->Needs = part;
    }
}

void CreatureUtility::RefreshHealth() {
    if (HealthBarGroup) {
        const bool isHurt = _healthBarCounter > 0 && Health.rate() < 1;
        HealthBarGroup->SetActive(!Dead && (HealthBarStays || isHurt));
        HealthBarValue->SetLocalScale({std::max(0.0f, Health.rate()), 1, 1});
    }
}

// --- Each frame ---

void CreatureUtility::UpdateWith(float dt) {
    JumpCooldown -= dt;
    _blockedTimeLeft -= dt;
    if (_hitStuckCounter > 0) {
        _hitStuckCounter -= dt;
        if (_hitStuckCounter <= 0) {
            FreeStuck();
        }
    } else {
        _rest.UpdateWith(dt);
    }
    Animator->SetBool("Die", Dead);
    if (!Dead && Health.value <= Health.min) {
        Die();
    }
    SufferPoison(dt);
    _healthBarCounter -= dt;
    RefreshHealth();
    Decay(dt);
    Stomach.Update(dt);
}

// Updates the hunger. Animals outside of the camera's view neither starve nor recover.
void CreatureUtility::UpdateHunger(float dt) {
    if (!IsVisible()) {
        return;
    }
    if (Stomach.rate() >= kSatedThreshold) {
        ++Will.value;
        Will.clamp();
    } else if (Stomach.rate() <= 0) {
        Health.SetRate(Health.rate() - kStarvationPerSecond * dt);
    }
}

void CreatureUtility::SufferPoison(float dt) {
    for (float* time : {&_poisonTime, &_bleedTime}) {
        if (*time > 0 && !Dead) {
            *time -= dt;
            Health.value = std::max(Health.min, Health.value - kPoisonDamage * dt);
        }
    }
}

// Lets a corpse drop its items and then disappear.
void CreatureUtility::Decay(float dt) {
    if (_dropItemCounter >= 0) {
        _dropItemCounter -= dt;
        if (_dropItemCounter <= 0) {
            DropItems();
        }
    }
    if (Health.value <= Health.min && _deactivateCounter >= 0) {
        _deactivateCounter -= dt;
        if (_deactivateCounter <= 0) {
            Vanish();
        }
    }
}

void CreatureUtility::DropItems() {
    _dropItemCounter = -1;
    for (const auto& item : Dropper->GenerateNewItemsToDrop()) {
        BattleManager::Instance().Drop(item, Owner().Position().XY());
    }
}

void CreatureUtility::Vanish() {
    if (_dropItemCounter >= 0) {
        DropItems();
    }
    Owner().SetActive(false);
}

// --- Each fixed step ---

void CreatureUtility::FixedUpdateWith(float dt) {
    if (!Rigidbody->Simulated || !Owner().IsActive()) {
        return;
    }
    GroundCounterUpdate(dt);
    UpdateKnockback(dt);
    const float speed = FixedVelocityUpdate();
    Animator->SetBool("Grounded", _isGrounded);
    Animator->SetFloat("HorizontalSpeed", speed);
    if (_isGrounded) {
        Animator->ResetTrigger("Jump");
    }
    CountOffGroundUpdate(dt);
    Flash(*SpriteRenderer, false);
    FixedWaterUpdate();
}

// Throws the animal back after a hit. This starts when the short stop after the hit is over, because the body
// can't move before.
void CreatureUtility::UpdateKnockback(float dt) {
    _thrownFor -= dt;
    if (_push != Vec2{}) {
        const Vec2 way = std::exchange(_push, {}) * kThrownSpeedPerForce;
        Rigidbody->SetVelocity({std::clamp(way.x, -kMaxThrownSpeed.x, kMaxThrownSpeed.x),
                                std::clamp(way.y, 0.0f, kMaxThrownSpeed.y)});
        _thrownFor = kThrownTime;
    }
    if (_thrownFor > 0) {
        FrictionX = kThrownFriction;
    }
}

bool CreatureUtility::GroundCheck(float dt) {
    _groundCooldown -= dt;
    _isGrounded = _groundCooldown <= 0 && _groundCheck.Check();
    return _isGrounded;
}

float CreatureUtility::FixedVelocityUpdate() {
    _lastVelocity = Rigidbody->Velocity();
    Rigidbody->SetVelocity({_lastVelocity.x * FrictionX, _lastVelocity.y});
    return std::abs(_lastVelocity.x);
}

void CreatureUtility::CountOffGroundUpdate(float dt) {
    if (_isGrounded) {
        _offGround = kCoyoteTime;
    } else if (_offGround > 0) {
        _offGround -= dt;
        if (_offGround <= 0) {
            JumpCount = JumpCountMax - 1;  // an animal that walks off an edge has one jump less
        }
    }
}

void CreatureUtility::FixedWaterUpdate() {
    WaterCheckerManager::UpdateWith(_water, *Rigidbody, *MovingCollider);
    if (InWater()) {
        JumpCount = 1;
    }
    Rigidbody->Drag = InWater() ? kWaterDrag : 0;
}

void CreatureUtility::Float(float dt, bool dives) {
    constexpr float kWaterGravity = 0.5f, kWaterLift = 0.4f;  // fractions of the animal's weight
    Rigidbody->GravityScale = InWater() ? kWaterGravity : 1;
    if (InWater() && !dives && Rigidbody->Simulated) {
        Rigidbody->SetVelocity(Rigidbody->Velocity() - Gravity() * (dt * kWaterLift));
    }
}

void CreatureUtility::OnCollisionStay(const Contact& contact) {
    constexpr float kMinSideNormalX = 0.7f, kMinWallNormalX = 0.9f;
    constexpr Vec2 kHopVelocity{1.6f, 1.2f};
    constexpr float kHeroPushSpeed = 1.2f, kHeroPushTime = 0.12f;
    // Seconds between two pushes. The hero can strike in between.
    constexpr float kPushInterval = 0.8f;
    // Seconds for which the animal can't walk on after it has run into the hero, and after it has touched a
    // wall.
    constexpr float kBarredTime = 0.6f, kTouchInterval = 0.05f;
    const Ref<HeroManager>& hero = HeroManager::Instance;
    if (!contact.Other || std::abs(contact.Normal.x) < kMinSideNormalX || Dead) {
        return;
    }
    const float away = contact.Normal.x > 0 ? 1.0f : -1.0f;
    if (contact.Other->Owner().Layer == GroundLayer && std::abs(contact.Normal.x) > kMinWallNormalX) {
        // The animal can't walk to this side for a moment. Otherwise it would climb up the wall.
        _blockedSide = -away;
        _blockedTimeLeft = std::max(_blockedTimeLeft, kTouchInterval);
    }
    if (!hero || contact.Other->OwnBody() != hero->RigidBody2D.Get() ||
        hero->Defensive->PushingDuration > 0) {
        return;
    }
    const float way = hero->Locomotion->Target().x - hero->Locomotion->Position().x;
    if (!hero->Locomotion->Enabled() || way * away <= 0) {  // the hero isn't walking towards the animal
        _blockedSide = -away;
        _blockedTimeLeft = kBarredTime;
        return;
    }
    if (_isGrounded && Rigidbody->Velocity().y < kHopVelocity.y / 2) {
        Rigidbody->SetVelocity({away * kHopVelocity.x, kHopVelocity.y});
    }
    if (hero->Defensive->PushingDuration < -kPushInterval) {
        hero->Defensive->PushingForce = {-away * kHeroPushSpeed, 0};
        hero->Defensive->PushingDuration = kHeroPushTime;
    }
}

void CreatureUtility::GroundCounterUpdate(float dt) {
    _groundCooldown -= dt;
    if (_groundCooldown > 0) {
        return;
    }
    const bool wasGrounded = std::exchange(_isGrounded, _groundCheck.Check());
    if (!_isGrounded || std::abs(_lastVelocity.y) >= 0.001f) {
        return;
    }
    _groundCooldown = kGroundRestTime;
    FrictionX = kStandingFriction;
    JumpCount = JumpCountMax;
    if (!wasGrounded && StepOfensive.Range) {
        StepOfensive.From = Owner().Position();
        BattleManager::Instance().SendAttack(StepOfensive, StepOfensive);
    }
}

}  // namespace redev::quastel
