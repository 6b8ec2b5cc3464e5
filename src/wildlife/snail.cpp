/*
 * Lets a snail crawl over surfaces, hide and bite, and lets its slime hurt others. UpdateWith runs
 * the timers, the look and the facing, while FixedUpdateWith moves the body: it either crawls
 * along the grip or falls. Hurt starts the hurt clip, and SnailAnimationListener passes the calls
 * of the clips on to the hiding flag that FixedUpdateWith checks. Act likewise only starts the
 * bite; SendAttack strikes, and Release ends it. Slime needs the snail for its position and its
 * faction, and feeds it.
 */
#include "wildlife/snail.h"

#include <cmath>

#include "components/flash.h"
#include "framework/layers.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "monsters/creature_marks.h"
#include "monsters/monster_data2.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "world/water.h"

namespace redev::quastel {
namespace {

using Items = pellorin::IngredientDatas;
const pellorin::Drops kRemains{{&Items::SnailMeat, 2}, &Items::SnailShell};

constexpr int kBiteDamage = 8, kSlimeDamage = 5;
constexpr float kCrawlSpeedGain = 0.07f;  // speed that is added in each fixed step
constexpr float kHurtThreshold = 0.6f, kAngerSeconds = 2.5f, kHurtSeconds = 10;
constexpr float kTurnCooldown = 2;  // seconds until the snail can turn round again
constexpr Vec3 kHealthBarOffset{-0.23f, 0.42f};

}  // namespace

void Snail::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("BiteRange", BiteRange)
        .Add("Grip", Grip)
        .Add("DraggingTrail", Trail)
        .Add("LightlingMark", LightningMark);
}

// Doesn't call HeroBase::Start, because then `CreatureUtility` would move the snail, too. The snail moves
// itself.
void Snail::Start() {
    BattleManager::Instance().AddUpdater(*this);
    BattleManager::Instance().AddFixedUpdater(*this);
    Eyes.Range = SightRange;
    Eyes.Own = *this;
    JoinFaction(*Side);
    Trail->DetachChildren();
    DisableRigidbodyOutOfSight::Add(*Motor().Rigidbody);
    Equip(_bite, BiteRange);
    _bite.Data = std::make_shared<quastel::AttackData>();
    _bite.Data->SetDamage2(kBiteDamage);
}

void Snail::Revive() {
    HeroBase::Revive();
    LightningMark->SetActive(false);
    SetHiding(false);  // also turns the snail upright, because it may have died on a wall
}

// --- Each frame ---

void Snail::UpdateWith(float dt) {
    CreatureUtility& motor = Motor();
    if (!Owner().IsActive()) {
        return;
    }
    // Out of view nothing below runs, so the timers stand still as well. A dead snail is switched
    // off here, once it is no longer visible.
    if (!motor.IsVisible()) {
        if (motor.Dead) {
            Owner().SetActive(false);
        }
        return;
    }
    Trail->SetEnabled(!motor.Dead);
    motor.DamageReciever->SetEnabled(motor.Health.rate() > 0);
    motor.Animator->SetBool("Dead", motor.Dead);
    motor.MovingCollider->Owner().Layer =
        motor.Dead ? CreatureUtility::LayerRolling : CreatureUtility::LayerCreature;
    HeroBase::UpdateWith(dt);
    _bite.Update(dt);
    _hurtCooldown -= dt;
    _anger -= dt;
    _turnCooldown -= dt;
    // The timer restarts even when the snail doesn't turn, so a new direction can take up to two
    // seconds to show. The stick is measured along the surface: if Grip.Right() is {0, 1} on a
    // wall, the stick {0, 1} gives 1 and the snail faces right, while {0, -1} gives -1 and it
    // faces left.
    if (_turnCooldown <= 0) {
        _turnCooldown = kTurnCooldown;
        const float along = Dot(_stick, Grip.Right());
        if (along != 0) {
            motor.SetFaceRight(along > 0);
        }
    }
    motor.Animator->SetBool("Moving", _stick != Vec2{} && _anger <= 0);
    // The health bar always stays horizontal above the snail, even when the snail is on a wall.
    motor.HealthBarGroup->SetPosition(Owner().Position() + kHealthBarOffset);
    motor.HealthBarGroup->SetRotation({});
}

// --- Each fixed step ---

void Snail::FixedUpdateWith(float dt) {
    CreatureUtility& motor = Motor();
    if (motor.Dead) {
        DropOneOf(kRemains);
        return;
    }
    if (!Owner().IsActive() || !motor.IsVisible() || !motor.Rigidbody->Simulated) {
        return;
    }
    Flash(*motor.SpriteRenderer, false);
    const bool crawls = !_isHiding && _anger <= 0 && Grip.IsTouchingAnyThing();
    Trail->IsOnGround = crawls;
    if (!crawls) {
        Fall();
        return;
    }
    // No dt goes into the gain, so a different fixed step changes how fast the snail speeds up.
    Grip.Crawl(*motor.Rigidbody, _stick, kCrawlSpeedGain);
    Owner().SetLocalAngles({0, 0, Grip.UprightAngle(dt)});
}

void Snail::Fall() {
    Grip.Fall(*Motor().Rigidbody, WaterChecker::Check(Owner().Position().XY()));
}

// --- Hits ---

void Snail::Hurt(const AttackResult& result) {
    HeroBase::Hurt(result);
    _hurtCooldown = kHurtSeconds;
    // A hit during hiding restarts neither the clip nor `_anger`, but it does renew
    // `_hurtCooldown`.
    if (!_isHiding) {
        Motor().PlayHurt();
    }
    // With 59 of 100 health left the rate is 0.59, and the snail doesn't crawl for 2.5 seconds;
    // with 60 it isn't held up. This time also runs while the snail hides, and crawling needs both
    // to be over.
    if (Motor().Health.rate() < kHurtThreshold) {
        LightningMark->SetActive(!Motor().Dead);
        if (!_isHiding) {
            _anger = kAngerSeconds;
        }
    }
    // FixedUpdateWith returns early for a dead snail, so the fall from a wall has to be started
    // here.
    if (Motor().Dead) {
        Fall();
        Motor().Rigidbody->FreezeRotation = true;
    }
}

DamageTypes Snail::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Spike = 1.2f;
    scaler.Fire = 2;
    scaler.Electricity = 0.5f;
    return scaler;
}

redev::Feeling Snail::Feeling() const {
    return _hurtCooldown > 0 ? redev::Feeling::Anger : redev::Feeling::Hunger;
}

void Snail::Act(const redev::ActionArgs& action) {
    if (!Motor().Dead) {
        FaceTo(action.Positon.XY());
        // Stays set until SnailAnimationListener::Release clears it.
        Motor().Animator->SetBool("Bite", true);
    }
}

void Snail::SetHiding(bool hides) {
    _isHiding = hides;
    if (!hides) {
        Grip.StandUp();
        Owner().SetLocalAngles({});
    }
}

void Snail::Bite::HitCallback(const AttackResult& result) {
    Meal::HitCallback(result);
    _owner.Motor().Animator->SetTrigger("Hit");
}

// --- SnailAnimationListener ---

void SnailAnimationListener::Fields(FieldList& fields) {
    using Self = SnailAnimationListener;
    fields.Add("Snail", Owned)
        .Method("HidingComplete", &Self::HidingComplete)
        .Method("StopHiding", &Self::StopHiding)
        .Method("Release", &Self::Release);
}

void SnailAnimationListener::Release() {
    Owned->Motor().Animator->SetBool("Bite", false);
    Owned->ReleaseStuck();
}

// --- Slime ---

void Slime::Start() {
    // Without a parent the slime stays where it is when the snail crawls away.
    Owner().SetParent(nullptr);
    const Vec2 here = Owner().Position().XY();
    const float snail = LaidBy->Owner().Position().x;
    // The first place with ground wins. With the slime at x = 5 and the snail at 4, it tries 5,
    // then 2 * 4 - 5 = 3, then 4, the snail's own position. If none has ground, the slime stays at
    // 5.
    for (float x : {here.x, 2 * snail - here.x, snail}) {
        if (IsGround({x, here.y})) {
            Owner().SetPosition(Vec2{x, here.y});
            return;
        }
    }
}

// Returns true if a piece of slime at `place` would have ground below both ends.
bool Slime::IsGround(Vec2 place) const {
    constexpr float kHalfLength = 0.3f, kRayStartHeight = 0.1f;  // units
    for (float end : {-kHalfLength, kHalfLength}) {
        // Each ray starts 0.1 above the slime and is 0.2 long, so it finds ground down to 0.1
        // below. Both ends need it, or the slime would stick out over an edge.
        if (!CastRay(place + Vec2{end, kRayStartHeight}, {0, -1}, 2 * kRayStartHeight, GroundFilter)) {
            return false;
        }
    }
    return true;
}

void Slime::OnTriggerEnter(host::Collider& other) {
    IDefensive* touched = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* fights = AttackFormulaOldToNewBridge::Instance.Get();
    if (!touched || !LaidBy || !fights || touched->Faction() == LaidBy->Faction()) {
        return;
    }
    if (LaidBy->Faction()->FilterCheck(LaidBy.Get(), FactionFilter::Basic, *touched)) {
        _data->SetDamage2(kSlimeDamage);
        fights->AttackFormula(*this, *touched);
    }
    if (--_health <= 0) {
        Owner().SetActive(false);
    }
}

}  // namespace redev::quastel
