#pragma once

#include <span>
#include <vector>

#include "host/physics/body.h"

// The world's solid side: layers, gravity, and questions about what lies where. Questions see the places that
// objects have right now, cost about as much as the library's own, and may be asked at any time, inside a
// step's events too. They append to the caller's list, which keeps its room.
namespace host {

inline constexpr int kLayers = 32;
inline constexpr uint32_t kAllLayers = ~0u;

// Bodies beyond this distance from the origin are out of the world: idle objects are parked there.
inline constexpr float kParkingDistance = 4000;

// Joins the frame; once a world. Steps come 50 times a second and frames 60 times: from the frame callbacks
// on, objects with a body stand between its last two steps, so that they, and the camera behind them, glide.
// Questions answer for the last step.
void StartPhysics();

void SetGravity(Vec2 gravity);
Vec2 Gravity();
// Whether colliders of two layers touch or notice each other at all. All do until told otherwise.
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

// Finds what the collider overlaps, except itself. The collider has to be on.
void Overlap(const Collider& collider, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapCircle(Vec2 center, float radius, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapArea(Area area, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapBox(Vec2 center, Vec2 size, float degrees, std::vector<Collider*>& found,
                QueryFilter filter = {});
void OverlapPoint(Vec2 point, std::vector<Collider*>& found, QueryFilter filter = {});
bool AnyAt(Vec2 point, QueryFilter filter = {});
bool Contains(const Collider& collider, Vec2 point);
bool Overlaps(const Collider& collider, Area area);

// The nearest; a ray without length or with a broken number hits nothing.
RayHit CastRay(Vec2 from, Vec2 direction, float distance, QueryFilter filter = {});
// All, nearest first.
void CastRay(Vec2 from, Vec2 direction, float distance, std::vector<RayHit>& hits, QueryFilter filter = {});
RayHit CastCircle(Vec2 from, float radius, Vec2 direction, float distance, QueryFilter filter = {});

// The gap between two colliders: their nearest points, and the way from the first to the second. Where they
// overlap the distance is negative, by how deep at the least, and the points lie on the far sides.
struct Gap {
    float Distance = 0;  // infinite if one of them is off
    Vec2 PointA, PointB;
    Vec2 Normal;
};
Gap GapBetween(const Collider& a, const Collider& b);
float Distance(const Collider& a, const Collider& b);
bool AreTouching(const Collider& a, const Collider& b);   // triggers too
Vec2 ClosestPoint(const Collider& collider, Vec2 point);  // the point itself where it lies inside

}  // namespace host
