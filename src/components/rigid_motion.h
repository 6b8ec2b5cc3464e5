#pragma once

#include <string>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that move bodies by simple rules.
namespace redev {

// Closes the gap to its target within a second, if the speed allows it. Things that it runs into slow it
// down.
class RedevRigidFollow : public RedevBehaviour {
public:
    Ref<Object> target;
    float speed = 0;  // units a second at the most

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
    Ref<Body> rigid;  // its own object's unless set
    Vec2 forceInit, noise;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
};

// A wind, or a gravity of its own.
class RedevRigidForceUpdate : public Component {
public:
    Ref<Body> Rigidbody;
    Vec2 Force;  // units a second, each second

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// Pushes away the body that the touched collider lies below, if the collider has the tag.
void PushAway(Collider& touched, std::string_view collideTag, Vec3 from, float force);

class RedevRigidPusher : public RedevBehaviour {
public:
    std::string collideTag;
    float force = 10;

    void Fields(FieldList& fields) override;
    void OnTriggerStay(Collider& other) override { PushAway(other, collideTag, Position(), force); }
};

}  // namespace redev
