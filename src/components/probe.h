#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

// Questions that scripted components ask about the solid world. It is flat: a look along an object's forward
// axis counts as far as it leads across the picture, and one straight into the picture finds what lies right
// there.
namespace redev {

// Whether the name contains one of the fragments.
bool IsNamedLike(const Object& object, const std::vector<std::string>& fragments);

// Where and how far an object's components look.
struct Probe {
    float distance = 10;  // 0 looks all around instead of ahead
    float radius = 0;
    uint32_t layermask = 0;  // one bit a layer

    void Fields(FieldList& fields);

    RayHit First(const Object& from) const;  // the nearest ahead
    // All around, or all that a ball of the radius would sweep over on its way ahead; appends.
    void Collect(const Object& from, std::vector<Ref<Collider>>& found) const;
};

// Keeps those whose names contain a fragment, each as often as there are fragments in its name.
void KeepNamed(std::vector<Ref<Collider>>& colliders, const std::vector<std::string>& fragments);

// The nearer objects first; equally near ones keep their order, and what is gone comes last.
void SortByDistance(std::vector<Ref<Collider>>& colliders, Vec3 from);

}  // namespace redev
