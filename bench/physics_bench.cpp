/*
 * Measures what the host's physics costs beside bare Box2D. One half builds the same grid of boxes
 * twice, as host colliders and as fixtures in a b2World of its own, and asks both sides which
 * boxes overlap. The other half times frames with and without bodies parked far away and reports
 * the difference. Each half ends its host world, so the two have to run one after the other.
 */
#include <box2d/box2d.h>

#include <vector>

#include "compare.h"
#include "host/app.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace bench {
namespace {

using host::CreateObject;
using host::Object;
using host::Vec2;

constexpr int kColumns = 40, kRows = 25;  // 1,000 colliders
constexpr float kGap = 1.2f;              // their distance, in multiples of their size
constexpr int kQueryCount = 1000;         // in a round
constexpr int kBusyCount = 300, kParkedCount = 5000;

// Fills rows of 40: number 41 has column 1 and row 1, so it lands at (1.2, 1.2).
Vec2 PlaceInGrid(int number) {
    return Vec2{static_cast<float>(number % kColumns), static_cast<float>(number / kColumns)} * kGap;
}

// The library's own query: the tree first, then the exact test.
struct BareQuery : b2QueryCallback {
    // Shape, Place and Own must be set, and Found cleared, before each query.
    const b2Shape* Shape;
    b2Transform Place;
    const b2Fixture* Own;
    std::vector<b2Fixture*> Found;

    bool ReportFixture(b2Fixture* fixture) override {
        // The tree holds enlarged bounds, so it also reports boxes that are merely near. The
        // asking fixture would overlap itself and is left out.
        if (fixture != Own &&
            b2TestOverlap(Shape, 0, fixture->GetShape(), 0, Place, fixture->GetBody()->GetTransform())) {
            Found.push_back(fixture);
        }
        // Returning false would end the query at the first fixture.
        return true;
    }
};

void CompareOverlaps() {
    host::StartHost();
    b2World world({0, 0});
    std::vector<b2Fixture*> fixtures;
    std::vector<host::Collider*> colliders;
    b2PolygonShape box;
    // SetAsBox takes half the sides, so this equals the collider's 1.5 by 1.5. With centres 1.2
    // apart, direct and diagonal neighbours overlap, while boxes two places apart (2.4) don't.
    box.SetAsBox(0.75f, 0.75f);
    for (int i = 0; i < kColumns * kRows; ++i) {
        Vec2 place = PlaceInGrid(i);
        Object& object = CreateObject("Box");
        object.SetPosition(place);
        auto& collider = object.Add<host::BoxCollider>();
        collider.Size = {1.5f, 1.5f};
        colliders.push_back(&collider);
        b2BodyDef at;
        at.position = {place.x, place.y};
        fixtures.push_back(world.CreateBody(&at)->CreateFixture(&box, 0));
    }
    for (int frame = 0; frame < 3; ++frame) {  // until physics has made a step
        host::StepFrame();
    }
    std::vector<host::Collider*> found;
    BareQuery query;
    Compare(
        "1,000 overlap questions among 1,000 colliders", 1.5,
        [&] {
            for (int i = 0; i < kQueryCount; ++i) {
                found.clear();
                host::Overlap(*colliders[static_cast<size_t>(i)], found);
                Use(static_cast<float>(found.size()));
            }
        },
        [&] {
            for (int i = 0; i < kQueryCount; ++i) {
                b2Fixture* own = fixtures[static_cast<size_t>(i)];
                query.Found.clear();
                query.Own = own;
                query.Shape = own->GetShape();
                query.Place = own->GetBody()->GetTransform();
                b2AABB area;
                query.Shape->ComputeAABB(&area, query.Place, 0);
                world.QueryAABB(&query, area);
                Use(static_cast<float>(query.Found.size()));
            }
        });
    host::EndWorld();
}

void AddBall(Vec2 place) {
    Object& object = CreateObject("Ball");
    object.SetPosition(place);
    object.Add<host::Body>();
    object.Add<host::CircleCollider>();
    object.Add<host::Sprite>();
}

// Uses one world after the other, since only one can exist.
void CompareParked() {
    constexpr int kFrames = 300;
    double seconds[2];
    for (int parked : {0, kParkedCount}) {
        host::StartHost();
        host::SetGravity({});
        for (int i = 0; i < kBusyCount; ++i) {
            AddBall(PlaceInGrid(i));
        }
        for (int i = 0; i < parked; ++i) {
            // Floats of this size are 1/16 apart, so each ball still gets a place of its own, one
            // unit from the next.
            AddBall({1e6f + static_cast<float>(i), 1e6f});
        }
        // The condition is the index: 0 is the world without parked bodies, 1 the one with them.
        seconds[parked > 0] = BestFrame(kFrames);
        host::EndWorld();
    }
    Report("5,000 parked bodies beside 300 busy ones: a frame more", 10, (seconds[1] - seconds[0]) * 1e6,
           "µs");
}

}  // namespace

void ComparePhysics() {
    CompareOverlaps();
    CompareParked();
}

}  // namespace bench
