#pragma once

#include <vector>

#include "host/scene/component.h"
#include "host/scene/object.h"

// Components that make their object follow others, although it isn't their child. They run after the
// animation, and before the LateUpdate callbacks of the game.
namespace host {

struct FollowedObject {
    Ref<Object> Target;
    float Weight = 1;

    void Fields(FieldList& fields);
};

// Keeps its object at the average position of the sources, plus Offset. The sources have weights.
class PositionConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    // destroyed sources are ignored; if there is none left, the object stays where it is
    std::vector<FollowedObject> Sources;
    Vec3 Offset;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Moves and turns its object together with the source, as if it were a child of the source.
class ParentConstraint : public Component {
public:
    static constexpr int kOrder = -1000;

    Ref<Object> Source;
    // Position and rotation relative to the source.
    Vec3 Offset;
    Quat Turn;

    void Fields(FieldList& fields) override;
    // Sets the source. The object's position relative to it stays as it is now.
    void Follow(Object& source);
    void LateUpdate(float dt) override;
};

}  // namespace host
