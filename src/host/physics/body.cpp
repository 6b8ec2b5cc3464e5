#include "host/physics/body.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr b2BodyType kTypes[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};

// In units. Between two physics steps, an object moves smoothly from one place to the next. If code moves the
// object by less than this, the movement continues from the new place. After a longer movement, the object
// stands still until the next step.
constexpr float kMaxNudgeDistance = 0.3f;
constexpr float kMinMass = 1e-4f, kMaxMass = 1e5f;
constexpr float kMinOwnInertia = 1e-3f;  // fraction of the whole inertia; less is lost in rounding errors

// Beyond these limits the physics library's numbers would overflow, and the library would abort the program.
constexpr float kMaxSpeed = 1e4f;  // in units per second, and for rotation in degrees per second
constexpr float kMaxGravityScale = 1e4f;

Vec2 Limited(Vec2 v, float most) {
    return {std::clamp(v.x, -most, most), std::clamp(v.y, -most, most)};
}

float WantedMass(const Body& body) {
    return std::isfinite(body.Mass) ? std::clamp(body.Mass, kMinMass, kMaxMass) : 1.0f;
}

}  // namespace

void Body::Fields(FieldList& fields) {
    fields.Add("Kind", Kind).Add("GravityScale", GravityScale).Add("Drag", Drag).Add("SpinDrag", SpinDrag);
    fields.Add("Mass", Mass).Add("Friction", Friction).Add("Bounciness", Bounciness);
    fields.Add("FreezeRotation", FreezeRotation).Add("FreezeX", FreezeX).Add("FreezeY", FreezeY);
    fields.Add("Simulated", Simulated);
}

// Takes over the active colliders that belong to this body. Until now they were static or belonged to a
// parent's body.
void Body::OnEnable() {
    _seenVersion = 0;
    _isShown = false;
    Owner().RecordMoves();
    Physics().UpdateMoved(Owner(), BodyAbove(Owner().Parent()));
}

void Body::OnDisable() {
    PhysicsState& physics = Physics();
    physics.RemoveFromPhysics(*this);
    _velocity = {};
    _spin = 0;
    if (Owner().IsActive()) {
        physics.UpdateMoved(Owner(), BodyAbove(Owner().Parent()));
    }
}

void Body::SetVelocity(Vec2 velocity) {
    if (!IsFinite(velocity)) {
        return;
    }
    _velocity = Limited(velocity, kMaxSpeed);
    if (_body) {
        _body->SetLinearVelocity(ToB2(_velocity));
    }
}

void Body::SetSpin(float spin) {
    if (!std::isfinite(spin)) {
        return;
    }
    _spin = std::clamp(spin, -kMaxSpeed, kMaxSpeed);
    if (_body) {
        _body->SetAngularVelocity(_spin * kDegToRad);
    }
}

void Body::AddForce(Vec2 force) {
    if (IsFinite(force)) {
        _force += force;
    }
}

void Body::MoveTo(Vec2 position) {
    _moveWanted = IsFinite(position);
    _moveTo = position;
}

void Body::Contacts(std::vector<Contact>& contacts) const {
    for (b2ContactEdge* edge = _body ? _body->GetContactList() : nullptr; edge; edge = edge->next) {
        if (edge->contact->IsTouching() && edge->contact->IsEnabled()) {
            MeetingPair pair = PhysicsState::MeetingOf(*edge->contact);
            if (pair.A->OwnBody() == this) {
                contacts.push_back({pair.A, pair.B, pair.Point, -pair.Normal, pair.RelativeVelocity});
            } else {
                contacts.push_back({pair.B, pair.A, pair.Point, pair.Normal, -pair.RelativeVelocity});
            }
        }
    }
}

bool Body::IsTouching(const Collider& other) const {
    for (b2ContactEdge* edge = _body ? _body->GetContactList() : nullptr; edge; edge = edge->next) {
        b2Contact& contact = *edge->contact;
        if (contact.IsTouching() && contact.IsEnabled() &&
            (&PhysicsState::Of(*contact.GetFixtureA()) == &other ||
             &PhysicsState::Of(*contact.GetFixtureB()) == &other)) {
            return true;
        }
    }
    return false;
}

// --- Between the object and the library's body ---

// Moves the library's body when code has moved the object. The object is shown between the body's positions
// before and after the last step. A small movement is added to both positions. If the place where the object
// is shown replaced them, the hero would lose half a step in each frame in which code moves him. A large
// movement is a jump, and replaces both positions.
void PhysicsState::Put(Body& body) {
    const Object& object = body.Owner();
    if (object.WorldVersion() == body._seenVersion) {
        return;
    }
    body._seenVersion = object.WorldVersion();
    Body::Pose pose{object.Position(), object.Rotation()};
    bool turned = !body._isShown || pose.Turn != body._shown.Turn;
    if (!body._isShown || pose.Place != body._shown.Place) {
        Vec3 way = pose.Place - body._shown.Place;
        bool nudged = body._isShown && way.LengthSquared() < kMaxNudgeDistance * kMaxNudgeDistance;
        body._now.Place = nudged ? body._now.Place + way : pose.Place;
        body._before.Place = nudged ? body._before.Place + way : pose.Place;
        body._wasMoved = true;
    }
    if (turned) {
        body._before.Turn = body._now.Turn = pose.Turn;
        body._wasTurned = true;
    }
    body._shown = pose;

    Vec2 place = body._now.Place.XY();
    if (IsParked(place)) {
        RemoveFromPhysics(body);
        return;
    }
    if (!body._body) {
        b2BodyDef definition;
        definition.type = kTypes[static_cast<int>(body.Kind)];
        definition.userData.pointer = reinterpret_cast<uintptr_t>(&body);
        definition.enabled = body.Simulated;
        definition.linearVelocity = ToB2(body._velocity);
        definition.angularVelocity = body._spin * kDegToRad;
        body._body = World.CreateBody(&definition);
        body._needsWeighing = turned = true;
        List(Bodies, body);
        body._lay = {};
    }
    body._body->SetTransform(ToB2(place), turned ? AngleOf(object.World()) : body._body->GetAngle());
    body._body->SetAwake(true);
}

// Sets the mass of the library's body to `Mass`. The centre of mass depends on the shapes.
void PhysicsState::SetMass(Body& body) {
    b2MassData whole{};
    for (b2Fixture* fixture = body._body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        if (!Of(*fixture)._seenTrigger) {
            b2MassData part;
            fixture->GetShape()->ComputeMass(&part, 1);
            whole.mass += part.mass;
            whole.center += part.mass * part.center;
            whole.I += part.I;
        }
    }
    float mass = WantedMass(body);
    if (whole.mass > 0) {
        whole.center *= 1 / whole.mass;
        whole.I *= mass / whole.mass;
    }
    whole.mass = mass;
    // The library needs some inertia about the centre of mass. For a small shape that is far from the
    // object's position, this inertia is lost in rounding errors. Then the object's position is used as the
    // centre.
    bool isFar = !(whole.I - mass * whole.center.LengthSquared() > whole.I * kMinOwnInertia);
    if (isFar || body.FreezeRotation) {
        whole.center.SetZero();
    }
    body._body->SetMassData(&whole);
    body._needsWeighing = false;
}

void PhysicsState::RemoveFromPhysics(Body& body) {
    if (body._body) {
        World.DestroyBody(body._body);  // this calls SayGoodbye, which resets the colliders and joints
        body._body = nullptr;
        Unlist(Bodies, body);
    }
    body._isShown = false;
}

void PhysicsState::SyncSettings(Body& body) {
    b2Body& own = *body._body;
    if (own.GetType() != kTypes[static_cast<int>(body.Kind)]) {
        own.SetType(kTypes[static_cast<int>(body.Kind)]);
    }
    if (own.IsFixedRotation() != body.FreezeRotation) {
        own.SetFixedRotation(body.FreezeRotation);
        body._needsWeighing = true;
    }
    if (own.IsEnabled() != body.Simulated) {
        own.SetEnabled(body.Simulated);
    }
    float gravity = std::clamp(body.GravityScale, -kMaxGravityScale, kMaxGravityScale);
    if (own.GetGravityScale() != gravity && std::isfinite(gravity)) {
        own.SetGravityScale(gravity);
        own.SetAwake(true);
    }
    own.SetLinearDamping(std::max(0.0f, body.Drag));
    own.SetAngularDamping(std::max(0.0f, body.SpinDrag));
    if (body.Kind == BodyKind::Dynamic && (body._needsWeighing || own.GetMass() != WantedMass(body))) {
        SetMass(body);
    }
}

void PhysicsState::Push(Body& body, float dt) {
    b2Body& own = *body._body;
    if (body._moveWanted && body.Kind != BodyKind::Static) {
        own.SetLinearVelocity(ToB2(Limited((body._moveTo - FromB2(own.GetPosition())) / dt, kMaxSpeed)));
    }
    if (body._force != Vec2{}) {
        own.ApplyForceToCenter(ToB2(Limited(body._force, kMaxSpeed * own.GetMass())), true);
        body._force = {};
    }
    if (body.FreezeX || body.FreezeY) {
        b2Vec2 velocity = own.GetLinearVelocity();
        own.SetLinearVelocity({body.FreezeX ? 0 : velocity.x, body.FreezeY ? 0 : velocity.y});
    }
    body._velocityBefore = FromB2(own.GetLinearVelocity());
    body._placeBefore = FromB2(own.GetPosition());
    body._angleBefore = own.GetAngle();
}

// Very large forces on joints can result in NaN, which would spread to other bodies. In that case this
// function stops the body at its previous position, and returns true.
bool PhysicsState::StopIfInvalid(b2Body& body, Vec2 place, float angle) {
    if (body.GetLinearVelocity().IsValid() && b2IsValid(body.GetAngularVelocity()) &&
        body.GetPosition().IsValid() && b2IsValid(body.GetAngle())) {
        return false;
    }
    b2BodyType type = body.GetType();
    body.SetType(b2_kinematicBody);  // the library can't change the velocity of a static body
    body.SetTransform(ToB2(place), angle);
    body.SetLinearVelocity({0, 0});
    body.SetAngularVelocity(0);
    body.SetType(type);
    return true;
}

// Corrects the results of Box2D after a step. Box2D can't freeze a single axis, and limits how far a body
// moves in one step. So this function undoes movement along frozen axes, and moves fast kinematic bodies the
// rest of their way.
void PhysicsState::Correct(Body& body, float dt) {
    b2Body& own = *body._body;
    if (StopIfInvalid(own, body._placeBefore, body._angleBefore)) {
        body._needsWeighing = true;
    }
    Vec2 way = body._velocityBefore * dt;
    if (body.Kind == BodyKind::Kinematic && way.LengthSquared() > b2_maxTranslationSquared) {
        own.SetTransform(ToB2(body._placeBefore + way), own.GetAngle());
        own.SetLinearVelocity(ToB2(body._velocityBefore));
    }
    if (body.FreezeX || body.FreezeY) {
        b2Vec2 place = own.GetPosition(), velocity = own.GetLinearVelocity();
        own.SetTransform(
            {body.FreezeX ? body._placeBefore.x : place.x, body.FreezeY ? body._placeBefore.y : place.y},
            own.GetAngle());
        own.SetLinearVelocity({body.FreezeX ? 0 : velocity.x, body.FreezeY ? 0 : velocity.y});
    }
    if (body._moveWanted) {
        body._moveWanted = false;
        own.SetLinearVelocity({0, 0});
    }
    body._velocity = FromB2(own.GetLinearVelocity());
    body._spin = own.GetAngularVelocity() * kRadToDeg;
    body._hasMovedItself =
        own.GetPosition() != ToB2(body._placeBefore) || own.GetAngle() != body._angleBefore;
    body._before = body._now;
}

// Called after a step. Moves the object to the position of the library's body.
void PhysicsState::TakeResults(Body& body) {
    Object& object = body.Owner();
    Vec3 place = object.Position();
    Vec2 now = FromB2(body._body->GetPosition());
    if (now != place.XY()) {
        object.SetPosition({now, place.z});
    }
    float turned = body._body->GetAngle() - AngleOf(object.World());
    turned -= std::round(turned / (2 * kPi)) * 2 * kPi;
    if (std::abs(turned) > 1e-5f) {
        object.SetRotation(Quat::AroundZ(turned * kRadToDeg) * object.Rotation());
    }
    body._now = {object.Position(), object.Rotation()};
    body._seenVersion = object.WorldVersion();
}

// --- Between two steps ---

void PhysicsState::InterpolateBodies() {
    Sync();
    float rest = 1 - Time().FixedFraction;
    for (Body* body : Bodies) {
        Vec3 step = body->_now.Place - body->_before.Place;
        bool turns = body->_now.Turn != body->_before.Turn;
        if (!body->_body->IsEnabled() || (step == Vec3{} && !turns)) {
            continue;
        }
        Object& object = body->Owner();
        body->_local = {object.LocalPosition(), object.LocalRotation()};
        body->_shownBelow = object.Parent();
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

void PhysicsState::UndoInterpolation() {
    Sync();
    for (Body* body : Bodies) {
        if (!body->_isShown) {
            continue;
        }
        Object& object = body->Owner();
        bool isWhereItWas = object.Parent() == body->_shownBelow;
        if (!body->_wasMoved && isWhereItWas) {
            object.SetLocalPosition(body->_local.Place);
        } else if (object.Position() != body->_now.Place) {
            object.SetPosition(body->_now.Place);
        }
        if (!body->_wasTurned && isWhereItWas) {
            object.SetLocalRotation(body->_local.Turn);
        } else if (object.Rotation() != body->_now.Turn) {
            object.SetRotation(body->_now.Turn);
        }
        body->_seenVersion = object.WorldVersion();
        body->_isShown = false;
    }
}

}  // namespace host
