#include "components/rigid_motion.h"

#include "host/base/random.h"

namespace redev {
namespace {

// Factor from the speed of a collision, in units per second, to the force that slows the body down.
constexpr float kImpactDamping = 100;

}  // namespace

void RedevRigidFollow::Fields(FieldList& fields) {
    fields.Add("target", target).Add("speed", speed);
}

void RedevRigidFollow::FixedUpdate(float) {
    Vec2 way = (target->Position() - Position()).XY();
    bool isFar = way.LengthSquared() > speed * speed;
    _rigidbody->SetVelocity(isFar ? way.Normalized() * speed : way);
}

void RedevRigidFollow::OnCollisionStay(const Contact& contact) {
    // RelativeVelocity is the other body's velocity as seen from this body. So it points against this body's
    // motion, and the force slows this body down.
    _rigidbody->AddForce(contact.RelativeVelocity * kImpactDamping);
}

void RedevRigidForcer::Fields(FieldList& fields) {
    fields.Add("rigid", rigid).Add("forceInit", forceInit).Add("noise", noise);
}

void RedevRigidForcer::Awake() {
    if (!rigid) {
        rigid = Owner().Get<Body>();
    }
}

void RedevRigidForcer::OnEnable() {
    float x = RandomValue(), y = RandomValue();
    rigid->SetVelocity(forceInit + noise * Vec2{x, y});
}

void RedevRigidForceUpdate::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody).Add("Force", Force);
}

void RedevRigidForceUpdate::FixedUpdate(float dt) {
    Rigidbody->SetVelocity(Rigidbody->Velocity() + Force * dt);
}

void PushAway(Collider& touched, std::string_view collideTag, Vec3 from, float force) {
    const Object* above = touched.Owner().Parent();
    Body* body = touched.Owner().Tag == collideTag && above ? above->Get<Body>() : nullptr;
    if (body) {
        body->AddForce((body->Owner().Position() - from).XY().Normalized() * force);
    }
}

void RedevRigidPusher::Fields(FieldList& fields) {
    fields.Add("collideTag", collideTag).Add("force", force);
}

}  // namespace redev
