/*
 * Finds colliders with rays, circles and boxes, and filters or sorts lists of them. First and
 * Collect both start from WayAhead, which flattens the object's forward axis into the x-y plane.
 * They share the `scratch` list and clear it before use, so its content is only valid until the
 * next search.
 */
#include "components/probe.h"

#include <algorithm>

namespace redev {
namespace {

// In units. A search that covers less than this distance in x and y only searches the object's own position.
constexpr float kMinDistance = 1e-4f;

// The colliders that a search finds. The list is kept between calls, so that searches don't allocate memory
// in each frame.
std::vector<Collider*> scratch;

struct Way {
    Vec2 Start, Direction;
    float Length;
};

Way WayAhead(const Object& from, float distance) {
    // Dropping z shortens the way: a distance of 10 with the forward axis 60 degrees off the plane
    // leaves a Length of 5.
    Vec2 across = (from.Rotation() * Vec3{0, 0, distance}).XY();
    return {from.Position().XY(), across.Normalized(), across.Length()};
}

}  // namespace

bool IsNamedLike(const Object& object, const std::vector<std::string>& fragments) {
    return std::ranges::any_of(fragments, [&](const std::string& fragment) {
        return object.Name().find(fragment) != std::string::npos;
    });
}

void Probe::Fields(FieldList& fields) {
    fields.Add("distance", distance).Add("radius", radius).Add("layermask", layermask);
}

RayHit Probe::First(const Object& from) const {
    Way way = WayAhead(from, distance);
    if (way.Length >= kMinDistance) {
        return radius != 0 ? CastCircle(way.Start, radius, way.Direction, way.Length, {layermask})
                           : CastRay(way.Start, way.Direction, way.Length, {layermask});
    }
    // So short a way gives a cast no usable direction. Instead, a collider at the start counts as
    // a hit at distance 0.
    scratch.clear();
    OverlapCircle(way.Start, std::max(radius, kMinDistance), scratch, {layermask});
    return scratch.empty() ? RayHit{} : RayHit{*scratch.front(), way.Start, {}, 0};
}

void Probe::Collect(const Object& from, std::vector<Ref<Collider>>& found) const {
    Way way = WayAhead(from, distance);
    scratch.clear();
    OverlapCircle(way.Start, radius, scratch, {layermask});
    if (way.Length >= kMinDistance) {
        Vec2 end = way.Start + way.Direction * way.Length;
        float degrees = std::atan2(way.Direction.y, way.Direction.x) * kRadToDeg;
        // The box joins the two circles. For a way of 10 and a radius of 1 it is 10 by 2, centred
        // halfway.
        OverlapBox((way.Start + end) / 2, {way.Length, radius * 2}, degrees, scratch, {layermask});
        OverlapCircle(end, radius, scratch, {layermask});
    }
    for (Collider* collider : scratch) {
        if (std::ranges::find(found, Ref<Collider>(collider)) == found.end()) {
            found.push_back(collider);
        }
    }
}

void KeepNamed(std::vector<Ref<Collider>>& colliders, const std::vector<std::string>& fragments) {
    size_t before = colliders.size();
    for (size_t i = 0; i < before; ++i) {
        // This is a copy, because push_back can move the list's memory. Matches go behind the old
        // entries, which are erased at the end: [a, b] with a match for b becomes [a, b, b], then
        // [b].
        Ref<Collider> collider = colliders[i];
        for (const std::string& fragment : fragments) {
            if (collider->Owner().Name().find(fragment) != std::string::npos) {
                colliders.push_back(collider);
            }
        }
    }
    colliders.erase(colliders.begin(), colliders.begin() + static_cast<ptrdiff_t>(before));
}

void SortByDistance(std::vector<Ref<Collider>>& colliders, Vec3 from) {
    auto isNearer = [&](const Ref<Collider>& a, const Ref<Collider>& b) {
        auto distance = [&](const Ref<Collider>& collider) {
            return collider ? Distance(collider->Owner().Position(), from)
                            : std::numeric_limits<float>::infinity();
        };
        return distance(a) < distance(b);
    };
    for (auto next = colliders.begin(); next != colliders.end(); ++next) {
        // An insertion sort: everything before `next` is sorted already. upper_bound goes behind
        // equal distances, which keeps their order. With distances 1, 3, 2, the last step moves 2
        // in front of 3.
        std::rotate(std::upper_bound(colliders.begin(), next, *next, isNearer), next, next + 1);
    }
}

}  // namespace redev
