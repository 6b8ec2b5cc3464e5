#pragma once

#include <vector>

#include "host/scene/component.h"

class b2Body;
class b2Fixture;

namespace host {

class Body;

// A shape that touches others: solid, or a trigger that only reports touches. It belongs to the nearest Body
// on its object or a parent; without one it is static. It follows its object's position, rotation and scale,
// mirrored ones too, without being rebuilt.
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
    // The bounding box in the world; empty, at the object's position, while the collider is off.
    Area Bounds() const;

protected:
    // The corners in the object's space, counter-clockwise; for a circle only its centre.
    virtual void Corners(std::vector<Vec2>& corners) const = 0;
    virtual float Radius() const { return 0; }

private:
    friend class Body;
    friend struct PhysicsState;

    // Transform from the collider's space to that of the library's body.
    struct Map {
        Vec2 Right, Up, Place;
    };

    Ref<Body> _body;
    b2Body* _ground = nullptr;      // a static body that only this collider has, while it belongs to no Body
    b2Fixture* _fixture = nullptr;  // null while it is off, beyond kParkingDistance or too thin
    int _listed = -1;
    // The values from which the fixture was made.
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
    float Size = 0.5f;  // its radius
    void Fields(FieldList& fields) override;

protected:
    void Corners(std::vector<Vec2>& corners) const override;
    float Radius() const override { return Size; }
};

// A convex shape of 3 to 8 corners. Slopes and uneven ground consist of several.
class PolygonCollider : public Collider {
public:
    std::vector<Vec2> Points;
    void Fields(FieldList& fields) override;

protected:
    void Corners(std::vector<Vec2>& corners) const override;
};

// Makes the solid colliders of its object one-way: a body passes from below and the sides, and lands from
// above.
class OneWayPlatform : public Component {
public:
    bool OneWay = true;
    uint32_t Layers = ~0u;  // layers of the bodies that it carries, one bit each; read when it is switched on
    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace host
