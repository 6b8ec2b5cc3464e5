#include "wildlife/swimmers.h"

#include <cmath>

#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"

namespace redev::quastel {
namespace {

constexpr float kBattleSeconds = 10, kDashSeconds = 10, kDash = 5;
constexpr float kTurnSeconds = 0.2f;
constexpr float kHitStop = 0.1f;

}  // namespace

void Swimmer::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody)
        .Add("MovingCollider", Shape)
        .Add("DamageReciever", DamageReciever)
        .Add("SightRange", SightRange)
        .Add("BiteRange", BiteRange)
        .Add("Rotator", Rotator)
        .Add("Health", Health)
        .Add("Faction", Side)
        .Add("BiteDamage", BiteDamage)
        .Method("SendAttack", &Swimmer::SendAttack);
}

void Swimmer::Start() {
    _rest.Rigidbody = Rigidbody;
    _rest.Renderer = Rotator->GetBelow<RendererVisibleEvent>();
    _rest.Initialize(*this);
    _lookAt = Owner().Position().XY();
    _sight.Range = SightRange;
    _bite.Range = BiteRange;
    for (Caster* caster : {static_cast<Caster*>(&_sight), static_cast<Caster*>(&_bite)}) {
        caster->Own = *this;
        caster->Side = Side;
    }
    _bite.Data = std::make_shared<AttackData>();
    _bite.Data->SetDamage2(BiteDamage);
    BattleManager::Instance().AddUpdater(*this);
    BattleManager::Instance().AddDefensive(*this);
}

DamageTypes Swimmer::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Electricity = ElectricityScaler();
    return scaler;
}

void Swimmer::Hurt(const AttackResult& result) {
    _result = result;
    _battleCooldown = kBattleSeconds;
    Health.value -= result.Damage.Sum();
}

void Swimmer::Roll(bool faceRight) {
    if (_dashCooldown <= 0) {
        _dashCooldown = kDashSeconds;
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Vec2{faceRight ? kDash : -kDash, 0});
    }
}

void Swimmer::SendAttack() {
    _bite.From = Owner().Position();
    BattleManager::Instance().SendAttack(_bite, _bite);
    _bite.Execute();
}

bool Swimmer::IsSeen(float dt) {
    _rest.UpdateWith(dt);
    return _rest.IsVisible;
}

void Swimmer::GrowOlder(float dt) {
    _battleCooldown -= dt;
    _dashCooldown -= dt;
    _bite.Update(dt);
}

// Without a brain that steers it anew it would swim on for ever.
void Swimmer::Stroke(float force) {
    Rigidbody->SetVelocity(Rigidbody->Velocity() + std::exchange(_stick, {}) * force);
}

void Swimmer::PointAhead(float dt) {
    const Vec2 place = Owner().Position().XY();
    _lookAt = Smooth(_lookAt, place + Rigidbody->Velocity(), _turning, kTurnSeconds, dt);
    const Vec2 way = _lookAt - place;
    if (way.LengthSquared() > 0.0001f) {
        constexpr float kLevel = 0.3f;  // at rest it lies level
        const float slope = std::atan2(-way.y, std::abs(way.x) + kLevel) * kRadToDeg;
        Rotator->SetLocalAngles({0, way.x > 0 ? 180.0f : 0.0f, slope});
    }
}

// --- SimpleFish ---

void SimpleFish::Fields(FieldList& fields) {
    Swimmer::Fields(fields);
    fields.Add("Animator", Animator).Add("DefensiveFx", DefensiveFx).Add("WholeFish", WholeFish);
}

void SimpleFish::Start() {
    Swimmer::Start();
    _startPosition = Owner().Position().XY();
    _groundCheck.Collider = Shape;
}

void SimpleFish::UpdateWith(float dt) {
    if (!Owner().IsActive() || !IsSeen(dt)) {
        return;
    }
    if (Health.rate() <= 0) {
        BattleManager::Instance().Drop(*WholeFish, Owner().Position().XY());
        Owner().SetActive(false);
        return;
    }
    GrowOlder(dt);
    WaterCheckerManager::UpdateWith(_water, *Rigidbody, *Shape);
    if (_water) {
        Swim(dt);
    } else {
        Flop(dt);
    }
}

void SimpleFish::Swim(float dt) {
    constexpr float kFast = 2, kStroke = 0.1f, kGravity = 0.1f;  // the first one squared
    const float speed = Rigidbody->Velocity().LengthSquared();
    if (speed < kFast) {
        Stroke(kStroke);
    }
    Rigidbody->GravityScale = kGravity;
    PointAhead(dt);
    Animator->SetFloat("Speed", speed);
}

void SimpleFish::Flop(float dt) {
    constexpr float kGravity = 10;
    Health.value -= dt;
    Rigidbody->GravityScale = kGravity;
    if (_groundCheck.Check()) {
        Rigidbody->SetSpin((RandomValue() - 0.5f));
        Rigidbody->SetVelocity({2 * RandomValue() - 1, 1 + RandomValue()});
    }
}

void SimpleFish::Hurt(const AttackResult& result) {
    Swimmer::Hurt(result);
    DefensiveFx->Hurt(result, kHitStop);
}

redev::Feeling SimpleFish::Feeling() const {
    return _battleCooldown > 0 ? redev::Feeling::Anger : redev::Feeling::Hunger;
}

void SimpleFish::Act(const redev::ActionArgs&) {
    if (Health.rate() > 0) {
        Animator->Play("SimpleFishBite");
    }
}

// --- Tadpole ---

void Tadpole::UpdateWith(float dt) {
    if (!IsVital()) {
        return;
    }
    IsSeen(dt);
    GrowOlder(dt);
    if (_waterChecker.InWater()) {
        constexpr float kStroke = 0.2f;
        Stroke(kStroke);
        PointAhead(dt);
    } else {
        Health.value -= dt;
        Rigidbody->SetVelocity(Rigidbody->Velocity() + Gravity() * (2 * dt));
    }
    _waterChecker.UpdateWith(*Rigidbody, *Shape);
}

void Tadpole::Hurt(const AttackResult& result) {
    Swimmer::Hurt(result);
    if (Health.rate() < 0) {
        Owner().SetActive(false);
    }
}

redev::Feeling Tadpole::Feeling() const {
    return _battleCooldown > 0 ? redev::Feeling::Scared : redev::Feeling::Hunger;
}

}  // namespace redev::quastel
