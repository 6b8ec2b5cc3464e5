/*
 * Drives a small, ageing animal: `SetStick` gives it a direction, and `UpdateWith` turns this into
 * movement, jumps and animation. Hits and time feed a few timers, from which `Feeling` derives the
 * mood that its brain reads. Beyond a certain age it slows down and loses health until it dies. A
 * dead one is no longer steered, but its health keeps falling until the object is switched off.
 */
#include "wildlife/calf.h"

#include "host/base/random.h"
#include "ui/chapter/hud_parts.h"
#include "wildlife/cattle.h"

namespace redev::quastel {
namespace {

constexpr float kOldAge = 400, kMaxStartAge = 200;  // seconds; the age of a new calf is random
constexpr float kScaredSeconds = 20, kHungerDelay = 10;
constexpr float kCorpseRemovalHealth = -50;
constexpr float kSpeed = 0.5f, kJumpSpeed = 2, kIllJumpSpeed = 1, kJumpCooldown = 0.5f;
constexpr float kFloatingForce = 10;  // newtons

}  // namespace

void BullKid::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("NuzzleRange", NuzzleRange);
}

void BullKid::OnEnable() {
    LightCreature::OnEnable();
    _age = 0;
}

void BullKid::Start() {
    LightCreature::Start();
    _age = kMaxStartAge * RandomValue();
    _groundCheck.Collider = Shape;
    Equip(_nuzzle, NuzzleRange);
}

bool BullKid::IsIll() const {
    return _age > kOldAge;
}

void BullKid::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    _damageReceived -= dt;
    _jumpCooldown -= dt;
    Animator->SetBool("Die", IsDead());
    if (IsDead()) {
        // Health doubles as the timer of the corpse. It falls by 1 per second, so a calf that died
        // at -5 is switched off about 45 seconds later.
        Health.value -= dt;
        if (Health.value < kCorpseRemovalHealth) {
            Owner().SetActive(false);
        }
        return;
    }
    Water.UpdateWith(*Rigidbody, *Shape);
    _age += dt;
    if (IsIll()) {
        Health.value -= dt;
    }
    _hungerTime += dt;
    _battleCooldown -= dt;
    _nuzzle.Update(dt);
    const float speed = Stick.x * kSpeed * (IsIll() ? 0.5f : 1);
    SetSpeed(speed);
    if (Water.InWater()) {
        Rigidbody->AddForce({0, kFloatingForce});
    }
    // Without this check, a calf that stops would turn left, because a speed of 0 isn't above 0.
    if (Stick.x != 0) {
        Face.SetFaceRight(speed > 0);
    }
    const bool grounded = _groundCheck.Check();
    if (grounded && Stick.y > 0) {
        Jump();
    }
    Animator->SetBool("Moving", speed != 0);
    Animator->SetBool("Grounded", grounded);
}

DamageTypes BullKid::Scaler() const {
    return CattleBase::DefensiveScaler();
}

void BullKid::Hurt(const AttackResult& result) {
    _damageReceived += Result().Damage.Sum();
    LightCreature::Hurt(result);
    _battleCooldown = kScaredSeconds;
    const IOffensive* attacker = result.Offensive.Get();
    const bool byHero = attacker && attacker->AttackData() && attacker->AttackData()->IsMeleeAttack();
    if (!IsDead() && byHero && ScreenConsole::Instance) {
        ScreenConsole::Instance->Log(CryMsg);
    }
}

redev::Feeling BullKid::Feeling() const {
    // Fear hides hunger, and hunger hides love. A new hit sets the fear back to 20 seconds instead
    // of adding to it.
    return _battleCooldown > 0          ? redev::Feeling::Scared
           : _hungerTime > kHungerDelay ? redev::Feeling::Hunger
                                        : redev::Feeling::Love;
}

void BullKid::Jump() {
    if (_jumpCooldown <= 0 && _groundCheck.Check()) {
        SetVerticalSpeed(IsIll() ? kIllJumpSpeed : kJumpSpeed);
        Animator->SetBool("Grounded", false);
        _jumpCooldown = kJumpCooldown;
    }
}

}  // namespace redev::quastel
