/*
 * Moves values, points and angles towards a target, either smoothly like a damped spring or by a
 * fixed step, and turns directions. The smooth functions share `Follow`, which keeps its state in
 * the caller's `velocity`, so the same variable must be passed again in the next frame. The
 * functions for angles first reduce the way to the shorter turn with `DeltaAngle`, which builds on
 * `Repeat`, and then use the functions for plain numbers or a simple blend.
 */
#include "host/base/smooth.h"

namespace host {

namespace {

constexpr float kShortestSmoothing = 0.0001f;  // in seconds; not 0, because `Follow` divides by it

float LengthOf(float v) {
    return std::abs(v);
}
float LengthOf(Vec2 v) {
    return v.Length();
}
float LengthOf(Vec3 v) {
    return v.Length();
}
float DotOf(float a, float b) {
    return a * b;
}
float DotOf(Vec2 a, Vec2 b) {
    return Dot(a, b);
}
float DotOf(Vec3 a, Vec3 b) {
    return Dot(a, b);
}

template <class T>
T Follow(T current, T target, T& velocity, float seconds, float dt, float maxSpeed) {
    if (dt <= 0) {
        return current;
    }
    seconds = std::max(seconds, kShortestSmoothing);
    float omega = 2 / seconds;
    // The exact value for a spring is exp(-x). This fraction is close to it, and also works for long steps.
    float x = omega * dt;
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);

    // Limits the speed. If the target is too far away, uses a nearer one in the same direction.
    T away = current - target;
    // With maxSpeed 5 and seconds 0.5 the farthest distance is 2.5, so a target that is 10 away
    // pulls as if it were 2.5 away.
    float distance = LengthOf(away), farthest = maxSpeed * seconds;
    if (distance > farthest) {
        away = away * (farthest / distance);
    }
    T nearTarget = current - away;
    T pull = (velocity + away * omega) * dt;
    T result = nearTarget + (away + pull) * decay;
    velocity = (velocity - pull * omega) * decay;

    // The product is positive if the result lies beyond the real target, as seen from `current`.
    // Then the value stops on the target, and the velocity is cleared so that it doesn't swing
    // past in the next frame.
    if (DotOf(target - current, result - target) > 0) {
        velocity = T{};
        return target;
    }
    return result;
}

template <class V>
V StepTowards(V current, V target, float step) {
    V way = target - current;
    float distance = way.Length();
    // With a negative step the first test is false even at the target. The second one then
    // prevents a division by zero.
    return distance <= step || distance == 0 ? target : current + way * (step / distance);
}

}  // namespace

float Smooth(float current, float target, float& velocity, float seconds, float dt, float maxSpeed) {
    return Follow(current, target, velocity, seconds, dt, maxSpeed);
}
Vec2 Smooth(Vec2 current, Vec2 target, Vec2& velocity, float seconds, float dt, float maxSpeed) {
    return Follow(current, target, velocity, seconds, dt, maxSpeed);
}
Vec3 Smooth(Vec3 current, Vec3 target, Vec3& velocity, float seconds, float dt, float maxSpeed) {
    return Follow(current, target, velocity, seconds, dt, maxSpeed);
}
float SmoothAngle(float current, float target, float& velocity, float seconds, float dt, float maxSpeed) {
    // The result can leave the range from 0 to 360: from 350 towards 10 it moves to 370.
    return Smooth(current, current + DeltaAngle(current, target), velocity, seconds, dt, maxSpeed);
}

float MoveTowards(float current, float target, float step) {
    float way = target - current;
    if (std::abs(way) <= step) {
        return target;
    }
    return way < 0 ? current - step : current + step;
}
Vec2 MoveTowards(Vec2 current, Vec2 target, float step) {
    return StepTowards(current, target, step);
}
Vec3 MoveTowards(Vec3 current, Vec3 target, float step) {
    return StepTowards(current, target, step);
}
float MoveTowardsAngle(float current, float target, float step) {
    float way = DeltaAngle(current, target);
    // If the target is near enough, returns `target` itself, because `current + way` could differ from it by
    // 360 degrees.
    return std::abs(way) <= step ? target : MoveTowards(current, current + way, step);
}

float DeltaAngle(float from, float to) {
    // From 350 to 10 `Repeat` makes 20 out of -340. From 10 to 350 it gives 340, which becomes
    // -20.
    float turn = Repeat(to - from, 360);
    return turn > 180 ? turn - 360 : turn;
}
float LerpAngle(float from, float to, float t) {
    return from + DeltaAngle(from, to) * Clamp01(t);
}

float Repeat(float value, float length) {
    float rest = value - std::floor(value / length) * length;
    // For a tiny negative value the rest can round up to `length` itself, which must not be
    // returned, so it becomes 0.
    return rest >= length ? 0 : std::max(rest, 0.0f);
}
float PingPong(float value, float length) {
    // With length 3 the value 4 gives 3 - |4 - 3| = 2, so it is already on its way back.
    return length - std::abs(Repeat(value, length * 2) - length);
}

Vec3 SlerpDirection(Vec3 from, Vec3 to, float t) {
    t = Clamp01(t);
    float fromLength = from.Length(), toLength = to.Length();
    Vec3 start = from.Normalized(), end = to.Normalized();
    // A vector that is almost zero has no direction to turn, so the two are blended in a straight
    // line.
    if (start == Vec3{} || end == Vec3{}) {
        return Lerp(from, to, t);
    }
    float cosine = std::clamp(Dot(start, end), -1.0f, 1.0f);
    float length = fromLength + (toLength - fromLength) * t;
    // A direction at a right angle to `start`, on the side of `end`.
    Vec3 side = (end - start * cosine).Normalized();
    // No side is left if both directions are the same or opposite. The same direction needs only
    // the new length; for opposite ones any right angle will do.
    if (side == Vec3{}) {
        if (cosine > 0) {
            return start * length;
        }
        // The axis must not be almost parallel to `start`, or the cross product would be close to
        // zero. For vectors with z = 0 it is the z axis, so the half turn stays in the plane and
        // the Vec2 version loses nothing.
        Vec3 axis = std::abs(start.z) < 0.9f ? Vec3{0, 0, 1} : Vec3{0, 1, 0};
        side = Cross(axis, start).Normalized();
    }
    float angle = std::acos(cosine) * t;
    return (start * std::cos(angle) + side * std::sin(angle)) * length;
}
Vec2 SlerpDirection(Vec2 from, Vec2 to, float t) {
    return SlerpDirection(Vec3(from), Vec3(to), t).XY();
}

}  // namespace host
