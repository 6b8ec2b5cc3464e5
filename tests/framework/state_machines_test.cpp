/*
 * Checks state machines that choose among components, child objects or plain callbacks. The
 * component machine takes the first available state in list order, the two child machines switch
 * objects on and off by name or by index, and the callback machine does its switching as frames
 * pass. Some are updated by hand and some by StepFrame, and the fixture ends the world after each
 * test.
 */
#include "framework/state_machines.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

struct TestState : State {
    bool Can = true;
    int Updates = 0;
    bool Available() override { return Can; }
    void UpdateWith(float) override { ++Updates; }
};

class StateMachines : public testing::Test {
protected:
    void TearDown() override { EndWorld(); }
    Object& Root = CreateObject("Root");
};

TEST_F(StateMachines, TheFirstAvailableStateIsOn) {
    TestState &a = Root.Add<TestState>(), &b = Root.Add<TestState>();
    auto& machine = Root.Add<BehaviourStateMachine>();
    machine.States = {a, b};
    machine.RuntimeUpdate();
    EXPECT_TRUE(a.Enabled() && !b.Enabled());
    EXPECT_EQ(b.Updates, 0);

    // Only the current state's list counts. While a is current it bars itself and b follows; once
    // b is current nothing bars a, so the next update returns to 0.
    a.BlackList = {a};
    machine.RuntimeUpdate();
    EXPECT_EQ(machine.Current, 1) << "it forbids itself to follow";
    machine.RuntimeUpdate();
    EXPECT_EQ(machine.Current, 0);

    a.Can = b.Can = false;
    StepFrame();
    EXPECT_EQ(machine.Current, -1);
    EXPECT_FALSE(a.Enabled() || b.Enabled());
}

TEST_F(StateMachines, ChildrenByNameAndIndex) {
    Object &first = CreateObject("x", &Root), &other = CreateObject("y", &Root),
           &last = CreateObject("x", &Root);
    auto& byName = Root.Add<RedevFSMManager>();
    byName.transit("x");
    // Both children called "x" go on, but stateNow keeps only the last match. The update that
    // follows switches the first one off again.
    EXPECT_TRUE(first.ActiveSelf() && !other.ActiveSelf() && last.ActiveSelf());
    EXPECT_EQ(byName.stateNow.Get(), &last);
    byName.update();
    EXPECT_FALSE(first.ActiveSelf());

    auto& byIndex = Root.Add<GameObjectChildrenStateMachine>();
    byIndex.Children = {first, other};
    byIndex.Isolate(other);
    EXPECT_EQ(byIndex.Index, 1);
    // An object outside Children switches off all that are in it, and Index stays at 1.
    byIndex.Isolate(last);
    EXPECT_EQ(byIndex.Index, 1);
    EXPECT_FALSE(first.ActiveSelf() || other.ActiveSelf());
}

TEST_F(StateMachines, PlainStatesBeginInTheNextFrame) {
    std::string calls;
    // The three callbacks run on entering, in each update and on leaving; b leaves the last two
    // empty, which must be allowed.
    RedevStateMachine::State a{[&] { calls += "a+ "; }, [&] { calls += "a "; }, [&] { calls += "a- "; }};
    RedevStateMachine::State b{[&] { calls += "b+ "; }, {}, {}};
    {
        RedevStateMachine machine(a);
        machine.switchState(a);
        EXPECT_EQ(calls, "a+ ");
        StepFrame();
        StepFrame();
        machine.switchState(b);
        StepFrame();
    }
    // The machine is gone by now, so this frame must add nothing after "a- b+ ", the last six
    // characters.
    StepFrame();
    EXPECT_EQ(calls.substr(calls.size() - 6), "a- b+ ");
    EXPECT_NE(calls.find("a+ a "), std::string::npos);
}

}  // namespace
}  // namespace redev
