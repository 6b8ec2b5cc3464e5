#include "monsters/gliding_methods.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <iterator>
#include <optional>
#include <span>

#include "components/game/gizmos.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "hero/animation_graph.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/rays.h"
#include "monsters/crowd.h"
#include "monsters/formation.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "scene/battle_runtime.h"
#include "weapons/minion_dishes.h"
#include "world/water.h"

namespace pellorin {
namespace {

// --- Rock ---

// Monsters that hover, swim or climb walls don't collide with solid things. These functions keep them out of
// the ground, or move them out of it on the nearest side.

// Returns true if the body is completely outside of a piece of ground.
bool HasRoom(const Area& body, Vec2, const Collider& ground) {
    return !host::Overlaps(ground, body);
}

// Like `HasRoom`, but a small part of the body may overlap with the ground. Otherwise a hovering monster
// would get stuck at each corner.
bool HasNearlyRoom(const Area& body, Vec2, const Collider& ground) {
    constexpr Vec2 kOverlapTolerance{0.05f, 0.05f};  // in units
    return !host::Overlaps(ground, {body.min + kOverlapTolerance, body.max - kOverlapTolerance});
}

// Returns true if the monster's position and the middle of its body are outside of a piece of ground. The
// rest of the body may overlap, because a monster that climbs a wall touches it.
bool HasAir(const Area& body, Vec2 place, const Collider& ground) {
    return !Contains(ground, place) && !Contains(ground, body.Center());
}

using IsOutside = bool(const Area& body, Vec2 place, const Collider& ground);

constexpr std::array<Vec2, 4> kStraight{{{0, 1}, {1, 0}, {-1, 0}, {0, -1}}};
constexpr std::array<Vec2, 8> kAllWays{
    {{0, 1}, {1, 0}, {-1, 0}, {0, -1}, {1, 1}, {-1, 1}, {1, -1}, {-1, -1}}};  // diagonals, to leave corners

// Returns the nearest place outside of all ground. Starts at `place`, where the monster wants to be, and
// searches in the directions `ways`.
std::optional<Vec2> Outside(const Monster& monster, Vec2 place, float farthest, std::span<const Vec2> ways,
                            IsOutside* isOutside) {
    constexpr float kSearchStep = 0.05f;  // in units
    const Vec2 moved = place - monster.WorldPosition(), reach{farthest, farthest};
    const Area now = monster.Defensive->Bounds(), body{now.min + moved, now.max + moved};
    const Area around{{std::min(body.min.x, place.x), std::min(body.min.y, place.y)},
                      {std::max(body.max.x, place.x), std::max(body.max.y, place.y)}};
    static std::vector<Collider*> ground;  // keeps its memory between calls
    const auto isFree = [&](Vec2 way) {
        const auto inTheWay = std::ranges::find_if_not(ground, [&](const Collider* piece) {
            return isOutside({body.min + way, body.max + way}, place + way, *piece);
        });
        if (inTheWay == ground.end()) {
            return true;
        }
        std::swap(*inTheWay, ground.front());  // tested first next time, as it is probably in the way again
        return false;
    };
    FindGround(around, ground);
    if (isFree({})) {
        return place;
    }
    // Leaves out the directions that can't lead out of the piece of ground `inTheWay`. It is enough to check
    // the far end of each direction, because all pieces of ground are convex.
    const Collider& inTheWay = *ground.front();
    // the directions that lead out of the ground; static, to reuse its memory
    static std::vector<Vec2> open;
    open.clear();
    std::ranges::copy_if(ways, std::back_inserter(open), [&](Vec2 way) {
        const Vec2 end = way * farthest;
        return isOutside({body.min + end, body.max + end}, place + end, inTheWay);
    });
    FindGround({around.min - reach, around.max + reach}, ground);
    for (float away = kSearchStep; away <= farthest; away += kSearchStep) {
        for (const Vec2 way : open) {
            if (isFree(way * away)) {
                return place + way * away;
            }
        }
    }
    return std::nullopt;
}

// If a monster is inside rock, moves it one step towards the nearest free place. Returns false if there is no
// way out.
bool LeaveRock(Monster& monster, IsOutside* isOutside) {
    constexpr float kMaxSearchDistance = 1.5f,
                    kMaxStepLength = 0.06f;  // in units; small, so that the monster doesn't seem to jump
    const auto place = Outside(monster, monster.WorldPosition(), kMaxSearchDistance, kAllWays, isOutside);
    if (place) {
        monster.SetWorldPosition(host::MoveTowards(monster.WorldPosition(), *place, kMaxStepLength));
    }
    return place.has_value();
}

// Keeps a monster from moving into rock, which may be between the monster and its enemy. The monster slides
// along the rock, or stops if that isn't possible. Returns false if it had to stop.
bool StopAtRock(Monster& monster, Vec2 before, IsOutside* isOutside) {
    const Vec2 way = monster.WorldPosition() - before, speed = monster.Velocity();
    for (const Vec2 free : {Vec2{1, 1}, Vec2{1, 0}, Vec2{0, 1}}) {
        const Vec2 place = before + way * free;
        if (Outside(monster, place, 0, {}, isOutside)) {
            monster.SetWorldPosition(place);
            monster.SetVelocity(speed * free);
            return true;
        }
    }
    monster.SetVelocity({});
    monster.SetWorldPosition(before);
    return false;
}

void Fall(Monster& monster) {
    monster.SetGravityScale(1);
    monster.SetCollideWithSolid(true);
}

// --- Hovering ---

class FloatingInstance : public MovingMethodBase {
public:
    explicit FloatingInstance(const Floating& data, bool swims = false) : _data(data), _swims(swims) {}

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override {
        const bool canAct = monster.CanAct();
        monster.SetVelocity({});
        if (canAct) {
            monster.StopMoving = false;  // the attack that has stopped the monster may have been aborted
        }
        if (_data.OnlyMoveWhenCanAct ? canAct : !monster.StopMoving) {
            Glide(monster, delta, canAct, dt);
        }
        if (AvoidsWater(monster)) {
            RiseFromWater(monster);
        }
        StayBeforeRock(monster);
    }
    void ForceUpdate(Monster& monster, Vec2 delta, float dt) override { Glide(monster, delta, true, dt); }
    void UpdateControlled(Monster& monster) override {
        constexpr float kStunnedDrag = 0.93f;  // fraction of the speed that remains after each step
        monster.SetVelocity(monster.Velocity() * kStunnedDrag);
        StayBeforeRock(monster);
    }
    void Died(Monster& monster) override {
        if (_data.DieToFall) {
            Fall(monster);
        }
    }
    // Shows where the monster is, and the point to which its velocity leads.
    void DrawGizmos(const Monster& monster, GizmosList& gizmos) const override {
        gizmos.Draw(monster.WorldPosition());
        gizmos.Draw(monster.WorldPosition() + monster.Velocity());
    }

private:
    void Glide(Monster& monster, Vec2 delta, bool canAct, float dt) {
        PlayLoop(monster);
        monster.SetGravityScale(0);
        monster.SetCollideWithSolid(false);
        const Vec2 place = monster.WorldPosition();
        const Vec2 hover{monster.FaceToRight() ? _data.Offset.x : -_data.Offset.x, _data.Offset.y};
        Vec2 aside = _swims ? Vec2{} : AwayFromOthers(monster) + AwayFromHero(monster);
        aside.y = std::max(aside.y, 0.0f);  // the monster mustn't move into the ground
        const Vec2 wanted = VisibleWaypoint(monster, place + delta) + hover + aside;
        const Vec2 target = monster.MonsterData.SpellCards ? wanted : FreePlace(monster, wanted);
        const float seconds = _data.SmoothTime / SuperviseEffect::MovingSpeedScalar(monster);
        const Vec2 next = Smooth(place, target, _velocity, seconds, dt);
        if (canAct) {
            TurnToFoe(monster);
        }
        monster.SetVelocity(target - next);
        monster.SetWorldPosition(next);
    }

    // Three kinds of monsters can pass through rock: bosses, because their rooms are made for their flight;
    // friends of the hero, because they have to keep up with him; and monsters that chase the car in an
    // escort, because they come from under its road.
    bool PassesRock(const Monster& monster) const {
        return !_swims && (monster.isHeroFaction() || monster.MonsterData.SpellCards ||
                           monster.MonsterFormationUnit.OtherTarget);
    }

    // If rock is between the monster and the waypoint, an earlier waypoint is used. Otherwise the monster
    // would get stuck under a ledge around which its path leads.
    Vec2 VisibleWaypoint(const Monster& monster, Vec2 waypoint) const {
        constexpr size_t kLookAheadSteps = 2;
        if (PassesRock(monster) || monster.path.size() <= kLookAheadSteps) {
            return waypoint;
        }
        const PathFinder& finder = PathFinder::Instance();
        const bool isHidden = std::ranges::any_of(std::array{0.25f, 0.5f, 0.75f}, [&](float part) {
            return !finder.IsWalkable(host::Lerp(monster.WorldPosition(), waypoint, part), finder.Default);
        });
        return isHidden ? monster.path[kLookAheadSteps] : waypoint;
    }

    // Keeps the monster out of the rock, even if other code has moved it since its last step. If the monster
    // is inside rock, it comes out on the nearest side. If that is too far away, it flies on through the
    // rock.
    void StayBeforeRock(Monster& monster) {
        // In units. If a monster has moved farther than this since its last step, other code has put it
        // there. Then only its new position is checked for rock, not the way there.
        constexpr float kTeleportThreshold = 0.3f;
        if (PassesRock(monster)) {
            return;
        }
        IsOutside* const isOutside = _swims ? HasRoom : HasNearlyRoom;
        const bool leapt = !_before || (monster.WorldPosition() - *_before).Length() > kTeleportThreshold;
        const bool isFree = !leapt && StopAtRock(monster, *_before, isOutside);
        _before.reset();
        if (isFree || LeaveRock(monster, isOutside)) {
            _before = monster.WorldPosition();
        }
    }

    // Searches from `place` towards the enemy, and returns the first position that is outside of the ground.
    // If the enemy has dived, searches upwards for a position above the water. Isn't called for bosses with
    // spell cards: their rooms have enough space, and a boss who came nearer to the hero would block his way.
    Vec2 FreePlace(const Monster& monster, Vec2 place) const {
        constexpr int kMaxTriesUp = 20, kMaxTriesToFoe = 8;
        constexpr Vec2 kStepUp{0, 0.2f};  // in units
        const Vec2 foe = TargetOf(monster), half{0, monster.Defensive->Bounds().Size().y / 2};
        const bool dived = AvoidsWater(monster) && quastel::WaterChecker::Check(foe);
        const Vec2 way = dived ? kStepUp : (foe + half - place) / kMaxTriesToFoe;
        for (int i = 0; i < (dived ? kMaxTriesUp : kMaxTriesToFoe); ++i) {
            const std::optional<Vec2> free = Outside(monster, place, half.y, kStraight, HasRoom);
            if (free && !(dived && quastel::WaterChecker::Check(*free))) {
                return *free;
            }
            place += way;
        }
        return place;
    }

    // Hostile monsters that hover stay above the water, so the hero can dive to get away from them. His
    // allies can follow him into the water.
    bool AvoidsWater(const Monster& monster) const { return !_swims && !monster.isHeroFaction(); }
    static void RiseFromWater(Monster& monster) {
        constexpr float kHeightAboveWater = 0.3f, kMinRiseStep = 0.1f;  // in units, and in units per step
        const Vec2 place = monster.WorldPosition();
        if (const Collider* water = quastel::WaterChecker::Check(place - Vec2{0, kHeightAboveWater})) {
            const float dry = water->Bounds().max.y + kHeightAboveWater;
            const float rises =
                std::max(kMinRiseStep, (dry - place.y) / 2);  // always more than the monster sinks per step
            monster.SetWorldPosition({place.x, std::min(dry, place.y + rises)});
        }
    }

    void PlayLoop(Monster& monster) {
        if (_data.AnimationClipLoop.empty()) {
            return;
        }
        if (!_clip) {
            _clip = monster.FindClip(_data.AnimationClipLoop);
        }
        const MonsterAsset& asset = monster.Asset;
        const bool atRest = monster.Graph->IsActive(asset.Idle, 0) || monster.Graph->IsActive(asset.Move, 0);
        if (_clip && atRest && !_playable.IsPlaying()) {
            _playable = monster.Play(_clip);
        }
    }

    // Turns the monster towards its enemy even while it moves away from him, because it can only attack
    // forwards.
    void TurnToFoe(Monster& monster) {
        constexpr float kMinDistanceBehind = 0.1f;  // in units
        if (!monster.Asset.TurnAround) {
            monster.FaceToTarget(0);
            return;
        }
        const float ahead = TargetOf(monster).x - monster.WorldPosition().x;
        const bool looksAway = monster.FaceToRight() == (ahead <= 0);
        if (looksAway && std::abs(ahead) >= kMinDistanceBehind && !_turningAround.IsPlaying()) {
            _turningAround = monster.PlayOnce(monster.Asset.TurnAround);
        }
    }

    const Floating& _data;
    const bool _swims;
    Vec2 _velocity;
    std::optional<Vec2> _before;  // position after the last step; null if the monster was inside rock then
    const Clip* _clip = nullptr;
    ClipPlayer _playable, _turningAround;
};

// --- Swimming ---

class FloatingInWaterInstance : public MovingMethodBase {
public:
    explicit FloatingInWaterInstance(const FloatingInWater& data) : _floating(data.Floating, true) {}
    ~FloatingInWaterInstance() override { StopDrifting(); }

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override {
        const bool inWater = quastel::WaterChecker::Check(monster.WorldPosition());
        if (std::exchange(monster.InWater, inWater) != inWater) {
            quastel::WaterCheckerManager::Splash(monster.WorldPosition());
        }
        if (inWater) {
            _floating.FixedUpdate(monster, delta, dt);
            monster.SetCollideWithSolid(false);
        } else {
            LeaveRock(monster, HasRoom);
            Flop(monster, dt);
        }
    }
    // Moves the monster while it is stunned. Otherwise a monster that is stunned during a dash would continue
    // through the rock.
    void UpdateControlled(Monster& monster) override {
        if (quastel::WaterChecker::Check(monster.WorldPosition())) {
            _floating.UpdateControlled(monster);
        } else {
            Fall(monster);
        }
    }

    void DyingUpdate(Monster& monster, float dt) override {
        constexpr float kRisingAcceleration = 1, kDrag = 0.72f;
        const bool inWater = quastel::WaterChecker::Check(monster.WorldPosition());
        const Vec2 pull{0, inWater ? kRisingAcceleration : host::Gravity().y};
        monster.SetVelocity((monster.Velocity() + pull * dt) * kDrag);
        monster.SetWorldPosition(monster.WorldPosition() + monster.Velocity() * dt);
    }

    void Died(Monster& monster) override {
        StopDrifting();
        _drifting = std::make_shared<DyingInWaterFx>(monster, *this);
        BattleManager2Component::UpdateList.push_back(_drifting);
    }
    void Revived(Monster&) override { StopDrifting(); }
    void DrawGizmos(const Monster& monster, GizmosList& gizmos) const override {
        _floating.DrawGizmos(monster, gizmos);
    }

private:
    // Updates the movement of dead monsters, because the battle only updates living ones.
    class DyingInWaterFx : public IUpdate {
    public:
        DyingInWaterFx(Monster& monster, FloatingInWaterInstance& mover) : _monster(monster), _mover(mover) {}
        void Update(float dt) override {
            if (_monster && _monster->IsValid()) {
                _mover.DyingUpdate(*_monster, dt);
            }
        }

    private:
        Ref<Monster> _monster;
        FloatingInWaterInstance& _mover;
    };

    void StopDrifting() {
        std::erase(BattleManager2Component::UpdateList, _drifting);
        _drifting = nullptr;
    }

    void Flop(Monster& monster, float dt) {
        Fall(monster);
        if (!monster.ToChangeDirection) {  // false while an attack still moves the monster
            LieDown(monster);
        }
        _jumpingCounter -= dt;
        if (_jumpingCounter < 0 && monster.IsGrounded) {
            monster.FaceToTarget(0);
            _jumpingCounter = host::RandomValue();
            monster.SetVelocity({host::RandomValue() - 0.5f, 1});
        }
    }

    // Turns the monster back to a horizontal position. After a jump onto land, it lies on its nose and
    // couldn't detect the ground.
    static void LieDown(Monster& monster) {
        constexpr float kRemainingTilt = 0.85f;  // fraction of the tilt that remains after each step
        const Vec3 angles = monster.RotatingRoot->LocalAngles();
        monster.RotatingRoot->SetLocalAngles(
            {0, angles.y, std::remainder(angles.z, 360.0f) * kRemainingTilt});
    }

    FloatingInstance _floating;
    std::shared_ptr<IUpdate> _drifting;
    float _jumpingCounter = 0;  // seconds until the next jump on land
};

// --- Crawling ---

class WallClimberInstance : public MovingMethodBase {
public:
    explicit WallClimberInstance(const WallClimber& data)
        : _data(data),
          _feelers{{{0.6f, 0},
                    {0.5f, -data.DistanceToGround},
                    {0.2f, -data.DistanceToGround},
                    {-0.1f, -1.5f * data.DistanceToGround},
                    {-0.2f, -data.DistanceToGround},
                    {-0.3f, -data.DistanceToGround},
                    {-0.5f, -data.DistanceToGround}}} {}

    const IPathfinderContext* PathfinderContext() const override { return &_data; }

    void FixedUpdate(Monster& monster, Vec2 delta, float dt) override {
        // In units; the monster only turns around if its target is farther than this to one side.
        constexpr float kTurnThreshold = 0.3f;
        if (monster.IsDead()) {
            return;
        }
        monster.FaceToTarget(kTurnThreshold);
        const float facing = monster.FaceToRight() ? 0.0f : 180.0f;
        Vec2 surface;
        if (Feel(monster, surface)) {
            Crawl(monster, surface, delta, facing, dt);
        } else {
            Fall(monster);
            monster.RotatingRoot->SetLocalAngles({0, facing, host::RandomRange(-1.0f, 1.0f)});
        }
    }
    void UpdateControlled(Monster& monster) override { Fall(monster); }
    void DyingUpdate(Monster& monster, float) override { Fall(monster); }
    void Died(Monster& monster) override { Fall(monster); }
    // Shows the points at which the monster's feelers touch something.
    void DrawGizmos(const Monster& monster, GizmosList& gizmos) const override {
        const Hits hits = Touch(monster);
        for (size_t i = 0; i < hits.size(); ++i) {
            if (hits[i]) {
                gizmos.Draw(fmt::format("{}_{}", i, hits[i].Hit->Owner().Name()), hits[i].Point);
            }
        }
    }

private:
    static constexpr float kArrivalDistanceSquared = 0.01f;  // square units

    static constexpr size_t kFeelerCount = 7;
    using Hits = std::array<RayHit, kFeelerCount>;

    Hits Touch(const Monster& monster) const {
        std::array<Vec2, kFeelerCount> ways;
        for (size_t i = 0; i < kFeelerCount; ++i) {
            const Vec2 way = monster.RotatingRoot->World().Direction(_feelers[i]).XY();
            ways[i] = way.Normalized() * _feelers[i].Length();
        }
        Hits hits;
        host::CastRays(monster.RotatingRoot->Position().XY(), ways, hits, GroundFilter);
        return hits;
    }

    // Returns true if at least two of the feelers that reach down touch something. `surface` is the direction
    // in which the monster can crawl: from the rearmost point that is touched to the foremost one.
    bool Feel(const Monster& monster, Vec2& surface) const {
        Vec2 first, last;
        int count = 0;
        const Hits hits = Touch(monster);
        for (const RayHit& hit : std::span(hits).subspan<1>()) {
            if (hit && hit.Hit != monster.MovingCollider) {
                first = count == 0 ? hit.Point : first;
                last = hit.Point;
                ++count;
            }
        }
        surface = first - last;
        return count >= 2;
    }

    void Crawl(Monster& monster, Vec2 surface, Vec2 delta, float facing, float dt) {
        // seconds; fraction of the remaining distance in each step
        constexpr float kTurnTime = 0.2f, kApproachFraction = 0.2f;
        constexpr float kProbeDistance = 0.04f;  // how far ahead the monster checks for ground, in units
        monster.SetGravityScale(0);
        monster.SetCollideWithSolid(false);
        const Vec2 ahead = monster.WorldPosition() + surface.Normalized() * kProbeDistance;
        if (surface.LengthSquared() < kArrivalDistanceSquared || IsInGround(ahead)) {
            surface = delta;
        }
        const float degree = redev::Degree(LiesOnBack(monster, surface.Normalized()) ? -surface : surface);
        _currentZ = host::SmoothAngle(_currentZ, facing == 0 ? degree : 180 - degree, _velZ, kTurnTime, dt);
        monster.RotatingRoot->SetLocalAngles({0, facing, _currentZ});
        const Vec2 way = surface.Normalized();
        const float room = Dot(AwayFromOthers(monster), way);
        float pace = 0;
        if (const auto home = PlaceInCrowd(monster)) {
            pace = std::clamp(Dot(*home, way) + std::clamp(room, -1.0f, 1.0f), -1.0f, 1.0f);
        } else if (delta.LengthSquared() < kArrivalDistanceSquared) {
            monster.SetWorldPosition(monster.WorldPosition() + delta * kApproachFraction);
        } else {
            pace = SpeedFactorInCrowd(room);
        }
        // The monster doesn't collide with solid things, so `LeaveRock` keeps it out of the rock.
        monster.SetVelocity(way * (_data.Speed * pace));
        LeaveRock(monster, HasAir);
        constexpr float kMinWalkingPace = 0.15f;  // as a fraction of the normal speed
        Show(monster, std::abs(pace) > kMinWalkingPace ? monster.Asset.Move : monster.Asset.Idle);
    }

    // Returns the way to the monster's place in the formation. Returns null if this place is far away, or if
    // the monster isn't in a crowd. In a crowd each climber stays at its place. If all ran to and fro around
    // their enemy, the player couldn't tell them apart.
    static std::optional<Vec2> PlaceInCrowd(const Monster& monster) {
        constexpr float kCrowdDistance = 1.5f, kMinCrowdHalfWidth = 2;  // units
        const MonsterFormation& formation = MonsterFormation::Instance();
        const Vec2 way = monster.MonsterFormationUnit.MovingTarget - monster.WorldPosition();
        const bool isRight = std::ranges::count(formation.Right(), &monster.MonsterFormationUnit) > 0;
        const size_t count = (isRight ? formation.Right() : formation.Left()).size();
        const bool isCrowd =
            monster.Defensive->Bounds().Size().x * static_cast<float>(count) > 2 * kMinCrowdHalfWidth;
        return isCrowd && way.LengthSquared() < kCrowdDistance * kCrowdDistance ? std::optional(way)
                                                                                : std::nullopt;
    }

    // Returns true if the monster's back would be in the wall when it crawls forwards. In that case it crawls
    // backwards.
    static bool LiesOnBack(const Monster& monster, Vec2 way) {
        constexpr float kBodyRadius = 0.15f;  // in units
        const Vec2 up = monster.FaceToRight() ? Vec2{-way.y, way.x} : Vec2{way.y, -way.x};
        return IsInGround(monster.WorldPosition() + up * kBodyRadius);
    }

    // Plays the clip for walking or standing, but doesn't interrupt an attack or a turn.
    static void Show(Monster& monster, const Clip* gait) {
        const MonsterAsset& asset = monster.Asset;
        const Clip* other = gait == asset.Idle ? asset.Move : asset.Idle;
        if (gait && other && monster.Graph->IsActive(other, 0)) {
            monster.Play(gait);
        }
    }

    const WallClimber& _data;
    // Offsets of the feelers from the monster's middle. The first feeler points forwards and is only drawn
    // for developers. The others reach down, sorted from front to back.
    const std::array<Vec2, kFeelerCount> _feelers;
    float _currentZ = 0, _velZ = 0;  // tilt in degrees, and its change in degrees per second
};

}  // namespace

std::shared_ptr<MovingMethodBase> Floating::CreateMovingMethod() const {
    return std::make_shared<FloatingInstance>(*this);
}

void Floating::AddNeeds(MonsterNeeds& needs) const {
    needs.AddClip(AnimationClipLoop);
}

std::shared_ptr<MovingMethodBase> FloatingInWater::CreateMovingMethod() const {
    return std::make_shared<FloatingInWaterInstance>(*this);
}

std::shared_ptr<MovingMethodBase> WallClimber::CreateMovingMethod() const {
    return std::make_shared<WallClimberInstance>(*this);
}

bool WallClimber::IsWalkable(const PathfinderCell& cell) const {
    return cell.HeightFromGround == 1 || cell.LeftDistanceFromWall == 0 || cell.RightDistanceFromWall == 0;
}

}  // namespace pellorin
