#pragma once

#include <string>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that move bodies by simple rules.
namespace redev {

// Reaches its target within a second, if its maximum speed allows that. Collisions slow it down.
class RedevRigidFollow : public RedevBehaviour {
public:
    Ref<Object> target;
    float speed = 0;  // maximum, in units per second

    void Fields(FieldList& fields) override;
    void Start() override { _rigidbody = Owner().Get<Body>(); }
    void FixedUpdate(float dt) override;
    void OnCollisionStay(const Contact& contact) override;

private:
    Ref<Body> _rigidbody;
};

// Throws a body when it is enabled.
class RedevRigidForcer : public Component {
public:
    Ref<Body> rigid;  // by default the one on its own object
    Vec2 forceInit, noise;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
};

// Adds a constant force, such as wind or a gravity of its own.
class RedevRigidForceUpdate : public Component {
public:
    Ref<Body> Rigidbody;
    Vec2 Force;  // acceleration, in units per second squared

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// Pushes the touched collider's body away, if the collider has the tag.
void PushAway(Collider& touched, std::string_view collideTag, Vec3 from, float force);

class RedevRigidPusher : public RedevBehaviour {
public:
    std::string collideTag;
    float force = 10;

    void Fields(FieldList& fields) override;
    void OnTriggerStay(Collider& other) override { PushAway(other, collideTag, Position(), force); }
};

}  // namespace redev
