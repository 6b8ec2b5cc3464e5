#include "host/physics/physics.h"

#include <limits>

#include "host/physics/physics_state.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr int kVelocityRounds = 8, kPlaceRounds = 3;
// In units; if shapes overlap sideways by less than this, they don't stop each other.
constexpr float kMaxGrazeWidth = 0.03f;

// Limits for one-way platforms.
constexpr float kMaxFootDepth = 0.1f;     // in units; a body lands if its feet are at most this deep
constexpr float kMaxRisingSpeed = 0.3f;   // in units per second; a faster body flies up through the platform
constexpr float kMinGroundCosine = 0.5f;  // cosine of the steepest slope on which a body can stand

std::unique_ptr<PhysicsState> state;

// Returns the same pair for (a, b) and for (b, a).
std::pair<Ref<const Collider>, Ref<const Collider>> InOrder(const Collider& a, const Collider& b) {
    const Ref<const Collider> one = a, other = b;
    return std::minmax(one, other);
}

enum Event { kEnter, kStay, kExit };

// Calls the component's callback for this event. `triggers`: whether one of the two colliders is a trigger.
void TellComponent(Component& component, int event, bool triggers, Collider& other, const Contact& contact) {
    if (triggers) {
        event == kEnter  ? component.OnTriggerEnter(other)
        : event == kStay ? component.OnTriggerStay(other)
                         : component.OnTriggerExit(other);
    } else {
        event == kEnter  ? component.OnCollisionEnter(contact)
        : event == kStay ? component.OnCollisionStay(contact)
                         : component.OnCollisionExit(contact);
    }
}

OneWayPlatform* PlatformOf(const Collider& collider) {
    auto* platform = collider.Owner().Get<OneWayPlatform>();
    return platform && platform->IsActive() ? platform : nullptr;
}

// Returns how far a shape extends in this direction, measured from the world's origin.
float Reach(const b2Fixture& fixture, Vec2 direction) {
    const b2Transform& place = fixture.GetBody()->GetTransform();
    if (fixture.GetType() == b2Shape::e_circle) {
        auto& circle = static_cast<const b2CircleShape&>(*fixture.GetShape());
        return Dot(FromB2(b2Mul(place, circle.m_p)), direction) + circle.m_radius;
    }
    auto& polygon = static_cast<const b2PolygonShape&>(*fixture.GetShape());
    float reach = -std::numeric_limits<float>::max();
    for (int i = 0; i < polygon.m_count; ++i) {
        reach = std::max(reach, Dot(FromB2(b2Mul(place, polygon.m_vertices[i])), direction));
    }
    return reach;
}

// Ground and walls consist of several pieces. When a box slides from one piece to the next, the tip of its
// corner touches the side of the next piece. Such a contact must not stop the box.
bool OnlyGrazes(b2Contact& contact) {
    const b2Fixture &a = *contact.GetFixtureA(), &b = *contact.GetFixtureB();
    if (a.GetType() == b2Shape::e_circle || b.GetType() == b2Shape::e_circle) {
        return false;
    }
    b2WorldManifold manifold;
    contact.GetWorldManifold(&manifold);
    Vec2 along{-manifold.normal.y, manifold.normal.x};
    float aLow = Reach(a, -along), aHigh = Reach(a, along), bLow = Reach(b, -along), bHigh = Reach(b, along);
    float thinner = std::min(aLow + aHigh, bLow + bHigh);
    return std::min(aHigh + bLow, aLow + bHigh) < std::min(kMaxGrazeWidth, thinner / 4);
}

// The sides of a one-way platform don't stop any body. So a body that arrives slightly too low still gets
// onto the platform.
bool IsSideOfPlatform(b2Contact& contact) {
    for (bool first : {true, false}) {
        const Collider& ground = PhysicsState::Of(first ? *contact.GetFixtureA() : *contact.GetFixtureB());
        const OneWayPlatform* platform = PlatformOf(ground);
        if (!platform || !platform->OneWay) {
            continue;
        }
        b2WorldManifold manifold;
        contact.GetWorldManifold(&manifold);
        const Vec2 normal = FromB2(manifold.normal) * (first ? 1.0f : -1.0f);
        if (Dot(normal, ground.Owner().World().up.XY().Normalized()) < kMinGroundCosine) {
            return true;
        }
    }
    return false;
}

std::pair<uint64_t, uint64_t> KeyOf(b2Contact& contact) {
    return {Ref<Collider>(PhysicsState::Of(*contact.GetFixtureA())).Identity(),
            Ref<Collider>(PhysicsState::Of(*contact.GetFixtureB())).Identity()};
}

}  // namespace

PhysicsState& Physics() {
    if (!state) {
        state = std::make_unique<PhysicsState>();
    }
    return *state;
}

void StartPhysics() {
    if (state && state->Colliders.empty() && state->Bodies.empty()) {
        state = nullptr;  // the state belongs to a world that has ended
    }
    AddStep(Stage::Input, [](float) { Physics().UndoInterpolation(); });
    AddStep(Stage::Physics, [](float dt) { Physics().Step(dt); });
    AddStep(Stage::Frame, [](float) { Physics().InterpolateBodies(); });
}

PhysicsState::PhysicsState() {
    std::fill(std::begin(Meets), std::end(Meets), kAllLayers);
    World.SetContactFilter(this);
    World.SetContactListener(this);
    World.SetDestructionListener(this);
    World.SetAutoClearForces(true);
    b2BodyDef anchor;
    Anchor = World.CreateBody(&anchor);
}

void SetGravity(Vec2 gravity) {
    if (IsFinite(gravity)) {
        Physics().World.SetGravity(ToB2(gravity));
    }
}
Vec2 Gravity() {
    return FromB2(Physics().World.GetGravity());
}

void SetLayersMeet(int a, int b, bool meet) {
    PhysicsState& physics = Physics();
    for (auto [from, to] : {std::pair(a & 31, b & 31), std::pair(b & 31, a & 31)}) {
        physics.Meets[from] = meet ? physics.Meets[from] | 1u << to : physics.Meets[from] & ~(1u << to);
    }
    for (Collider* collider : physics.Colliders) {
        if (b2Fixture* fixture = PhysicsState::FixtureOf(*collider)) {
            fixture->Refilter();
        }
    }
}

bool DoLayersMeet(int a, int b) {
    return Physics().Meets[a & 31] >> (b & 31) & 1;
}

void IgnoreCollision(Collider& a, Collider& b, bool ignore) {
    PhysicsState& physics = Physics();
    const auto pair = InOrder(a, b);
    if (ignore) {
        std::erase_if(physics.Ignored, [](const auto& old) { return !old.first || !old.second; });
        physics.Ignored.insert(pair);
    } else {
        physics.Ignored.erase(pair);
    }
    if (b2Fixture* fixture = PhysicsState::FixtureOf(a)) {
        fixture->Refilter();
    }
}

// --- Keeping in line with the objects ---

Body* BodyAbove(const Object* object) {
    for (; object; object = object->Parent()) {
        if (Body* body = object->Get<Body>(); body && body->IsActive()) {
            return body;
        }
    }
    return nullptr;
}

void PhysicsState::Sync() {
    Object::TakeMovedObjects(Moved);
    for (const Ref<Object>& ref : Moved) {
        if (Object* object = ref.Get(); object && object->IsActive()) {
            UpdateMoved(*object, BodyAbove(object->Parent()));
        }
    }
    for (const Ref<Collider>& collider : Fresh) {
        if (collider && collider->IsActive()) {
            UpdateFixture(*collider, collider->OwnBody());
        }
    }
}

void PhysicsState::UpdateMoved(Object& object, Body* body) {
    if (Body* own = object.Get<Body>(); own && own->IsActive()) {
        if (body && body->_body) {
            body->_lay.HasBodiesBelow = true;
        }
        body = own;
        if (Carry(*own)) {
            return;
        }
    }
    for (Component* component : object.Components()) {
        if (Collider* collider = As<Collider>(*component); collider && collider->IsActive()) {
            UpdateFixture(*collider, body);
        }
    }
    for (Object* child : object.Children()) {
        if (child->RecordsMoves() && child->IsActive()) {
            UpdateMoved(*child, body);
        }
    }
}

// Moves a body to its object. Returns true if nothing else has to be updated: if only the object's position
// has changed, the colliders move along with the body.
bool PhysicsState::Carry(Body& body) {
    Put(body);
    if (!body._body) {
        return false;
    }
    Body::Lie& lay = body._lay;
    const Mat& world = body.Owner().World();
    if (lay.HasBodiesBelow || world.right != lay.Right || world.up != lay.Up) {
        lay.Right = world.right;
        lay.Up = world.up;
        return false;
    }
    for (b2Fixture* fixture = body._body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        PutInTree(Of(*fixture));
    }
    return true;
}

void PhysicsState::SyncSettings() {
    Fresh.clear();
    CarriedSolids = 0;
    for (Collider* collider : Colliders) {
        SyncSettings(*collider);
        if (!collider->IsTrigger && collider->_body) {
            CarriedSolids |= 1u << (collider->Owner().Layer & 31);
        }
    }
    for (Body* body : Bodies) {
        SyncSettings(*body);
    }
}

// --- A step ---

void PhysicsState::Step(float dt) {
    Sync();
    SyncSettings();
    MakeJoints();
    for (Body* body : Bodies) {
        Push(*body, dt);
    }
    StepLength = dt;
    World.Step(dt, kVelocityRounds, kPlaceRounds);
    StopIfInvalid(*Anchor, {}, 0);
    for (Body* body : Bodies) {
        Correct(*body, dt);
    }
    for (Body* body : Bodies) {
        if (body->_hasMovedItself) {
            TakeResults(*body);
        }
    }
    for (Body* body : Bodies) {  // again, because a parent's body may have been moved after its child's
        if (body->_hasMovedItself && body->Owner().WorldVersion() != body->_seenVersion) {
            TakeResults(*body);
        }
    }
    Sync();
    FindTouching();
    FindNoticed();
    SendContactEvents(TouchingBefore, Touching, false);
    SendContactEvents(NoticedBefore, Noticed, true);
}

MeetingPair PhysicsState::PairOf(Collider& a, Collider& b) {
    Ref<Collider> refA = a, refB = b;
    bool inOrder = refA.Identity() < refB.Identity();
    MeetingPair pair{};
    pair.A = inOrder ? refA : refB;
    pair.B = inOrder ? refB : refA;
    pair.KeyA = pair.A.Identity();
    pair.KeyB = pair.B.Identity();
    return pair;
}

MeetingPair PhysicsState::MeetingOf(b2Contact& contact) {
    Collider &a = Of(*contact.GetFixtureA()), &b = Of(*contact.GetFixtureB());
    MeetingPair pair = PairOf(a, b);
    float side = pair.A.Get() == &a ? 1.0f : -1.0f;
    b2WorldManifold manifold;
    contact.GetWorldManifold(&manifold);
    pair.Point = FromB2(manifold.points[0]);
    pair.Normal = FromB2(manifold.normal) * side;
    Vec2 velocityA = a.OwnBody() ? a.OwnBody()->_velocityBefore : Vec2{};
    Vec2 velocityB = b.OwnBody() ? b.OwnBody()->_velocityBefore : Vec2{};
    pair.RelativeVelocity = (velocityB - velocityA) * side;
    return pair;
}

void PhysicsState::FindTouching() {
    TouchingBefore.swap(Touching);
    Touching.clear();
    for (b2Contact* contact = World.GetContactList(); contact; contact = contact->GetNext()) {
        if (contact->IsTouching() && contact->IsEnabled()) {
            Touching.push_back(MeetingOf(*contact));
        }
    }
    std::sort(Touching.begin(), Touching.end());
}

bool PhysicsState::HasCallbacks(const Collider& collider, uint32_t callbacks) {
    auto any = [callbacks](const Object& object) {
        for (Component* component : object.Components()) {
            if (component->Class().Callbacks & callbacks) {
                return true;
            }
        }
        return false;
    };
    Body* body = collider.OwnBody();
    return any(collider.Owner()) || (body && &body->Owner() != &collider.Owner() && any(body->Owner()));
}

bool PhysicsState::CanTouch(const Collider& a, const Collider& b) {
    PhysicsState& physics = Physics();
    if (!DoLayersMeet(a.Owner().Layer, b.Owner().Layer)) {
        return false;
    }
    if (physics.Ignored.empty()) {
        return true;
    }
    return !physics.Ignored.contains(InOrder(a, b));
}

// Returns whether a touch of two colliders is reported as a trigger's touch. At least one of them must belong
// to a Body. Otherwise the ground would touch every trigger in a stage.
bool PhysicsState::CanTriggerTouch(const Collider& a, const Collider& b) {
    return (a.IsTrigger || b.IsTrigger) && a._body.Get() != b._body.Get() && CanTouch(a, b);
}

// Finds what the triggers touch. This includes bodies that sleep, are static, or were moved by code; the
// library itself would miss these.
void PhysicsState::FindNoticed() {
    struct Look : b2QueryCallback {
        bool ReportFixture(b2Fixture* fixture) override {
            Collider& other = Of(*fixture);
            if (CanTriggerTouch(*One, other) && DoOverlap(*One->_fixture, *fixture)) {
                Pairs->push_back(PairOf(*One, other));
            }
            return true;
        }
        Collider* One;
        std::vector<MeetingPair>* Pairs;
    } look;
    NoticedBefore.swap(Noticed);
    Noticed.clear();
    look.Pairs = &Noticed;
    for (Collider* collider : Colliders) {
        if (const b2Fixture* fixture = FixtureOf(*collider);
            fixture && HasCallbacks(*collider, kHasTriggers)) {
            look.One = collider;
            b2AABB box;
            fixture->GetShape()->ComputeAABB(&box, fixture->GetBody()->GetTransform(), 0);
            World.QueryAABB(&look, box);
        }
    }
    std::sort(Noticed.begin(), Noticed.end());
    Noticed.erase(std::unique(Noticed.begin(), Noticed.end()), Noticed.end());
}

void PhysicsState::SendContactEvents(std::vector<MeetingPair>& before, std::vector<MeetingPair>& now,
                                     bool triggers) {
    // Collects the events first, because callbacks may end contacts.
    static std::vector<std::pair<MeetingPair, int>> events;
    events.clear();
    size_t i = 0, j = 0;
    while (i < before.size() || j < now.size()) {
        if (j == now.size() || (i < before.size() && before[i] < now[j])) {
            events.emplace_back(before[i++], kExit);
        } else if (i < before.size() && before[i] == now[j]) {
            events.emplace_back(now[j++], kStay);
            ++i;
        } else {
            events.emplace_back(now[j++], kEnter);
        }
    }
    for (size_t k = 0; k < events.size(); ++k) {
        const MeetingPair& pair = events[k].first;
        for (float side : {1.0f, -1.0f}) {
            Collider* own = (side > 0 ? pair.A : pair.B).Get();
            Collider* other = (side > 0 ? pair.B : pair.A).Get();
            if (own && other && own->IsActive() && other->IsActive()) {
                CallContactCallbacks(*own, *other, pair, events[k].second, triggers, side);
            }
        }
    }
}

void PhysicsState::CallContactCallbacks(Collider& own, Collider& other, const MeetingPair& pair, int event,
                                        bool triggers, float side) {
    uint32_t callbacks = triggers ? kHasTriggers : kHasCollisions;
    size_t base = Listeners.size();
    auto collect = [&](Object& object) {
        for (Component* component : object.Components()) {
            if (component->Class().Callbacks & callbacks) {
                Listeners.emplace_back(*component);
            }
        }
    };
    collect(own.Owner());
    if (Body* body = own.OwnBody(); body && &body->Owner() != &own.Owner()) {
        collect(body->Owner());
    }
    Contact contact{own, other, pair.Point, pair.Normal * -side, pair.RelativeVelocity * side};
    Ref<Collider> still = other;
    for (size_t i = base, end = Listeners.size(); i < end && still; ++i) {
        Component* component = Listeners[i].Get();
        if (!component) {
            continue;
        }
        try {
            TellComponent(*component, event, triggers, other, contact);
        } catch (...) {
            LogCaughtException(*component, triggers ? "trigger event" : "collision event");
        }
    }
    Listeners.resize(base);
}

void PhysicsState::EndContacts(Collider& collider) {
    uint64_t key = Ref<Collider>(collider).Identity();
    for (bool triggers : {true, false}) {
        std::vector<MeetingPair>& pairs = triggers ? Noticed : Touching;
        for (size_t i = pairs.size(); i-- > 0;) {
            if (i >= pairs.size() || (pairs[i].KeyA != key && pairs[i].KeyB != key)) {
                continue;
            }
            MeetingPair pair = pairs[i];
            pairs.erase(pairs.begin() + static_cast<ptrdiff_t>(i));
            for (float side : {1.0f, -1.0f}) {
                Collider* own = (side > 0 ? pair.A : pair.B).Get();
                Collider* other = (side > 0 ? pair.B : pair.A).Get();
                if (own && other) {
                    CallContactCallbacks(*own, *other, pair, kExit, triggers, side);
                }
            }
        }
    }
}

// --- The library's callbacks ---

bool PhysicsState::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    Collider &one = Of(*a), &two = Of(*b);
    if (one._seenTrigger || two._seenTrigger || !CanTouch(one, two)) {
        return false;
    }
    OneWayPlatform *platformOne = PlatformOf(one), *platformTwo = PlatformOf(two);
    return (!platformOne || platformOne->Layers >> (two.Owner().Layer & 31) & 1) &&
           (!platformTwo || platformTwo->Layers >> (one.Owner().Layer & 31) & 1);
}

// When a body meets a one-way platform, this decides whether the body passes through or lands. The decision
// stays the same until they part. So a body that comes from below and stops half way falls down again. A body
// lands if its feet were above the platform's top one step earlier, or if it comes down on a slope.
void PhysicsState::BeginContact(b2Contact* contact) {
    for (bool first : {true, false}) {
        b2Fixture& ground = first ? *contact->GetFixtureA() : *contact->GetFixtureB();
        b2Fixture& guest = first ? *contact->GetFixtureB() : *contact->GetFixtureA();
        OneWayPlatform* platform = PlatformOf(Of(ground));
        if (!platform || !platform->OneWay) {
            continue;
        }
        Vec2 up = Of(ground).Owner().World().up.XY().Normalized();
        Vec2 speed = FromB2(guest.GetBody()->GetLinearVelocity() - ground.GetBody()->GetLinearVelocity());
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        Vec2 normal = FromB2(manifold.normal) * (first ? 1.0f : -1.0f);
        float sunk = std::max(0.0f, -Dot(speed, up)) * StepLength;
        bool wasAbove = Reach(guest, -up) + Reach(ground, up) < kMaxFootDepth + sunk;
        bool comesDown = Dot(normal, up) > kMinGroundCosine && Dot(speed, normal) < kMaxRisingSpeed;
        if (!wasAbove && !comesDown) {
            Passing.push_back(KeyOf(*contact));
            return;
        }
    }
}

void PhysicsState::EndContact(b2Contact* contact) {
    std::erase(Passing, KeyOf(*contact));
}

void PhysicsState::PreSolve(b2Contact* contact, const b2Manifold*) {
    bool passes =
        !Passing.empty() && std::find(Passing.begin(), Passing.end(), KeyOf(*contact)) != Passing.end();
    if (passes || IsSideOfPlatform(*contact) || OnlyGrazes(*contact)) {
        contact->SetEnabled(false);
    }
}

}  // namespace host
