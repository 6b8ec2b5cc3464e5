#include "monsters/moving_methods.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "framework/game_side.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "monsters/crowd.h"
#include "monsters/formation.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "weapons/minion_dishes.h"

namespace pellorin {
namespace {

constexpr float kArrivalDistanceSquared = 0.04f;  // square units
constexpr float kMinWalkingDistance = 0.1f;       // units; the monster doesn't walk shorter distances
// units; the monster only jumps up to a target that is horizontally closer than this
constexpr float kJumpReach = 0.5f;
constexpr float kHappyLeafSpeedScale = 1.5f;
constexpr float kFlyingGravity = 0.2f;
// fraction of the remaining distance that the monster moves in each step
constexpr float kFollowFraction = 0.05f;

// Returns the last point of the monster's path, or its target if it has no path.
Vec2 EndOfPath(const Monster& monster) {
    return monster.path.empty() ? monster.MovingTarget : monster.path.back();
}

bool IsFree(Monster& monster) {
    return monster.DashingCounter <= 0 && monster.CanAct() && monster.TurnAround.IsDone();
}

void TurnToHero(Monster& monster, Vec2 delta) {
    monster.TurnAround.Delta = delta;
    if (monster.TurnAround.CanExecute()) {
        monster.TurnAround.Execute();
    }
}

// Returns a factor for the walking speed, which is negative for walking to the left. `aside` is how strongly
// others push the monster away; 0 if nobody is near. In a group, a monster slows down before it arrives.
// Otherwise all monsters of the group would constantly step back and forth.
float WalkingSpeed(float way, float aside) {
    const float side = way > 0 ? 1.0f : -1.0f;
    return aside == 0 ? side : std::clamp(way, -1.0f, 1.0f) * SpeedFactorInCrowd(aside * side);
}

// Returns how many allies stand between this one and the hero. Flying allies don't count, because they don't
// need space on the ground.
int Before(const Monster& monster) {
    const float hero = HeroPlace().x, away = monster.WorldPosition().x - hero;
    return static_cast<int>(std::ranges::count_if(MonsterList::Instance(), [&](const Ref<Monster>& other) {
        if (!other || !other->isHeroFaction() || !other->IsGrounded || other->IsDead()) {
            return false;
        }
        const float theirs = other->WorldPosition().x - hero;
        return theirs * away >= 0 && std::abs(theirs) <= std::abs(away) &&
               (theirs != away || other->Index < monster.Index);
    }));
}

// For an ally who is near the hero and has no enemy: returns the vector to a position beside the hero, or
// beside the allies who already stand there. The ally's position in the formation can't be used, because it
// follows the hero's aim, also above his head. A walking ally would constantly jump.
std::optional<Vec2> WayBesideHero(const Monster& monster) {
    constexpr float kArrivalTolerance = 0.25f, kMaxStepUp = 0.2f, kMaxDrop = 0.6f, kDistanceFromHero = 0.95f,
                    kMonsterSpacing = 0.5f;  // units
    if (!monster.isHeroFaction() || MonsterFormation::Instance().HasEnemy) {
        return std::nullopt;
    }
    const Vec2 hero = HeroPlace(), way = hero - monster.WorldPosition();
    const float away = kDistanceFromHero + kMonsterSpacing * static_cast<float>(Before(monster));
    if (std::abs(way.x) > away + kArrivalTolerance || way.y > kMaxStepUp || way.y < -kMaxDrop) {
        return std::nullopt;
    }
    const auto isRoom = [hero](float x) {
        const Vec2 place = hero + Vec2{x, 0};
        return !IsInGround(place) && CastRay(place, {0, -1}, kMaxDrop, GroundFilter);
    };
    const float side = way.x > 0 ? -1.0f : 1.0f;
    const float place = isRoom(side * away)    ? side * away
                        : isRoom(-side * away) ? -side * away
                                               : side * kDistanceFromHero;
    return Vec2{way.x + place, 0};
}

// Returns the vector to the place to which a flying monster moves. Usually this is `delta`. But an ally of
// the hero without an enemy would fly in front of the hero's face, so it gets a place farther away from him,
// if possible outside of walls.
Vec2 WayAroundHero(const Monster& monster, Vec2 delta) {
    constexpr float kMinDistanceFromHero = 0.75f;  // units
    const Vec2 hero = HeroPlace(), place = monster.WorldPosition();
    if (!monster.isHeroFaction() || (place + delta - hero).Length() >= kMinDistanceFromHero ||
        MonsterFormation::Instance().HasEnemy) {
        return delta;
    }
    const Vec2 around =
        (monster.MonsterFormationUnit.MovingTarget - TargetOf(monster)).Normalized() * kMinDistanceFromHero;
    return hero + (IsInGround(hero + around) ? Vec2{-around.x, around.y} : around) - place;
}

}  // namespace

// --- Standing ---

std::shared_ptr<MovingMethodBase> DontMove::CreateMovingMethod() const {
    return std::make_shared<DontMoveInstance>();
}

void DontMoveInstance::FixedUpdate(Monster& monster, Vec2, float) {
    monster.SetGravityScale(0);
    monster.SetCollideWithSolid(false);
    monster.SetStatic(true);
    monster.SetVelocity({});  // otherwise the monster would continue to move through the ground
}

// --- Flying ---

namespace {

class FlyInstance : public MovingMethodBase {
public:
    explicit FlyInstance(const Fly& data) : _data(data) {}

    void FixedUpdate(Monster& monster, Vec2 next, float) override {
        const Vec2 delta = WayAroundHero(monster, next);
        monster.SetGravityScale(kFlyingGravity);
        const Vec2 wanted = delta.Normalized() * _data.Speed;
        Vec2 velocity = SlerpDirection(monster.Velocity(), wanted, _data.Slerping);
        if (monster.InWater) {
            velocity.y += 1;
        }
        if (delta.y > -kMaxTargetDepth && IsInGround(monster.WorldPosition() - Vec2{0, kBellyDepth}) &&
            !IsInGround(monster.WorldPosition() + Vec2{0, kBellyDepth})) {
            // moves the monster up from the floor, unless its target is lower
            velocity.y = std::max(velocity.y, 1.0f);
        }
        monster.SetVelocity(velocity);
        monster.FaceToTarget(0);
        monster.SetCollideWithSolid(false);
    }
    // A falling monster collides with the ground, so that it lands there.
    void UpdateControlled(Monster& monster) override { monster.SetCollideWithSolid(true); }
    void Died(Monster& monster) override { monster.SetCollideWithSolid(true); }

private:
    static constexpr float kBellyDepth = 0.25f, kMaxTargetDepth = 0.8f;  // units below the monster's middle

    const Fly& _data;
};

class OlderFlyInstance : public MovingMethodBase {
public:
    void FixedUpdate(Monster& monster, Vec2 delta, float) override {
        // units per second; fraction of the remaining turn in each step
        constexpr float kSpeed = 1.6f, kTurnFraction = 0.2f;
        if (IsFree(monster)) {
            monster.Move(SlerpDirection(monster.Velocity(), delta, kTurnFraction).Normalized() * kSpeed);
            TurnToHero(monster, delta);
        }
    }
};

class CameraFollowerIndivisual : public MovingMethodBase {
public:
    void FixedUpdate(Monster& monster, Vec2, float dt) override {
        _velocity -= _relativePosition.Normalized() * dt;
        _relativePosition += _velocity * dt;
        const Vec2 place = monster.WorldPosition();
        monster.SetWorldPosition(place + (HeroPlace() + _relativePosition - place) * kFollowFraction);
        monster.SetCollideWithSolid(false);
        monster.SetGravityScale(0);
    }

private:
    Vec2 _relativePosition{1, 0}, _velocity{1, 1};
};

}  // namespace

std::shared_ptr<MovingMethodBase> Fly::CreateMovingMethod() const {
    return std::make_shared<FlyInstance>(*this);
}

std::shared_ptr<MovingMethodBase> OlderFly::CreateMovingMethod() const {
    return std::make_shared<OlderFlyInstance>();
}

std::shared_ptr<MovingMethodBase> CameraFollower::CreateMovingMethod() const {
    return std::make_shared<CameraFollowerIndivisual>();
}

// --- Walking ---

std::shared_ptr<MovingMethodBase> GroundMoverData::CreateMovingMethod() const {
    return std::make_shared<GroundMoverInstance>(*this);
}

void GroundMoverData::AddNeeds(MonsterNeeds& needs) const {
    needs.AddClip("Move");
}

void GroundMoverInstance::FixedUpdate(Monster& monster, Vec2 delta, float) {
    monster.SetGravityScale(1);
    monster.SetCollideWithSolid(true);
    if (!IsFree(monster)) {
        return;
    }
    if (const std::optional<Vec2> beside = WayBesideHero(monster)) {
        Walk(monster, *beside, true);
    } else {
        // The monster only stops at the end of its path. The next waypoint is always near, so without this
        // check the monster would stop at each waypoint.
        const std::vector<Vec2>& path = monster.path;
        const auto next = static_cast<size_t>(monster.MonsterData.SkippingNodes);
        const bool passes = next + 1 < path.size() && monster.MovingTarget == path[next];
        Walk(monster, delta, !passes);
    }
}

void GroundMoverInstance::ForceUpdate(Monster& monster, Vec2 delta, float) {
    Walk(monster, delta, true);
}

void GroundMoverInstance::Walk(Monster& monster, Vec2 delta, bool stopsThere) {
    monster.SetGravityScale(1);
    monster.SetCollideWithSolid(true);
    const float speed = _data.MovingSpeed * SuperviseEffect::MovingSpeedScalar(monster) *
                        (monster.HappyLeaf ? kHappyLeafSpeedScale : 1);
    const float aside = AwayFromOthers(monster).x;
    const Vec2 way{delta.x + aside, delta.y};
    if (stopsThere && (way.LengthSquared() <= kArrivalDistanceSquared || IsBlocked(monster, way.x))) {
        monster.Stop();
    } else if (std::abs(way.x) > kMinWalkingDistance) {
        monster.Move({WalkingSpeed(way.x, aside) * speed, monster.Velocity().y});
    }
    TryJump(monster, delta);
    if (monster.IsGrounded) {
        _canJumpCount = monster.DashingAttack ? 2 : 1;
    }
    TurnToHero(monster, delta);
}

void GroundMoverInstance::TryJump(Monster& monster, Vec2 delta) {
    const JumpCallback& jump = monster.MonsterData.Jump;
    const bool above = delta.y > jump.Threshold && std::abs(delta.x) < kJumpReach;
    const bool wanted = above || RandomValue() < _data.JumpingChance;
    const bool allowed = monster.IsGrounded || jump.EnableInAir || _canJumpCount > 0;
    if (wanted && allowed && monster.Asset.Jump && !monster.IsJumping()) {
        monster.PlayJump();
        --_canJumpCount;
    }
}

// --- Clinging ---

void MovingMethodBaseStickingInstance::FixedUpdate(Monster& monster, Vec2, float) {
    const bool right = monster.FaceToRight();
    const Vec2 mouth = right ? Offset : Vec2{-Offset.x, Offset.y};
    const float turn = right ? SignedAngle(mouth, Direction) : SignedAngle(Direction, mouth);
    monster.RotatingRoot->SetLocalAngles({0, right ? 0.0f : 180.0f, turn});
    if (Target) {
        monster.SetWorldPosition(Target->Position().XY() - Direction.Normalized() * Offset.Length());
    }
    monster.SetVelocity({});
}

// --- By distance ---

namespace {

struct TransformerAlignWithDistance : TransformerAlignWith {
    float GetDistance(const Monster& monster) const override {
        return (EndOfPath(monster) - monster.WorldPosition()).Length();
    }
};

struct TransformerAlignWithGround : TransformerAlignWith {
    float GetDistance(const Monster& monster) const override {
        constexpr float kMaxRayLength = 1000;
        return CastRay(EndOfPath(monster), {0, -1}, kMaxRayLength, GroundFilter).Distance;
    }
};

class TransformerInstance : public MovingMethodBase {
public:
    struct InstancePair {
        std::shared_ptr<MovingMethodBase> Instance;
        float Threshold;
    };

    explicit TransformerInstance(const std::vector<Transformer::RangePair>& pairs) {
        for (const Transformer::RangePair& pair : pairs) {
            _movingMethods.push_back({pair.MovingMethodData->CreateMovingMethod(), pair.Threshold});
        }
    }

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override {
        const TransformerAlignWith* measure = monster.MonsterData.TransformerAlignWith;
        const float distance = (measure ? *measure : TransformerAlignWith::Distance).GetDistance(monster);
        auto fitting = std::ranges::find_if(
            _movingMethods, [distance](const InstancePair& pair) { return pair.Threshold > distance; });
        if (fitting != _movingMethods.end()) {
            _moves = fitting->Instance.get();
            _moves->FixedUpdate(monster, delta, dt);
        }
    }
    // While a monster is stunned, the way of moving that was used last still controls it. Otherwise a monster
    // that is stunned in the air would fly on, even through rock.
    void UpdateControlled(Monster& monster) override {
        if (_moves) {
            _moves->UpdateControlled(monster);
        }
    }

private:
    std::vector<InstancePair> _movingMethods;
    MovingMethodBase* _moves = nullptr;  // the way of moving that was used last
};

const TransformerAlignWithDistance alongTheWay;
const TransformerAlignWithGround aboveTheGround;

}  // namespace

const TransformerAlignWith& TransformerAlignWith::Distance = alongTheWay;
const TransformerAlignWith& TransformerAlignWith::Ground = aboveTheGround;

std::shared_ptr<MovingMethodBase> Transformer::CreateMovingMethod() const {
    return std::make_shared<TransformerInstance>(_pairs);
}

void Transformer::AddNeeds(MonsterNeeds& needs) const {
    for (const RangePair& pair : _pairs) {
        pair.MovingMethodData->AddNeeds(needs);
    }
}

}  // namespace pellorin
