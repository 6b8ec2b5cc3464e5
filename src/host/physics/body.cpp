#include "host/physics/body.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr b2BodyType kTypes[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};

bool IsParked(Vec2 place) {
    return !IsFinite(place) || place.Length() > kParkingDistance;
}

}  // namespace

void Body::Fields(FieldList& fields) {
    fields.Add("Kind", Kind).Add("GravityScale", GravityScale).Add("Drag", Drag).Add("SpinDrag", SpinDrag);
    fields.Add("Mass", Mass)
        .Add("FreezeRotation", FreezeRotation)
        .Add("FreezeX", FreezeX)
        .Add("FreezeY", FreezeY);
    fields.Add("Simulated", Simulated);
}

void Body::OnEnable() {
    PhysicsState& physics = Physics();
    b2BodyDef definition;
    definition.type = kTypes[static_cast<int>(Kind)];
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    _body = physics.World.CreateBody(&definition);
    physics.Bodies.push_back(this);
    _seenVersion = 0;
    _isShown = false;
    physics.Put(*this);
    // Colliders that were on before stood still in the world until now.
    for (Collider* collider : physics.Colliders) {
        if (collider->Owner().IsBelow(Owner()) && collider->_body.Get() != this) {
            physics.Detach(*collider);
            physics.Attach(*collider);
        }
    }
}

void Body::OnDisable() {
    PhysicsState& physics = Physics();
    std::erase(physics.Bodies, this);
    for (Collider* collider : physics.Colliders) {
        if (collider->_body.Get() == this) {
            physics.Detach(*collider);
            physics.Attach(*collider);
        }
    }
    physics.World.DestroyBody(_body);
    _body = nullptr;
    _velocity = {};
    _spin = 0;
}

void Body::SetVelocity(Vec2 velocity) {
    if (!IsFinite(velocity)) {
        return;
    }
    _velocity = velocity;
    if (_body) {
        _body->SetLinearVelocity(ToB2(velocity));
    }
}

void Body::SetSpin(float spin) {
    if (!std::isfinite(spin)) {
        return;
    }
    _spin = spin;
    if (_body) {
        _body->SetAngularVelocity(spin * kDegToRad);
    }
}

void Body::AddForce(Vec2 force) {
    if (IsFinite(force)) {
        _force += force;
    }
}

void Body::AddImpulse(Vec2 impulse) {
    if (Kind == BodyKind::Dynamic && Mass > 0) {
        SetVelocity(_velocity + impulse / Mass);
    }
}

void Body::AddTorque(float torque) {
    if (std::isfinite(torque)) {
        _torque += torque;
    }
}

void Body::MoveTo(Vec2 position) {
    _moveWanted = IsFinite(position);
    _moveTo = position;
}

void Body::Contacts(std::vector<Contact>& contacts) const {
    for (const MeetingPair& pair : Physics().Touching) {
        Collider *a = pair.A.Get(), *b = pair.B.Get();
        if (a && b && a->OwnBody() == this) {
            contacts.push_back({a, b, pair.Point, -pair.Normal, pair.RelativeVelocity});
        } else if (a && b && b->OwnBody() == this) {
            contacts.push_back({b, a, pair.Point, pair.Normal, -pair.RelativeVelocity});
        }
    }
}

bool Body::IsTouching(const Collider& other) const {
    for (const MeetingPair& pair : Physics().Touching) {
        Collider *a = pair.A.Get(), *b = pair.B.Get();
        if ((a == &other && b && b->OwnBody() == this) || (b == &other && a && a->OwnBody() == this)) {
            return true;
        }
    }
    return false;
}

// The library's body follows the object where code has moved it. While the object is shown between two steps,
// what code has left alone stays where the last step has put it.
void PhysicsState::Put(Body& body) {
    const Object& object = body.Owner();
    if (object.WorldVersion() == body._seenVersion) {
        return;
    }
    body._seenVersion = object.WorldVersion();
    Body::Pose pose{object.Position(), object.Rotation()};
    float angle = AngleOf(object.World());
    if (!body._isShown || pose.Place != body._shown.Place) {
        body._before.Place = body._now.Place = pose.Place;
        body._wasMoved = true;
    }
    if (!body._isShown || pose.Turn != body._shown.Turn) {
        body._before.Turn = body._now.Turn = pose.Turn;
        body._wasTurned = true;
    } else {
        angle = body._body->GetAngle();
    }
    body._shown = pose;
    Vec2 place = body._now.Place.XY();
    bool rests = !body.Simulated || IsParked(place);
    if (body._body->IsEnabled() == rests) {
        body._body->SetEnabled(!rests);
    }
    if (!IsParked(place)) {
        body._body->SetTransform(ToB2(place), angle);
        body._body->SetAwake(true);
    }
}

void PhysicsState::Weigh(Body& body) {
    if (body.Kind != BodyKind::Dynamic) {
        return;
    }
    body._body->ResetMassData();
    b2MassData mass;
    body._body->GetMassData(&mass);
    float wanted = std::isfinite(body.Mass) ? std::max(body.Mass, 1e-4f) : 1.0f;
    float factor = mass.mass > 0 ? wanted / mass.mass : 0;
    mass.I *= factor;
    mass.mass = wanted;
    if (body.FreezeRotation) {
        mass.center.SetZero();
    }
    body._body->SetMassData(&mass);
}

// After a step: the object goes where the library's body went.
void PhysicsState::TakeResults(Body& body) {
    b2Body& moved = *body._body;
    body._velocity = FromB2(moved.GetLinearVelocity());
    body._spin = moved.GetAngularVelocity() * kRadToDeg;
    if (!moved.IsEnabled() || moved.GetType() == b2_staticBody) {
        return;
    }
    Object& object = body.Owner();
    body._before = body._now;
    Vec3 place = object.Position();
    Vec2 now = FromB2(moved.GetPosition());
    float turned = moved.GetAngle() - AngleOf(object.World());
    turned -= std::round(turned / (2 * kPi)) * 2 * kPi;
    if (now != place.XY()) {
        object.SetPosition({now, place.z});
    }
    if (std::abs(turned) > 1e-5f) {
        object.SetRotation(Quat::AroundZ(turned * kRadToDeg) * object.Rotation());
    }
    body._now = {object.Position(), object.Rotation()};
    body._seenVersion = object.WorldVersion();
}

void PhysicsState::ShowBetweenSteps() {
    float rest = 1 - Time().FixedFraction;
    for (Body* body : Bodies) {
        Put(*body);
        Vec3 step = body->_now.Place - body->_before.Place;
        bool turns = body->_now.Turn != body->_before.Turn;
        if (!body->_body->IsEnabled() || (step == Vec3{} && !turns)) {
            continue;
        }
        Object& object = body->Owner();
        body->_local = {object.LocalPosition(), object.LocalRotation()};
        object.SetPosition(body->_now.Place - step * rest);
        if (turns) {
            object.SetRotation(Slerp(body->_now.Turn, body->_before.Turn, rest));
        }
        body->_shown = {object.Position(), object.Rotation()};
        body->_seenVersion = object.WorldVersion();
        body->_isShown = true;
        body->_wasMoved = body->_wasTurned = false;
    }
}

void PhysicsState::PutBack() {
    for (Body* body : Bodies) {
        if (!body->_isShown) {
            continue;
        }
        Put(*body);
        Object& object = body->Owner();
        if (!body->_wasMoved) {
            object.SetLocalPosition(body->_local.Place);
        }
        if (!body->_wasTurned) {
            object.SetLocalRotation(body->_local.Turn);
        }
        body->_seenVersion = object.WorldVersion();
        body->_isShown = false;
    }
}

}  // namespace host
