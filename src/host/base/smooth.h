#pragma once

#include <limits>

#include "host/base/math.h"

// Ways to come nearer to a target a little each frame, and to count in circles. Angles are in degrees and
// take the short way round.
namespace host {

inline constexpr float kNoSpeedLimit = std::numeric_limits<float>::infinity();

// Follows a target like a critically damped spring: gets there in about `seconds`, never beyond it. The
// caller keeps `velocity` from call to call. A step of no length changes nothing.
float Smooth(float current, float target, float& velocity, float seconds, float dt,
             float maxSpeed = kNoSpeedLimit);
Vec2 Smooth(Vec2 current, Vec2 target, Vec2& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
Vec3 Smooth(Vec3 current, Vec3 target, Vec3& velocity, float seconds, float dt,
            float maxSpeed = kNoSpeedLimit);
float SmoothAngle(float current, float target, float& velocity, float seconds, float dt,
                  float maxSpeed = kNoSpeedLimit);

// Moves at most `step` nearer; a negative step leads away.
float MoveTowards(float current, float target, float step);
Vec2 MoveTowards(Vec2 current, Vec2 target, float step);
Vec3 MoveTowards(Vec3 current, Vec3 target, float step);
float MoveTowardsAngle(float current, float target, float step);

// The turn from one angle to the other: above -180, up to 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float t);

// Counts from 0 up to below `length` and begins anew; a negative value comes from the other end.
float Repeat(float value, float length);
// Counts from 0 to `length` and back.
float PingPong(float value, float length);

// Turns one direction into the other at an even pace while the length goes from one's to the other's.
// Opposite directions turn within the x-y plane where they lie in it. The fraction is limited to 0 to 1.
Vec3 SlerpDirection(Vec3 from, Vec3 to, float t);
Vec2 SlerpDirection(Vec2 from, Vec2 to, float t);

}  // namespace host
