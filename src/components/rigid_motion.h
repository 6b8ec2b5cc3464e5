#pragma once

#include <string>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that move physics bodies by simple rules.
namespace redev {

// Follows its target. The farther away the target is, the faster this object moves, up to the maximum speed.
// Collisions slow this object down.
class RedevRigidFollow : public RedevBehaviour {
public:
    Ref<Object> target;
    float speed = 0;  // maximum speed in units per second

    void Fields(FieldList& fields) override;
    void Start() override { _rigidbody = Owner().Get<Body>(); }
    void FixedUpdate(float dt) override;
    void OnCollisionStay(const Contact& contact) override;

private:
    Ref<Body> _rigidbody;
};

// When this component is enabled, it sets the velocity of a body.
class RedevRigidForcer : public Component {
public:
    Ref<Body> rigid;  // by default the Body on the same object
    Vec2 forceInit, noise;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
};

// Accelerates a body all the time, like wind or additional gravity.
class RedevRigidForceUpdate : public Component {
public:
    Ref<Body> Rigidbody;
    Vec2 Force;  // acceleration, in units per second squared

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// If the touched collider has the tag, pushes the physics body of its parent away from the position `from`.
void PushAway(Collider& touched, std::string_view collideTag, Vec3 from, float force);

class RedevRigidPusher : public RedevBehaviour {
public:
    std::string collideTag;
    float force = 10;

    void Fields(FieldList& fields) override;
    void OnTriggerStay(Collider& other) override { PushAway(other, collideTag, Position(), force); }
};

}  // namespace redev
