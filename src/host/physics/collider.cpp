#include "host/physics/collider.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"

namespace host {
namespace {

constexpr float kThinnest = 0.01f;  // units; the library aborts on flat shapes
constexpr float kSkin = 0.0075f;    // half the gap that the library leaves between resting polygons

float SignedArea(const std::vector<Vec2>& corners) {
    float area = 0;
    for (size_t i = 0; i < corners.size(); ++i) {
        area += Cross(corners[i], corners[(i + 1) % corners.size()]) / 2;
    }
    return area;
}

bool IsUsable(const std::vector<Vec2>& corners, float radius) {
    Vec2 low = corners.empty() ? Vec2{} : corners[0], high = low;
    for (Vec2 corner : corners) {
        if (!IsFinite(corner) || std::abs(corner.x) > kParkingDistance ||
            std::abs(corner.y) > kParkingDistance) {
            return false;
        }
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    if (corners.size() == 1) {
        return std::isfinite(radius) && radius >= kThinnest / 2;
    }
    if (corners.size() < 3 || corners.size() > b2_maxPolygonVertices) {
        return false;
    }
    float longest = std::max(high.x - low.x, high.y - low.y);
    return std::abs(SignedArea(corners)) > longest * kThinnest && longest > kThinnest;
}

// Moves each edge inwards, so that solid things rest on each other without a visible gap.
void Shrink(std::vector<Vec2>& corners) {
    static std::vector<Vec2> whole;
    whole = corners;
    size_t count = whole.size();
    auto inward = [&](size_t edge) {
        Vec2 along = (whole[(edge + 1) % count] - whole[edge]).Normalized();
        return Vec2{-along.y, along.x};
    };
    for (size_t i = 0; i < count; ++i) {
        Vec2 before = inward((i + count - 1) % count), after = inward(i);
        corners[i] += (before + after) * (kSkin / std::max(0.2f, 1 + Dot(before, after)));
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

// Rounding alone is no reason to touch a fixture.
template <class Map>
bool IsSame(const Map& a, const Map& b) {
    constexpr float kTurn = 1e-5f, kWay = 1e-4f;
    return (a.Right - b.Right).LengthSquared() < kTurn * kTurn &&
           (a.Up - b.Up).LengthSquared() < kTurn * kTurn && (a.Place - b.Place).LengthSquared() < kWay * kWay;
}

float FrictionOf(const Collider& collider) {
    const Body* body = collider.OwnBody();
    return std::max(0.0f, body && body->Friction >= 0 ? body->Friction : collider.Friction);
}

float BouncinessOf(const Collider& collider) {
    const Body* body = collider.OwnBody();
    return std::max(0.0f, body && body->Bounciness >= 0 ? body->Bounciness : collider.Bounciness);
}

}  // namespace

void Collider::Fields(FieldList& fields) {
    fields.Add("IsTrigger", IsTrigger).Add("Offset", Offset);
    fields.Add("Friction", Friction).Add("Bounciness", Bounciness);
}

void Collider::OnEnable() {
    PhysicsState& physics = Physics();
    Owner().NoteMoves();
    physics.Fresh.emplace_back(*this);
    physics.Fit(*this, BodyAbove(&Owner()));
}

void Collider::OnDisable() {
    PhysicsState& physics = Physics();
    physics.TakeOut(*this);
    physics.Forget(*this);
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

// --- Between the collider and the library's fixture ---

// Brings a collider in line with its object: in the world or out of it, on the right body, in its shape.
void PhysicsState::Fit(Collider& collider, Body* body) {
    if (collider._body.Get() != body) {
        TakeOut(collider);
        collider._body = body;
    }
    if (b2Body* carrier = body ? body->_body : GroundFor(collider)) {
        List(Colliders, collider);
        Shape(collider, *carrier);
    } else {
        TakeOut(collider);
    }
}

void PhysicsState::TakeOut(Collider& collider) {
    if (collider._fixture) {
        collider._fixture->GetBody()->DestroyFixture(collider._fixture);
        collider._fixture = nullptr;
    }
    if (collider._ground) {
        World.DestroyBody(collider._ground);
        collider._ground = nullptr;
    }
    collider._corners.clear();
    Unlist(Colliders, collider);
}

// Where a collider without a Body stands; none while it is parked.
b2Body* PhysicsState::GroundFor(Collider& collider) {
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

// The collider's own space as the library's body sees it. Both are taken from the objects, which may be shown
// a little beside the body itself.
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

// Writes the collider's corners into its fixture, in place where there is one: a rebuilt fixture would lose
// its contacts at each turn of a figure.
void PhysicsState::Shape(Collider& collider, b2Body& carrier) {
    static std::vector<Vec2> corners;
    Collider::Map map = MapOf(collider);
    collider.Corners(corners);
    float radius = collider.Radius();
    if (IsSame(map, collider._map) && corners == collider._corners && radius == collider._radius &&
        collider.IsTrigger == collider._seenTrigger) {
        return;
    }
    bool sameKind = corners.size() == collider._corners.size() && collider.IsTrigger == collider._seenTrigger;
    collider._map = map;
    collider._corners = corners;
    collider._radius = radius;
    collider._seenTrigger = collider.IsTrigger;
    collider._seenLayer = collider.Owner().Layer;

    for (Vec2& corner : corners) {
        corner = map.Right * corner.x + map.Up * corner.y + map.Place;
    }
    radius *= std::max(map.Right.Length(), map.Up.Length());
    bool usable = IsUsable(corners, radius);
    if (usable && corners.size() > 2) {
        if (Cross(map.Right, map.Up) * SignedArea(collider._corners) < 0) {
            std::reverse(corners.begin(), corners.end());
        }
        if (!collider.IsTrigger) {
            Shrink(corners);
        }
    }
    if (Body* body = collider._body.Get()) {
        body->_needsWeighing = true;
    }
    if (collider._fixture && (!usable || !sameKind)) {
        carrier.DestroyFixture(collider._fixture);
        collider._fixture = nullptr;
    }
    if (!usable) {
        return;
    }
    if (collider._fixture) {
        Fill(*collider._fixture->GetShape(), corners, radius);
        carrier.SetTransform(carrier.GetPosition(),
                             carrier.GetAngle());  // makes the library look at it again
        carrier.SetAwake(true);
        return;
    }
    b2PolygonShape polygon;
    b2CircleShape circle;
    b2Shape& shape = corners.size() == 1 ? static_cast<b2Shape&>(circle) : polygon;
    Fill(shape, corners, radius);
    b2FixtureDef definition;
    definition.shape = &shape;
    definition.density = 0;  // Weigh tells the library
    definition.friction = FrictionOf(collider);
    definition.restitution = BouncinessOf(collider);
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
    collider._fixture = carrier.CreateFixture(&definition);
}

void PhysicsState::SyncSettings(Collider& collider) {
    static std::vector<Vec2> corners;
    collider.Corners(corners);
    if (corners != collider._corners || collider.Radius() != collider._radius ||
        collider.IsTrigger != collider._seenTrigger) {
        Fit(collider, collider._body.Get());
    }
    if (!collider._fixture) {
        return;
    }
    b2Fixture& fixture = *collider._fixture;
    if (collider._seenLayer != collider.Owner().Layer) {
        collider._seenLayer = collider.Owner().Layer;
        fixture.Refilter();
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
