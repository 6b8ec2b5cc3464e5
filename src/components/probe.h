#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

// Searches for colliders, for scripted components. The physics is flat: a search along an object's forward
// axis only covers the axis's x and y, and a search straight along z finds what is at the object's own
// position.
namespace redev {

// Whether the name contains one of the fragments.
bool IsNamedLike(const Object& object, const std::vector<std::string>& fragments);

// Where and how far a component searches from its object.
struct Probe {
    float distance = 10;  // 0: search all around instead of ahead
    float radius = 0;
    uint32_t layermask = 0;  // one bit for each layer

    void Fields(FieldList& fields);

    RayHit First(const Object& from) const;  // returns the nearest hit ahead
    // Appends all colliders around the object or, if `distance` isn't 0, all that a circle would touch on its
    // way ahead.
    void Collect(const Object& from, std::vector<Ref<Collider>>& found) const;
};

// Keeps the colliders whose names contain a fragment. A name with several fragments stays in the list several
// times.
void KeepNamed(std::vector<Ref<Collider>>& colliders, const std::vector<std::string>& fragments);

// Sorts the nearer objects first; equally near ones keep their order, and destroyed ones come last.
void SortByDistance(std::vector<Ref<Collider>>& colliders, Vec3 from);

}  // namespace redev
