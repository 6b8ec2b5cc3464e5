#pragma once

#include "host/physics/body.h"

class b2Body;
class b2Joint;

namespace host {

// Connects this object's body to another one or, without one, to a point in the world. It holds while both
// bodies are in the world. All fields may be changed at any time.
class Joint : public Component {
public:
    Ref<Body> Other;
    Vec2 Anchor;           // in this object's space
    Vec2 OtherAnchor;      // in the other's space, or in the world
    bool Collide = false;  // whether the two bodies still touch each other

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    bool IsHolding() const { return _joint != nullptr; }

protected:
    friend struct PhysicsState;
    virtual b2Joint* Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) = 0;
    // The smallest and the largest distance between the anchors.
    virtual Vec2 Range() const { return {0, 0}; }

    b2Joint* _joint = nullptr;

private:
    struct Settings {
        Ref<Body> Own, Other;
        Vec2 Anchor, OtherAnchor, Range;
        bool Collide = false;
        bool operator==(const Settings&) const = default;
    };
    Settings _made;  // what _joint was made from
};

// Keeps both anchors in one point, about which the bodies rotate.
class HingeJoint : public Joint {
protected:
    b2Joint* Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) override;
};

// Keeps the anchors apart, like a rod, or with `MaxOnly` like a string.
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
