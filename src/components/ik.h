#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev {

// Bends a limb of two bones so that its end reaches a target. The first bone turns around its root. The
// second is moved to the joint, and turned towards the target. The joint bends downwards.
class Ik : public Component {
public:
    Ref<Object> Root;        // the first bone
    Ref<Object> MiddleBone;  // the second bone
    Ref<Object> Target;      // by default the object of this component
    float DistanceRoot = 0;  // length of the second bone: from the joint to the target
    // Despite its name, the distance between the root and the joint. If it is 0, Update measures both
    // distances, using the current positions of the bones.
    float DistanceTarget = 0;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float) override;

    // Finds the points where two circles meet, and returns their number: 0, 1 or 2. If it is 0, both points
    // are NaN.
    static int FindCircleCircleIntersections(Vec2 center0, float radius0, Vec2 center1, float radius1,
                                             Vec2& intersection1, Vec2& intersection2);

private:
    void Initialize();
    // Returns false if the target is exactly at the root, because then the limb has no direction.
    bool FindJoint(Vec2& joint) const;
};

}  // namespace redev
