#pragma once

#include <limits>

#include "host/base/math.h"

// Functions that approach a target a little each frame, or count in circles. Angles are in degrees and take
// the shorter way.
namespace host {

inline constexpr float kNoSpeedLimit = std::numeric_limits<float>::infinity();

// Follows a target like a critically damped spring: arrives in about `seconds`, and never overshoots. The
// caller keeps `velocity` from call to call. A `dt` of 0 changes nothing.
float Smooth(float current, float target, float& velocity, float seconds, float dt,
             float maxSpeed = kNoSpeedLimit);
Vec2 Smooth(Vec2 current, Vec2 target, Vec2& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
Vec3 Smooth(Vec3 current, Vec3 target, Vec3& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
float SmoothAngle(float current, float target, float& velocity, float seconds, float dt,
                  float maxSpeed = kNoSpeedLimit);

// Moves at most `step` towards the target; a negative step moves away.
float MoveTowards(float current, float target, float step);
Vec2 MoveTowards(Vec2 current, Vec2 target, float step);
Vec3 MoveTowards(Vec3 current, Vec3 target, float step);
float MoveTowardsAngle(float current, float target, float step);

// Returns the difference between two angles: above -180, up to 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float t);

// Wraps the value into 0 to below `length`; a negative value wraps from the other end.
float Repeat(float value, float length);
// Counts from 0 to `length` and back.
float PingPong(float value, float length);

// Rotates one direction towards the other at an even rate, while the length changes from the first to the
// second. Opposite directions rotate within the x-y plane if they lie in it. The fraction is limited to 0 to
// 1.
Vec3 SlerpDirection(Vec3 from, Vec3 to, float t);
Vec2 SlerpDirection(Vec2 from, Vec2 to, float t);

}  // namespace host
