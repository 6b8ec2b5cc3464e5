#include "host/physics/physics.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr int kVelocityRounds = 8, kPlaceRounds = 3;
constexpr float kRising = 0.3f;    // units a second: who rises faster passes a one-way platform
constexpr float kFootRoom = 0.1f;  // how far below its top feet may be and still stand on it

std::unique_ptr<PhysicsState> state;

enum Event { kEnter, kStay, kExit };

// What a component hears, by kind of meeting and event.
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
        state = nullptr;  // of a world that has ended
    }
    AddStep(Stage::Input, [](float) { Physics().PutBack(); });
    AddStep(Stage::Physics, [](float dt) { Physics().Step(dt); });
    AddStep(Stage::Frame, [](float) { Physics().ShowBetweenSteps(); });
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
    Physics().World.SetGravity(ToB2(gravity));
}
Vec2 Gravity() {
    return FromB2(Physics().World.GetGravity());
}

void SetLayersMeet(int a, int b, bool meet) {
    PhysicsState& physics = Physics();
    for (auto [from, to] : {std::pair(a, b), std::pair(b, a)}) {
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
    std::pair<Ref<Collider>, Ref<Collider>> pair(std::min(Ref(a), Ref(b)), std::max(Ref(a), Ref(b)));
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

void PhysicsState::Sync() {
    for (Ref<Collider>& collider : Fresh) {
        if (collider && collider->IsActive()) {
            Shape(*collider);
        }
    }
    if (Object::Moves() == SeenMoves) {
        return;
    }
    for (Body* body : Bodies) {
        Put(*body);
    }
    for (Collider* collider : Colliders) {
        if (collider->_seenVersion != collider->Owner().WorldVersion()) {
            Shape(*collider);
        }
    }
    SeenMoves = Object::Moves();
}

void PhysicsState::SyncAll() {
    Fresh.clear();
    for (Body* body : Bodies) {
        static constexpr b2BodyType kTypes[] = {b2_staticBody, b2_kinematicBody, b2_dynamicBody};
        b2Body& own = *body->_body;
        Put(*body);
        if (own.GetType() != kTypes[static_cast<int>(body->Kind)]) {
            own.SetType(kTypes[static_cast<int>(body->Kind)]);
            Weigh(*body);
        }
        if (own.IsFixedRotation() != body->FreezeRotation) {
            own.SetFixedRotation(body->FreezeRotation);
            Weigh(*body);
        }
        if (own.IsEnabled() && !body->Simulated) {
            own.SetEnabled(false);
        } else if (!own.IsEnabled() && body->Simulated) {
            body->_seenVersion = 0;
            Put(*body);
        }
        if (own.GetGravityScale() != body->GravityScale) {
            own.SetGravityScale(body->GravityScale);
            own.SetAwake(true);
        }
        own.SetLinearDamping(std::max(0.0f, body->Drag));
        own.SetAngularDamping(std::max(0.0f, body->SpinDrag));
    }
    for (Collider* collider : Colliders) {
        Body* body = collider->Owner().GetAbove<Body>();
        if (collider->_body.Get() != (body && body->IsActive() ? body : nullptr)) {
            Detach(*collider);
            Attach(*collider);
            continue;
        }
        Shape(*collider);
        if (collider->_fixture) {
            collider->_fixture->SetFriction(collider->Friction);
            collider->_fixture->SetRestitution(collider->Bounciness);
            if (collider->_seenLayer != collider->Owner().Layer) {
                collider->_seenLayer = collider->Owner().Layer;
                collider->_fixture->Refilter();
            }
        }
    }
    SeenMoves = Object::Moves();
}

// --- A step ---

void PhysicsState::Step(float dt) {
    SyncAll();
    MakeJoints();
    for (Body* body : Bodies) {
        b2Body& own = *body->_body;
        if (body->_moveWanted && body->Kind != BodyKind::Static) {
            own.SetLinearVelocity(ToB2((body->_moveTo - FromB2(own.GetPosition())) / dt));
        }
        if (body->_force != Vec2{}) {
            own.ApplyForceToCenter(ToB2(body->_force), true);
            body->_force = {};
        }
        if (body->_torque != 0) {
            own.ApplyTorque(body->_torque, true);
            body->_torque = 0;
        }
        if (body->FreezeX || body->FreezeY) {
            b2Vec2 velocity = own.GetLinearVelocity();
            own.SetLinearVelocity({body->FreezeX ? 0 : velocity.x, body->FreezeY ? 0 : velocity.y});
        }
        body->_velocityBefore = FromB2(own.GetLinearVelocity());
    }
    World.Step(dt, kVelocityRounds, kPlaceRounds);
    for (Body* body : Bodies) {
        if (body->FreezeX || body->FreezeY) {
            b2Body& own = *body->_body;
            b2Vec2 place = own.GetPosition(), velocity = own.GetLinearVelocity();
            Vec3 old = body->_now.Place;
            own.SetTransform({body->FreezeX ? old.x : place.x, body->FreezeY ? old.y : place.y},
                             own.GetAngle());
            own.SetLinearVelocity({body->FreezeX ? 0 : velocity.x, body->FreezeY ? 0 : velocity.y});
        }
        TakeResults(*body);
        if (body->_moveWanted) {
            body->_moveWanted = false;
            body->SetVelocity({});
        }
    }
    Sync();
    FindTouching();
    FindNoticed();
    Tell(TouchingBefore, Touching, false);
    Tell(NoticedBefore, Noticed, true);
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

void PhysicsState::FindTouching() {
    TouchingBefore.swap(Touching);
    Touching.clear();
    for (b2Contact* contact = World.GetContactList(); contact; contact = contact->GetNext()) {
        if (!contact->IsTouching() || !contact->IsEnabled()) {
            continue;
        }
        Collider &a = Of(*contact->GetFixtureA()), &b = Of(*contact->GetFixtureB());
        MeetingPair pair = PairOf(a, b);
        float side = pair.A.Get() == &a ? 1.0f : -1.0f;
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        pair.Point = FromB2(manifold.points[0]);
        pair.Normal = FromB2(manifold.normal) * side;
        Vec2 velocityA = a.OwnBody() ? a.OwnBody()->_velocityBefore : Vec2{};
        Vec2 velocityB = b.OwnBody() ? b.OwnBody()->_velocityBefore : Vec2{};
        pair.RelativeVelocity = (velocityB - velocityA) * side;
        Touching.push_back(pair);
    }
    std::sort(Touching.begin(), Touching.end());
}

bool PhysicsState::Listens(const Collider& collider, uint32_t callbacks) {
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

bool PhysicsState::MayMeet(const Collider& a, const Collider& b) {
    PhysicsState& physics = Physics();
    if (!DoLayersMeet(a.Owner().Layer, b.Owner().Layer)) {
        return false;
    }
    if (physics.Ignored.empty()) {
        return true;
    }
    Ref<Collider> refA = const_cast<Collider&>(a), refB = const_cast<Collider&>(b);
    return !physics.Ignored.contains({std::min(refA, refB), std::max(refA, refB)});
}

// Triggers notice whoever is there, asleep, standing or moved by code: the library itself would miss all
// three. One of the two has to belong to a body, or the ground would meet every area of a stage.
void PhysicsState::FindNoticed() {
    NoticedBefore.swap(Noticed);
    Noticed.clear();
    for (Collider* collider : Colliders) {
        if (!collider->_fixture || !Listens(*collider, kHasTriggers)) {
            continue;
        }
        Found.clear();
        Overlap(*collider, Found);
        for (Collider* other : Found) {
            bool ofBody = collider->OwnBody() || other->OwnBody();
            bool sameBody = collider->OwnBody() == other->OwnBody();
            if ((collider->IsTrigger || other->IsTrigger) && ofBody && !sameBody &&
                MayMeet(*collider, *other)) {
                Noticed.push_back(PairOf(*collider, *other));
            }
        }
    }
    std::sort(Noticed.begin(), Noticed.end());
    Noticed.erase(std::unique(Noticed.begin(), Noticed.end()), Noticed.end());
}

void PhysicsState::Tell(std::vector<MeetingPair>& before, std::vector<MeetingPair>& now, bool triggers) {
    // The callbacks may end meetings, so the events are settled first.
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
                TellOne(*own, *other, pair, events[k].second, triggers, side);
            }
        }
    }
}

void PhysicsState::TellOne(Collider& own, Collider& other, const MeetingPair& pair, int event, bool triggers,
                           float side) {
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
            ReportThrown(*component, triggers ? "trigger event" : "collision event");
        }
    }
    Listeners.resize(base);
}

void PhysicsState::Forget(Collider& collider) {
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
                    TellOne(*own, *other, pair, kExit, triggers, side);
                }
            }
        }
    }
}

// --- The library asks ---

bool PhysicsState::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    Collider &one = Of(*a), &two = Of(*b);
    if (one._seenTrigger || two._seenTrigger || !MayMeet(one, two)) {
        return false;
    }
    OneWayPlatform *platformOne = PlatformOf(one), *platformTwo = PlatformOf(two);
    return (!platformOne || platformOne->Layers >> two.Owner().Layer & 1) &&
           (!platformTwo || platformTwo->Layers >> one.Owner().Layer & 1);
}

// Whether somebody passes a one-way platform is decided when the two meet, and holds until they part: who has
// come up through it and stops half way falls back through it.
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
        float feet = guest.GetAABB(0).lowerBound.y, top = ground.GetAABB(0).upperBound.y;
        bool fromAbove = Dot(normal, up) > 0.5f || feet > top - kFootRoom - b2_aabbExtension * 2;
        if (Dot(speed, up) > kRising || !fromAbove) {
            Passing.push_back(KeyOf(*contact));
            return;
        }
    }
}

void PhysicsState::EndContact(b2Contact* contact) {
    std::erase(Passing, KeyOf(*contact));
}

void PhysicsState::PreSolve(b2Contact* contact, const b2Manifold*) {
    if (!Passing.empty() && std::find(Passing.begin(), Passing.end(), KeyOf(*contact)) != Passing.end()) {
        contact->SetEnabled(false);
    }
}

}  // namespace host
