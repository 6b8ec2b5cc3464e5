#pragma once

#include <span>

#include "framework/names.h"
#include "host/base/math.h"

// Directions, throws, small countdowns, and positions on the screen. All functions are fast enough for each
// frame. Angles are in degrees, unless the comment says otherwise.
namespace host {
class Camera;
class Rect;
}  // namespace host

namespace redev {

// --- Directions ---

float Degree(Vec2 vector);  // returns the direction of the vector, from -180 to 180
// Rotates the vector counter-clockwise.
Vec2 Rotate(Vec2 vector, float degree);
// Returns the angle between two directions, from -180 to 180. It is positive if `to` is counter-clockwise
// from `from`. Returns 0 if one of the vectors has no length.
float SignedAngle(Vec2 from, Vec2 to);
// Returns the angles for a sprite that points in this direction. If `faceToRight` is false, they also mirror
// the sprite, so that it isn't upside down.
Vec3 MirrorEulerAngles(Vec2 direction, bool faceToRight);
// Rotates the vector around the axis by `theta` radians. Around the z axis, it turns clockwise on the screen.
Vec3 rotateVec(Vec3 vector, Vec3 axis, float theta);
constexpr Vec3 dVecY(Vec3 a, Vec3 b) {  // the difference of two positions, without their heights
    return {a.x - b.x, 0, a.z - b.z};
}

// --- Places ---

// Returns the position in the list that is nearest to `from`. Returns `from` if the list is empty.
Vec2 GetNearest(std::span<const Vec2> list, Vec2 from);
// Moves the point so that the small rectangle around it is inside the large rectangle. If the small rectangle
// doesn't fit, it is placed at the right and lower edges of the large one.
Vec2 Clamp(Vec2 point, Vec2 smallTopRight, Vec2 smallBottomLeft, Vec2 topRight, Vec2 bottomLeft);
// Returns the distance from `from` to the next wall or ceiling in the direction `side`, or `way` if there is
// none within this distance. Slopes and planks don't count.
float FreeDistance(Vec2 from, Vec2 side, float way);

// --- Countdowns that are plain numbers ---

// Counts down. Returns true only once, in the call in which the counter reaches 0.
bool IsTimesUp(float& counter, float dt);
// Like IsTimesUp, but the counter then starts again by itself. The time that has passed since it reached 0
// already counts for the next round.
bool IsTimesUpLoop(float& counter, float cooldownDuration, float dt);
// Like IsTimesUpLoop, but the counter always starts again with the whole duration.
bool RepeatCounterUpdate(float& counter, float duration, float dt);

// --- Throws ---

// Returns the start velocity for a throw from `start` to `end`. `upForce` is the upward speed. `timescale` is
// a factor for the sideways speed: with 1, the throw lands at `end`.
Vec3 CalculateInitialVelocity(Vec3 start, Vec3 end, float upForce, float timescale = 1);

// --- The screen ---

// Moves an element of a page or the display to a position in the world. `parent` fills the screen.
void WorldToLocalScaledAnchoredPosition(Vec3 worldPosition, const Camera& camera, Rect& target,
                                        const Rect& parent);
// Returns the position of the pointer in a rectangle that fills the screen.
Vec2 MousePositionToAnchoredPosition(const Rect& parent);

struct Ray {
    Vec3 Origin, Direction;
};
// Returns a ray that starts at the pointer's position, in the direction in which the camera looks.
Ray MousePositionRay(const Camera& camera);

}  // namespace redev
