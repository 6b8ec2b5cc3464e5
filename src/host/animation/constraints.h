#pragma once

#include <vector>

#include "host/scene/component.h"
#include "host/scene/object.h"

// Components whose objects follow others without being their children. They move after the animation and
// before the game's LateUpdate callbacks.
namespace host {

struct FollowedObject {
    Ref<Object> Target;
    float Weight = 1;

    void Fields(FieldList& fields);
};

// Stays at the weighted average position of its sources, plus Offset.
class PositionConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    std::vector<FollowedObject> Sources;  // destroyed ones don't count; without any the object stays
    Vec3 Offset;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Moves and turns with its source, as if the object were the source's child.
class ParentConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    Ref<Object> Source;
    // Position and rotation relative to the source.
    Vec3 Offset;
    Quat Turn;

    void Fields(FieldList& fields) override;
    // Sets the source, and keeps the object's present position relative to it.
    void Follow(Object& source);
    void LateUpdate(float dt) override;
};

}  // namespace host
