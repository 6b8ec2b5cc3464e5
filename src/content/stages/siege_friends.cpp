/*
 * Puts friends beside the pots of the siege and lets them act by themselves. `AddFriendAtPot`
 * builds a root, which is placed and mirrored, and below it a body, which the clips move. In each
 * frame the component reads the current stage, chooses between striking, running and stirring, and
 * plays the matching state. The clips address objects by name, so "Body" and "Swing" must be the
 * same in the plan and in the builder.
 */
#include "content/stages/siege_friends.h"

#include <cmath>
#include <utility>

#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "monsters/monster.h"
#include "stages/tower_defence.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr const char *kStirs = "Stirs", *kRuns = "Runs", *kStrikes = "Strikes";

const host::AnimatorPlan* MakePlan() {
    host::AnimatorPlan plan("A friend at a pot");
    plan.State(kStirs, KeepClip(Clip("A friend stirs")
                                    .Loops()
                                    .Turn("Body", {{0, -4}, {0.45f, 12}, {0.9f, -4}})
                                    .Scale("Body", {{0, {1, 1}}, {0.45f, {1.03f, 0.95f}}, {0.9f, {1, 1}}})));
    plan.State(
        kRuns,
        KeepClip(Clip("A friend runs").Loops().Move("Body", {{0, {}}, {0.13f, {0, 0.12f}}, {0.26f, {}}})));
    plan.State(
        kStrikes,
        KeepClip(
            Clip("A friend strikes")
                .Loops()
                .Move(
                    "Body",
                    {{0, {}}, {0.25f, {-0.08f, 0.05f}}, {0.35f, {0.22f, 0}}, {0.5f, {0.22f, 0}}, {0.7f, {}}})
                .Turn("Body", {{0, 0}, {0.25f, 22}, {0.35f, -28}, {0.5f, -28}, {0.7f, 0}})
                .Switch("Swing", 0.32f, 0.45f)
                .Lasts(0.8f)));
    return host::KeepPlan(std::move(plan));
}

class BusyFriend : public host::Component {
public:
    FriendAtPot Who;

    void LateUpdate(float dt) override {
        constexpr float kSpeed = 2;  // units per second
        const auto* stage =
            dynamic_cast<const pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        if (!stage || !stage->Pots()[Who.Pot].Root) {
            return;  // the stage is still loading
        }
        if (stage->Won()) {
            return Owner().SetActive(false);  // this friend now has another figure at the hero's pot
        }
        const float cooks = stage->Pots()[Who.Pot].CookingDuration;
        // True while the cooking time is above 0 but shorter than the walk to the dish's place. If
        // that is 3 units away, the walk takes 1.5 seconds: he carries at 1.2, but not at 1.5 or
        // 0.
        const bool carries = cooks > 0 && cooks < std::abs(Who.DishLies - Who.Stands.x) / kSpeed;
        const Vec2 here = Owner().Position().XY();
        const float goal = carries ? Who.DishLies : Who.Stands.x;
        // 0 means that there is no foe, so a friend with a dish walks on past monsters.
        const float foe = carries ? 0 : WayToFoe(here);
        Owner().Find("Body/Dish")->SetActive(carries);
        if (foe != 0) {
            Do(kStrikes, foe);
        } else if (here.x != goal) {
            // The test for `goal` is exact, so `MoveTowards` has to end on `goal` itself, or he
            // would never stir again.
            Do(kRuns, goal - here.x);
            Owner().SetPosition(Vec2{host::MoveTowards(here.x, goal, kSpeed * dt), here.y});
        } else {
            Do(kStirs, stage->Pots()[Who.Pot].Root->Position().x - here.x);
        }
    }

private:
    // Returns the horizontal distance to the nearest monster within reach. It is negative if the monster is
    // on the left. Returns 0 if there is none.
    static float WayToFoe(Vec2 here) {
        constexpr Vec2 kReach{0.9f, 1};
        float nearest = 0;
        for (const auto& foe : pellorin::Monster::monsters) {
            if (!foe || !foe->IsValid() || foe->IsDead() || foe->isHeroFaction()) {
                continue;
            }
            const Vec2 way = foe->WorldPosition() - here;
            // While `nearest` is 0, any monster within reach is taken. After that only a closer
            // one replaces it: 0.5 and then -0.3 gives -0.3.
            if (std::abs(way.x) < kReach.x && std::abs(way.y) < kReach.y &&
                (nearest == 0 || std::abs(way.x) < std::abs(nearest))) {
                nearest = way.x;
            }
        }
        return nearest;
    }

    void Do(const char* state, float way) {
        // Plays a state only when it changes, because a call in each frame would keep the loop at
        // its start. This compares pointers, so callers must pass the constants above.
        if (std::exchange(_state, state) != state) {
            Owner().Get<host::Animator>()->Play(state, 0, 0);
        }
        // Mirrors the whole friend, so the clips need only one direction.
        Owner().SetLocalScale({way > 0 ? 1.0f : -1.0f, 1, 1});
    }

    // `Do` plays nothing for this state at first, so the animator must begin in it. It is the
    // plan's first state.
    const char* _state = kStirs;
};

}  // namespace

void AddFriendAtPot(const FriendAtPot& who) {
    constexpr int kBeforeFoes = 17;  // otherwise a crowd would hide the friend
    Object& root = host::CreateObject("Friend at the pot");
    root.SetPosition(who.Stands);
    Object& body = Child(root, "Body");
    PlaceProp(who.Picture, who.Stands, kBeforeFoes, 0, &body);  // has the friend's name, for `KeepOneOfEach`
    AddSheet(body, "Dish", who.Dish, {0, 0.85f}, kBeforeFoes + 1).SetActive(false);
    // Belongs to the root, so it doesn't tilt with the body.
    AddSheet(root, "Swing", "fx/blow", {0.55f, 0.4f}, kBeforeFoes + 1).SetActive(false);
    root.Add<host::Animator>().Plan = MakePlan();
    root.Add<BusyFriend>().Who = who;
}

}  // namespace content
