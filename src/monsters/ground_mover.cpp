#include "monsters/ground_mover.h"

#include <algorithm>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/physics/physics.h"

namespace redev::quastel::newtype {
namespace {

// Health at which a corpse disappears, and health that it loses per second.
constexpr float kCorpseRemovalHealth = -50, kDecayPerSecond = 10;
constexpr float kCorpseDrag = 5;
constexpr float kJumpSpeed = 3, kMinJumpStick = 0.3f;
constexpr float kMinWalkingSpeed = 0.1f;  // units per second
constexpr int kMaxVainJumps = 4;          // at the same wall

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
        _defensive->ClearDeBuffs();
    }
    Health.value = Health.max;
    isStuck = false;  // may still be true if the monster died during an attack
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
    defensive.CurrentHealth.SetMax(Health.max);
    defensive.Heal();
    defensive.Setup();
    FactionAssigner::Asgin(*this, Side->IsHeroFaction(), defensive);
    _defensive = defensive;
}

void GroundMover::UpdateWith(float dt) {
    const float health = Health.value;
    if (health < kCorpseRemovalHealth) {
        Owner().SetActive(false);
        return;
    }
    const bool dead = health <= 0;
    if (dead) {
        Health.value -= kDecayPerSecond * dt;
    } else if (_defensive) {
        Health.value = _defensive->CurrentHealth.value;
    }
    if (Owner().IsActive()) {
        Animator->SetBool("AniDead", dead);
    }
    for (const Ref<Object>& collider : MovingColliders) {
        collider->Layer = dead ? FallingLayer : OlderMonsterLayer;
    }
    Rigidbody->Drag = dead ? kCorpseDrag : 0;
    _wallFor -= dt;
    const bool walks = !dead && !isStuck;
    Rigidbody->Friction = walks ? 0 : -1;  // without friction, so that it doesn't hang on a ledge
    if (walks) {
        Walk();
    }
}

void GroundMover::Walk() {
    FaceRotator.SetFaceRight(Stick.x > 0);
    const bool grounded = _groundChecker.Check();
    const bool isBarred = grounded && IsBarred();
    if (grounded && Stick.y > kMinJumpStick && _jumpsLeft > 0 &&
        (!isBarred || _leapsInVain++ < kMaxVainJumps)) {
        --_jumpsLeft;
        Jump();
    }
    const float speed = (isBarred ? 0 : Stick.x * Speed) + (grounded && Speed > 0 ? AwayFromOthers() : 0);
    Rigidbody->SetVelocity({speed, Rigidbody->Velocity().y});
    if (Owner().IsActive()) {
        Animator->SetBool("AniMoving", std::abs(speed) > kMinWalkingSpeed);
        Animator->SetBool("AniGrounded", grounded);
    }
    if (grounded) {
        _jumpsLeft = 1;
    }
}

// Returns whether a wall is between the monster and the hero. `Walk` then lets it leap a few times, and wait
// there.
bool GroundMover::IsBarred() {
    constexpr float kWallForgettingDistance = 0.5f;  // units
    const float place = Feet->Bounds().Center().x;
    if (_wallFor <= 0 || Stick.x * _wall <= 0) {
        return false;
    }
    if (std::abs(place - _barredAt) > kWallForgettingDistance) {
        _barredAt = place;
        _leapsInVain = 0;
    }
    return true;
}

// The other monsters that walk in the same place, and the hero if he is there.
const std::vector<host::Collider*>& GroundMover::Others() const {
    static std::vector<host::Collider*> others;  // keeps its memory between calls
    others.clear();
    host::Overlap(*Feet, others, {.Layers = 1u << OlderMonsterLayer, .Triggers = false});
    std::erase(others, Feet.Get());
    host::Collider* hero = IHero::Instance ? IHero::Instance->DamageReciever() : nullptr;
    if (hero && hero->Bounds().Overlaps(Feet->Bounds())) {
        others.push_back(hero);
    }
    return others;
}

// Returns the horizontal speed that pushes the monster away from others in the same place. Small monsters
// pass through each other, but the player should see how many there are.
float GroundMover::AwayFromOthers() const {
    constexpr float kPushPerUnit = 2;             // per second
    constexpr float kMaxPushSpeed = 0.4f;         // units per second
    constexpr float kMinDistanceFraction = 0.5f;  // of the touching distance, so that all can reach the hero
    const Area body = Feet->Bounds();
    float away = 0;
    for (const host::Collider* other : Others()) {
        const Area their = other->Bounds();
        const float between = body.Center().x - their.Center().x;
        const float missing = kMinDistanceFraction * (body.Size().x + their.Size().x) / 2 - std::abs(between);
        const bool isLeft = between < 0 || (between == 0 && Feet->Sequence() < other->Sequence());
        away += std::max(missing, 0.0f) * (isLeft ? -kPushPerUnit : kPushPerUnit);
    }
    return std::clamp(away, -kMaxPushSpeed, kMaxPushSpeed);
}

bool GroundMover::SharesPlace() const {
    const Area body = Feet->Bounds();
    return std::ranges::any_of(Others(), [&](const host::Collider* other) {
        return other->Owner().Layer == OlderMonsterLayer &&
               std::abs(other->Bounds().Center().x - body.Center().x) < body.Size().x / 4;
    });
}

void GroundMover::OnCollisionStay(const Contact& contact) {
    // kWallTouchInterval: seconds for which a touched wall is remembered.
    constexpr float kMinWallNormalX = 0.9f, kWallTouchInterval = 0.3f;
    if (contact.Other && contact.Other->Owner().Layer == GroundLayer &&
        std::abs(contact.Normal.x) > kMinWallNormalX) {
        _wall = -contact.Normal.x;
        _wallFor = kWallTouchInterval;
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
    // A hit lowers health to 0 at most, so that the corpse is always visible for a while.
    Health.value = std::max(Health.value - result.Damage.Sum(), std::min(Health.value, 0.0f));
    if (DefensiveFx) {
        DefensiveFx->Hurt(result);
    }
}

}  // namespace redev::quastel::newtype
