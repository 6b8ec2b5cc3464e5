#include "wildlife/hero_base.h"

namespace redev::quastel {
namespace {

constexpr float kAngrySeconds = 10;
constexpr float kJumpForce = 3;

}  // namespace

void HeroBase::Fields(FieldList& fields) {
    fields.Add("Faction", Side).Add("SightRange", SightRange);
}

void HeroBase::Awake() {
    _motor = Owner().Get<CreatureUtility>();
    BattleManager::Instance().AddDefensive(*this);
}

void HeroBase::OnEnable() {
    Revive();
}

void HeroBase::Start() {
    BattleManager::Instance().AddUpdater(*this);
    BattleManager::Instance().AddFixedUpdater(*_motor);
    Eyes.Range = SightRange;
    Eyes.Own = *this;
    Eyes.Side = Side;
}

void HeroBase::UpdateWith(float dt) {
    if (Owner().IsActive()) {
        _motor->UpdateWith(dt);
        _angryCooldown -= dt;
    }
}

void HeroBase::Revive() {
    _motor->Revive();
}

void HeroBase::Hurt(const AttackResult& result) {
    _motor->Hurt(result, *this);
    _result = result;
    _angryCooldown = kAngrySeconds;
}

const ICaster& HeroBase::NearSight() {
    return Eyes;
}

redev::Feeling HeroBase::Feeling() const {
    if (_angryCooldown <= 0) {
        return redev::Feeling::None;
    }
    return _motor->Health.rate() < 0.5f ? redev::Feeling::Scared : redev::Feeling::Anger;
}

void HeroBase::Jump() {
    if (_motor->JumpCount > 0) {
        _motor->PlayJump();
    }
}

void HeroBase::SetPassThrogh(bool passes) {
    if (!_motor->IsStuck()) {
        _motor->MovingCollider->Owner().Layer =
            passes ? CreatureUtility::LayerRolling : CreatureUtility::LayerCreature;
    }
}

void HeroBase::RealJump() {
    _motor->FreeStuck();
    if (_motor->IsGrounded()) {
        _motor->Jump(kJumpForce);
    }
}

void HeroBase::ReleaseStuck() {
    _motor->FreeStuck();
    _motor->IsAttacking = false;
}

void HeroBase::Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach) {
    behaviour.Range = reach;
    behaviour.Own = *this;
    behaviour.Side = Side;
}

void HeroBase::Strike(SerializedBehaviour& behaviour) {
    behaviour.From = Owner().Position();
    BattleManager::Instance().SendAttack(behaviour, behaviour);
    behaviour.Execute();
}

}  // namespace redev::quastel
