/*
 * Keeps the library's joints in line with the joint components. Enabling a component only lists
 * it; MakeJoints, which runs in each step before the world advances, compares its fields and
 * bodies with those last used and calls the matching Make. The library's joint ends when the
 * component is disabled, when a setting differs, or when the library destroys one of its bodies.
 */
#include "host/physics/joint.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"

namespace host {

void Joint::Fields(FieldList& fields) {
    fields.Add("Other", Other).Add("Anchor", Anchor).Add("OtherAnchor", OtherAnchor).Add("Collide", Collide);
}

void Joint::OnEnable() {
    Physics().Joints.push_back(this);
}

void Joint::OnDisable() {
    PhysicsState& physics = Physics();
    std::erase(physics.Joints, this);
    if (_joint) {
        physics.World.DestroyJoint(_joint);
        _joint = nullptr;
    }
}

b2Joint* HingeJoint::Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) {
    b2RevoluteJointDef definition;
    definition.bodyA = &own;
    definition.bodyB = &other;
    definition.localAnchorA = own.GetLocalPoint(ToB2(ownPoint));
    definition.localAnchorB = other.GetLocalPoint(ToB2(otherPoint));
    definition.collideConnected = Collide;
    return Physics().World.CreateJoint(&definition);
}

void DistanceJoint::Fields(FieldList& fields) {
    Joint::Fields(fields);
    fields.Add("Distance", Distance).Add("MaxOnly", MaxOnly);
}

b2Joint* DistanceJoint::Make(b2Body& own, b2Body& other, Vec2 ownPoint, Vec2 otherPoint) {
    b2DistanceJointDef definition;
    definition.Initialize(&own, &other, ToB2(ownPoint), ToB2(otherPoint));
    // A Distance of 0 or below becomes b2_linearSlop, so the rod never has zero length. This
    // replaces the length that Initialize measured between the anchors.
    float length = std::max(Distance, b2_linearSlop);
    definition.length = length;
    definition.minLength = MaxOnly ? 0 : length;
    definition.maxLength = length;
    definition.collideConnected = Collide;
    return Physics().World.CreateJoint(&definition);
}

// Creates a joint as soon as both of its bodies are in the world. Creates it again when one of the bodies
// returns, or when a field has changed.
void PhysicsState::MakeJoints() {
    for (Joint* joint : Joints) {
        // The body is looked up anew in each step, so a changed parent can also lead to a new
        // joint.
        Body *own = BodyAbove(&joint->Owner()), *other = joint->Other.Get();
        Joint::Settings wanted{own, other, joint->Anchor, joint->OtherAnchor, joint->Range(), joint->Collide};
        if (joint->_joint && joint->_made == wanted) {
            continue;
        }
        if (joint->_joint) {
            World.DestroyJoint(joint->_joint);
            joint->_joint = nullptr;
        }
        // A null `other` is allowed and means the world's Anchor body, but an `other` without a
        // library body has to wait.
        if (!own || !own->_body || own == other || (other && !other->_body)) {
            continue;
        }
        Vec2 ownPoint = joint->Owner().ToWorld(joint->Anchor).XY();
        Vec2 otherPoint = other ? other->Owner().ToWorld(joint->OtherAnchor).XY() : joint->OtherAnchor;
        if (!IsParked(ownPoint) && !IsParked(otherPoint) && !IsParked(wanted.Range)) {
            joint->_joint = joint->Make(*own->_body, other ? *other->_body : *Anchor, ownPoint, otherPoint);
            joint->_joint->GetUserData().pointer = reinterpret_cast<uintptr_t>(joint);
            joint->_made = wanted;
        }
    }
}

// The library frees this joint together with its body, so only the pointer is cleared. MakeJoints
// then sees null and tries again.
void PhysicsState::SayGoodbye(b2Joint* joint) {
    reinterpret_cast<Joint*>(joint->GetUserData().pointer)->_joint = nullptr;
}

}  // namespace host
