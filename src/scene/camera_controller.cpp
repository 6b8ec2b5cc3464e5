#include "scene/camera_controller.h"

#include <algorithm>

#include "components/camera_prisoner.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "scene/exits.h"
#include "scene/interactables.h"
#include "world/interactable.h"

namespace redev::quastel {
namespace {

constexpr float kForcedFollowFraction = 0.1f;  // part of the way to the hero that each ForceUpdate covers
constexpr float kTurnTime = 0.5f;              // seconds
constexpr float kMaxStandingSpeed = 0.1f, kFallingSpeed = -1;  // units per second
constexpr float kMaxAttackInterval = 0.6f;                     // seconds between two attacks of a series
constexpr float kTimeAfterAttack = 1.4f;  // seconds after an attack during which the view doesn't look down
// Units; if there is no ground at this distance in front of the hero, he is standing at an edge.
constexpr float kEdgeDistance = 0.4f;
constexpr float kMinDropHeight = 1.6f;  // units; after a smaller drop the ground is already in view
constexpr float kViewSmoothTime = 0.5f, kUsualSmoothTime = 1.2f;  // seconds
// units; with a greater difference in height the ground doesn't count as level
constexpr float kSteepHeight = 1;
constexpr float kWallDistance = 2.5f;  // units from a wall at which the view starts to move back
// units above the hero's centre; lower obstacles don't count as walls
constexpr float kObstacleHeight = 1.3f;

bool HasGround(Vec2 from, float depth) {
    return static_cast<bool>(CastRay(from, {0, -1}, depth, GroundFilter));
}

// Returns how far the view should be ahead of the hero, as a factor for `Ahead`. The factor is 1 if there is
// no wall. Near a wall it is smaller, because there is less to see, and directly at the wall it is negative.
float ShareAhead(Vec2 place, float side) {
    constexpr float kCeilingMargin = 0.1f;
    const RayHit ceiling = CastRay(place, {0, 1}, kObstacleHeight + kCeilingMargin, GroundFilter);
    const Vec2 above =
        place + Vec2{0, ceiling ? std::max(ceiling.Distance - kCeilingMargin, 0.0f) : kObstacleHeight};
    const RayHit wall = CastRay(above, {side, 0}, kWallDistance, GroundFilter);
    return wall && CastRay(place, {side, 0}, kWallDistance, GroundFilter)
               ? 2 * wall.Distance / kWallDistance - 1
               : 1;
}

// Returns true if the ground ends in front of the hero. Walls and the end of the stage don't count, because
// he can't go down there.
bool IsEdge(Vec2 place, float side) {
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    const Vec2 ahead = place + Vec2{side * kEdgeDistance, 0};
    return !CastRay(place, {side, 0}, kEdgeDistance + 0.1f, GroundFilter) &&
           !HasGround(ahead, kMinDropHeight) &&
           !(room && (ahead.x < room->BottomLeft.x || ahead.x > room->TopRight.x));
}

// Returns true if the hero stands at something that he can use. The view shouldn't look down then.
bool StandsAtSomething() {
    const pellorin::Interactables* things = pellorin::Interactables::Current;
    return (things && things->LastInteractable()) || Interactable::Current;
}

// Returns true if the hero is attacking.
bool IsAttacking(const HeroManager& hero) {
    return hero.HeroAnimationGraph && hero.HeroAnimationGraph->Attack.IsPlaying();
}

// Returns true if the hero stands still on the ground. Lifts and moving platforms don't count.
bool StandsStill(const HeroManager& hero) {
    return HeroManager::IsGrounded() && hero.Velocity().Length() < kMaxStandingSpeed && !hero.StickedOnGround;
}

}  // namespace

void CameraController::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("PaddingY", PaddingY).Add("Lerping", Lerping).Add("Clamper", Clamper);
    fields.Add("Rise", Rise).Add("Ahead", Ahead).Add("Down", Down);
    fields.Add("GlideSeconds", GlideSeconds);
}

void CameraController::LateUpdate(float dt) {
    if (Target) {
        Position = Target->Position().XY();
    }
    _position.x = Lerp(_position.x, Position.x, Lerping);
    const HeroManager* hero = HeroManager::Instance.Get();
    _standingTime = !hero                ? 0
                    : IsAttacking(*hero) ? -kTimeAfterAttack
                    : StandsStill(*hero) ? _standingTime + dt
                                         : std::min(_standingTime + dt, 0.0f);
    const Vec2 way = WayAhead();
    FollowHeight(dt, way.y < 0);
    if (std::exchange(_hasArrived, false)) {
        _ahead = way;
    }
    _ahead = Smooth(_ahead, way, _aheadSpeed, kTurnTime, dt);
    StayInRoom();
    const Vec2 follows = Middle() - _aside;
    _aside = Smooth(_aside, FixedPlace.value_or(follows) - follows, _asideSpeed, kViewSmoothTime, dt);
    Place(dt);
}

// Updates the height of the view. On level ground the camera is higher than the hero, because there is little
// to see below him. On slopes, in shafts and between platforms he is in the middle, because the player must
// see as much below him as above.
void CameraController::FollowHeight(float dt, bool looksDown) {
    const HeroManager* hero = HeroManager::Instance.Get();
    float level = looksDown ? 0 : 1;
    if (hero && Target.Get() == &hero->Owner()) {
        const float jump = HeroManager::IsGrounded() || hero->InWater() ? 0 : kMinDropHeight;
        _stood = std::clamp(_stood, Position.y - jump, Position.y + jump);
        _position.y = Smooth(_position.y, _stood, _stoodSpeed, kViewSmoothTime, dt);
        _usual = Smooth(_usual, _stood, _usualSpeed, kUsualSmoothTime, dt);
        level *= 1 - Clamp01(std::abs(_stood - _usual) / kSteepHeight);
    }
    _position.y = std::clamp(_position.y, Position.y - PaddingY, Position.y + PaddingY);
    _rise = Smooth(_rise, Rise * level, _riseSpeed, kViewSmoothTime, dt);
}

// Returns how far the view is ahead of the hero. It looks down when he falls deeper than after a jump, or
// when he waits at an edge or holds the down key. It looks up in a lift. The down key doesn't count directly
// after an attack, because some attacks use it, too.
Vec2 CameraController::WayAhead() const {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || Target.Get() != &hero->Owner()) {
        return {};
    }
    const Vec2 place = hero->WorldPosition(), speed = hero->Velocity();
    const float side = hero->FacesRight() ? 1.0f : -1.0f;
    const bool waits = _standingTime > kMaxAttackInterval &&
                       (keys::Press(InputName::Down) || (!StandsAtSomething() && IsEdge(place, side)));
    const bool falls =
        !HeroManager::IsGrounded() && speed.y < kFallingSpeed && !HasGround(place, kMinDropHeight);
    const bool down = !FixedPlace && (waits || falls);
    const bool rides =
        HeroManager::IsGrounded() && std::abs(speed.x) < kMaxStandingSpeed && speed.y > kMaxStandingSpeed;
    return {side * Ahead * ShareAhead(place, side), down ? -Down : rides ? Down : 0};
}

// Returns the position closest to `middle` at which the whole view is inside the room. If the room is smaller
// than the view, the view is aligned with the right and bottom edges of the room.
Vec2 CameraController::ClampToRoom(Vec2 middle) const {
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    if (!room || !Clamper) {
        return middle;
    }
    const Vec2 half = (Clamper->TopRight() - Clamper->BotttomLeft()) * 0.5f;
    return {std::min(std::max(middle.x, room->BottomLeft.x + half.x), room->TopRight.x - half.x),
            std::max(std::min(middle.y, room->TopRight.y - half.y), room->BottomLeft.y + half.y)};
}

void CameraController::StayInRoom() {
    const Vec2 rise{0, _rise};
    _position = ClampToRoom(_position + rise) - rise;
}

Vec2 CameraController::Middle() const {
    return ClampToRoom(_position + Vec2{0, _rise} + _ahead) + _aside;
}

// Moves the view. During a glide the view first continues its earlier movement, and then gradually turns
// towards its new position.
void CameraController::Place(float dt) {
    const Vec2 from = Owner().Position().XY(), to = Middle();
    _glides = std::max(_glides - dt, 0.0f);
    if (_glides > 0) {
        const float left = _glides / GlideSeconds;
        _before += _speed * dt;
        Owner().SetPosition(Lerp(to, _before, left * left * (3 - 2 * left)));
        return;
    }
    Owner().SetPosition(to);
    _speed = dt > 0 ? (to - from) / dt : Vec2{};
}

void CameraController::GlideToTarget() {
    _glides = GlideSeconds;
    _before = Owner().Position().XY();
}

void CameraController::Teleport(float x, float y, float z) {
    _hasArrived = true;
    _aheadSpeed = {};
    _position = Position = {x, y};
    _stood = _usual = y;
    _rise = Rise;
    _stoodSpeed = _usualSpeed = _riseSpeed = _glides = 0;
    Owner().SetPosition({x, y + Rise, z});
}

void CameraController::ForceUpdate() {
    if (IHero* hero = IHero::Instance.Get()) {
        _position = Lerp(_position, hero->WorldPosition(), kForcedFollowFraction);
        StayInRoom();
        Owner().SetPosition(Middle());
    }
    if (Clamper) {
        Clamper->Refresh();
        const IHero* hero = IHero::Instance.Get();
        if (hero && Clamper->InRange(hero->WorldPosition())) {
            pellorin::QuickTeleportTo::ExitTeleportingMode();
        }
    }
}

}  // namespace redev::quastel
