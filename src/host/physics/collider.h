#pragma once

#include <vector>

#include "host/scene/component.h"

class b2Body;
class b2Fixture;

namespace host {

class Body;

// A shape that touches other shapes. It is either solid, or a trigger that only reports touches. It belongs
// to the nearest Body on its object or a parent; if there is none, it is static. It follows the position,
// rotation, scale and mirroring of its object automatically.
class Collider : public Component {
public:
    bool IsTrigger = false;
    Vec2 Offset;
    float Friction = 0.4f;
    float Bounciness = 0;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    Body* OwnBody() const;
    // Returns the bounding box in the world. While the collider is inactive, the box is empty and lies at the
    // object's position.
    Area Bounds() const;

protected:
    // Returns the corners in the object's space, counter-clockwise. For a circle this is only the centre.
    virtual void Corners(std::vector<Vec2>& corners) const = 0;
    virtual float Radius() const { return 0; }

private:
    friend class Body;
    friend struct PhysicsState;

    // Transform from the collider's space to that of its Box2D body.
    struct Map {
        Vec2 Right, Up, Place;
    };

    Ref<Body> _body;
    // a static body for this collider alone; only used if the collider belongs to no Body
    b2Body* _ground = nullptr;
    b2Fixture* _fixture = nullptr;  // null while the collider is off, beyond kParkingDistance or too thin
    int _listed = -1;
    // The values from which the fixture was made. If one of them changes, the fixture must be made again.
    Map _map;
    std::vector<Vec2> _corners;
    float _radius = 0;
    bool _seenTrigger = false;
    int _seenLayer = 0;
};

class BoxCollider : public Collider {
public:
    Vec2 Size{1, 1};
    void Fields(FieldList& fields) override;

protected:
    void Corners(std::vector<Vec2>& corners) const override;
};

class CircleCollider : public Collider {
public:
    float Size = 0.5f;  // radius
    void Fields(FieldList& fields) override;

protected:
    void Corners(std::vector<Vec2>& corners) const override;
    float Radius() const override { return Size; }
};

// A convex shape with 3 to 8 corners. Slopes and uneven ground consist of several such shapes.
class PolygonCollider : public Collider {
public:
    std::vector<Vec2> Points;
    void Fields(FieldList& fields) override;

protected:
    void Corners(std::vector<Vec2>& corners) const override;
};

// Makes the solid colliders of its object one-way: a body can pass them from below and from the sides, and
// lands on them from above.
class OneWayPlatform : public Component {
public:
    bool OneWay = true;
    // One bit for each layer whose bodies can stand on the platform; only read when the component is enabled.
    uint32_t Layers = ~0u;
    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace host
