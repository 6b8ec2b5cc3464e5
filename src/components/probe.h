#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

// Searches for colliders around an object or in front of it. The physics is two-dimensional: a search along
// an object's forward axis ignores z, and a search straight along z only finds colliders at the object's own
// position.
namespace redev {

// Returns whether the object's name contains one of the texts.
bool IsNamedLike(const Object& object, const std::vector<std::string>& fragments);

// Where and how far a component searches for colliders, starting at its object.
struct Probe {
    float distance = 10;  // how far the search goes ahead, in units; 0: searches all around the object
    float radius = 0;
    uint32_t layermask = 0;  // the layers that are searched, one bit for each

    void Fields(FieldList& fields);

    RayHit First(const Object& from) const;  // returns the nearest hit ahead
    // Appends all colliders within `radius` around the object to `found`. If `distance` isn't 0, this circle
    // also moves ahead by `distance`, and the colliders on its way are added.
    void Collect(const Object& from, std::vector<Ref<Collider>>& found) const;
};

// Removes all colliders whose names contain none of the texts. If a name contains several of the texts, its
// collider is in the list several times afterwards.
void KeepNamed(std::vector<Ref<Collider>>& colliders, const std::vector<std::string>& fragments);

// Sorts the colliders by their distance from the position. Colliders at the same distance keep their order;
// destroyed colliders come last.
void SortByDistance(std::vector<Ref<Collider>>& colliders, Vec3 from);

}  // namespace redev
