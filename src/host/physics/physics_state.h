#pragma once

#include <box2d/box2d.h>

#include <memory>
#include <set>
#include <unordered_map>
#include <vector>

#include "host/physics/joint.h"
#include "host/physics/physics.h"

// Shared by the sources of this folder: the library's world and how our components map to it. Nothing else
// includes this.
namespace host {

inline b2Vec2 ToB2(Vec2 v) {
    return {v.x, v.y};
}
inline Vec2 FromB2(b2Vec2 v) {
    return {v.x, v.y};
}

// The turn about z as a body sees it: a mirrored figure turns the other way round.
inline float AngleOf(const Mat& world) {
    float angle = std::atan2(-world.up.x, world.up.y);
    return std::isfinite(angle) ? angle : 0;
}

// The nearest that is on, from this object upwards.
Body* BodyAbove(const Object* object);

inline bool IsParked(Vec2 place) {
    return !(place.LengthSquared() <= kParkingDistance * kParkingDistance);  // true for broken numbers too
}

// Two colliders that meet, in a fixed order, so that two lists of pairs can be compared in one walk.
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
    b2Body* Anchor;  // the standing world, for joints
    uint32_t Meets[kLayers];
    std::set<std::pair<Ref<const Collider>, Ref<const Collider>>> Ignored;

    // The components that take part: on and not parked. Nothing else costs anything in a step.
    std::vector<Body*> Bodies;
    std::vector<Collider*> Colliders;
    std::vector<Joint*> Joints;  // all that are on

    // The library keeps all in one tree. Most questions are about ground or water, and in a crowd they would
    // walk through hundreds of shapes that bodies carry. So all but the triggers among those lie here, too:
    // what stands still, and what is carried.
    struct Place {
        b2DynamicTree* In = nullptr;
        int32 Node = b2_nullNode;
    };
    b2DynamicTree Standing, Carried;
    std::unordered_map<const Collider*, Place> Places;
    uint32_t CarriedSolids = 0;  // the layers that had some since the last step
    uint32_t CarriedAreas = 0;   // the layers that have ever had triggers of that kind

    // --- Keeping in line with the objects ---
    // Before each question: follows what has moved. Before each step: changed settings too.
    void Sync();
    void SyncSettings();
    void SyncSettings(Body& body);
    void SyncSettings(Collider& collider);
    void Follow(Object& object, Body* body);  // and all below it; `body` is the nearest above
    bool Carry(Body& body);
    void Put(Body& body);
    void Weigh(Body& body);
    void Fit(Collider& collider, Body* body);
    void Shape(Collider& collider, b2Body& carrier);
    void PutInTree(Collider& collider);
    void TakeOut(Body& body);
    void TakeOut(Collider& collider);
    b2Body* GroundFor(Collider& collider);
    std::vector<Ref<Object>> Moved;
    std::vector<Ref<Collider>> Fresh;  // on since the last step: code may still be setting them up

    // --- A step ---
    void Step(float dt);
    float StepLength = 0.02f;
    void Push(Body& body, float dt);
    static bool Heal(b2Body& body, Vec2 place, float angle);
    void Correct(Body& body, float dt);
    void TakeResults(Body& body);
    void MakeJoints();
    void FindTouching();
    void FindNoticed();
    void Tell(std::vector<MeetingPair>& before, std::vector<MeetingPair>& now, bool triggers);
    void TellOne(Collider& own, Collider& other, const MeetingPair& pair, int event, bool triggers,
                 float side);
    void Forget(Collider& collider);  // ends its meetings at once
    std::vector<MeetingPair> Touching, TouchingBefore, Noticed, NoticedBefore;
    std::vector<Ref<Component>> Listeners;
    std::vector<std::pair<uint64_t, uint64_t>> Passing;  // through one-way platforms

    void ShowBetweenSteps();
    void PutBack();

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
    // None while it is off, parked, flat, or its body isn't simulated. A body that was just switched to
    // Simulated counts already.
    static b2Fixture* FixtureOf(const Collider& collider) {
        b2Fixture* fixture = collider._fixture;
        const Body* body = collider._body.Get();
        return fixture && (fixture->GetBody()->IsEnabled() || (body && body->Simulated)) ? fixture : nullptr;
    }
    static bool MayMeet(const Collider& a, const Collider& b);
    static bool MayNotice(const Collider& a, const Collider& b);
    static bool DoOverlap(const b2Shape& a, const b2Transform& placeA, const b2Fixture& b);
    static bool DoOverlap(const b2Fixture& a, const b2Fixture& b) {
        return DoOverlap(*a.GetShape(), a.GetBody()->GetTransform(), b);
    }
    static bool Listens(const Collider& collider, uint32_t callbacks);
    static Collider::Map MapOf(const Collider& collider);
    static MeetingPair PairOf(Collider& a, Collider& b);
    static MeetingPair MeetingOf(b2Contact& contact);

    // Lists whose members know their place in them.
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
