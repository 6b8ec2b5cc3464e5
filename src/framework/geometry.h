#pragma once

#include <span>

#include "framework/names.h"
#include "host/base/math.h"

// Directions, throws, small countdowns and places on the screen. Cheap enough for every frame. Angles are in
// degrees unless a line says otherwise.
namespace host {
class Camera;
class Rect;
}  // namespace host

namespace redev {

// --- Directions ---

float Degree(Vec2 vector);  // -180 to 180
// Counter-clockwise.
Vec2 Rotate(Vec2 vector, float degree);
// The angle from one direction to the other: -180 to 180, counter-clockwise is positive. 0 where one has no
// length.
float SignedAngle(Vec2 from, Vec2 to);
// The angles of a sprite that points along the direction. One that looks to the left is mirrored.
Vec3 MirrorEulerAngles(Vec2 direction, bool faceToRight);
// Turns about the axis, clockwise as seen from its tip. `theta` is an arc: pi is half a turn.
Vec3 rotateVec(Vec3 vector, Vec3 axis, float theta);
constexpr Vec3 dVecY(Vec3 a, Vec3 b) {  // how far apart they are, heights aside
    return {a.x - b.x, 0, a.z - b.z};
}

// --- Places ---

// The first of the nearest; `from` itself where the list is empty.
Vec2 GetNearest(std::span<const Vec2> list, Vec2 from);
// Moves a point that carries a small rectangle so that this one stays inside a large one. If it is too large
// for that it keeps to the right and the lower edge.
Vec2 Clamp(Vec2 point, Vec2 smallTopRight, Vec2 smallBottomLeft, Vec2 topRight, Vec2 bottomLeft);
// How far the way is free: up to the wall, or ceiling, that ends it. Slopes and planks don't.
float FreeWay(Vec2 from, Vec2 side, float way);

// --- Countdowns that are plain numbers ---

// Once: true in the call in which the counter gets to 0, until it is set anew.
bool IsTimesUp(float& counter, float dt);
// Again and again, without losing time in between.
bool IsTimesUpLoop(float& counter, float cooldownDuration, float dt);
// Again and again, a whole duration after each time.
bool RepeatCounterUpdate(float& counter, float duration, float dt);

// --- Throws ---

// How something that leaves upwards at `upForce` must fly to come down at the end. A higher time scale
// shortens the flight.
Vec3 CalculateInitialVelocity(Vec3 start, Vec3 end, float upForce, float timescale = 1);

// --- The screen ---

// Puts an interface element over a place of the world. `parent` fills the screen.
void WorldToLocalScaledAnchoredPosition(Vec3 worldPosition, const Camera& camera, Rect& target,
                                        const Rect& parent);
// Where the pointer is within a rectangle that fills the screen.
Vec2 MousePositionToAnchoredPosition(const Rect& parent);

struct Ray {
    Vec3 Origin, Direction;
};
// A ray from the world's place below the pointer into the picture.
Ray MousePositionRay(const Camera& camera);

}  // namespace redev
