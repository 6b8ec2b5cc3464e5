/*
 * Calculates angles, positions, countdowns and throws. Most results depend on the arguments alone,
 * but FreeDistance and the throw also ask the physics for walls and gravity, and the pointer
 * functions read the mouse. The countdowns keep no state here: the caller owns the counter and
 * passes it in again. Positions on a page go through OnScreen, which scales them to the size of
 * the parent rectangle.
 */
#include "framework/geometry.h"

#include <algorithm>

#include "framework/layers.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"
#include "host/ui/rect.h"

namespace redev {
namespace {

// Converts a point on the screen to a position in a rectangle that fills the screen.
Vec2 OnScreen(Vec2 point, const Rect& filling) {
    Vec2 size = filling.Size();
    return {size.x * point.x / kScreenSize.x, size.y * point.y / kScreenSize.y};
}

}  // namespace

float Degree(Vec2 vector) {
    return std::atan2(vector.y, vector.x) * kRadToDeg;
}

Vec2 Rotate(Vec2 vector, float degree) {
    float angle = degree * kDegToRad + std::atan2(vector.y, vector.x);
    return Vec2{std::cos(angle), std::sin(angle)} * vector.Length();
}

float SignedAngle(Vec2 from, Vec2 to) {
    constexpr float kMinLength = 1e-15f;
    float lengths = std::sqrt(from.LengthSquared() * to.LengthSquared());
    if (lengths < kMinLength) {
        return 0;
    }
    // Rounding can push the quotient slightly above 1, for which acos returns NaN, so it is
    // clamped first.
    float angle = std::acos(std::clamp(Dot(from, to) / lengths, -1.0f, 1.0f)) * kRadToDeg;
    return Cross(from, to) < 0 ? -angle : angle;
}

Vec3 MirrorEulerAngles(Vec2 direction, bool faceToRight) {
    // The half turn around the y axis reverses the sense of the z angle, so the arguments are
    // swapped: {-1, 1} gives 45, and the mirrored sprite points up to the left.
    return faceToRight ? Vec3{0, 0, SignedAngle({1, 0}, direction)}
                       : Vec3{0, 180, SignedAngle(direction, {-1, 0})};
}

Vec3 rotateVec(Vec3 vector, Vec3 axis, float theta) {
    float squared = axis.LengthSquared();
    Vec3 along = squared > 0 ? axis * (Dot(vector, axis) / squared) : Vec3{};
    Vec3 across = vector - along;
    Vec3 side = Cross(vector, axis).Normalized();
    return along + across * std::cos(theta) + side * (across.Length() * std::sin(theta));
}

Vec2 GetNearest(std::span<const Vec2> list, Vec2 from) {
    auto nearest =
        std::ranges::min_element(list, {}, [from](Vec2 place) { return (place - from).LengthSquared(); });
    return nearest == list.end() ? from : *nearest;
}

Vec2 Clamp(Vec2 point, Vec2 smallTopRight, Vec2 smallBottomLeft, Vec2 topRight, Vec2 bottomLeft) {
    Vec2 least = bottomLeft + (point - smallBottomLeft);
    Vec2 most = topRight - (smallTopRight - point);
    // The limits are applied in opposite orders for x and y. This matters only if `least` is
    // greater than `most`: x then ends at `most`, and y at `least`.
    return {std::min(std::max(point.x, least.x), most.x), std::max(std::min(point.y, most.y), least.y)};
}

float FreeDistance(Vec2 from, Vec2 side, float way) {
    constexpr float kMinWallCosine = 0.9f;
    static std::vector<RayHit> hits;  // static, to reuse its memory
    hits.clear();
    CastRay(from, side, way, hits, GroundFilter);
    // Takes the first match, so the hits must be in order of distance. `side` must have the length
    // 1, because the product is then the cosine of the angle: 0.9 allows about 26 degrees.
    const auto wall = std::ranges::find_if(hits, [side](const RayHit& hit) {
        const auto* plank = hit.Hit->Owner().Get<OneWayPlatform>();
        return std::abs(Dot(hit.Normal, side)) > kMinWallCosine && !(plank && plank->OneWay);
    });
    return wall == hits.end() ? way : wall->Distance;
}

bool IsTimesUp(float& counter, float dt) {
    if (counter <= 0) {
        return false;
    }
    counter -= dt;
    return counter <= 0;
}

bool IsTimesUpLoop(float& counter, float cooldownDuration, float dt) {
    counter -= dt;
    if (counter > 0) {
        return false;
    }
    // With 0.1 left, a cooldown of 1 and a step of 0.3, the counter falls to -0.2 and starts again
    // at 0.8.
    counter += cooldownDuration;
    return true;
}

bool RepeatCounterUpdate(float& counter, float duration, float dt) {
    counter -= dt;
    if (counter > 0) {
        return false;
    }
    counter = duration;
    return true;
}

Vec3 CalculateInitialVelocity(Vec3 start, Vec3 end, float upForce, float timescale) {
    constexpr float kMinDistance = 1e-5f;
    float gravity = Gravity().y;
    float rising = -upForce / gravity;
    float top = upForce * rising + 0.5f * gravity * rising * rising - (end.y - start.y);
    // With gravity -10, `upForce` 5 and equal heights, rising takes 0.5 s, `top` is 1.25, and
    // falling takes another 0.5 s. If the target is above the peak, `top` is negative, and
    // std::abs prevents NaN.
    float falling = std::sqrt(std::abs(2 * top / gravity));
    float flight = (rising + falling) / timescale;

    Vec3 way = dVecY(end, start);
    return way.Length() > kMinDistance ? Vec3{way.x / flight, upForce, way.z / flight} : Vec3{0, upForce, 0};
}

void WorldToLocalScaledAnchoredPosition(Vec3 worldPosition, const Camera& camera, Rect& target,
                                        const Rect& parent) {
    target.SetAnchor({0, 0});
    target.SetAnchoredPosition(OnScreen(camera.WorldToScreen(worldPosition), parent));
}

Vec2 MousePositionToAnchoredPosition(const Rect& parent) {
    return OnScreen(MousePlace(), parent);
}

Ray MousePositionRay(const Camera& camera) {
    Vec3 origin = camera.ScreenToWorld(MousePlace());
    // The ray starts at the camera's own depth, whatever depth ScreenToWorld returns.
    origin.z = camera.Owner().Position().z;
    return {origin, camera.Owner().Rotation() * Vec3{0, 0, 1}};
}

}  // namespace redev
