#pragma once

#include <box2d/box2d.h>

#include <memory>
#include <set>
#include <vector>

#include "host/physics/joint.h"
#include "host/physics/physics.h"

// What the sources of this folder share: the library's world and how our components map to it. Nobody else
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
    return std::atan2(-world.up.x, world.up.y);
}

// Two colliders that meet, the older one first, so that two lists of pairs can be compared in one walk.
struct MeetingPair {
    Ref<Collider> A, B;
    Vec2 Point, Normal;  // the normal points from A to B
    Vec2 RelativeVelocity;
    uint64_t KeyA, KeyB;
    bool operator<(const MeetingPair& o) const { return KeyA != o.KeyA ? KeyA < o.KeyA : KeyB < o.KeyB; }
    bool operator==(const MeetingPair& o) const { return KeyA == o.KeyA && KeyB == o.KeyB; }
};

struct PhysicsState : b2ContactFilter, b2ContactListener, b2DestructionListener {
    PhysicsState();

    b2World World{b2Vec2(0, -9.81f)};
    b2Body* Anchor;  // the standing world, for joints
    std::vector<Body*> Bodies;
    std::vector<Collider*> Colliders;
    std::vector<Joint*> Joints;
    uint32_t Meets[kLayers];
    std::set<std::pair<Ref<Collider>, Ref<Collider>>> Ignored;

    // Brings the library's bodies and shapes in line with the objects. The quick form, before each question,
    // only looks at what has moved; the whole one, before each step, also sees changed settings.
    void Sync();
    void SyncAll();
    uint64_t SeenMoves = 0;
    std::vector<Ref<Collider>> Fresh;  // on since the last step: whoever added them is still setting them up

    void Put(Body& body);
    void Attach(Collider& collider);
    void Detach(Collider& collider);
    void Shape(Collider& collider);
    void Weigh(Body& body);

    void Step(float dt);
    void MakeJoints();
    void TakeResults(Body& body);
    void FindTouching();
    void FindNoticed();
    void Tell(std::vector<MeetingPair>& before, std::vector<MeetingPair>& now, bool triggers);
    void TellOne(Collider& own, Collider& other, const MeetingPair& pair, int event, bool triggers,
                 float side);
    void Forget(Collider& collider);  // ends its meetings at once
    std::vector<MeetingPair> Touching, TouchingBefore, Noticed, NoticedBefore;
    std::vector<Collider*> Found;
    std::vector<Ref<Component>> Listeners;
    std::vector<std::pair<uint64_t, uint64_t>> Passing;  // through one-way platforms

    // The library's callbacks during a step.
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold* old) override;
    void SayGoodbye(b2Joint* joint) override;
    void SayGoodbye(b2Fixture*) override {}

    static Collider& Of(const b2Fixture& fixture) {
        return *reinterpret_cast<Collider*>(const_cast<b2Fixture&>(fixture).GetUserData().pointer);
    }
    static b2Fixture* FixtureOf(const Collider& collider) { return collider._fixture; }
    static bool MayMeet(const Collider& a, const Collider& b);
    static bool Listens(const Collider& collider, uint32_t callbacks);
    static MeetingPair PairOf(Collider& a, Collider& b);
    void ShowBetweenSteps();
    void PutBack();
};

PhysicsState& Physics();

}  // namespace host
