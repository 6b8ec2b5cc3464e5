#pragma once

#include <span>
#include <vector>

#include "host/physics/body.h"

// The physics of the world: layers, gravity, and queries that find colliders. Queries use the current
// positions of the objects. They are about as fast as the library's own queries, and may be called at any
// time, even in callbacks during a step. They append to the caller's list, so that its memory can be reused.
namespace host {

inline constexpr int kLayers = 32;
inline constexpr uint32_t kAllLayers = ~0u;

// Bodies that are farther than this from the origin don't take part in physics. Unused objects are put there.
inline constexpr float kParkingDistance = 4000;

// Adds physics to the frame of a new world. Call this once for each world. There are 50 physics steps but 60
// frames per second. So that movement looks smooth, each frame first moves the objects with a body to a
// position between the last two steps. Queries use the positions of the last step.
void StartPhysics();

void SetGravity(Vec2 gravity);
Vec2 Gravity();
// Sets whether colliders in these two layers, including triggers, can touch each other. By default they can.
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

// Finds the colliders that overlap this collider, which must be active.
void Overlap(const Collider& collider, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapCircle(Vec2 center, float radius, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapArea(Area area, std::vector<Collider*>& found, QueryFilter filter = {});
void OverlapBox(Vec2 center, Vec2 size, float degrees, std::vector<Collider*>& found,
                QueryFilter filter = {});
void OverlapPoint(Vec2 point, std::vector<Collider*>& found, QueryFilter filter = {});
bool HasColliderAt(Vec2 point, QueryFilter filter = {});
bool Contains(const Collider& collider, Vec2 point);
bool Overlaps(const Collider& collider, Area area);

// Returns the nearest hit. A ray with a length of 0, or with NaN in its values, hits nothing.
RayHit CastRay(Vec2 from, Vec2 direction, float distance, QueryFilter filter = {});
// Appends all hits, the nearest first.
void CastRay(Vec2 from, Vec2 direction, float distance, std::vector<RayHit>& hits, QueryFilter filter = {});
RayHit CastCircle(Vec2 from, float radius, Vec2 direction, float distance, QueryFilter filter = {});

// The gap between two colliders: their nearest points, and the direction from the first to the second. If the
// colliders overlap, `Distance` is negative and says how deep they overlap, and each point lies inside the
// other collider.
struct Gap {
    float Distance = 0;  // infinite if one of the colliders is inactive
    Vec2 PointA, PointB;
    Vec2 Normal;
};
Gap GapBetween(const Collider& a, const Collider& b);
float Distance(const Collider& a, const Collider& b);
bool AreTouching(const Collider& a, const Collider& b);   // works for triggers, too
Vec2 ClosestPoint(const Collider& collider, Vec2 point);  // `point` itself if it is inside the collider

}  // namespace host
