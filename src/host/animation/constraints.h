#pragma once

#include <vector>

#include "host/scene/component.h"
#include "host/scene/object.h"

// Objects that follow others without being their children. They do so after the animation, before the late
// callbacks of the game.
namespace host {

struct FollowedObject {
    Ref<Object> Target;
    float Weight = 1;

    void Fields(FieldList& fields);
};

// Stays at the weighted middle of its sources, so far from it as Offset says.
class PositionConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    std::vector<FollowedObject> Sources;  // destroyed ones don't count; without any it rests
    Vec3 Offset;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Moves and turns with its source as if it were its child.
class ParentConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    Ref<Object> Source;
    // The place and turn as seen from the source.
    Vec3 Offset;
    Quat Turn;

    void Fields(FieldList& fields) override;
    // Follows from where the object is now.
    void Follow(Object& source);
    void LateUpdate(float dt) override;
};

}  // namespace host
