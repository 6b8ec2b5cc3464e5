/*
 * Moves animals that swim, and runs their timers and bites. In each frame UpdateWith updates Rest,
 * lets GrowOlder advance the timers, and then either pushes the body along Stick and turns it with
 * PointAhead, or takes health while it is on land. Hurt starts the battle timer, from which
 * Feeling gets the mood. Act leads to Bite, at once for a tadpole and through an animation event
 * for a fish.
 */
#include "wildlife/swimmers.h"

#include <cmath>

#include "components/game/voice.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "monsters/creature_marks.h"

namespace redev::quastel {
namespace {

constexpr float kBattleSeconds = 10, kDashSeconds = 10, kDashSpeed = 5;
constexpr float kTurnSeconds = 0.2f;

}  // namespace

void Swimmer::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("BiteRange", BiteRange).Add("BiteDamage", BiteDamage);
}

void Swimmer::OnEnable() {
    LightCreature::OnEnable();
    // Each activation counts as a birth, because SpecisManager reuses inactive animals.
    Age = 0;
}

void Swimmer::Start() {
    LightCreature::Start();
    // This pauses the body far from the camera, the state that FeelsWater reads.
    DisableRigidbodyOutOfSight::Add(*Rigidbody);
    // The smoothed point starts at the animal, so the first frames don't turn it towards some
    // distant place.
    _lookAt = Owner().Position().XY();
    Equip(_bite, BiteRange);
    _bite.Data->SetDamage2(BiteDamage);
}

void Swimmer::Hurt(const AttackResult& result) {
    LightCreature::Hurt(result);
    _battleCooldown = kBattleSeconds;
}

void Swimmer::Roll(bool faceRight) {
    if (_dashCooldown <= 0) {
        _dashCooldown = kDashSeconds;
        // The dash is added to the present velocity: an animal that swims left at 2 and dashes
        // right moves right at 3.
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Vec2{faceRight ? kDashSpeed : -kDashSpeed, 0});
    }
}

void Swimmer::Bite() {
    // The origin is set anew for each bite, before the voice and the attack use it, as the animal
    // has moved since the last one.
    _bite.From = Owner().Position();
    Voice(Owner().Name(), "Melee_0_Swing", _bite.From.XY());
    BattleManager::Instance().SendAttack(_bite, _bite);
    _bite.Execute();
}

void Swimmer::GrowOlder(float dt) {
    Age += dt;
    _battleCooldown -= dt;
    _dashCooldown -= dt;
    _bite.Update(dt);
}

void Swimmer::PointAhead(float dt) {
    // Units. The larger this is, the less an animal points up or down while it swims slowly.
    constexpr float kDistanceAhead = 0.3f;
    const Vec2 place = Owner().Position().XY();
    // The goal is the place that the animal would reach in one second at its present velocity.
    _lookAt = Smooth(_lookAt, place + Rigidbody->Velocity(), _turning, kTurnSeconds, dt);
    const Vec2 way = _lookAt - place;
    const bool right = way.x > 0;
    // The absolute value keeps the slope between -90 and 90 degrees; facing left is handled by the
    // sign below. For a way of (0, 0.1) the slope is about 18 degrees instead of 90.
    const float slope = std::atan2(way.y, std::abs(way.x) + kDistanceAhead) * kRadToDeg;
    Face.SetFaceRight(right);
    Face.Rotator->SetLocalAngles({0, 0, right ? slope : -slope});
}

// --- SimpleFish ---

void SimpleFish::Fields(FieldList& fields) {
    Swimmer::Fields(fields);
    fields.Add("Events", Events).Add("DefensiveFx", DefensiveFx).Add("WholeFish", WholeFish);
}

void SimpleFish::Start() {
    Swimmer::Start();
    _startPosition = Owner().Position().XY();
    _groundCheck.Collider = Shape;
    Events->Delegate = *this;
}

void SimpleFish::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    Rest.UpdateWith(dt);
    if (!Rest.IsVisible) {
        return;
    }
    // Health that is lost in Flop or Hurt is noticed here in a later update. Switching the object
    // off makes the check at the top return from then on, so the fish is dropped once.
    if (Health.rate() <= 0) {
        BattleManager::Instance().Drop(*WholeFish, Owner().Position().XY());
        Owner().SetActive(false);
        return;
    }
    // The timers advance before the water check, so they also run while the body is paused.
    GrowOlder(dt);
    if (!FeelsWater()) {
        return;
    }
    WaterCheckerManager::UpdateWith(_water, *Rigidbody, *Shape);
    if (_water) {
        Swim(dt);
    } else {
        Flop(dt);
    }
}

void SimpleFish::Swim(float dt) {
    constexpr float kFastSpeedSquared = 2, kStrokeSpeed = 0.1f, kGravity = 0.1f;
    // This is the square of the speed, so the limit of 2 means about 1.4 units per second. The
    // animator gets the squared value too.
    const float speed = Rigidbody->Velocity().LengthSquared();
    if (speed < kFastSpeedSquared) {
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Stick * kStrokeSpeed);
    }
    Rigidbody->GravityScale = kGravity;
    PointAhead(dt);
    Animator->SetFloat("Speed", speed);
}

void SimpleFish::Flop(float dt) {
    constexpr float kGravity = 10;
    // Out of water the fish loses one point of health per second.
    Health.value -= dt;
    Rigidbody->GravityScale = kGravity;
    if (_groundCheck.Check()) {
        // Each touch of the ground starts a new hop. If both random values for the velocity are
        // 0.75, the fish moves sideways at 0.5 and up at 1.75.
        Rigidbody->SetSpin((RandomValue() - 0.5f));
        Rigidbody->SetVelocity({2 * RandomValue() - 1, 1 + RandomValue()});
    }
}

void SimpleFish::Hurt(const AttackResult& result) {
    Swimmer::Hurt(result);
    DefensiveFx->Hurt(result);
}

DamageTypes SimpleFish::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Electricity = 3;
    return scaler;
}

redev::Feeling SimpleFish::Feeling() const {
    return IsInBattle() ? redev::Feeling::Anger : redev::Feeling::Hunger;
}

void SimpleFish::Act(const redev::ActionArgs&) {
    if (Health.rate() > 0) {
        Animator->Play("SimpleFishBite");
    }
}

// --- Tadpole ---

void Tadpole::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    Rest.UpdateWith(dt);
    // Unlike in SimpleFish, this check comes before GrowOlder, so a tadpole's timers stand still
    // while its body is paused.
    if (!FeelsWater()) {
        return;
    }
    GrowOlder(dt);
    if (Water.InWater()) {
        constexpr float kStrokeSpeed = 0.2f;
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Stick * kStrokeSpeed);
        PointAhead(dt);
    } else {
        Health.value -= dt;
        // The fall is added to the velocity by hand, at twice the normal gravity and scaled by the
        // frame time.
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Gravity() * (2 * dt));
    }
    // The water state is renewed last, so the test above uses the result of the previous update.
    Water.UpdateWith(*Rigidbody, *Shape);
}

void Tadpole::Hurt(const AttackResult& result) {
    Swimmer::Hurt(result);
    if (Health.rate() < 0) {
        Owner().SetActive(false);
    }
}

DamageTypes Tadpole::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Electricity = 2;
    return scaler;
}

redev::Feeling Tadpole::Feeling() const {
    return IsInBattle() ? redev::Feeling::Scared : redev::Feeling::Hunger;
}

}  // namespace redev::quastel
