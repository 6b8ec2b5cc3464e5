#include "host/physics/body.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr b2BodyType kTypes[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};

// The turn about z as a body sees it: a mirrored figure turns the other way round.
float AngleOf(const Mat& world) {
    return std::atan2(-world.up.x, world.up.y);
}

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
    physics.Put(*this);
    _placeBefore = _place = Owner().Position();
    _turnBefore = _turn = Owner().Rotation();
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

// The library's body follows the object where code has moved it.
void PhysicsState::Put(Body& body) {
    uint32_t version = body.Owner().WorldVersion();
    if (version == body._seenVersion) {
        return;
    }
    body._seenVersion = version;
    const Mat& world = body.Owner().World();
    bool rests = !body.Simulated || IsParked(world.place.XY());
    if (body._body->IsEnabled() == rests) {
        body._body->SetEnabled(!rests);
    }
    if (!IsParked(world.place.XY())) {
        body._body->SetTransform(ToB2(world.place.XY()), AngleOf(world));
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
    body._placeBefore = body._place;
    body._turnBefore = body._turn;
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
    body._place = object.Position();
    body._turn = object.Rotation();
    body._seenVersion = object.WorldVersion();
}

void PhysicsState::ShowBetweenSteps(PhysicsState& state, bool between) {
    float rest = 1 - Time().FixedFraction;
    for (Body* body : state.Bodies) {
        Object& object = body->Owner();
        if (between) {
            Vec3 step = body->_place - body->_placeBefore;
            // What code has moved since, or what has jumped, is shown where it is.
            bool glides = body->_seenVersion == object.WorldVersion() && step.LengthSquared() < 4 &&
                          (step.LengthSquared() > 0 || !(body->_turn == body->_turnBefore));
            if (glides) {
                body->_localPlace = object.LocalPosition();
                body->_localTurn = object.LocalRotation();
                body->_shifted = true;
                object.SetPosition(body->_place - step * rest);
                object.SetRotation(Slerp(body->_turn, body->_turnBefore, rest));
            }
        } else if (body->_shifted) {
            object.SetLocalPosition(body->_localPlace);
            object.SetLocalRotation(body->_localTurn);
            body->_seenVersion = object.WorldVersion();
        }
    }
    if (!between) {
        for (Collider* collider : state.Colliders) {
            if (Body* body = collider->_body.Get(); body && body->_shifted) {
                collider->_seenVersion = collider->Owner().WorldVersion();
            }
        }
        for (Body* body : state.Bodies) {
            body->_shifted = false;
        }
    }
}

void ShowBodiesBetweenSteps() {
    PhysicsState::ShowBetweenSteps(Physics(), true);
}
void PutBodiesBack() {
    PhysicsState::ShowBetweenSteps(Physics(), false);
}

}  // namespace host
