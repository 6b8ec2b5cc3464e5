#pragma once

#include <vector>

#include "host/physics/collider.h"

class b2Body;

namespace host {

// A touch between two solid colliders, seen from one of them.
struct Contact {
    Ref<Collider> Own;
    Ref<Collider> Other;
    Vec2 Point;
    Vec2 Normal;            // direction from the other collider to this one
    Vec2 RelativeVelocity;  // velocity of the other collider relative to this one, when they met
};

enum class BodyKind { Static, Kinematic, Dynamic };

// Makes an object move by physics, together with the colliders on it and on its children. Dynamic bodies fall
// and can be pushed; kinematic bodies only follow their velocity. Code may also move the object at any time.
// If the object is a child, it moves along with its parent unless its body has a velocity.
class Body : public Component {
public:
    BodyKind Kind = BodyKind::Dynamic;
    float GravityScale = 1;
    float Drag = 0;
    float SpinDrag = 0.05f;
    float Mass = 1;
    float Friction = -1;    // if 0 or more, replaces the friction of all colliders of this body
    float Bounciness = -1;  // if 0 or more, replaces the bounciness of all colliders of this body
    bool FreezeRotation = false;
    bool FreezeX = false;
    bool FreezeY = false;
    bool Simulated = true;  // if false, the body doesn't move, and its colliders touch nothing

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 Velocity() const { return _velocity; }
    void SetVelocity(Vec2 velocity);
    void SetSpin(float spin);   // degrees per second
    void AddForce(Vec2 force);  // acts in the next step

    // Moves a kinematic body to this position in the next step. The body pushes what is in its way.
    void MoveTo(Vec2 position);

    // Appends the contacts that the body's solid colliders had in the last step.
    void Contacts(std::vector<Contact>& contacts) const;
    bool IsTouching(const Collider& other) const;

private:
    friend class Collider;
    friend struct PhysicsState;

    b2Body* _body = nullptr;  // null while this component is inactive or beyond kParkingDistance
    int _listed = -1;
    Vec2 _velocity;
    float _spin = 0;
    Vec2 _force;
    bool _moveWanted = false;
    Vec2 _moveTo;
    uint32_t _seenVersion = 0;   // if the object's WorldVersion differs from this, other code has moved it
    bool _needsWeighing = true;  // whether the shapes have changed, so that the mass must be calculated again
    Vec2 _placeBefore;           // position before the last step
    float _angleBefore = 0;      // rotation before the last step, in radians
    Vec2 _velocityBefore;        // velocity in the last step, before contacts changed it
    bool _hasMovedItself = false;  // whether physics has moved the object in the last step

    // The object's axes when its colliders were last updated. While they stay the same, the colliders move
    // along with the body and needn't be updated.
    struct Lie {
        Vec3 Right, Up;
        bool HasBodiesBelow = false;
    };
    Lie _lay;

    // The object's position and rotation after each of the last two steps, and those that are shown between
    // the steps.
    struct Pose {
        Vec3 Place;
        Quat Turn;
    };
    Pose _before, _now, _shown;
    const Object* _shownBelow = nullptr;
    Pose _local;  // position and rotation relative to the parent, which UndoInterpolation restores exactly
    // _wasMoved and _wasTurned: whether code has moved or rotated the object since it was put at `_shown`.
    bool _isShown = false, _wasMoved = false, _wasTurned = false;
};

}  // namespace host
