#pragma once

#include <span>
#include <vector>

#include "host/physics/body.h"

// The world's physics: layers, gravity, and queries about what is where. Queries use the current positions of
// objects, cost about as much as the library's own, and may be called at any time, even in the callbacks of a
// step. They append to the caller's list, so that its memory can be reused.
namespace host {

inline constexpr int kLayers = 32;
inline constexpr uint32_t kAllLayers = ~0u;

// Bodies beyond this distance from the origin are out of the world: idle objects are parked there.
inline constexpr float kParkingDistance = 4000;

// Adds the physics to a new world's frame; call it once for each world. There are 50 steps and 60 frames per
// second. So from the frame callbacks on, objects with a body are shown between its last two steps, which
// makes them, and the camera that follows them, move smoothly. Queries use the positions of the last step.
void StartPhysics();

void SetGravity(Vec2 gravity);
Vec2 Gravity();
// Sets whether colliders of two layers touch each other, triggers included. By default all do.
void SetLayersMeet(int a, int b, bool meet);
bool DoLayersMeet(int a, int b);
void IgnoreCollision(Collider& a, Collider& b, bool ignore = true);

struct QueryFilter {
    uint32_t Layers = kAllLayers;
    bool Triggers = true;
};

struct RayHit {
    Ref<Collider> Hit;
    Vec2 Point;
    Vec2 Normal;
    float Distance = 0;
    explicit operator bool() const { return static_cast<bool>(Hit); }
};

// Finds the colliders that overlap this one, which must be active.
void Overlap(const Collider& collider, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapCircle(Vec2 center, float radius, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapArea(Area area, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapBox(Vec2 center, Vec2 size, float degrees, std::vector<Collider*>& found,
                QueryFilter filter = {});
void OverlapPoint(Vec2 point, std::vector<Collider*>& found, QueryFilter filter = {});
bool AnyAt(Vec2 point, QueryFilter filter = {});
bool Contains(const Collider& collider, Vec2 point);
bool Overlaps(const Collider& collider, Area area);

// Returns the nearest hit; a ray with a length of 0 or with NaN hits nothing.
RayHit CastRay(Vec2 from, Vec2 direction, float distance, QueryFilter filter = {});
// Appends all hits, nearest first.
void CastRay(Vec2 from, Vec2 direction, float distance, std::vector<RayHit>& hits, QueryFilter filter = {});
RayHit CastCircle(Vec2 from, float radius, Vec2 direction, float distance, QueryFilter filter = {});

// The gap between two colliders: their nearest points, and the direction from the first to the second. If
// they overlap, the distance is negative, the smallest depth of the overlap, and each point lies inside the
// other collider.
struct Gap {
    float Distance = 0;  // infinite if one of them is off
    Vec2 PointA, PointB;
    Vec2 Normal;
};
Gap GapBetween(const Collider& a, const Collider& b);
float Distance(const Collider& a, const Collider& b);
bool AreTouching(const Collider& a, const Collider& b);   // triggers too
Vec2 ClosestPoint(const Collider& collider, Vec2 point);  // the point itself if it lies inside

}  // namespace host
