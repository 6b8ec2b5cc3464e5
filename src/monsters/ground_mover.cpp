#include "monsters/ground_mover.h"

#include <algorithm>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/physics/physics.h"

namespace redev::quastel::newtype {
namespace {

// A corpse disappears when its health is this low. Its health sinks by this much in each second.
constexpr float kCorpseRemovalHealth = -50, kDecayPerSecond = 10;
constexpr float kCorpseDrag = 5;
constexpr float kJumpSpeed = 3, kMinJumpStick = 0.3f;
constexpr float kMinWalkingSpeed = 0.1f;  // units per second
constexpr int kMaxVainJumps = 4;          // how often the monster may jump against a wall in vain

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
    isStuck = false;  // if the monster died during an attack, this is still true
}

void GroundMover::Start() {
    _groundChecker.Collider = Feet;
    BattleManager::Instance().AddDefensive(*this);
    const std::string_view name = Owner().Name();
    if (name.starts_with("Skeleton") || name.starts_with("MantisZomebie")) {
        SetUpNewerDefensive();
    }
}

void GroundMover::SetUpNewerDefensive() {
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
    _wallTimeLeft -= dt;
    const bool walks = !dead && !isStuck;
    Rigidbody->Friction = walks ? 0 : -1;  // 0: the monster can't get stuck at an edge; -1: usual friction
    if (walks) {
        Walk();
    }
}

void GroundMover::Walk() {
    FaceRotator.SetFaceRight(Stick.x > 0);
    const bool grounded = _groundChecker.Check();
    const bool isBarred = grounded && IsWallBeforeHero();
    if (grounded && Stick.y > kMinJumpStick && _jumpsLeft > 0 &&
        (!isBarred || _vainJumps++ < kMaxVainJumps)) {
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

// Returns whether a wall is between the monster and the hero. If so, `Walk` makes the monster jump a few
// times, and then wait there.
bool GroundMover::IsWallBeforeHero() {
    // In units; a wall that is farther than this from the last one counts as a new wall.
    constexpr float kWallForgettingDistance = 0.5f;
    const float place = Feet->Bounds().Center().x;
    if (_wallTimeLeft <= 0 || Stick.x * _wall <= 0) {
        return false;
    }
    if (std::abs(place - _lastWallX) > kWallForgettingDistance) {
        _lastWallX = place;
        _vainJumps = 0;
    }
    return true;
}

// Returns the other monsters that walk at the same place, and the hero if he is there, too.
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

// Returns the horizontal speed that pushes the monster away from other monsters at the same place. Small
// monsters can pass through each other, but the player should see how many there are.
float GroundMover::AwayFromOthers() const {
    constexpr float kPushPerUnit = 2;  // units per second for each unit by which the distance is too small
    constexpr float kMaxPushSpeed = 0.4f;  // units per second
    // Monsters are pushed apart until their distance is this fraction of the distance at which they would
    // just touch. It is small, so that all of them can reach the hero.
    constexpr float kMinDistanceFraction = 0.5f;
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

bool GroundMover::IsHiddenByOther() const {
    const Area body = Feet->Bounds();
    return std::ranges::any_of(Others(), [&](const host::Collider* other) {
        return other->Owner().Layer == OlderMonsterLayer &&
               std::abs(other->Bounds().Center().x - body.Center().x) < body.Size().x / 4;
    });
}

void GroundMover::OnCollisionStay(const Contact& contact) {
    // kWallTouchInterval: how many seconds the monster remembers a wall that it has touched.
    constexpr float kMinWallNormalX = 0.9f, kWallTouchInterval = 0.3f;
    if (contact.Other && contact.Other->Owner().Layer == GroundLayer &&
        std::abs(contact.Normal.x) > kMinWallNormalX) {
        _wall = -contact.Normal.x;
        _wallTimeLeft = kWallTouchInterval;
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
    // A hit lowers the health to 0 at most. Otherwise a strong hit would remove the corpse at once, because a
    // corpse disappears when its health has fallen to kCorpseRemovalHealth.
    Health.value = std::max(Health.value - result.Damage.Sum(), std::min(Health.value, 0.0f));
    if (DefensiveFx) {
        DefensiveFx->Hurt(result);
    }
}

}  // namespace redev::quastel::newtype
