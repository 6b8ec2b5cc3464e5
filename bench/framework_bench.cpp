/*
 * Measures a crowd that keeps choosing new actions. Each monster has a council on a child object,
 * and the council holds four Wander actions on objects below it; an action finds the body above it
 * and gives it a target. Battle answers the questions about the state of the game, so that nothing
 * holds the crowd up. Allocations are counted after the lists have settled, and the frame is timed
 * last.
 */
#include <vector>

#include "compare.h"
#include "framework/action_councils.h"
#include "host/app.h"
#include "host/base/random.h"
#include "host/scene/world.h"

namespace bench {
namespace {

constexpr int kMonsters = 100;
constexpr int kActionsOfEach = 4;
constexpr int kSettlingFrames = 200;  // frames until every list has reached its size
constexpr int kMeasuredFrames = 600;

// Walks to a position near the start, and keeps this target for half a second.
class Wander : public redev::ActionBase {
public:
    bool IsExecutable() override { return true; }
    void Execute() override {
        // Needs a LocomotionRigidbody2D on an object above, since the result is used unchecked.
        auto& body = *Owner().GetAbove<redev::LocomotionRigidbody2D>();
        body.SetTarget({host::RandomRange(-5.0f, 5.0f), body.Position().y});
        StuckCounter = 0.5f;
    }
    void UpdateWith(float) override {}
};

class Battle : public redev::IGameManager {
public:
    bool Pause() const override { return false; }
    bool Talking() const override { return false; }
    bool HeroCanMove() const override { return true; }
};

}  // namespace

// A crowd of simple bodies on a floor, each with a council that chooses its actions.
void CountCrowd() {
    host::StartHost();
    Battle battle;
    // Points at a local object, so it has to be cleared before this function returns.
    redev::IGameManager::Instance = &battle;

    host::Object& floor = host::CreateObject("Floor");
    floor.SetPosition({0, -1});
    floor.Add<host::BoxCollider>().Size = {1000, 1};
    for (int i = 0; i < kMonsters; ++i) {
        host::Object& monster = host::CreateObject("Monster");
        // From -50 to 49, one unit apart, while the targets lie between -5 and 5, so the bodies
        // are sent towards the middle.
        monster.SetPosition({static_cast<float>(i - kMonsters / 2), 0});
        monster.Add<host::CircleCollider>().Size = 0.2f;
        auto& walk = monster.Add<redev::LocomotionRigidbody2D>();
        walk.Rigidbody = monster.Add<host::Body>();
        walk.MyTransform = monster;
        auto& council = host::CreateObject("Council", &monster).Add<redev::ActionCouncil>();
        for (int j = 0; j < kActionsOfEach; ++j) {
            council.Actions.push_back(host::CreateObject("Wander", &council.Owner()).Add<Wander>());
        }
    }
    for (int i = 0; i < kSettlingFrames; ++i) {
        host::StepFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        host::StepFrame();
    }
    Report("100 monsters with councils: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kMeasuredFrames, "");
    Report("100 monsters with councils: a frame", 1000, BestFrame(kMeasuredFrames) * 1e6, "µs");
    redev::IGameManager::Instance = nullptr;
    host::EndWorld();
}

}  // namespace bench
