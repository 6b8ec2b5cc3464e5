/*
 * Carries out the actions of older monsters in two stages. `IsExecutable` tests whether an action
 * fits the situation, and `Execute` sets `StuckCounter` and switches on the effects. For turns,
 * blows and shots, the real work waits until a clip calls an event component, which passes the
 * call to `RealTurn`, `SendAttack` or `Shoot`. Actions that alter the movement or the body undo
 * this in `OnDisable`.
 */
#include "older_bosses/monster_moves.h"

#include "combat/battle_manager.h"
#include "combat/faction.h"
#include "combat/offensive.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "monsters/targets.h"
#include "older_bosses/clip_listeners.h"

namespace redev::quastel::behaviour {
namespace {

using Found = std::array<Defensive*, FactionDic::kMaxFound>;

// Returns the hero and his allies who are in the range.
std::span<Defensive*> HeroesIn(const Collider& range, Found& found) {
    // The result points into `found`, so the caller's array must live as long as the span is used.
    return std::span(found).first(static_cast<size_t>(FactionManager::Instance().Hero.FindIn(range, found)));
}

bool AnybodyIn(const Collider& range) {
    Found found;
    return !HeroesIn(range, found).empty();
}

}  // namespace

// --- Moving ---

void ChaseManager::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Locomotion", Locomotion).Add("_fx", _fx);
    fields.Add("TargetDecoratingModule", TargetDecoratingModule);
}

void ChaseManager::Execute() {
    StuckCounter = 0.1f;
    if (_fx) {
        _fx->Toggle(true);
    }
}

void ChaseManager::OnDisable() {
    if (_fx) {
        _fx->Toggle(false);
    }
    if (Locomotion) {
        Locomotion->SetEnabled(false);
    }
}

// The target is renewed at the interval of the counter, not on every call. Locomotion is enabled
// on every call, because `OnDisable` switches it off.
void ChaseManager::UpdateWith(float dt) {
    if (RepeatCounterUpdate(_counter, 1, dt)) {
        Locomotion->SetTarget(FindTarget());
    }
    Locomotion->SetEnabled(true);
}

// Each decorator receives the result of the one before, so their order matters. With an empty
// list, the target is the hero's own place.
Vec2 ChaseManager::FindTarget() const {
    Vec2 target = pellorin::HeroPlace();
    for (const Ref<quastel::TargetDecoratingModule>& module : TargetDecoratingModule) {
        target = module->Calculate(target);
    }
    return target;
}

void TurnAround::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_turnAround", _turnAround).Add("Locomotion", Locomotion).Add("FaceManager", FaceManager);
}

// With the hero at x = 4 and a monster at 6 that faces right, `isRight` is false and the turn is
// allowed. It is refused while the hero can't be controlled.
bool TurnAround::IsExecutable() {
    const bool isRight = pellorin::HeroPlace().x > Locomotion->Position().x;
    return FaceManager->FaceRight() != isRight && HeroManager::CanControlled();
}

void TurnAround::Execute() {
    StuckCounter = 1;
    _turnAround->Toggle(true);
}

// Flips the present direction without looking for the hero again. If he has changed sides since
// `Execute`, `IsExecutable` allows another turn. Setting the counter to 0 replaces the 1 that
// `Execute` gave it.
void TurnAround::RealTurn() {
    FaceManager->SetFaceRight(!FaceManager->FaceRight());
    StuckCounter = 0;
}

void JumpRandomly::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Frequency", Frequency).Add("FxJump", FxJump);
}

bool JumpRandomly::IsExecutable() {
    return RandomValue() < Frequency;
}

void JumpWhenTargetAbove::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Threshold", Threshold).Add("FxJump", FxJump).Add("Locomotion", Locomotion);
}

bool JumpWhenTargetAbove::IsExecutable() {
    // Compares with the target of the locomotion, not with the hero, so decorators of a chase also
    // influence the jump. With a threshold of 0.32 and a target at y = 1.5, a monster at 1.0
    // jumps, but one at 1.3 doesn't.
    return Locomotion && Locomotion->Position().y <= Locomotion->Target().y - Threshold;
}

// --- Actions that only switch effects on, which play clips ---

void SimpleAction::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Fx", Fx).Add("StuckTime", StuckTime).Add("DebugLog", DebugLog);
}

void SimpleAction::Execute() {
    if (DebugLog) {
        LogMessage("Execute", Owner().Path());
    }
    Fx->Toggle(true);
    StuckCounter = StuckTime;
}

void HeroOnlyInRangeAction::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Range", Range);
}

bool HeroOnlyInRangeAction::IsExecutable() {
    const HeroManager* hero = HeroManager::Instance.Get();
    // The hero or his collider may be absent, and then the action is refused.
    const Collider* body = hero && hero->Defensive ? hero->Defensive->Collider.Get() : nullptr;
    return body && AreTouching(*Range, *body);
}

void AIActionDash::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Range", Range).Add("ExecuteFx", ExecuteFx).Add("DashEventListenser", DashEventListenser);
}

bool AIActionDash::IsExecutable() {
    return AnybodyIn(*Range);
}

void AIActionDash::Execute() {
    ExecuteFx->Toggle(true);
    // The duration comes from the listener, so the action and the dash agree on one value.
    StuckCounter = DashEventListenser->DashingDuration;
}

// --- Blows and shots ---

void Melee::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_sendAtackFx", _sendAtackFx).Add("_fxSwing", _fxSwing).Add("_range", _range);
    fields.Add("offensive", offensive).Add("AttackFormula", AttackFormula).Add("Locomotion", Locomotion);
}

bool Melee::IsExecutable() {
    return AnybodyIn(*_range);
}

void Melee::Execute() {
    if (Locomotion) {
        // Makes the monster's own position its target, so that it doesn't run on during the blow.
        Locomotion->SetTarget(Locomotion->Position());
    }
    StuckCounter = 1;
    _fxSwing->Toggle(true);
}

// Searches the range again at the moment of the blow: whoever has left since `Execute` is spared,
// and whoever has entered is hit. One formula serves all defenders, so `defensive` must be set
// before each calculation. The effect plays even if nobody is hit.
void Melee::SendAttack(int) {
    Found found;
    AttackFormula->offensive = offensive;
    for (Defensive* defender : HeroesIn(*_range, found)) {
        AttackFormula->defensive = *defender;
        AttackFormula->Calculate();
    }
    if (_sendAtackFx) {
        _sendAtackFx->Toggle(true);
    }
}

void BulletShoot::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("BulletShootAnimationEvent", BulletShootAnimationEvent).Add("Bullets", Bullets);
    fields.Add("Range", Range).Add("Speed", Speed).Add("GunPoint", GunPoint);
    fields.Add("SelfDamageReciever", SelfDamageReciever).Add("FxSwing", FxSwing);
    fields.Add("RigidbodyToStop", RigidbodyToStop).Add("Faction", Faction);
}

// Undoes the static body that `Execute` sets, since the monster would otherwise stay fixed after
// the action.
void BulletShoot::OnDisable() {
    if (RigidbodyToStop) {
        RigidbodyToStop->Kind = BodyKind::Dynamic;
    }
}

bool BulletShoot::IsExecutable() {
    return AnybodyIn(*Range);
}

void BulletShoot::Execute() {
    // Tells the event component which action is meant, because the clip's call doesn't name one.
    // This must happen before the effect starts the clip.
    BulletShootAnimationEvent->BulletShoot = *this;
    StuckCounter = 2;
    // Runs before the clip starts, so that ShootWave has its first angle back before the first
    // shot.
    PrepareShoot();
    Found found;
    if (const auto seen = HeroesIn(*Range, found); !seen.empty()) {
        // The aim is fixed here, so a target that moves before the shot can escape it. If nobody
        // is in the range any more, the previous target stays.
        Target = seen.front()->Place();
    }
    FxSwing->Toggle(true);
    if (RigidbodyToStop) {
        RigidbodyToStop->Kind = BodyKind::Static;
    }
}

void BulletShoot::Shoot() {
    // If the pool gives no bullet, this shot is left out.
    if (Bullet* bullet = Bullets->Spawn()) {
        Shoot(*bullet);
    }
}

// `Faction` is dereferenced here, so it must be set before the first shot.
void BulletShoot::Launch(Bullet& bullet, Vec3 target, float speed) {
    bullet.Launch(target, speed, true, GunPoint->Position(), *Faction, SelfDamageReciever.Get(), nullptr);
}

void ShootWave::Fields(FieldList& fields) {
    BulletShoot::Fields(fields);
    fields.Add("Locator", Locator).Add("Angle", Angle);
}

// Turns first and shoots afterwards: with a start angle of 0 and an `Angle` of 30, the shots of
// one clip go to 30, 60 and 90 degrees.
void ShootWave::Shoot(Bullet& bullet) {
    Locator->SetLocalAngles({0, 0, Locator->LocalAngles().z + Angle});
    Launch(bullet, Locator->Position() + Locator->Right(), Speed);
}

void SlimeSpit::Fields(FieldList& fields) {
    BulletShoot::Fields(fields);
    fields.Add("UpForce", UpForce).Add("TimeScale", TimeScale);
}

void SlimeSpit::Shoot(Bullet& bullet) {
    constexpr float kSpeed = 3;
    Launch(bullet, Target, kSpeed);
    // Must follow `Launch`, because it replaces the velocity of the straight launch with that of
    // the arc.
    bullet.SetVelocity(CalculateInitialVelocity(GunPoint->Position(), Target, UpForce, TimeScale));
}

// --- Called by clips ---

void MeleeAnimationEvent::Fields(FieldList& fields) {
    fields.Add("Melee", Melee).Method("SendAttack", &MeleeAnimationEvent::SendAttack);
}

// This class and the next two register the same function under a name of their own and leave out
// the name of the base class. The name must match the one that the clip calls.
void MeleeAnimationEvent2::Fields(FieldList& fields) {
    fields.Add("Melee", Melee).Method("Melee2", &MeleeAnimationEvent::SendAttack);
}

void MeleeAnimationEvent3::Fields(FieldList& fields) {
    fields.Add("Melee", Melee).Method("Melee3", &MeleeAnimationEvent::SendAttack);
}

void MeleeAnimationEvent4::Fields(FieldList& fields) {
    fields.Add("Melee", Melee).Method("Melee4", &MeleeAnimationEvent::SendAttack);
}

void TurnAroundAnimationEvent::Fields(FieldList& fields) {
    fields.Add("_TurnAround", _TurnAround).Method("TurnAround", &TurnAroundAnimationEvent::TurnAround);
}

void TurnAroundAnimationEvent::TurnAround() {
    if (_TurnAround) {
        _TurnAround->RealTurn();
    }
}

void BulletShootAnimationEvent::Fields(FieldList& fields) {
    fields.Add("BulletShoot", BulletShoot).Add("Fx", Fx).Method("Shoot", &BulletShootAnimationEvent::Shoot);
}

// Until a shooting action has run, `BulletShoot` may be empty. The effect plays in any case, even
// if no bullet leaves the gun.
void BulletShootAnimationEvent::Shoot(int) {
    if (BulletShoot) {
        BulletShoot->Shoot();
    }
    if (Fx) {
        Fx->Toggle(true);
    }
}

}  // namespace redev::quastel::behaviour
