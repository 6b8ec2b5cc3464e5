#include "host/physics/collider.h"

#include "host/physics/physics_state.h"
#include "host/scene/object.h"

namespace host {
namespace {

constexpr float kThinnest = 0.01f;  // units; the library aborts on flat shapes
constexpr float kSkin = 0.0075f;    // half the gap that the library leaves between resting polygons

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
    float area = 0;
    for (size_t i = 0; i < corners.size(); ++i) {
        area += Cross(corners[i], corners[(i + 1) % corners.size()]) / 2;
    }
    float longest = std::max(high.x - low.x, high.y - low.y);
    return std::abs(area) > longest * kThinnest && longest > kThinnest;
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

}  // namespace

void Collider::Fields(FieldList& fields) {
    fields.Add("IsTrigger", IsTrigger).Add("Offset", Offset);
    fields.Add("Friction", Friction).Add("Bounciness", Bounciness);
}

void Collider::OnEnable() {
    PhysicsState& physics = Physics();
    physics.Colliders.push_back(this);
    physics.Fresh.emplace_back(*this);
    physics.Attach(*this);
}

void Collider::OnDisable() {
    PhysicsState& physics = Physics();
    physics.Forget(*this);
    physics.Detach(*this);
    std::erase(physics.Colliders, this);
}

Area Collider::Bounds() const {
    Physics().Sync();
    if (!_fixture || _fixture->GetBody()->IsEnabled() == false) {
        return {Owner().Position().XY(), Owner().Position().XY()};
    }
    b2AABB box;
    _fixture->GetShape()->ComputeAABB(&box, _fixture->GetBody()->GetTransform(), 0);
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

void PhysicsState::Attach(Collider& collider) {
    const Object* object = &collider.Owner();
    Body* body = nullptr;
    for (; object && !body; object = object->Parent()) {
        Body* candidate = object->Get<Body>();
        body = candidate && candidate->IsActive() ? candidate : nullptr;
    }
    collider._body = body;
    if (!body) {
        b2BodyDef ground;
        ground.type = b2_staticBody;
        collider._ground = World.CreateBody(&ground);
    }
    Shape(collider);
}

void PhysicsState::Detach(Collider& collider) {
    if (collider._fixture) {
        collider._fixture->GetBody()->DestroyFixture(collider._fixture);
        collider._fixture = nullptr;
    }
    if (collider._ground) {
        World.DestroyBody(collider._ground);
        collider._ground = nullptr;
    }
    collider._shape.clear();
}

// Writes the collider's corners into its fixture, in place where there is one: a rebuilt fixture would lose
// its contacts at each turn of a figure.
void PhysicsState::Shape(Collider& collider) {
    static std::vector<Vec2> corners;
    const Mat& world = collider.Owner().World();
    b2Body* body = collider._ground;
    if (Body* own = collider._body.Get()) {
        body = own->_body;
    } else if (collider._ground) {
        Vec2 place = world.place.XY();
        bool parked = !IsFinite(place) || place.Length() > kParkingDistance;
        if (!parked && FromB2(body->GetPosition()) != place) {
            body->SetTransform(ToB2(place), 0);
            for (b2ContactEdge* edge = body->GetContactList(); edge; edge = edge->next) {
                edge->other->SetAwake(true);
            }
        }
        if (body->IsEnabled() == parked) {
            body->SetEnabled(!parked);
        }
        if (parked) {
            collider._seenVersion = collider.Owner().WorldVersion();
            return;
        }
    }
    collider._seenVersion = collider.Owner().WorldVersion();

    collider.Corners(corners);
    // Seen from the body's object, which may be shown a little beside the body itself.
    b2Transform frame = body->GetTransform();
    if (Body* own = collider._body.Get()) {
        const Mat& map = own->Owner().World();
        frame = {ToB2(map.place.XY()), b2Rot(AngleOf(map))};
    }
    for (Vec2& corner : corners) {
        corner = FromB2(b2MulT(frame, ToB2(world.Point(corner).XY())));
    }
    Vec2 scale{world.right.XY().Length(), world.up.XY().Length()};
    float radius = collider.Radius() * std::max(scale.x, scale.y);
    bool usable = IsUsable(corners, radius);
    if (usable && corners.size() > 2) {
        float turn = 0;
        for (size_t i = 0; i < corners.size(); ++i) {
            turn += Cross(corners[i], corners[(i + 1) % corners.size()]);
        }
        if (turn < 0) {
            std::reverse(corners.begin(), corners.end());
        }
        if (!collider.IsTrigger) {
            Shrink(corners);
        }
    }
    bool same = collider._fixture && corners.size() == collider._shape.size() &&
                std::abs(radius - collider._shapeRadius) < 1e-5f &&
                collider._seenTrigger == collider.IsTrigger;
    bool sameKind = same;
    for (size_t i = 0; same && i < corners.size(); ++i) {
        same = std::abs(corners[i].x - collider._shape[i].x) + std::abs(corners[i].y - collider._shape[i].y) <
               1e-4f;
    }
    if (same) {
        return;
    }
    if (collider._fixture && (!usable || !sameKind)) {
        body->DestroyFixture(collider._fixture);
        collider._fixture = nullptr;
    }
    collider._shape = corners;
    collider._shapeRadius = radius;
    collider._seenTrigger = collider.IsTrigger;
    collider._seenLayer = collider.Owner().Layer;
    if (!usable) {
        return;
    }
    if (collider._fixture) {
        Fill(*collider._fixture->GetShape(), corners, radius);
        body->SetTransform(body->GetPosition(), body->GetAngle());  // makes the library look at it again
        return;
    }
    b2PolygonShape polygon;
    b2CircleShape circle;
    b2Shape& shape = corners.size() == 1 ? static_cast<b2Shape&>(circle) : polygon;
    Fill(shape, corners, radius);
    b2FixtureDef definition;
    definition.shape = &shape;
    definition.density = collider.IsTrigger ? 0.0f : 1.0f;
    definition.friction = collider.Friction;
    definition.restitution = collider.Bounciness;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
    collider._fixture = body->CreateFixture(&definition);
    if (Body* own = collider._body.Get()) {
        Weigh(*own);
    }
}

}  // namespace host
