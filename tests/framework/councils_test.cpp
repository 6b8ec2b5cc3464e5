/*
 * Checks how actions are chosen and run, and how creatures feel, search and place themselves. The
 * fixture builds a council with two actions; a case then sets cooldowns or stuck times, steps
 * frames or calls the council directly, and looks at which action ran and what its counters hold.
 * The creature cases replace the body with small recording classes, so decisions can be read from
 * plain fields. World objects end with each fixture case.
 */
#include <gtest/gtest.h>

#include "framework/action_councils.h"
#include "framework/creature_minds.h"
#include "framework/creature_states.h"
#include "host/scene/world.h"

namespace redev {
namespace {

// Counts its executions and lets a case decide whether it can run. On execution it sets its stuck
// time to Holds, which is how long it keeps the council from acting again.
struct TestAction : ActionBase {
    bool Can = true;
    float Holds = 0;
    int Acts = 0;
    bool IsExecutable() override { return Can; }
    void Execute() override {
        ++Acts;
        StuckCounter = Holds;
    }
    void UpdateWith(float) override {}
};

class Councils : public testing::Test {
protected:
    void SetUp() override {
        // The second action is the nearer to being ready. The cases rely on these values, 3 and 1,
        // unless they set their own.
        for (float cooldown : {3.0f, 1.0f}) {
            auto& action = CreateObject("Action", &Root).Add<TestAction>();
            action.CooldownCounter = cooldown;
            action.SetEnabled(false);
            Actions.push_back(&action);
            Council.Actions.push_back(action);
        }
    }
    void TearDown() override { EndWorld(); }
    int EnabledOnes() const { return Actions[0]->Enabled() + Actions[1]->Enabled(); }

    // Members are initialised in the order they are declared, so Root has to stand before Council,
    // which is added to it.
    Object& Root = CreateObject("Council");
    ActionCouncil& Council = Root.Add<ActionCouncil>();
    std::vector<TestAction*> Actions;
};

TEST_F(Councils, FailedTriesHalveTheCooldowns) {
    Actions[1]->Can = false;
    Actions[0]->CooldownCounter = 2;
    int frames = 0;
    // Each failed try halves the cooldown: six halvings bring 2 down to about 0.03, under two
    // frames at 60 a second, and the seventh frame acts. Counting down alone would take 120
    // frames. The limit of 20 keeps a failure from looping forever.
    while (!Actions[0]->Acts && frames < 20) {
        StepFrame();
        ++frames;
    }
    EXPECT_EQ(frames, 7);
    EXPECT_EQ(Council.Current(), Actions[0]);
    // The action is off cooldown and executable, so the stuck time alone must be what makes TryAct
    // refuse.
    Actions[0]->StuckCounter = 0.5f;
    Actions[0]->CooldownCounter = 0;
    EXPECT_FALSE(Council.TryAct());
    EXPECT_EQ(Actions[0]->Acts, 1);
}

TEST_F(Councils, AnAuthorMaySortThem) {
    Actions[0]->PreferringCooldown = 5;
    Actions[1]->PreferringCooldown = 2;
    Council.SortByCooldown();
    // Sorting is ascending, 2 before 5, and reorders the child objects along with the list. The
    // fixture's own Actions keeps its order, so its second entry now comes first.
    EXPECT_EQ(Council.Actions[0].Get(), Actions[1]);
    EXPECT_EQ(Root.Child(0), &Actions[1]->Owner());
}

TEST_F(Councils, AForcedChoiceMakesTheNearestReadyAndLeavesOneEnabled) {
    Council.Act(*Actions[0]);
    Actions[0]->CooldownCounter = 3;
    // The smallest cooldown is taken off both: 3 and 1 become 2 and 0. When one is at 0 already,
    // as further down, nothing is subtracted and the other stays at 2.
    ActionBase* chosen = Council.ForceChoose();
    EXPECT_EQ(chosen, Actions[1]);
    EXPECT_FLOAT_EQ(Actions[0]->CooldownCounter, 2);
    EXPECT_FLOAT_EQ(Actions[1]->CooldownCounter, 0);
    Council.Act(*chosen);
    EXPECT_TRUE(Actions[1]->Enabled());
    EXPECT_EQ(EnabledOnes(), 1);

    Actions[1]->CooldownCounter = 0;
    EXPECT_EQ(Council.ForceChoose(), Actions[1]);
    EXPECT_FLOAT_EQ(Actions[0]->CooldownCounter, 2);
}

TEST_F(Councils, AnOrderedOneActsInTurn) {
    auto& ordering = CreateObject("Ordering").Add<OrderingActionCouncil>();
    ordering.ActionCouncil = Council;
    for (TestAction* action : Actions) {
        action->StuckCounter = 0;
        // Half a frame at 60 a second, so the hold is over by the next step and the index can move
        // on every frame, wrapping from 1 to 0.
        action->Holds = 0.5f / 60;
    }
    StepFrame();
    EXPECT_EQ(ordering.Index, 1);
    StepFrame();
    EXPECT_EQ(ordering.Index, 0);
    EXPECT_FALSE(Council.Enabled());
}

TEST_F(Councils, AnimatorsFindTheirs) {
    Ref<Animator> animator = Root.Add<Animator>();
    auto& binder = Root.Add<ActionCouncilAnimatorBinder>();
    binder.ActionCouncil = Council;
    binder.Animator = animator;
    EXPECT_EQ(AnimatorToAcionCouncil::TryGet(animator), nullptr);
    CreateObject("Registry").Add<AnimatorToAcionCouncil>();
    // The binder was added before a registry existed, so it is switched off and on to register
    // now.
    binder.SetEnabled(false);
    binder.SetEnabled(true);
    EXPECT_EQ(AnimatorToAcionCouncil::TryGet(animator), &Council);
}

TEST_F(Councils, TheSecondKindOnlyExecutes) {
    CreateObject("Dictionary").Add<ActionCouncil2Dicionary>();
    auto& council = Root.Add<ActionCouncil2>();
    // Just one action is listed; the setup has to find the other among the council's objects.
    council.ActionBases = {*Actions[1]};
    council.ArraySetup();
    EXPECT_EQ(council.ActionBases.size(), 2u);
    EXPECT_EQ(council.PickIndex(), -1);
    Actions[1]->CooldownCounter = 0;
    council.Act();
    EXPECT_EQ(Actions[1]->Acts, 1);
    // The 2 does not come from TestAction::Execute, which leaves the cooldown alone.
    EXPECT_FLOAT_EQ(Actions[1]->CooldownCounter, 2);
    EXPECT_TRUE(ActionCouncil2Dicionary::Instance()->AnimatortoActionConcil2.contains(nullptr));
}

// Answers a mind's questions from plain fields and records its orders, so a case can set the
// situation and read the decision afterwards.
struct Nerve : Component, IAngerNerve {
    float Rate = 0.5f;
    int Hostiles = 0, Jumps = 0;
    Vec2 Stick;
    Ref<Collider> Moving;
    std::vector<int> Acts;
    float AngerRate() const override { return Rate; }
    bool WasHurt() const override { return false; }
    void SetStick(Vec2 direction) override { Stick = direction; }
    void Jump() override { ++Jumps; }
    void Act(const ActionArgs& action) override { Acts.push_back(action.Index); }
    Collider* MovingCollider() const override { return Moving.Get(); }
    int CountHostilesIn(ICaster&) const override { return Hostiles; }
};

// Behaviour and caster in one. Once executed it stays unready and running, as nothing resets
// Rests, so a second bite would break the rule of being ready first.
struct Bite : ICreatureBehaviour, ICaster {
    // Qualified because the method Collider hides the type of the same name inside this struct.
    Ref<host::Collider> Reach;
    bool Rests = false;
    host::Collider* Collider() const override { return Reach.Get(); }
    ICaster* Caster() override { return this; }
    bool Ready() override { return !Rests; }
    int Index() const override { return 4; }
    bool Running() const override { return Rests; }
    void Execute() override { Rests = true; }
    void Update(float) override {}
};

TEST_F(Councils, TheStrongestFeelingLeads) {
    Object& object = CreateObject("Ox");
    auto& nerve = object.Add<Nerve>();
    nerve.Moving = object.Add<BoxCollider>();
    auto& anger = object.Add<Anger>();
    object.Add<DoNothing>();
    anger.Mind.Nerve = nerve;
    auto& council = object.Add<DecisionCouncil>();
    Bite bite;
    bite.Reach = nerve.Moving;
    // The mind is given a plain pointer, so the bite has to live through the frames stepped below.
    anger.Mind.Behaviours = {&bite};
    nerve.Hostiles = 1;
    StepFrame();
    EXPECT_EQ(council.Feeling(), Feeling::Anger);
    EXPECT_EQ(nerve.Acts, std::vector<int>{4});
    EXPECT_EQ(nerve.Jumps, 1);
    anger.SetEnabled(false);
    // Leaves up to 100 frames for the feeling to fade; how soon it does is not checked.
    for (int i = 0; i < 100; ++i) {
        StepFrame();
    }
    EXPECT_EQ(council.Feeling(), Feeling::None);
}

// A cow looks for her herd among all objects around her.
TEST_F(Councils, TheNearestMemberIsTheTarget) {
    struct Cow : Component, ICourtshipNerve {
        Ref<Collider> Moving;
        Vec2 WorldPosition() const override { return Owner().Position().XY(); }
        float CorutingRate() const override { return 1; }
        void SetStick(Vec2) override {}
        void Jump() override {}
        void Act(const ActionArgs&) override {}
        Collider* MovingCollider() const override { return Moving.Get(); }
        int CountHostilesIn(ICaster&) const override { return 0; }
    };
    // The search is its own finder. Find gives null for a collider whose object has no Cow, which
    // is how the stone drops out.
    struct Search : ClosedMemberSearcher<Cow>, IColliderPairFinder<Cow> {
        IColliderPairFinder<Cow>& Finder() override { return *this; }
        Cow* Find(Collider& collider) override { return collider.Owner().Get<Cow>(); }
    } search;
    constexpr int kMemberLayer = 9;
    const auto place = [](float x) -> Collider& {
        Object& object = CreateObject("Somebody");
        object.SetPosition({x, 0});
        object.Layer = kMemberLayer;
        return object.Add<BoxCollider>();
    };
    for (float x : {0.0f, 4.0f, -3.0f}) {
        Collider& body = place(x);
        body.Owner().Add<Cow>().Moving = body;
        // Keeps the first cow, the one at 0, as the searcher; the later ones are there to be
        // found.
        search.Nerve = search.Nerve ? search.Nerve : Ref<ICourtshipNerve>(*body.Owner().Get<Cow>());
    }
    place(1);  // a stone
    auto& range = CreateObject("Range").Add<BoxCollider>();
    range.Size = {20, 2};
    range.IsTrigger = true;
    search.SerchRange = range;
    search.Target = {9, 0};
    StepFrame();
    // The stone at 1 is nearer but no cow, and the searcher does not count itself. That leaves
    // distances 4 and 3, so -3 wins over both and over the preset 9.
    EXPECT_EQ(search.FindTarget(), Vec2(-3, 0));
    EXPECT_EQ(search.Count, 2);
}

TEST(CreatureMap, CellsAroundTheStart) {
    Map map;
    map.StartPosition = {7, 3};
    EXPECT_EQ(map.GetIndex({7, 3}), 330);
    EXPECT_EQ(map.GetIndex({9.5f, 3}), 332) << "32.5 is rounded to the even neighbour";
    EXPECT_EQ(map.GetPosition(330), Vec2(7, 3));
    // Positions far outside end up in the last cell instead of giving an invalid index.
    EXPECT_EQ(map.GetIndex({1e9f, 1e9f}), 599);
    EXPECT_NEAR(Distance(map.RandomValidPosition({1, 1}), Vec2{1, 1}), 10, 1e-4f);
}

TEST(CreatureStates, TheBoxOfSight) {
    EXPECT_FALSE(StateOutOfHeroSight::InRange({4.8f, 0}));
    // A point near both limits at once: it is about 5.4 from the middle, farther than the rejected
    // 4.8, so the axes are judged separately and not by distance.
    EXPECT_TRUE(StateOutOfHeroSight::InRange({4.7f, -2.7f}));
    EXPECT_FALSE(StateOutOfHeroSight::InRange({0, 2.8f}));
}

}  // namespace
}  // namespace redev
