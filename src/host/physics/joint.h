#pragma once

#include "host/physics/body.h"

class b2Body;
class b2Joint;

namespace host {

// Connects the body of this object to another body. If `Other` is null, connects it to a point in the world.
// The joint only works while both bodies are in the world. All fields may be changed at any time.
class Joint : public Component {
public:
    Ref<Body> Other;
    Vec2 Anchor;           // the connected point, in this object's space
    Vec2 OtherAnchor;      // in the space of the other object or, if there is none, in the world
    bool Collide = false;  // whether the two bodies can still touch each other

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    bool IsHolding() const { return _joint != nullptr; }

protected:
    friend struct PhysicsState;
    virtual b2Joint* Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) = 0;
    // Returns the smallest and the largest distance between the two anchors.
    virtual Vec2 Range() const { return {0, 0}; }

    b2Joint* _joint = nullptr;

private:
    struct Settings {
        Ref<Body> Own, Other;
        Vec2 Anchor, OtherAnchor, Range;
        bool Collide = false;
        bool operator==(const Settings&) const = default;
    };
    Settings _made;  // the values from which `_joint` was made
};

// Keeps both anchors at the same point. The bodies can rotate around it.
class HingeJoint : public Joint {
protected:
    b2Joint* Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) override;
};

// Keeps the anchors at a fixed distance, like a rod. With `MaxOnly` they can also come closer, like the ends
// of a string.
class DistanceJoint : public Joint {
public:
    float Distance = 1;
    bool MaxOnly = false;
    void Fields(FieldList& fields) override;

protected:
    b2Joint* Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) override;
    Vec2 Range() const override { return {MaxOnly ? 0 : Distance, Distance}; }
};

}  // namespace host
