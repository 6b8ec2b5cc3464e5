#pragma once

#include <vector>

#include "host/physics/collider.h"

class b2Body;

namespace host {

// Two solid colliders that touch, seen from one of them.
struct Contact {
    Ref<Collider> Own;
    Ref<Collider> Other;
    Vec2 Point;
    Vec2 Normal;            // from the other towards this one
    Vec2 RelativeVelocity;  // of the other, as seen from this one, when they met
};

enum class BodyKind { Static, Kinematic, Dynamic };

// Makes an object and the colliders below it move by physics. Dynamic bodies fall and are pushed, kinematic
// ones only follow their velocity. The physics step moves the object; code may move it too, at any time. A
// body on a child object moves along with its parent unless it has a velocity of its own.
class Body : public Component {
public:
    BodyKind Kind = BodyKind::Dynamic;
    float GravityScale = 1;
    float Drag = 0;
    float SpinDrag = 0.05f;
    float Mass = 1;
    float Friction = -1;    // 0 or more: replaces the friction of all its colliders
    float Bounciness = -1;  // likewise
    bool FreezeRotation = false;
    bool FreezeX = false;
    bool FreezeY = false;
    bool Simulated = true;  // false: it doesn't move, and its colliders touch nothing

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 Velocity() const { return _velocity; }
    void SetVelocity(Vec2 velocity);
    void SetSpin(float spin);   // degrees per second
    void AddForce(Vec2 force);  // acts in the next step

    // Sets the target of the next step: a kinematic body reaches it, and pushes what is in its way.
    void MoveTo(Vec2 position);

    // Appends the contacts of its solid colliders, as of the last step.
    void Contacts(std::vector<Contact>& contacts) const;
    bool IsTouching(const Collider& other) const;

private:
    friend class Collider;
    friend struct PhysicsState;

    b2Body* _body = nullptr;  // null while it is off, or beyond kParkingDistance
    int _listed = -1;
    Vec2 _velocity;
    float _spin = 0;
    Vec2 _force;
    bool _moveWanted = false;
    Vec2 _moveTo;
    uint32_t _seenVersion = 0;     // WorldVersion of the object when `_body` last matched it
    bool _needsWeighing = true;    // its shapes have changed, so its mass must be set again
    Vec2 _placeBefore;             // before the last step
    float _angleBefore = 0;        // likewise, in radians
    Vec2 _velocityBefore;          // before the last step solved its contacts
    bool _hasMovedItself = false;  // whether physics has moved the object in the last step

    // The object's axes when its colliders were last updated.
    struct Lie {
        Vec3 Right, Up;
        bool HasBodiesBelow = false;
    };
    Lie _lay;

    // The object's pose after each of the last two steps, and the one that is shown between them.
    struct Pose {
        Vec3 Place;
        Quat Turn;
    };
    Pose _before, _now, _shown;
    const Object* _shownBelow = nullptr;
    Pose _local;  // the object's local pose, which PutBack restores exactly
    // _wasMoved, _wasTurned: whether code has changed the object while it was shown between two steps.
    bool _isShown = false, _wasMoved = false, _wasTurned = false;
};

}  // namespace host
