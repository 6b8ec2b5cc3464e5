#include "host/physics/collider.h"

#include "host/base/log.h"
#include "host/physics/physics_state.h"
#include "host/scene/object.h"

namespace host {
namespace {

// The library would abort the program if a shape were too thin, so a collider that is thinner than this gets
// no shape. Far from its body a shape must be thicker, because rounding errors could make it flat.
constexpr float kMinThickness = 0.01f;     // units
constexpr float kMinEdgeLength = 0.01f;    // in units
constexpr float kRounding = 1e-5f;         // rounding errors, as a fraction of the distance from the body
constexpr float kSkinThickness = 0.0075f;  // half the gap that the library leaves between resting polygons
constexpr float kMaxFriction = 100;

// Replaces the corners by their convex hull, counter-clockwise. If the hull is too thin to be solid, removes
// all corners.
void MakeConvex(std::vector<Vec2>& corners) {
    static std::vector<Vec2> hull;
    float farthest = 0;
    for (Vec2 corner : corners) {
        farthest = IsFinite(corner) ? std::max({farthest, std::abs(corner.x), std::abs(corner.y)}) : INFINITY;
    }
    if (corners.size() < 3 || !(farthest < kParkingDistance)) {
        corners.clear();
        return;
    }
    std::sort(corners.begin(), corners.end(),
              [](Vec2 a, Vec2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    hull.clear();
    auto add = [](Vec2 corner, size_t base) {
        while (hull.size() >= base + 2 &&
               Cross(hull.back() - hull[hull.size() - 2], corner - hull.back()) <= 0) {
            hull.pop_back();
        }
        if (hull.empty() || Distance(hull.back(), corner) > kMinEdgeLength) {
            hull.push_back(corner);
        }
    };
    for (Vec2 corner : corners) {
        add(corner, 0);
    }
    size_t lower = hull.size() - 1;
    for (size_t i = corners.size() - 1; i-- > 0;) {
        add(corners[i], lower);
    }
    while (hull.size() > 1 && Distance(hull.back(), hull.front()) <= kMinEdgeLength) {
        hull.pop_back();
    }
    float area = 0, longest = 0;
    for (size_t i = 0; i < hull.size(); ++i) {
        area += Cross(hull[i] - hull[0], hull[(i + 1) % hull.size()] - hull[0]) / 2;
        longest = std::max(longest, Distance(hull[i], hull[0]));
    }
    corners = hull;
    if (hull.size() < 3 || !(area > longest * std::max(kMinThickness, farthest * kRounding))) {
        corners.clear();
    }
}

// Moves each edge inwards by kSkinThickness. Otherwise the player would see the gap that the physics library
// leaves between solid things that rest on each other. If a shape is too thin for that, it stays as it is.
void Shrink(std::vector<Vec2>& corners) {
    static std::vector<Vec2> whole;
    whole = corners;
    size_t count = whole.size();
    auto along = [count](const std::vector<Vec2>& shape, size_t edge) {
        return shape[(edge + 1) % count] - shape[edge];
    };
    auto inward = [&](size_t edge) {
        Vec2 way = along(whole, edge).Normalized();
        return Vec2{-way.y, way.x};
    };
    for (size_t i = 0; i < count; ++i) {
        Vec2 before = inward((i + count - 1) % count), after = inward(i);
        corners[i] += (before + after) * (kSkinThickness / std::max(0.2f, 1 + Dot(before, after)));
    }
    for (size_t i = 0; i < count; ++i) {
        Vec2 was = along(whole, i), is = along(corners, i);
        if (Dot(was, is) < kMinEdgeLength * was.Length()) {
            corners = whole;
            return;
        }
    }
}

void Fill(b2Shape& shape, const std::vector<Vec2>& corners, float radius) {
    if (corners.size() == 1) {
        auto& circle = static_cast<b2CircleShape&>(shape);
        circle.m_p = ToB2(corners[0]);
        circle.m_radius = radius;
        return;
    }
    b2Vec2 points[b2_maxPolygonVertices];
    for (size_t i = 0; i < corners.size(); ++i) {
        points[i] = ToB2(corners[i]);
    }
    static_cast<b2PolygonShape&>(shape).Set(points, static_cast<int32>(corners.size()));
}

// Returns whether two transforms are equal. Rounding errors are ignored, because they are no reason to change
// a fixture.
template <class Map>
bool IsSame(const Map& a, const Map& b) {
    constexpr float kTurnTolerance = 1e-5f, kDistanceTolerance = 1e-4f;
    return (a.Right - b.Right).LengthSquared() < kTurnTolerance * kTurnTolerance &&
           (a.Up - b.Up).LengthSquared() < kTurnTolerance * kTurnTolerance &&
           (a.Place - b.Place).LengthSquared() < kDistanceTolerance * kDistanceTolerance;
}

float FrictionOf(const Collider& collider) {
    const Body* body = collider.OwnBody();
    float friction = body && body->Friction >= 0 ? body->Friction : collider.Friction;
    return std::min(std::max(0.0f, friction), kMaxFriction);
}

float BouncinessOf(const Collider& collider) {
    const Body* body = collider.OwnBody();
    float bounciness = body && body->Bounciness >= 0 ? body->Bounciness : collider.Bounciness;
    return std::min(std::max(0.0f, bounciness), 1.0f);
}

}  // namespace

void Collider::Fields(FieldList& fields) {
    fields.Add("IsTrigger", IsTrigger).Add("Offset", Offset);
    fields.Add("Friction", Friction).Add("Bounciness", Bounciness);
}

void Collider::OnEnable() {
    PhysicsState& physics = Physics();
    Owner().RecordMoves();
    physics.Fresh.emplace_back(*this);
    physics.UpdateFixture(*this, BodyAbove(&Owner()));
}

void Collider::OnDisable() {
    PhysicsState& physics = Physics();
    physics.RemoveFromPhysics(*this);
    physics.EndContacts(*this);
}

Body* Collider::OwnBody() const {
    return IsActive() ? _body.Get() : Owner().GetAbove<Body>();
}

Area Collider::Bounds() const {
    Physics().Sync();
    const b2Fixture* fixture = PhysicsState::FixtureOf(*this);
    if (!fixture) {
        return {Owner().Position().XY(), Owner().Position().XY()};
    }
    b2AABB box;
    fixture->GetShape()->ComputeAABB(&box, fixture->GetBody()->GetTransform(), 0);
    return {FromB2(box.lowerBound), FromB2(box.upperBound)};
}

void BoxCollider::Fields(FieldList& fields) {
    Collider::Fields(fields);
    fields.Add("Size", Size);
}

void BoxCollider::Corners(std::vector<Vec2>& corners) const {
    Vec2 half = Size * 0.5f;
    corners = {Offset + Vec2{-half.x, -half.y}, Offset + Vec2{half.x, -half.y}, Offset + Vec2{half.x, half.y},
               Offset + Vec2{-half.x, half.y}};
}

void CircleCollider::Fields(FieldList& fields) {
    Collider::Fields(fields);
    fields.Add("Size", Size);
}

void CircleCollider::Corners(std::vector<Vec2>& corners) const {
    corners = {Offset};
}

void PolygonCollider::Fields(FieldList& fields) {
    Collider::Fields(fields);
    fields.Add("Points", Points);
}

void PolygonCollider::Corners(std::vector<Vec2>& corners) const {
    corners = Points;
    for (Vec2& corner : corners) {
        corner += Offset;
    }
}

void OneWayPlatform::Fields(FieldList& fields) {
    fields.Add("OneWay", OneWay).Add("Layers", Layers);
}

static void LookAgainAt(const Object& object) {
    for (Component* component : object.Components()) {
        Collider* collider = As<Collider>(*component);
        if (b2Fixture* fixture = collider ? PhysicsState::FixtureOf(*collider) : nullptr) {
            fixture->Refilter();
        }
    }
}
void OneWayPlatform::OnEnable() {
    LookAgainAt(Owner());
}
void OneWayPlatform::OnDisable() {
    LookAgainAt(Owner());
}

// --- Between the collider and the library's fixture ---

// Updates the fixture that the library has for a collider: whether there is one, to which body it belongs,
// and its shape.
void PhysicsState::UpdateFixture(Collider& collider, Body* body) {
    if (collider._body.Get() != body) {
        RemoveFromPhysics(collider);
        collider._body = body;
    }
    if (b2Body* carrier = body ? body->_body : StaticBodyFor(collider)) {
        List(Colliders, collider);
        UpdateShape(collider, *carrier);
        PutInTree(collider);
    } else {
        RemoveFromPhysics(collider);
    }
}

// Adds the collider to a tree for queries, or updates its position there. Triggers of bodies aren't added.
// But a solid collider that becomes a trigger stays in its tree, because it may become solid again: clips do
// this to a one-way platform while it is broken.
void PhysicsState::PutInTree(Collider& collider) {
    Place& place = Places[&collider];
    const uint32_t layer = 1u << (collider.Owner().Layer & 31);
    if (collider.IsTrigger && collider._body) {
        CarriedAreas |= layer;
        if (!place.In) {
            return;
        }
    }
    const b2Fixture* fixture = collider._fixture;
    if (!fixture) {
        return;
    }
    b2AABB box;
    fixture->GetShape()->ComputeAABB(&box, fixture->GetBody()->GetTransform(), 0);
    if (place.In) {
        place.In->MoveProxy(place.Node, box, {0, 0});
    } else {
        place.In = collider._body ? &Carried : &Standing;
        place.Node = place.In->CreateProxy(box, &collider);
    }
    if (place.In == &Carried) {
        CarriedSolids |= layer;
    }
}

void PhysicsState::RemoveFromPhysics(Collider& collider) {
    if (collider._fixture) {
        collider._fixture->GetBody()->DestroyFixture(collider._fixture);
        collider._fixture = nullptr;
    }
    if (collider._ground) {
        World.DestroyBody(collider._ground);
        collider._ground = nullptr;
    }
    if (const auto known = Places.find(&collider); known != Places.end() && known->second.In) {
        known->second.In->DestroyProxy(known->second.Node);
        known->second = {};  // keeps the entry: bullets come back often, and a new entry would cost time
    }
    collider._corners.clear();
    Unlist(Colliders, collider);
}

// Called when the body of the fixture is destroyed. Without the stored corners, SyncSettings notices a
// difference, and creates a new fixture as soon as the collider has a body again.
void PhysicsState::SayGoodbye(b2Fixture* fixture) {
    Collider& collider = Of(*fixture);
    collider._fixture = nullptr;
    collider._corners.clear();
}

// Returns the static body for a collider that belongs to no Body. Returns null while the collider is beyond
// kParkingDistance.
b2Body* PhysicsState::StaticBodyFor(Collider& collider) {
    Vec2 place = collider.Owner().World().place.XY();
    if (IsParked(place)) {
        return nullptr;
    }
    if (!collider._ground) {
        b2BodyDef definition;
        definition.position = ToB2(place);
        collider._ground = World.CreateBody(&definition);
    } else if (FromB2(collider._ground->GetPosition()) != place) {
        collider._ground->SetTransform(ToB2(place), 0);
        for (b2ContactEdge* edge = collider._ground->GetContactList(); edge; edge = edge->next) {
            edge->other->SetAwake(true);
        }
    }
    return collider._ground;
}

// Returns the transform from the collider's space to the space of its body. It is calculated from the two
// objects. The library's body can't be used, because frames show the objects at positions between two steps.
Collider::Map PhysicsState::MapOf(const Collider& collider) {
    const Mat& world = collider.Owner().World();
    Body* body = collider._body.Get();
    if (!body) {
        return {world.right.XY(), world.up.XY(), {}};
    }
    const Mat& frame = body->Owner().World();
    Vec2 up = frame.up.XY().Normalized();
    if (up == Vec2{}) {
        up = {0, 1};
    }
    auto turnBack = [up](Vec2 v) { return Vec2{v.x * up.y - v.y * up.x, Dot(v, up)}; };
    return {turnBack(world.right.XY()), turnBack(world.up.XY()), turnBack((world.place - frame.place).XY())};
}

// Writes the collider's corners into its fixture. An existing fixture is changed, not replaced. A new fixture
// would lose its contacts each time a figure turns around.
void PhysicsState::UpdateShape(Collider& collider, b2Body& carrier) {
    static std::vector<Vec2> corners;
    Collider::Map map = MapOf(collider);
    collider.Corners(corners);
    float radius = collider.Radius();
    if (IsSame(map, collider._map) && corners == collider._corners && radius == collider._radius &&
        collider.IsTrigger == collider._seenTrigger) {
        return;
    }
    collider._map = map;
    collider._corners = corners;
    collider._radius = radius;
    if (Body* body = collider._body.Get()) {
        body->_needsWeighing = true;
    }

    for (Vec2& corner : corners) {
        corner = map.Right * corner.x + map.Up * corner.y + map.Place;
    }
    radius *= std::max(map.Right.Length(), map.Up.Length());
    bool isCircle = corners.size() == 1, usable;
    if (isCircle) {
        usable = !IsParked(corners[0]) && radius > kMinThickness / 2 && radius < kParkingDistance;
    } else {
        MakeConvex(corners);
        usable = !corners.empty();
        if (corners.size() > b2_maxPolygonVertices) {
            LogError("a polygon collider has 3 to 8 corners", collider.Owner().Path());
            usable = false;
        }
    }
    if (usable && !isCircle && !collider.IsTrigger) {
        Shrink(corners);
    }
    b2Fixture*& fixture = collider._fixture;
    bool isOther = fixture && (isCircle != (fixture->GetType() == b2Shape::e_circle) ||
                               collider.IsTrigger != collider._seenTrigger);
    collider._seenTrigger = collider.IsTrigger;
    if (fixture && (!usable || isOther)) {
        carrier.DestroyFixture(fixture);
        fixture = nullptr;
    }
    if (!usable) {
        return;
    }
    if (fixture) {
        Fill(*fixture->GetShape(), corners, radius);
        // Makes the library check the contacts of this body again.
        carrier.SetTransform(carrier.GetPosition(), carrier.GetAngle());
        carrier.SetAwake(true);
        return;
    }
    b2PolygonShape polygon;
    b2CircleShape circle;
    b2Shape& shape = isCircle ? static_cast<b2Shape&>(circle) : polygon;
    Fill(shape, corners, radius);
    b2FixtureDef definition;
    definition.shape = &shape;
    definition.density = 0;  // Weigh sets the mass later
    definition.friction = FrictionOf(collider);
    definition.restitution = BouncinessOf(collider);
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
    collider._seenLayer = collider.Owner().Layer;
    fixture = carrier.CreateFixture(&definition);
}

void PhysicsState::SyncSettings(Collider& collider) {
    static std::vector<Vec2> corners;
    collider.Corners(corners);
    if (corners != collider._corners || collider.Radius() != collider._radius ||
        collider.IsTrigger != collider._seenTrigger) {
        UpdateFixture(collider, collider._body.Get());
    }
    if (!collider._fixture) {
        return;
    }
    b2Fixture& fixture = *collider._fixture;
    if (collider._seenLayer != collider.Owner().Layer) {
        collider._seenLayer = collider.Owner().Layer;
        fixture.Refilter();
        PutInTree(collider);
    }
    float friction = FrictionOf(collider), bounciness = BouncinessOf(collider);
    if (fixture.GetFriction() != friction || fixture.GetRestitution() != bounciness) {
        fixture.SetFriction(friction);
        fixture.SetRestitution(bounciness);
        for (b2ContactEdge* edge = fixture.GetBody()->GetContactList(); edge; edge = edge->next) {
            edge->contact->ResetFriction();
            edge->contact->ResetRestitution();
        }
    }
}

}  // namespace host
