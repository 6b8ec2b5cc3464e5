#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev {

// Bends a limb of two bones so that its end reaches a target: the first bone rotates about its root, the
// second is moved to the joint and rotated towards the target. The joint bends downwards.
class Ik : public Component {
public:
    Ref<Object> Root;        // the first bone
    Ref<Object> MiddleBone;  // the second
    Ref<Object> Target;      // by default the component's own object
    float DistanceRoot = 0;  // from the joint to the target
    // Distance from the root to the joint. If it is 0, Update measures both distances from the bones' current
    // positions.
    float DistanceTarget = 0;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float) override;

    // Returns the number of points where two circles meet: 0, 1 or 2. For 0, both points are NaN.
    static int FindCircleCircleIntersections(Vec2 center0, float radius0, Vec2 center1, float radius1,
                                             Vec2& intersection1, Vec2& intersection2);

private:
    void Initialize();
    // Returns false if the target is at the root, where any direction would be right.
    bool FindJoint(Vec2& joint) const;
};

}  // namespace redev
