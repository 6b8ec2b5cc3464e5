/*
 * Answers questions about which colliders lie at a place, along a ray or near each other. Searches
 * turn their input into a shape or ray and its bounding box, and `EachIn` hands them the
 * candidates whose boxes touch it; an exact test then decides. Functions that are given a collider
 * look up its fixture with `FixtureOf` instead. In both cases `Sync` has to run first, because
 * fixtures and trees lag behind objects that have moved. Values that aren't finite are rejected
 * before they reach the library's geometry code.
 */
#include <box2d/b2_distance.h>

#include <limits>

#include "host/physics/physics_state.h"
#include "host/physics/rays.h"
#include "host/scene/object.h"

namespace host {
namespace {

// `GapBetween` changes its method at this distance: above it the nearest points are used, at or
// below it the depth of the overlap.
constexpr float kTouchDistance = 1e-5f;  // in units; shapes that are at most this far apart count as touching
constexpr float kMinRayLength = 1e-4f;   // units

bool Passes(const Collider& collider, QueryFilter filter) {
    // `& 31` keeps the shift below the 32 bits of the mask, since a larger shift would be
    // undefined. Layer 33 is thus tested as layer 1.
    return (filter.Triggers || !collider.IsTrigger) && filter.Layers >> (collider.Owner().Layer & 31) & 1;
}

// The library aborts the program if a ray ends where it starts. Rounding errors can cause this for a short
// ray.
bool IsRay(Vec2 from, Vec2 along, float distance) {
    // The last condition catches a length that is lost in rounding. At x = 3000, neighbouring
    // floats are about 0.00024 apart, so adding 0.00011 gives 3000 again although the length is
    // above the minimum. NaN fails these comparisons, too.
    return !IsParked(from) && IsFinite(along) && distance > kMinRayLength &&
           (from + along * distance - from).LengthSquared() > 0;
}

// Calls `visit` for each fixture whose bounding box touches the area. If possible, only searches the trees
// `Standing` and `Carried`, which are smaller than the library's own tree.
template <class Visit>
void EachIn(const b2AABB& box, QueryFilter filter, Visit visit) {
    // Serves both kinds of search: the library's world calls `ReportFixture`, and a single tree
    // calls `QueryCallback` with the number of a node.
    struct Callback : b2QueryCallback {
        bool ReportFixture(b2Fixture* fixture) override {
            Collider& collider = PhysicsState::Of(*fixture);
            if (Passes(collider, Filter)) {
                (*Call)(collider, *fixture);
            }
            // Returning false would end the whole search after this collider.
            return true;
        }
        bool QueryCallback(int32 place) {  // the trees of PhysicsState call this
            // These trees store colliders, not fixtures. `FixtureOf` can also return the fixture
            // of a body that isn't enabled yet. The library keeps no bounding box for such a
            // fixture, so it must be skipped here, before a visitor asks for its box.
            b2Fixture* fixture = PhysicsState::FixtureOf(*static_cast<Collider*>(Tree->GetUserData(place)));
            return !fixture || !fixture->GetBody()->IsEnabled() || ReportFixture(fixture);
        }
        // Set only for a search of `Standing` or `Carried`; the world's search doesn't use it.
        const b2DynamicTree* Tree;
        QueryFilter Filter;
        Visit* Call;
    };
    if (!box.IsValid()) {
        return;
    }
    PhysicsState& physics = Physics();
    // Must come before the masks and trees are read, since it brings them up to date with moved
    // objects.
    physics.Sync();
    Callback callback;
    callback.Filter = filter;
    callback.Call = &visit;
    // Triggers of bodies are in neither of the smaller trees, so the library's tree is needed if
    // the filter could accept one. With `CarriedAreas` = 0b100, a filter for layers 0b110 searches
    // the world, and one for 0b010 searches the smaller trees.
    if (filter.Triggers && filter.Layers & physics.CarriedAreas) {
        physics.World.QueryAABB(&callback, box);
        return;
    }
    callback.Tree = &physics.Standing;
    physics.Standing.Query(&callback, box);
    if (filter.Layers & physics.CarriedSolids) {
        callback.Tree = &physics.Carried;
        physics.Carried.Query(&callback, box);
    }
}

void OverlapShape(const b2Shape& shape, const b2Transform& place, std::vector<Collider*>& found,
                  QueryFilter filter, const Collider* without = nullptr) {
    b2AABB box;
    shape.ComputeAABB(&box, place, 0);
    // The trees enlarge their boxes by a margin, so some candidates don't even touch `box`. The
    // cheap comparison with the fixture's own box removes many of them before the exact test.
    EachIn(box, filter, [&](Collider& collider, b2Fixture& fixture) {
        if (&collider != without && b2TestOverlap(box, fixture.GetAABB(0)) &&
            PhysicsState::DoOverlap(shape, place, fixture)) {
            found.push_back(&collider);
        }
    });
}

b2Transform At(Vec2 place, float degrees = 0) {
    return {ToB2(place), b2Rot(degrees * kDegToRad)};
}

b2PolygonShape BoxOf(Vec2 size) {
    // Keeps the polygon from collapsing into a line or point. A size of (2, 0) becomes half sizes
    // of 1 and 0.005. Negative sizes count as positive.
    constexpr float kMinHalfThickness = 0.005f;  // units
    b2PolygonShape box;
    box.SetAsBox(std::max(std::abs(size.x) / 2, kMinHalfThickness),
                 std::max(std::abs(size.y) / 2, kMinHalfThickness));
    return box;
}

b2DistanceOutput NearestPoints(const b2Shape& a, const b2Transform& placeA, const b2Shape& b,
                               const b2Transform& placeB) {
    b2DistanceInput input;
    input.proxyA.Set(&a, 0);
    input.proxyB.Set(&b, 0);
    input.transformA = placeA;
    input.transformB = placeB;
    // Without radii, the result for a circle is measured from its centre, and callers must take
    // `RadiusOf` into account. The distance is 0 if the shapes overlap, so it can't tell how deep.
    input.useRadii = false;
    b2SimplexCache cache;
    // The library reads the cache as a starting guess, so it must be marked as empty.
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output;
}

// Returns the radius of a circle, and 0 for a polygon. Polygons also have a radius, but only the library uses
// it.
float RadiusOf(const b2Shape& shape) {
    return shape.GetType() == b2Shape::e_circle ? shape.m_radius : 0;
}

// For two shapes that overlap. Returns how far, and in which direction, the second one must move so that they
// no longer overlap.
Gap Overlapping(const b2Shape& a, const b2Transform& placeA, const b2Shape& b, const b2Transform& placeB) {
    b2Manifold manifold;
    manifold.pointCount = 0;
    bool circleA = a.GetType() == b2Shape::e_circle, circleB = b.GetType() == b2Shape::e_circle;
    // The library only has a test with the polygon first. So the shapes are swapped, and the
    // result is turned round: the points change places and the normal is negated. The inner call
    // has a polygon as `a`, so this happens at most once.
    if (circleA && !circleB) {
        Gap gap = Overlapping(b, placeB, a, placeA);
        return {gap.Distance, gap.PointB, gap.PointA, -gap.Normal};
    }
    if (circleA) {
        b2CollideCircles(&manifold, static_cast<const b2CircleShape*>(&a), placeA,
                         static_cast<const b2CircleShape*>(&b), placeB);
    } else if (circleB) {
        b2CollidePolygonAndCircle(&manifold, static_cast<const b2PolygonShape*>(&a), placeA,
                                  static_cast<const b2CircleShape*>(&b), placeB);
    } else {
        b2CollidePolygons(&manifold, static_cast<const b2PolygonShape*>(&a), placeA,
                          static_cast<const b2PolygonShape*>(&b), placeB);
    }
    // The zero normal of an empty `Gap` tells `GapBetween` that there is no result.
    if (manifold.pointCount == 0) {
        return {};
    }
    b2WorldManifold world;
    world.Initialize(&manifold, placeA, RadiusOf(a), placeB, RadiusOf(b));
    Gap gap;
    gap.Normal = FromB2(world.normal);
    for (int i = 0; i < manifold.pointCount; ++i) {
        // Two polygons can have two contact points; the deeper one counts. A separation can be
        // slightly above 0, because the library's test includes the polygons' radius but
        // `RadiusOf` doesn't, so it is limited to 0.
        if (i == 0 || world.separations[i] < gap.Distance) {
            gap.Distance = std::min(0.0f, world.separations[i]);
            // The library's point lies midway between the two surfaces. With a separation of -0.2,
            // a normal of (1, 0) and a middle of (5, 0), `half` is (-0.1, 0). So `PointA` is (5.1,
            // 0) and `PointB` is (4.9, 0), each inside the other shape.
            Vec2 middle = FromB2(world.points[i]), half = gap.Normal * (gap.Distance / 2);
            gap.PointA = middle - half;
            gap.PointB = middle + half;
        }
    }
    return gap;
}

// Returns whether a corner of `a` is inside `b`. For a circle, its centre counts as the corner.
bool HasCornerIn(const b2Shape& a, const b2Transform& placeA, const b2Shape& b, const b2Transform& placeB) {
    if (a.GetType() == b2Shape::e_circle) {
        return b.TestPoint(placeB, b2Mul(placeA, static_cast<const b2CircleShape&>(a).m_p));
    }
    const auto& polygon = static_cast<const b2PolygonShape&>(a);
    return std::any_of(polygon.m_vertices, polygon.m_vertices + polygon.m_count,
                       [&](b2Vec2 corner) { return b.TestPoint(placeB, b2Mul(placeA, corner)); });
}

}  // namespace

// First checks whether a corner of one shape is inside the other. This is true for most shapes that overlap,
// and the library's own test takes ten times as long.
bool PhysicsState::DoOverlap(const b2Shape& a, const b2Transform& placeA, const b2Fixture& fixtureB) {
    const b2Shape& b = *fixtureB.GetShape();
    const b2Transform& placeB = fixtureB.GetBody()->GetTransform();
    // A corner inside proves an overlap, but the lack of one proves nothing: two long boxes
    // crossed like a plus sign have no corner in each other. Only then is the slow test needed.
    return HasCornerIn(a, placeA, b, placeB) || HasCornerIn(b, placeB, a, placeA) ||
           b2TestOverlap(&a, 0, &b, 0, placeA, placeB);
}

void Overlap(const Collider& collider, std::vector<Collider*>& found, QueryFilter filter) {
    Physics().Sync();
    const b2Fixture* fixture = PhysicsState::FixtureOf(collider);
    if (fixture) {
        // The collider would always find itself, so it is passed as the one to leave out.
        OverlapShape(*fixture->GetShape(), fixture->GetBody()->GetTransform(), found, filter, &collider);
    }
}

void OverlapCircle(Vec2 center, float radius, std::vector<Collider*>& found, QueryFilter filter) {
    if (IsFinite(center) && std::isfinite(radius)) {
        b2CircleShape circle;
        // A negative radius acts like 0, which searches at a single point.
        circle.m_radius = std::max(0.0f, radius);
        OverlapShape(circle, At(center), found, filter);
    }
}

void OverlapArea(Area area, std::vector<Collider*>& found, QueryFilter filter) {
    // An area without width or height still works, because `BoxOf` gives it a minimum thickness.
    OverlapBox(area.Center(), area.Size(), 0, found, filter);
}

void OverlapBox(Vec2 center, Vec2 size, float degrees, std::vector<Collider*>& found, QueryFilter filter) {
    if (IsFinite(center) && IsFinite(size) && std::isfinite(degrees)) {
        OverlapShape(BoxOf(size), At(center, degrees), found, filter);
    }
}

void OverlapPoint(Vec2 point, std::vector<Collider*>& found, QueryFilter filter) {
    if (IsFinite(point)) {
        // A box of size 0 is valid for the trees. It only selects candidates, so the exact shape
        // is tested afterwards.
        EachIn({ToB2(point), ToB2(point)}, filter, [&](Collider& collider, b2Fixture& fixture) {
            if (fixture.TestPoint(ToB2(point))) {
                found.push_back(&collider);
            }
        });
    }
}

bool HasColliderAt(Vec2 point, QueryFilter filter) {
    bool any = false;
    if (IsFinite(point)) {
        // The search can't be stopped early, but after the first success the remaining candidates
        // skip the exact test.
        EachIn({ToB2(point), ToB2(point)}, filter,
               [&](Collider&, b2Fixture& fixture) { any = any || fixture.TestPoint(ToB2(point)); });
    }
    return any;
}

bool Contains(const Collider& collider, Vec2 point) {
    Physics().Sync();
    b2Fixture* fixture = PhysicsState::FixtureOf(collider);
    return fixture && IsFinite(point) && fixture->TestPoint(ToB2(point));
}

bool Overlaps(const Collider& collider, Area area) {
    Physics().Sync();
    const b2Fixture* fixture = PhysicsState::FixtureOf(collider);
    if (!fixture || !IsFinite(area.min) || !IsFinite(area.max)) {
        return false;
    }
    const b2PolygonShape box = BoxOf(area.Size());
    return PhysicsState::DoOverlap(box, At(area.Center()), *fixture);
}

// Checks the colliders in the bounding box of the ray, and skips those that the filter excludes. This is
// faster than the library's own ray cast, which tests each collider exactly before the filter.
void CastRay(Vec2 from, Vec2 direction, float distance, std::vector<RayHit>& hits, QueryFilter filter) {
    Vec2 along = direction.Normalized();
    // Two places that take part in physics are at most 8000 apart, so a longer or infinite ray
    // finds nothing more. `distance` must be the first argument: `std::min` then passes NaN on,
    // and `IsRay` rejects it.
    distance = std::min(distance, 2 * kParkingDistance);
    if (!IsRay(from, along, distance)) {
        return;
    }
    const Vec2 way = along * distance, to = from + way;
    const b2RayCastInput ray{ToB2(from), ToB2(to), 1};
    const b2AABB box{b2Min(ray.p1, ray.p2), b2Max(ray.p1, ray.p2)};
    // Hits that the caller already had in the list stay in front and aren't sorted again.
    const size_t first = hits.size();
    EachIn(box, filter, [&](Collider& collider, b2Fixture& fixture) {
        b2RayCastOutput output;
        // checked separately, because the library would ignore a shape if the ray starts inside it
        if (fixture.TestPoint(ray.p1)) {
            // A ray that starts inside a collider hits it at once, with a normal that points back
            // along the ray.
            hits.push_back({collider, from, -along, 0});
        } else if (fixture.RayCast(&output, ray, 0)) {
            // `fraction` is the part of the ray before the hit: 0.25 of a ray with a length of 10
            // gives a distance of 2.5.
            hits.push_back(
                {collider, from + way * output.fraction, FromB2(output.normal), output.fraction * distance});
        }
    });
    // The trees report colliders in no useful order.
    std::sort(hits.begin() + static_cast<ptrdiff_t>(first), hits.end(),
              [](const RayHit& a, const RayHit& b) { return a.Distance < b.Distance; });
}

RayHit CastRay(Vec2 from, Vec2 direction, float distance, QueryFilter filter) {
    // Kept between calls to reuse its memory, so two threads must not call this at the same time.
    static std::vector<RayHit> hits;
    hits.clear();
    CastRay(from, direction, distance, hits, filter);
    return hits.empty() ? RayHit{} : hits.front();
}

// Searches the trees once for a whole group of rays with the same start. The length of each way is
// the length of its ray, and `nearest[i]` is the result for `ways[i]`, so `nearest` needs at least
// as many elements as `ways`.
void CastRays(Vec2 from, std::span<const Vec2> ways, std::span<RayHit> nearest, QueryFilter filter) {
    b2AABB box{ToB2(from), ToB2(from)};
    for (size_t i = 0; i < ways.size(); ++i) {
        nearest[i] = {};
        // Only usable rays widen the box. A way of length 0 gives NaN in the division, which
        // `IsRay` rejects. From (0, 0), the ways (5, 0) and (0, 3) give a box from (0, 0) to (5,
        // 3).
        if (const float length = ways[i].Length(); IsRay(from, ways[i] / length, length)) {
            const b2Vec2 end = ToB2(from + ways[i]);
            box = {b2Min(box.lowerBound, end), b2Max(box.upperBound, end)};
        }
    }
    EachIn(box, filter, [&](Collider& collider, b2Fixture& fixture) {
        // All rays share their start, so one test per collider is enough.
        const bool isInside = fixture.TestPoint(ToB2(from));
        for (size_t i = 0; i < ways.size(); ++i) {
            const float length = ways[i].Length();
            // Repeats the check of the first loop, because the ray cast below must not get a ray
            // without length.
            if (!IsRay(from, ways[i] / length, length)) {
                continue;
            }
            // The fraction of 0 matters if the start is inside: the ray cast is then skipped, and
            // the hit gets distance 0 and the point `from`.
            b2RayCastOutput output{{}, 0};
            const b2RayCastInput ray{ToB2(from), ToB2(from + ways[i]), 1};
            if (isInside || fixture.RayCast(&output, ray, 0)) {
                const float distance = output.fraction * length;
                if (!nearest[i] || distance < nearest[i].Distance) {
                    const Vec2 normal = isInside ? ways[i] * (-1 / length) : FromB2(output.normal);
                    nearest[i] = {collider, from + ways[i] * output.fraction, normal, distance};
                }
            }
        }
    });
}

RayHit CastCircle(Vec2 from, float radius, Vec2 direction, float distance, QueryFilter filter) {
    RayHit nearest;
    Vec2 along = direction.Normalized();
    distance = std::min(distance, 2 * kParkingDistance);
    // Written as a negated range so that a radius of NaN is rejected, too.
    if (!IsRay(from, along, distance) || !(radius > 0 && radius < kParkingDistance)) {
        return nearest;
    }
    // The box must hold the circle along its whole way, so it is wider than the ray by the radius
    // on each side. From (0, 0) to (10, 0) with radius 1, it reaches from (-1, -1) to (11, 1).
    Vec2 to = from + along * distance, room{radius, radius};
    b2AABB box{ToB2(Vec2{std::min(from.x, to.x), std::min(from.y, to.y)} - room),
               ToB2(Vec2{std::max(from.x, to.x), std::max(from.y, to.y)} + room)};
    b2CircleShape circle;
    circle.m_radius = radius;
    EachIn(box, filter, [&](Collider& collider, b2Fixture& fixture) {
        const b2Transform& place = fixture.GetBody()->GetTransform();
        RayHit hit{collider, from, -along, 0};
        // A collider that the circle touches at the start keeps the hit with distance 0; the
        // others need the shape cast.
        if (!b2TestOverlap(&circle, 0, fixture.GetShape(), 0, At(from), place)) {
            b2ShapeCastInput input;
            // The collider is A and stays still, and the circle is B and moves. So the normal
            // points from the collider towards the circle, and the point lies on the collider. The
            // circle's centre at the hit is `from + along * Distance`.
            input.proxyA.Set(fixture.GetShape(), 0);
            input.proxyB.Set(&circle, 0);
            input.transformA = place;
            input.transformB = At(from);
            input.translationB = ToB2(along * distance);
            b2ShapeCastOutput output;
            if (!b2ShapeCast(&output, &input)) {
                // Skips only this collider; the search goes on.
                return;
            }
            hit = {collider, FromB2(output.point), FromB2(output.normal), output.lambda * distance};
        }
        if (!nearest || hit.Distance < nearest.Distance) {
            nearest = hit;
        }
    });
    return nearest;
}

Gap GapBetween(const Collider& a, const Collider& b) {
    Physics().Sync();
    const b2Fixture *one = PhysicsState::FixtureOf(a), *two = PhysicsState::FixtureOf(b);
    if (!one || !two) {
        return {
            std::numeric_limits<float>::infinity(), a.Owner().Position().XY(), b.Owner().Position().XY(), {}};
    }
    const b2Shape &shapeOne = *one->GetShape(), &shapeTwo = *two->GetShape();
    const b2Transform &placeOne = one->GetBody()->GetTransform(), &placeTwo = two->GetBody()->GetTransform();
    b2DistanceOutput nearest = NearestPoints(shapeOne, placeOne, shapeTwo, placeTwo);
    // Two circles with radii 1 and 2 whose centres are 5 apart have a gap of 5 - 1 - 2 = 2.
    float apart = nearest.distance - RadiusOf(shapeOne) - RadiusOf(shapeTwo);
    if (apart <= kTouchDistance) {
        // If the library finds no contact points, the result from the nearest points below is used
        // instead.
        if (Gap gap = Overlapping(shapeOne, placeOne, shapeTwo, placeTwo); gap.Normal != Vec2{}) {
            return gap;
        }
    }
    Vec2 normal = FromB2(nearest.pointB - nearest.pointA).Normalized();
    // Moves the points from the centres of circles to their surfaces; those of polygons are
    // already there. For the circles above, with centres at x = 0 and x = 5, they are at x = 1 and
    // x = 3.
    return {apart, FromB2(nearest.pointA) + normal * RadiusOf(shapeOne),
            FromB2(nearest.pointB) - normal * RadiusOf(shapeTwo), normal};
}

float Distance(const Collider& a, const Collider& b) {
    return GapBetween(a, b).Distance;
}

// Compares only the shapes at their current places. Layers and ignored pairs play no part.
bool AreTouching(const Collider& a, const Collider& b) {
    Physics().Sync();
    const b2Fixture *one = PhysicsState::FixtureOf(a), *two = PhysicsState::FixtureOf(b);
    return one && two && PhysicsState::DoOverlap(*one, *two);
}

Vec2 ClosestPoint(const Collider& collider, Vec2 point) {
    Physics().Sync();
    const b2Fixture* fixture = PhysicsState::FixtureOf(collider);
    if (!fixture || !IsFinite(point)) {
        // Without a usable fixture or point, the position of the object stands in for the result.
        return collider.Owner().Position().XY();
    }
    b2CircleShape dot;
    dot.m_radius = 0;
    b2DistanceOutput output =
        NearestPoints(*fixture->GetShape(), fixture->GetBody()->GetTransform(), dot, At(point));
    float radius = RadiusOf(*fixture->GetShape());
    // For a circle, the distance is measured from its centre, so up to the radius the point is
    // inside. For a polygon, both values are 0 inside.
    if (output.distance <= radius) {
        return point;
    }
    Vec2 surface = FromB2(output.pointA);
    // For a circle of radius 2 at (0, 0) and the point (5, 0), `surface` starts as the centre and
    // the result is (2, 0). For a polygon the radius is 0, and `surface` is already the answer.
    return surface + (point - surface).Normalized() * radius;
}

}  // namespace host
