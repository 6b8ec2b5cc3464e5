#pragma once

#include <limits>

#include "host/base/math.h"

// Functions that move a value towards a target, a little in each frame, and functions for values that repeat,
// such as angles. Angles are in degrees, and turn to the target by the shorter way.
namespace host {

inline constexpr float kNoSpeedLimit = std::numeric_limits<float>::infinity();

// Moves towards a target like a critically damped spring. It arrives after about `seconds`, and never goes
// past the target. The caller must store `velocity` between two calls. If `dt` is 0, nothing changes.
float Smooth(float current, float target, float& velocity, float seconds, float dt,
             float maxSpeed = kNoSpeedLimit);
Vec2 Smooth(Vec2 current, Vec2 target, Vec2& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
Vec3 Smooth(Vec3 current, Vec3 target, Vec3& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
float SmoothAngle(float current, float target, float& velocity, float seconds, float dt,
                  float maxSpeed = kNoSpeedLimit);

// Moves by at most `step` towards the target. If `step` is negative, moves away from it.
float MoveTowards(float current, float target, float step);
Vec2 MoveTowards(Vec2 current, Vec2 target, float step);
Vec3 MoveTowards(Vec3 current, Vec3 target, float step);
float MoveTowardsAngle(float current, float target, float step);

// Returns the difference between two angles. It is greater than -180, and at most 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float t);

// Brings the value into the range from 0 to below `length`, as a clock begins at 0 again after its last hour.
// For example, -1 becomes `length` - 1.
float Repeat(float value, float length);
// Returns a number that rises from 0 to `length` and falls back to 0, again and again.
float PingPong(float value, float length);

// Returns `from`, turned towards `to` by the fraction `t` of the angle between them. The length changes by
// the same fraction. If `t` is below 0 or above 1, it counts as 0 or 1. If the vectors are opposite and in
// the x-y plane, the result is also in this plane.
Vec3 SlerpDirection(Vec3 from, Vec3 to, float t);
Vec2 SlerpDirection(Vec2 from, Vec2 to, float t);

}  // namespace host
