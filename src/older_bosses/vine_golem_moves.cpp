/*
 * Carries out the golem's attacks in two phases. `Execute` readies an action, and the blow, dash
 * or projectile follows when one of the event components at the end passes a clip's call on to a
 * method such as `Force`, `SendAttack` or `Cast`. `Throw`, `VineCast` and `SmashSpellCard` each
 * borrow a `Punch`, which stops the golem and plays the opening effect. `Chase` and
 * `VineBurstSpellCard` also do work over time in `UpdateWith`. Each `Fields` registers references
 * and callable methods under string keys.
 */
#include "older_bosses/vine_golem_moves.h"

#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "monsters/targets.h"

namespace redev::quastel::vinegolem {
namespace {

constexpr float kVineDepth = 0.32f;  // units from the action's object down to where the vines grow

// Only x follows the hero. The height comes from the action's object, so a vine still starts at
// the ground under a jumping hero: with the object at y = 1 it starts at 0.68. A pool with a
// `Stronger` one set hands over to it, and if `Spawn` returns null no vine grows.
void GrowVine(VinePool& pool, const Object& action) {
    if (Vine* vine = (pool.Stronger ? *pool.Stronger : pool).Spawn()) {
        vine->Launch({pellorin::HeroPlace().x, action.Position().y - kVineDepth, 0});
    }
}

}  // namespace

// --- Chase ---

void Chase::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Locomotion", Locomotion).Add("Faction", Faction).Add("_turnAround", _turnAround);
    fields.Add("_golem", _golem).Add("_rotatingRoot", _rotatingRoot);
}

// Without this the golem would keep walking to his last target while another action runs.
void Chase::OnDisable() {
    if (Locomotion) {
        Locomotion->SetEnabled(false);
    }
}

void Chase::Execute() {
    StuckCounter = 0.5f;
    SetEnabled(true);
    Locomotion->SetEnabled(true);
}

void Chase::UpdateWith(float dt) {
    // Looks for an enemy about once a second, so the walking target can be that much out of date.
    if (RepeatCounterUpdate(_counter, 1, dt)) {
        Seek();
    }
    // Runs after `Seek`, so a turn that begins in this frame stops the walk in the same frame.
    Locomotion->SetEnabled(!_TurningAround);
}

void Chase::Seek() {
    // units; the greatest distance of a random target while no enemy is in sight
    constexpr float kWanderRadius = 5;
    const OverlapResult seen = _sender.Overlap(_sight, Faction);
    if (!seen.Nearest) {
        Locomotion->TargetTransform = nullptr;
        Locomotion->SetTarget(Locomotion->Position() + RandomInBall() * kWanderRadius);
        return;
    }
    const Vec3 target = seen.Nearest->Owner().Position();
    Locomotion->SetTarget(target);
    // Compares positions only along x. With the enemy at 3 and the golem at 5 facing right,
    // `isRight` is false and he has to turn. Equal x counts as left.
    const bool isRight = target.x > _golem->Owner().Position().x;
    if (isRight != _golem->FaceRight()) {
        _turnAround->Toggle(true);
        // Holds the walk until the clip calls `TurnAround`, which is what clears the flag.
        _TurningAround = true;
    }
}

// Flips the current direction without looking at the enemy again. If the enemy changed sides
// during the clip, the next `Seek` starts another turn.
void Chase::TurnAround() {
    _golem->SetFaceRight(!_golem->FaceRight());
    _TurningAround = false;
}

// --- Dash ---

void Dash::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_BossVineGolem", _BossVineGolem).Add("_fx", _fx).Add("_fxForce", _fxForce);
    fields.Add("_rigidbody", _rigidbody).Add("_TriggerAttack", _TriggerAttack).Add("Speed", Speed);
}

// A dash that is cut short may not reach `EndAttack`, so the damage is switched off here too.
void Dash::OnDisable() {
    if (_TriggerAttack) {
        _TriggerAttack->SetEnabled(false);
    }
}

bool Dash::IsExecutable() {
    return _sender.Overlap(Range, _BossVineGolem->Faction()).Count > 0;
}

void Dash::Execute() {
    _fx->Toggle(true);
    StuckCounter = 1;
}

// The dash proper, called through `DashAnimationEvent`. Until then `Execute` has only shown the
// warning effect.
void Dash::Force() {
    _fxForce->Toggle(true);
    // Replaces the horizontal speed but keeps the vertical one, so a fall goes on as before. With
    // `Speed` 10, facing left gives -10.
    _rigidbody->SetVelocity({_BossVineGolem->FaceRight() ? Speed : -Speed, _rigidbody->Velocity().y});
    // Cleared before it is enabled, so that nothing kept from an earlier dash counts in this one.
    _TriggerAttack->Clear();
    _TriggerAttack->SetEnabled(true);
}

// Ends the damage and the effect but leaves the body's velocity as it is.
void Dash::EndAttack() {
    _TriggerAttack->SetEnabled(false);
    _fxForce->Toggle(false);
}

// --- Punch ---

void Punch::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("golem", golem).Add("_sendAtackFx", _sendAtackFx).Add("_fx", _fx);
    // The keys differ from the members because `PositionFrom` and `AttackData` are already methods
    // of this class.
    fields.Add("PositionFrom", From).Add("AttackData", Data).Add("Locomotion", Locomotion);
}

// Besides `IsExecutable`, `Throw` uses this to pick its target. `SendAttack` covers the same
// range, so an enemy who leaves it before the blow is not hit.
OverlapResult Punch::EnemiesInRange() {
    return _sender.Overlap(_range, golem->Faction());
}

void Punch::Execute() {
    // His own position becomes the target, so he stands still for the blow.
    Locomotion->SetTarget(Locomotion->Position());
    StuckCounter = 1;
    _fx->Toggle(true);
}

void Punch::SendAttack() {
    // Passes itself as the `IOffensive`, whose overrides supply the attack's data, origin and
    // velocity.
    _sender.SendAttack(_range, golem->Faction(), *this);
    if (_sendAtackFx) {
        _sendAtackFx->Toggle(true);
    }
}

// --- Throw ---

void Throw::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_punch", _punch).Add("Speed", Speed).Add("Gunpoint", Gunpoint).Add("_bullets", _bullets);
    fields.Add("_launchFx", _launchFx).Add("Count", Count);
    fields.Add("ThrowAnimationEvent", ThrowAnimationEvent);
}

void Throw::Execute() {
    _punch->Execute();
    // Aims where the enemy stands now, not where he is when the clip throws, so he can step aside.
    // If nobody is in range, the previous `Target` stays.
    if (const OverlapResult seen = _punch->EnemiesInRange(); seen.Nearest) {
        Target = seen.Nearest->Owner().Position();
    }
    // Several `Throw` actions can share one event component. It must point to this one before the
    // clip reaches the throw.
    ThrowAnimationEvent->Target = *this;
}

void Throw::LanchProjectile() {
    constexpr float kScatterPerClod = 0.32f, kUpwardForce = 2, kUpwardForcePerClod = 0.5f;
    _launchFx->Toggle(true);
    const BossVineGolem& golem = *_punch->golem;
    const Vec3 from = Gunpoint->Position();
    // With `Count` 3, the scatter is 0, 0.32 and 0.64 units and the upward force 2, 2.5 and 3, so
    // the first rock is aimed exactly.
    for (int i = 0; i < Count; ++i) {
        Bullet* clod = _bullets->FifoSpawn();
        if (!clod) {
            // An empty pool ends the volley; the rocks already thrown fly on.
            return;
        }
        const auto further = static_cast<float>(i);
        clod->Launch(Target, Speed, false, from, *golem.Faction(), golem.Collider(), nullptr);
        // Set after `Launch`, so that the arc replaces the straight flight given by `Speed`.
        clod->SetVelocity(CalculateInitialVelocity(from, Target + RandomInBall() * kScatterPerClod * further,
                                                   kUpwardForce + kUpwardForcePerClod * further));
    }
}

// --- VineCast ---

void VineCast::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_punch", _punch).Add("_pool", _pool).Add("_fxLaunch", _fxLaunch);
}

// The vine is placed by the hero's position, so a hero is required as well as an enemy in the
// punch's range.
bool VineCast::IsExecutable() {
    return BattleManager::Instance().Hero() && _punch->IsExecutable();
}

void VineCast::SendAttack() {
    _fxLaunch->Toggle(true);
    // Reads the hero's position at the moment of the clip's call, not when the action began.
    GrowVine(*_pool, Owner());
}

// --- SmashSpellCard ---

void SmashSpellCard::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Punch", Punch).Add("_bulletpool", _bulletpool).Add("gunpoint", gunpoint);
    fields.Add("_hitFx", _hitFx).Add("_animator", _animator).Add("_step3", _step3);
    fields.Add("Defensive", Defensive);
}

void SmashSpellCard::UpdateWith(float dt) {
    Punch->UpdateWith(dt);
    const RedevRadioData& health = Defensive->CurrentHealth;
    _animator->Speed = 1 - 0.5f * Clamp01(health.value / _step3->SpellCardThreshold * health.max);
}

void SmashSpellCard::Throw(Vec3 target, float speed) {
    const BossVineGolem& golem = *Punch->golem;
    if (Bullet* rock = _bulletpool->FifoSpawn()) {
        const Vec3 from = gunpoint->Position();
        rock->Launch(target, speed, false, from, *golem.Faction(), golem.Collider(), nullptr);
        if (speed == 0) {  // 0: the rock is thrown in an arc; otherwise it flies straight
            constexpr float kUpwardForce = 6;
            rock->SetVelocity(CalculateInitialVelocity(from, target, kUpwardForce));
        }
    }
}

void SmashSpellCard::Cast() {
    constexpr float kScatterRadius = 2, kSpeed = 4;
    constexpr Vec3 kTargetOffset{0, 3, 0};
    Punch->SendAttack();
    _hitFx->Toggle(true);
    BattleManager::Instance().CameraShake("CameraShakeExplode");
    for (int i = 0; i < 2; ++i) {
        // Aims at a random point up to 2 units from a spot 3 above the gunpoint, so these rocks go
        // upwards. Their speed, 4 plus a random value, is not 0 and therefore selects the straight
        // flight.
        Throw(gunpoint->Position() + RandomInBall() * kScatterRadius + kTargetOffset, kSpeed + RandomValue());
    }
    // Speed 0 selects the arc, aimed at where the hero is now.
    Throw(pellorin::HeroPlace(), 0);
}

// --- VineBurstSpellCard ---

void VineBurstSpellCard::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("_fxStart", _fxStart).Add("_LunchFx", _LunchFx).Add("_vinePool", _vinePool);
    fields.Add("BossVineGolem", BossVineGolem);
}

void VineBurstSpellCard::UpdateWith(float dt) {
    constexpr float kSlowestHealth = 30;  // in points of health; with less, vines appear faster
    // Until the clip calls `Cast`, the counter doesn't advance either. The interval is 2 seconds
    // at 30 health or more, 1.5 at 15, and approaches 1 near 0.
    if (_started &&
        RepeatCounterUpdate(_counter, 1 + Clamp01(BossVineGolem->Health() / kSlowestHealth), dt)) {
        _LunchFx->Toggle(true);
        GrowVine(*_vinePool, Owner());
    }
}

// --- Called by the golem's clips ---

void DashAnimationEvent::Fields(FieldList& fields) {
    fields.Add("Dash", Target);
    // Clips call these methods by the registered names, so the strings must match the names used
    // in the clips.
    fields.Method("Dash", &DashAnimationEvent::Dash).Method("DashEnd", &DashAnimationEvent::DashEnd);
}

void PunchAnimationEvent::Fields(FieldList& fields) {
    fields.Add("Punch", Target).Method("Punch", &PunchAnimationEvent::Punch);
}

void SmashAnimationEvent::Fields(FieldList& fields) {
    // `Smash` adds nothing to `Punch`, so this ends in `Punch::SendAttack` with the range and data
    // of the `Smash` object.
    fields.Add("Smash", Target).Method("Smash", &SmashAnimationEvent::Smash);
}

void VineBurstAnimationEvent::Fields(FieldList& fields) {
    fields.Add("VineBurst", Target).Method("VineBurst", &VineBurstAnimationEvent::VineBurst);
}

void SmashSpellCardAnimationEvent::Fields(FieldList& fields) {
    fields.Add("SmashSpellCard", Target);
    fields.Method("SmashSpellCardCast", &SmashSpellCardAnimationEvent::SmashSpellCardCast);
}

void ThrowAnimationEvent::Fields(FieldList& fields) {
    // The registered target is only a starting value, because `Throw::Execute` overwrites it.
    fields.Add("Throw", Target).Method("Throw", &ThrowAnimationEvent::Throw);
}

void VineCastAnimationEvent::Fields(FieldList& fields) {
    fields.Add("VineCast", Target).Method("VineCast", &VineCastAnimationEvent::VineCast);
}

void VineBurstSpellCardAnimationEvent::Fields(FieldList& fields) {
    // `Cast` only opens the stream of vines; `UpdateWith` grows them.
    fields.Add("VineBurstSpellCard", Target).Method("Cast", &VineBurstSpellCardAnimationEvent::Cast);
}

void AnimationTurnAround::Fields(FieldList& fields) {
    fields.Add("Chase", Target).Method("TurnAround", &AnimationTurnAround::TurnAround);
}

void ResetTriggers::Fields(FieldList& fields) {
    fields.Add("Golem", Target).Method("ResetTheTriggers", &ResetTriggers::ResetTheTriggers);
}

void VineAnmationEvent::Fields(FieldList& fields) {
    fields.Add("Vine", Target);
    fields.Method("SendAttack", &VineAnmationEvent::SendAttack).Method("End", &VineAnmationEvent::End);
}

}  // namespace redev::quastel::vinegolem
