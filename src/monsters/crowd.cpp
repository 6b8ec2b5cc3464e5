#include "monsters/crowd.h"

#include <algorithm>
#include <cmath>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/physics/physics.h"
#include "monsters/defensive_modules.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/moving_methods.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

// Returns the offset that moves a monster away from another monster, or from the hero. `between` is the
// vector from that other figure to this monster. `order` is above 0 if this monster's place in the formation
// is to the right of the other's place. If both are at exactly the same point, the monster moves in the
// direction `aside`.
Vec2 AwayFrom(Vec2 between, float order, float width, float aside) {
    constexpr float kPushPerUnit = 3;  // units per second for each unit by which the distance is too small
    const float missing = width - between.Length();
    const bool passes = between.x * order < 0;  // the monster is passing the other one: don't push it back
    if (missing <= 0 || passes) {
        return {};
    }
    return (between == Vec2{} ? Vec2{aside, 0} : between.Normalized()) * (missing * kPushPerUnit);
}

// Returns true while an attack carries the monster along, in a leap or on the ground, or while it clings to
// the hero.
bool IsCarriedByAttack(const Monster& monster) {
    constexpr float kMinSpeed = 0.3f;  // units per second
    const bool clings = monster.StickingStatus && monster.StickingStatus->Clings;
    const bool leaps = !monster.IsGrounded && monster.rigid2D->GravityScale > 0;
    const bool dashes = monster.CurrentAction && monster.CurrentAction->HasMovingComponent() &&
                        monster.Velocity().Length() > kMinSpeed;
    return clings || (!monster.CanAct() && (leaps || dashes));
}

// Returns true if the monster's body can touch others. Monsters that glide or climb have switched their
// collider off, because they also pass through solid things.
bool HasBody(const Monster& monster) {
    return monster.MovingCollider && monster.MovingCollider->IsActive();
}

// Returns true if neither rock nor an edge is in the monster's way. The way begins at `from` and is `way`
// long; to the left it is negative.
bool HasRoom(const Monster& monster, float from, float way) {
    constexpr float kMaxDrop = 0.6f;  // units
    const Vec2 place{from, monster.WorldPosition().y};
    const float half = monster.MovingCollider ? monster.MovingCollider->Bounds().Size().x / 2 : 0;
    const float length = std::abs(way) + half;
    return redev::FreeDistance(place, {std::copysign(1.0f, way), 0}, length) >= length &&
           (!monster.IsGrounded || CastRay(place + Vec2{way, 0}, {0, -1}, kMaxDrop, GroundFilter));
}

// Returns how far a body must move sideways until its middle is `apart` from the middle of another body. If
// both are at exactly the same point, the body moves in the direction `aside`.
float WayOut(const Area& body, const Area& other, float apart, float aside) {
    const Vec2 between = body.Center() - other.Center();
    const float missing = apart - std::abs(between.x);
    if (missing <= 0 || std::abs(between.y) > (body.Size().y + other.Size().y) / 2) {
        return 0;
    }
    return between.x == 0 ? aside * missing : std::copysign(missing, between.x);
}

float WayOutOfHero(const Monster& monster, float margin) {
    constexpr Vec2 kHeroSize{0.4f, 0.42f};  // units
    if (!IHero::Instance || !monster.MonsterData.Spikes.empty()) {
        return 0;
    }
    const Vec2 hero = HeroPlace();
    const Area body = monster.Defensive->Bounds();
    const float apart = (body.Size().x + kHeroSize.x) / 2;
    const float way = WayOut(body, Area::Around(hero, kHeroSize), apart + margin, 1);
    // If there is no room on this side, the monster goes to the other side of the hero.
    return way == 0 || HasRoom(monster, hero.x, std::copysign(apart, way))
               ? way
               : way - std::copysign(apart * 2, way);
}

float WayOutOfOthers(const Monster& monster, float margin) {
    constexpr float kNeededSpace = 0.8f;  // fraction of the width; in a crowd, monsters overlap a little
    const Area body = monster.Defensive->Bounds();
    float way = 0;
    for (const Ref<Monster>& each : MonsterList::Instance()) {
        const Monster* other = each.Get();
        if (other && other != &monster && !other->IsDead() && !other->isHeroFaction() && HasBody(*other)) {
            const Area its = other->Defensive->Bounds();
            const float out = WayOut(body, its, (body.Size().x + its.Size().x) / 2 * kNeededSpace + margin,
                                     monster.Index < other->Index ? -1.0f : 1.0f);
            const float order =
                monster.MonsterFormationUnit.MovingTarget.x - other->MonsterFormationUnit.MovingTarget.x;
            way += out * order < 0 ? 0 : out;  // a monster that is passing another one isn't pushed back
        }
    }
    return way / 2;  // the other monsters make the other half of the way
}

// Returns how far the monster must move sideways to get out of the hero, or out of other monsters if it isn't
// inside him. `margin` is the distance that must be left between them. A boss never gets out of other
// monsters, and gets out of the hero only between attacks, and only if the boss always walks.
float WayOut(const Monster& monster, float margin) {
    if (monster.isHeroFaction() || !HasBody(monster)) {
        return 0;
    }
    if (!monster.SpellCards.empty()) {
        const auto* walks = dynamic_cast<const GroundMoverData*>(monster.MonsterData.MovingMethodData.get());
        return walks && !monster.SpellCard && monster.CanAct() ? WayOutOfHero(monster, margin) : 0;
    }
    const float outOfHero = WayOutOfHero(monster, margin);
    return outOfHero != 0 ? outOfHero : WayOutOfOthers(monster, margin);
}

}  // namespace

Vec2 AwayFromOthers(const Monster& monster) {
    if (!monster.SpellCards.empty()) {
        return {};
    }
    const float width = monster.Defensive->Bounds().Size().x;
    const Vec2 place = monster.WorldPosition(), goal = monster.MonsterFormationUnit.MovingTarget;
    Vec2 away;
    for (const Ref<Monster>& each : MonsterList::Instance()) {
        const Monster* other = each.Get();
        if (other && other != &monster && !other->IsDead() &&
            other->isHeroFaction() == monster.isHeroFaction()) {
            // Other monsters keep away from a boss's whole body. Otherwise the player couldn't tell whose
            // blow is coming.
            const float wide = other->SpellCards.empty() ? width : other->Defensive->Bounds().Size().x;
            away +=
                AwayFrom(place - other->WorldPosition(), goal.x - other->MonsterFormationUnit.MovingTarget.x,
                         (width + wide) / 2, monster.Index < other->Index ? -1.0f : 1.0f);
        }
    }
    return away;
}

Vec2 AwayFromHero(const Monster& monster) {
    const bool waits = monster.MonsterFormationUnit.Offset == Vec2{} && monster.MonsterData.Spikes.empty();
    if (!waits || !IHero::Instance || monster.isHeroFaction() || !monster.SpellCards.empty()) {
        return {};
    }
    const Vec2 hero = HeroPlace();
    return AwayFrom(monster.WorldPosition() - hero, monster.MonsterFormationUnit.MovingTarget.x - hero.x,
                    monster.Defensive->Bounds().Size().x, 1);
}

bool IsBlocked(const Monster& monster, float way) {
    constexpr float kMargin = 0.05f;  // units; otherwise the monster would stop and go on again and again
    return WayOut(monster, kMargin) * way < 0;
}

void KeepArmsLength(float dt) {
    for (const Ref<Monster>& each : MonsterList::Instance()) {
        Monster* monster = each.Get();
        if (monster && monster->IsInRange() && !monster->IsDead() && !monster->Stunned() &&
            monster->Defensive->PushingDuration <= 0 &&
            !dynamic_cast<const DontMoveInstance*>(monster->MovingMethod2.get())) {
            KeepArmsLength(*monster, dt);
        }
    }
}

void KeepArmsLength(Monster& monster, float dt) {
    // units per second: for each unit that is missing, and at most
    constexpr float kSpeedPerUnit = 15, kMaxSpeed = 2;
    constexpr float kRunningSpeed = 1;  // units per second
    const float way = IsCarriedByAttack(monster) ? 0 : WayOut(monster, 0);
    if (way == 0 || !HasRoom(monster, monster.Defensive->Bounds().Center().x, way)) {
        return;
    }
    const float side = std::copysign(1.0f, way);
    // A hero who runs passes through the monster. Otherwise he would push it along.
    if (!IHero::Instance || IHero::Instance->Velocity().x * side < kRunningSpeed) {
        const float speed = std::clamp(way * kSpeedPerUnit, -kMaxSpeed, kMaxSpeed);
        monster.SetWorldPosition(monster.WorldPosition() + Vec2{speed * dt, 0});
    }
    if (monster.Velocity().x * side < 0) {  // otherwise the monster would tremble
        monster.SetVelocity({0, monster.Velocity().y});
    }
}

float SpeedFactorInCrowd(float ahead) {
    constexpr float kMaxSpeedChange = 0.5f;
    return 1 + std::clamp(ahead, -kMaxSpeedChange, kMaxSpeedChange);
}

}  // namespace pellorin
