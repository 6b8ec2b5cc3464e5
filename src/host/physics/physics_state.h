#pragma once

#include <box2d/box2d.h>

#include <memory>
#include <set>
#include <unordered_map>
#include <vector>

#include "host/physics/joint.h"
#include "host/physics/physics.h"

// Shared by the source files in this folder: the library's world, and which of its parts belong to which of
// our components. No other folder includes this header.
namespace host {

inline b2Vec2 ToB2(Vec2 v) {
    return {v.x, v.y};
}
inline Vec2 FromB2(b2Vec2 v) {
    return {v.x, v.y};
}

// Returns the rotation around z in radians, for a body of Box2D. Uses the direction of `up`, because `right`
// points the other way if a figure is mirrored.
inline float AngleOf(const Mat& world) {
    float angle = std::atan2(-world.up.x, world.up.y);
    return std::isfinite(angle) ? angle : 0;
}

// Returns the nearest active Body on this object or on its parents, or null.
Body* BodyAbove(const Object* object);

inline bool IsParked(Vec2 place) {
    return !(place.LengthSquared() <= kParkingDistance * kParkingDistance);  // NaN counts as parked, too
}

// Two colliders that touch. Their order is fixed, so that two sorted lists of pairs can be compared in one
// pass.
struct MeetingPair {
    Ref<Collider> A, B;
    Vec2 Point, Normal;  // the normal points from A to B
    Vec2 RelativeVelocity;
    uint64_t KeyA, KeyB;
    bool operator<(const MeetingPair& o) const { return KeyA != o.KeyA ? KeyA < o.KeyA : KeyB < o.KeyB; }
    bool operator==(const MeetingPair& o) const { return KeyA == o.KeyA && KeyB == o.KeyB; }
};

struct PhysicsState;
PhysicsState& Physics();

struct PhysicsState : b2ContactFilter, b2ContactListener, b2DestructionListener {
    PhysicsState();

    b2World World{b2Vec2(0, -9.81f)};
    b2Body* Anchor;  // a static body to which joints are attached if they connect a body to the world
    uint32_t Meets[kLayers];
    std::set<std::pair<Ref<const Collider>, Ref<const Collider>>> Ignored;

    // The components that take part in physics: they are active, and less than kParkingDistance away from the
    // origin. All others cost no time.
    std::vector<Body*> Bodies;
    std::vector<Collider*> Colliders;
    std::vector<Joint*> Joints;  // all active joints

    // The library keeps all shapes in one tree. Most queries only look for ground or water, but in a crowd
    // they would have to check hundreds of shapes that belong to bodies. So there are two smaller trees:
    // `Standing` has the colliders without a Body, and `Carried` has the solid colliders of bodies.
    struct Place {
        b2DynamicTree* In = nullptr;
        int32 Node = b2_nullNode;
    };
    b2DynamicTree Standing, Carried;
    std::unordered_map<const Collider*, Place> Places;
    uint32_t CarriedSolids = 0;  // one bit per layer that had a collider in `Carried` since the last step
    uint32_t CarriedAreas = 0;   // one bit for each layer in which a body has ever had a trigger

    // --- Keeping in line with the objects ---
    // `Sync` runs before each query. It updates the bodies and colliders of objects that have moved.
    // `SyncSettings` runs before each step and applies changed fields.
    void Sync();
    void SyncSettings();
    void SyncSettings(Body& body);
    void SyncSettings(Collider& collider);
    // Call this after the object has moved. Updates the bodies and colliders on the object and its children.
    // `body` is the nearest Body on a parent, or null.
    void UpdateMoved(Object& object, Body* body);
    bool Carry(Body& body);
    void Put(Body& body);
    void SetMass(Body& body);
    void UpdateFixture(Collider& collider, Body* body);
    void UpdateShape(Collider& collider, b2Body& carrier);
    void PutInTree(Collider& collider);
    void RemoveFromPhysics(Body& body);
    void RemoveFromPhysics(Collider& collider);
    b2Body* StaticBodyFor(Collider& collider);
    std::vector<Ref<Object>> Moved;
    // Colliders that were enabled since the last step. Code may still change their fields after enabling
    // them. So `Sync` updates their shapes before each query.
    std::vector<Ref<Collider>> Fresh;

    // --- A step ---
    void Step(float dt);
    float StepLength = 0.02f;
    void Push(Body& body, float dt);
    static bool StopIfInvalid(b2Body& body, Vec2 place, float angle);
    void Correct(Body& body, float dt);
    void TakeResults(Body& body);
    void MakeJoints();
    void FindTouching();
    void FindNoticed();
    void SendContactEvents(std::vector<MeetingPair>& before, std::vector<MeetingPair>& now, bool triggers);
    void CallContactCallbacks(Collider& own, Collider& other, const MeetingPair& pair, int event,
                              bool triggers, float side);
    void EndContacts(Collider& collider);  // ends the contacts of the collider at once
    std::vector<MeetingPair> Touching, TouchingBefore, Noticed, NoticedBefore;
    std::vector<Ref<Component>> Listeners;
    // Ids of the contacts in which a body is passing through a one-way platform.
    std::vector<std::pair<uint64_t, uint64_t>> Passing;

    void InterpolateBodies();
    void UndoInterpolation();

    // --- The library's callbacks during a step ---
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold* old) override;
    void SayGoodbye(b2Joint* joint) override;
    void SayGoodbye(b2Fixture* fixture) override;

    static Collider& Of(const b2Fixture& fixture) {
        return *reinterpret_cast<Collider*>(const_cast<b2Fixture&>(fixture).GetUserData().pointer);
    }
    // Returns null while the collider takes no part in physics: it is inactive, too thin, or farther than
    // kParkingDistance from the world's origin, or its body isn't simulated. If `Simulated` was only just
    // set, the new value already counts.
    static b2Fixture* FixtureOf(const Collider& collider) {
        b2Fixture* fixture = collider._fixture;
        const Body* body = collider._body.Get();
        return fixture && (fixture->GetBody()->IsEnabled() || (body && body->Simulated)) ? fixture : nullptr;
    }
    static bool CanTouch(const Collider& a, const Collider& b);
    static bool CanTriggerTouch(const Collider& a, const Collider& b);
    static bool DoOverlap(const b2Shape& a, const b2Transform& placeA, const b2Fixture& b);
    static bool DoOverlap(const b2Fixture& a, const b2Fixture& b) {
        return DoOverlap(*a.GetShape(), a.GetBody()->GetTransform(), b);
    }
    static bool HasCallbacks(const Collider& collider, uint32_t callbacks);
    static Collider::Map MapOf(const Collider& collider);
    static MeetingPair PairOf(Collider& a, Collider& b);
    static MeetingPair MeetingOf(b2Contact& contact);

    // Adds the component to a list. The component stores its own index in the list, so that it can be removed
    // quickly.
    template <class T>
    static void List(std::vector<T*>& list, T& one) {
        if (one._listed < 0) {
            one._listed = static_cast<int>(list.size());
            list.push_back(&one);
        }
    }
    template <class T>
    static void Unlist(std::vector<T*>& list, T& one) {
        if (one._listed >= 0) {
            list.back()->_listed = one._listed;
            list[static_cast<size_t>(one._listed)] = list.back();
            list.pop_back();
            one._listed = -1;
        }
    }
};

}  // namespace host
