#include "monsters/ground_mover.h"

#include <algorithm>

#include "combat/defensive.h"

namespace redev::quastel::newtype {
namespace {

constexpr float kHealth = 40;
constexpr float kCorpseGoesAt = -50, kDecay = 10;  // health a second
constexpr float kCorpseDrag = 5;
constexpr float kJumpSpeed = 3, kJumpStick = 0.3f;
constexpr float kMoves = 0.1f;  // units a second

}  // namespace

void GroundMover::Fields(FieldList& fields) {
    fields.Add("DamageReciever", DamageReciever)
        .Add("Faction", Side)
        .Add("Animator", Animator)
        .Add("FaceRotator", FaceRotator)
        .Add("Rigidbody", Rigidbody)
        .Add("Feet", Feet)
        .Add("MovingColliders", MovingColliders)
        .Add("DefensiveFx", DefensiveFx)
        .Add("Speed", Speed)
        .Add("isStuck", isStuck)
        .Method("RealJump", &GroundMover::RealJump)
        .Method("RleaseStuck", &GroundMover::RleaseStuck);
}

void GroundMover::OnEnable() {
    if (_defensive) {
        _defensive->Heal();
    }
    Health = kHealth;
    isStuck = false;  // it may have died in mid-attack
}

void GroundMover::Start() {
    _groundChecker.Collider = Feet;
    BattleManager::Instance().AddDefensive(*this);
    const std::string_view name = Owner().Name();
    if (name.starts_with("Skeleton") || name.starts_with("MantisZomebie")) {
        TakeNewerHits();
    }
}

void GroundMover::TakeNewerHits() {
    auto& defensive = Owner().Find("Rotator/DamageReciever")->GetOrAdd<quastel::Defensive>();
    defensive.CurrentHealth.SetMax(kHealth);
    defensive.Heal();
    defensive.Setup();
    FactionAssigner::Asgin(*this, Side->IsHeroFaction(), defensive);
    _defensive = defensive;
}

void GroundMover::UpdateWith(float dt) {
    const float health = Health;
    if (health < kCorpseGoesAt) {
        Owner().SetActive(false);
        return;
    }
    const bool dead = health <= 0;
    if (dead) {
        Health -= kDecay * dt;
    } else if (_defensive) {
        Health = _defensive->CurrentHealth.value;
    }
    if (Owner().IsActive()) {
        Animator->SetBool("AniDead", dead);
    }
    for (const Ref<Object>& collider : MovingColliders) {
        collider->Layer = dead ? kDeadLayer : kWalkingLayer;
    }
    Rigidbody->Drag = dead ? kCorpseDrag : 0;
    const bool walks = !dead && !isStuck;
    Rigidbody->Friction = walks ? 0 : -1;  // it doesn't hang on the ledge that it runs against
    if (walks) {
        Walk();
    }
}

void GroundMover::Walk() {
    FaceRotator.SetFaceRight(Stick.x > 0);
    const bool grounded = _groundChecker.Check();
    if (grounded && Stick.y > kJumpStick && _jumpsLeft > 0) {
        --_jumpsLeft;
        Jump();
    }
    const float speed = Stick.x * Speed;
    Rigidbody->SetVelocity({speed, Rigidbody->Velocity().y});
    if (Owner().IsActive()) {
        Animator->SetBool("AniMoving", std::abs(speed) > kMoves);
        Animator->SetBool("AniGrounded", grounded);
    }
    if (grounded) {
        _jumpsLeft = 1;
    }
}

void GroundMover::Jump() {
    if (!Dead() && _groundChecker.IsGrounded()) {
        Animator->SetTrigger("AniJump");
    }
}

void GroundMover::RealJump() {
    Rigidbody->SetVelocity({Rigidbody->Velocity().x, kJumpSpeed});
}

void GroundMover::RleaseStuck() {
    isStuck = false;
    Animator->ResetTrigger("AniJump");
}

void GroundMover::Hurt(const AttackResult& result) {
    // However hard it is hit, its corpse lies there long enough to fall apart.
    Health = std::max(Health - result.Damage.Sum(), std::min(Health, 0.0f));
    if (DefensiveFx) {
        DefensiveFx->Hurt(result);
    }
}

}  // namespace redev::quastel::newtype
