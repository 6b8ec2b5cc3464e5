#pragma once

#include <span>

#include "framework/names.h"
#include "host/base/math.h"

// Directions, throws, small countdowns and positions on the screen. Cheap enough for every frame. Angles are
// in degrees unless a line says otherwise.
namespace host {
class Camera;
class Rect;
}  // namespace host

namespace redev {

// --- Directions ---

float Degree(Vec2 vector);  // -180 to 180
// Counter-clockwise.
Vec2 Rotate(Vec2 vector, float degree);
// The angle from one direction to the other: -180 to 180, counter-clockwise is positive. 0 if one has no
// length.
float SignedAngle(Vec2 from, Vec2 to);
// Returns the angles of a sprite that points along the direction. One that looks to the left is mirrored.
Vec3 MirrorEulerAngles(Vec2 direction, bool faceToRight);
// Rotates about the axis, clockwise as seen from its tip. `theta` is in radians.
Vec3 rotateVec(Vec3 vector, Vec3 axis, float theta);
constexpr Vec3 dVecY(Vec3 a, Vec3 b) {  // the difference of two positions without their heights
    return {a.x - b.x, 0, a.z - b.z};
}

// --- Places ---

// Returns the nearest position; `from` itself if the list is empty.
Vec2 GetNearest(std::span<const Vec2> list, Vec2 from);
// Moves a point with a small rectangle around it so that the small rectangle stays inside a large one. If it
// is too large for that, it is aligned to the right and the lower edge.
Vec2 Clamp(Vec2 point, Vec2 smallTopRight, Vec2 smallBottomLeft, Vec2 topRight, Vec2 bottomLeft);
// Returns how far the way is free, up to the next wall or ceiling. Slopes and planks don't count.
float FreeWay(Vec2 from, Vec2 side, float way);

// --- Countdowns that are plain numbers ---

// Counts down once: true in the call in which the counter reaches 0, until it is set again.
bool IsTimesUp(float& counter, float dt);
// Like IsTimesUp, but starts again by itself, without losing time in between.
bool IsTimesUpLoop(float& counter, float cooldownDuration, float dt);
// Like IsTimesUpLoop, but always starts again with the whole duration.
bool RepeatCounterUpdate(float& counter, float duration, float dt);

// --- Throws ---

// Returns the velocity for a throw that starts upwards at `upForce` and comes down at the end. A higher time
// scale shortens the flight.
Vec3 CalculateInitialVelocity(Vec3 start, Vec3 end, float upForce, float timescale = 1);

// --- The screen ---

// Puts an interface element over a position in the world. `parent` fills the screen.
void WorldToLocalScaledAnchoredPosition(Vec3 worldPosition, const Camera& camera, Rect& target,
                                        const Rect& parent);
// Returns the pointer's position within a rectangle that fills the screen.
Vec2 MousePositionToAnchoredPosition(const Rect& parent);

struct Ray {
    Vec3 Origin, Direction;
};
// Returns a ray from the position below the pointer in the direction in which the camera looks.
Ray MousePositionRay(const Camera& camera);

}  // namespace redev
