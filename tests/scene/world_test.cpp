/*
 * Checks the rules of the host's world: life cycle, references, copies, frame order, routines,
 * scenes, look-up and time. The components below append a word to the shared string `calls` for
 * most callbacks, and `Taken` returns and empties it, so each comparison covers what happened
 * since the last one. Changes made by a test act at once or wait for `StepFrame`, and many tests
 * are about which of the two applies. `EndWorld` after each test clears the world, and `SetUp`
 * clears what that wrote.
 */
#include "host/scene/world.h"

#include <gtest/gtest.h>

#include <limits>

#include "host/base/log.h"
#include "host/scene/scene.h"

namespace host {
namespace {

std::string calls;  // the callbacks that the recorders below got, in order
// Defined after `calls`, so the string exists before the callback and outlives it.
const AtScenesEnd tellOfEnd([] { calls += "forgotten "; });

struct Recorder : Component {
    std::string Label;
    Ref<Object> Target;
    Ref<Recorder> Friend;
    std::vector<Ref<Object>> Targets;
    int RunTime = 0;

    // What is declared here is copied with an object and can be called by name. `RunTime` is left
    // out on purpose of the copy test, which expects it to start at 0 again.
    void Fields(FieldList& fields) override {
        fields.Add("Label", Label).Add("Target", Target).Add("Friend", Friend).Add("Targets", Targets);
        fields.Method("Jump", &Recorder::Jump).Method("Rise", &Recorder::Rise);
    }
    void Tell(const char* what) { calls += Label + what + " "; }
    void Jump() { Tell("jump"); }
    // Writes nothing to `calls`; its effect is seen in `RunTime`.
    void Rise(int by) { RunTime += by; }
    void Awake() override { Tell("awake"); }
    void OnEnable() override { Tell("on"); }
    void Start() override { Tell("start"); }
    void OnDisable() override { Tell("off"); }
    void OnDestroy() override { Tell("end"); }
};

struct Thrower : Component {
    int Updates = 0;
    void Update(float) override {
        // Counted before the throw, so the count shows that the component is still called after it
        // has failed.
        ++Updates;
        throw std::runtime_error("broken");
    }
};

template <int Order>
struct Ordered : Component {
    static constexpr int kOrder = Order;
    void Update(float) override { calls += std::to_string(Order) + " "; }
};

class World : public testing::Test {
protected:
    void SetUp() override { calls.clear(); }
    void TearDown() override { EndWorld(); }
    static std::string Taken() { return std::exchange(calls, ""); }
};

TEST_F(World, LifeCycleRunsInsideTheCallsThatCauseIt) {
    Object& object = CreateObject("A");
    object.Add<Recorder>();
    EXPECT_EQ(Taken(), "awake on ");
    StepFrame();
    EXPECT_EQ(Taken(), "start ");
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(Taken(), "off on ");
    Ref<Object> ref = object;
    // Takes effect in the next frame: the reference holds until then. `DestroyNow`, used further
    // below, does not wait.
    Destroy(&object);
    EXPECT_TRUE(ref);
    StepFrame();
    EXPECT_EQ(Taken(), "off end ");
    EXPECT_FALSE(ref);
    // Going through a dead reference throws instead of reaching freed memory.
    EXPECT_THROW(ref->Name(), DeadReference);
}

TEST_F(World, ADeadReferenceNeverMeansWhatTookThePlace) {
    Ref<Object> first = CreateObject("first");
    DestroyNow(first.Get());
    StepFrame();
    // Enough new objects to take over the freed place, if places are used again.
    for (int i = 0; i < 100; ++i) {
        CreateObject("later");
    }
    EXPECT_EQ(first.Get(), nullptr);
    EXPECT_FALSE(first == Ref<Object>());  // as a key it still differs from null
    EXPECT_FALSE(Ref<const Object>(first) == Ref<const Object>());
}

TEST_F(World, ACopyPointsIntoItselfAndKeepsOnlyDeclaredValues) {
    Object& outside = CreateObject("outside");
    Object& original = CreateTemplate("T");
    Object& child = CreateObject("child", &original);
    Recorder& recorder = child.Add<Recorder>();
    recorder.Label = "x";
    recorder.Target = child;
    recorder.Friend = recorder;
    // One target inside the copied tree and one outside it: the first must turn into its
    // counterpart in the copy, the second must stay as it is.
    recorder.Targets = {original, outside};
    recorder.RunTime = 5;
    EXPECT_EQ(Taken(), "");  // templates never wake
    EXPECT_EQ(Find("child"), nullptr);

    Object& copy = Copy(original);
    EXPECT_EQ(Taken(), "xawake xon ");
    EXPECT_EQ(copy.Name(), "T(Clone)");
    Recorder& copied = *copy.GetBelow<Recorder>();
    EXPECT_EQ(copied.Target.Get(), copy.Child(0));
    EXPECT_EQ(copied.Friend.Get(), &copied);
    EXPECT_EQ(copied.Targets[0].Get(), &copy);
    EXPECT_EQ(copied.Targets[1].Get(), &outside);
    EXPECT_EQ(copied.RunTime, 0);
}

TEST_F(World, AFailingCallbackIsLoggedOnceAndTheOthersGoOn) {
    Object& object = CreateObject("bad");
    Thrower& thrower = object.Add<Thrower>();
    object.Add<Ordered<3>>();
    // The count goes on through the whole run, so the test compares it with its value at the
    // start.
    int errors = LogErrors();
    for (int i = 0; i < 5; ++i) {
        StepFrame();
    }
    EXPECT_EQ(thrower.Updates, 5);
    // Five throws from the same callback make a single entry in the log.
    EXPECT_EQ(LogErrors(), errors + 1);
    EXPECT_EQ(Taken(), "3 3 3 3 3 ");
}

TEST_F(World, FrameCallbacksFollowOrderNumbersThenAge) {
    Object& object = CreateObject("A");
    object.Add<Ordered<7>>();
    object.Add<Ordered<-1>>();
    StepFrame();
    // Added last, yet in the second frame it runs between -1 and 7, since the number decides
    // before age does.
    object.Add<Ordered<2>>();
    StepFrame();
    EXPECT_EQ(Taken(), "-1 7 -1 2 7 ");
}

TEST_F(World, NobodyTakesAStepBeforeItsStart) {
    struct Stepper : Recorder {
        void Update(float) override { Tell("update"); }
        void LateUpdate(float) override { Tell("late"); }
    };
    struct Switch : Component {
        Object* Target = nullptr;
        void Update(float) override { Target->SetActive(true); }
    };
    // Made first, so its `Update` switches the other object on in the middle of the frame's
    // updates.
    Object& waker = CreateObject("waker");
    auto& wakes = waker.Add<Switch>();
    Object& object = CreateObject("A");
    object.Add<Stepper>();
    object.SetActive(false);  // off before its first step, so it loses its place in the order of updates
    wakes.Target = &object;
    StepFrame();
    EXPECT_EQ(Taken(), "awake on off on start late ");  // `LateUpdate` can place it before it is drawn
    // `Switch` sets the object active again in this frame too, but it already is, so no second
    // `on` appears.
    StepFrame();
    EXPECT_EQ(Taken(), "update late ");
}

TEST_F(World, AnObjectMaySwitchItsParentOffWhileItWakes) {
    struct SwitchesParent : Component {
        void OnEnable() override { Owner().Parent()->SetActive(false); }
    };
    Object& parent = CreateObject("parent");
    parent.SetActive(false);
    Object& child = CreateObject("child", &parent);
    // Added before the recorder, so the parent goes off while the child is only partly awake. The
    // recorder must not be left active under a parent that is off.
    child.Add<SwitchesParent>();
    child.Add<Recorder>();
    parent.SetActive(true);
    EXPECT_FALSE(parent.IsActive());
    EXPECT_FALSE(child.IsActive());
    EXPECT_FALSE(child.Get<Recorder>()->IsActive());
}

TEST_F(World, AComponentMayDestroyItsObjectInItsOwnCallback) {
    struct Suicide : Component {
        int Value = 7;
        void Update(float) override {
            DestroyNow(&Owner());
            // Runs after the destruction: the component and its object must stay readable until
            // the callback returns. The second frame must add nothing, hence a single `7A`.
            calls += std::to_string(Value) + Owner().Name();
        }
    };
    CreateObject("A").Add<Suicide>();
    StepFrame();
    StepFrame();
    EXPECT_EQ(Taken(), "7A");
}

TEST_F(World, WhatADestructorEndsIsOutOfTheFrame) {
    struct Ticker : Component {
        int Ticks = 0;
        void Update(float) override { ++Ticks; }
    };
    struct Keeper : Component {
        Ref<Object> Kept;
        // Destroys another object while its own component is being freed, that is, outside any
        // callback.
        ~Keeper() override { DestroyNow(Kept.Get()); }
    };
    Object &kept = CreateObject("kept"), &keeper = CreateObject("keeper");
    kept.Add<Ticker>();
    keeper.Add<Keeper>().Kept = kept;
    StepFrame();
    DestroyNow(&keeper);
    StepFrame();
    auto& next = CreateObject("next").Add<Ticker>();  // may get the address of the destroyed ticker
    StepFrame();
    // An entry left behind for the old ticker could now point to this one and call it twice in a
    // frame, which would make 2.
    EXPECT_EQ(next.Ticks, 1);
}

TEST_F(World, DestroyingInADisableCallbackStillDisablesTheOthers) {
    struct Ender : Component {
        Object* Victim = nullptr;
        // Destroys the object, or its parent, while that object is already being disabled.
        void OnDisable() override { DestroyNow(Victim); }
    };
    for (bool endsParent : {false, true}) {
        Object& parent = CreateObject("Parent");
        Object& object = CreateObject("A", &parent);
        object.Add<Ender>().Victim = endsParent ? &parent : &object;
        object.Add<Recorder>();
        // Drops the words from waking up, so that the comparison covers the destruction alone.
        Taken();
        DestroyNow(&object);
        // The recorder comes after the component that interferes, and must still get both
        // callbacks exactly once, in this order.
        EXPECT_EQ(Taken(), "off end ") << endsParent;
        StepFrame();
    }
}

TEST_F(World, PlacesFollowTheParentAndSurviveAMoveInTheTree) {
    Object& parent = CreateObject("parent");
    Object& child = CreateObject("child", &parent);
    child.SetLocalPosition({1, 0, 0});
    parent.SetLocalPosition({10, 5, 0});
    parent.SetLocalAngles({0, 180, 0});
    // Half a turn around y flips the child's local x: 10 - 1 = 9, while y comes from the parent
    // alone.
    EXPECT_LT(Distance(child.Position(), Vec3{9, 5, 0}), 1e-4f);
    // Leaving the parent keeps the place and the angle in the world, so the local values must
    // change.
    child.SetParent(nullptr);
    EXPECT_LT(Distance(child.Position(), Vec3{9, 5, 0}), 1e-4f);
    EXPECT_NEAR(child.Angles().y, 180, 0.01f);
    // A huge number and one that is not a number must neither break the frame nor be changed on
    // the way.
    child.SetPosition({1e11f, std::numeric_limits<float>::quiet_NaN(), 0});
    StepFrame();
    EXPECT_EQ(child.Position().x, 1e11f);
}

TEST_F(World, RoutinesWaitEndAndStopWithTheirObject) {
    Object& object = CreateObject("A");
    Recorder& recorder = object.Add<Recorder>();
    Taken();
    auto inner = []() -> Routine {
        calls += "in ";
        co_await NextFrame();
        calls += "out ";
    };
    // A coroutine reads captures through its closure, which is a temporary here. `StartRoutine`
    // must keep it alive, or the length would be read from a destroyed string after the waits.
    std::string captured = "a text that is too long to lie inside the string itself";
    RoutineHandle handle = recorder.StartRoutine([inner, captured]() -> Routine {
        calls += "a ";
        co_await inner();
        co_await Seconds(0.05f);
        calls += captured.size() == 55 ? "b " : "? ";
        co_await Until([] { return Time().Frame > 10; });
        calls += "c ";
    });
    // A routine runs inside the call that starts it up to its first wait, even through an awaited
    // inner one.
    EXPECT_EQ(Taken(), "a in ");
    StepFrame();
    EXPECT_EQ(Taken(), "start out ");
    for (int i = 0; i < 4; ++i) {
        StepFrame();
    }
    EXPECT_EQ(Taken(), "b ");
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_FALSE(handle.Running());
    // Far enough that the frame number passes 10. A routine that had survived the switch would now
    // write `c`.
    for (int i = 0; i < 20; ++i) {
        StepFrame();
    }
    EXPECT_EQ(Taken(), "off on ");
}

TEST_F(World, ARoutineMayStopItselfAndWaitForAFailedOne) {
    RoutineHandle self;
    self = StartLastingRoutine([&]() -> Routine {
        co_await NextFrame();
        // Stopping from inside does not cut the routine off at once: it runs on to its next wait
        // and is not resumed after it.
        self.Stop();
        calls += "still ";
        co_await NextFrame();
        calls += "never ";
    });
    RoutineHandle failing = StartLastingRoutine([]() -> Routine {
        co_await NextFrame();
        throw std::runtime_error("routine broke");
    });
    StartLastingRoutine([failing]() -> Routine {
        // Waiting for a routine that fails ends as if it had finished; the exception does not pass
        // on to the one that waits.
        co_await failing;
        calls += "went on ";
    });
    for (int i = 0; i < 4; ++i) {
        StepFrame();
    }
    EXPECT_EQ(Taken(), "still went on ");
}

TEST_F(World, DelayedCallsReachMethodsByNameAndAreCancelledTogether) {
    Object& object = CreateObject("A");
    Recorder& recorder = object.Add<Recorder>();
    // Delayed calls and `Send` reach a disabled component as well.
    recorder.SetEnabled(false);
    Taken();
    recorder.CallLater("Jump", 0.03f);
    recorder.CallRepeatedly("Jump", 0.03f, 0.02f);
    for (int i = 0; i < 4; ++i) {
        StepFrame();
    }
    // Four frames take about 0.067 seconds. The single call comes at 0.03, the repeated ones at
    // 0.03 and 0.05, and the next would be due at 0.07.
    EXPECT_EQ(Taken(), "jump jump jump ");
    recorder.CancelCalls();
    for (int i = 0; i < 4; ++i) {
        StepFrame();
    }
    EXPECT_EQ(Taken(), "");
    // Returns how many methods were reached, 0 if nobody knows the name.
    EXPECT_EQ(object.Send("Rise", {.Int = 3}), 1);
    EXPECT_EQ(object.Send("Unknown"), 0);
    EXPECT_EQ(recorder.RunTime, 3);
}

TEST_F(World, LoadsAreCarriedOutInOrderBetweenFrames) {
    // The star stands for any ending, and the builder receives the full name that was asked for.
    RegisterScene("Stage*", [](std::string_view name) {
        Object& root = CreateObject("root of " + std::string(name));
        std::string before = calls;
        root.Add<Recorder>();
        EXPECT_EQ(calls, before);  // all wake together, once the scene is whole
    });
    CreateObject("old").Add<Recorder>();
    KeepForever(CreateObject("kept"));
    Taken();
    SceneLoad alone = LoadScene("Stage1");
    SceneLoad beside = LoadSceneBeside("Stage2");
    EXPECT_FALSE(alone.Done());
    StepFrame();
    // The old scene first gets its frame, then it ends, and only after that do the components of
    // both new scenes wake. Their `start` belongs to the next frame.
    EXPECT_EQ(Taken(), "start off end forgotten awake on awake on ");
    EXPECT_TRUE(alone.Done() && beside.Done());
    EXPECT_EQ(ActiveScene().Name(), "Stage1");
    EXPECT_NE(Find("root of Stage2"), nullptr);
    EXPECT_NE(Find("kept"), nullptr);
    EXPECT_EQ(Find("old"), nullptr);
    UnloadScene(beside.Result());
    EXPECT_EQ(FindScene("Stage2"), nullptr);

    int errors = LogErrors();
    // A name that nobody registered fails at once, without a frame. The second attempt adds no
    // entry to the log, and the current scene stays.
    EXPECT_TRUE(LoadScene("nowhere").Failed());
    EXPECT_TRUE(LoadScene("nowhere").Failed());
    EXPECT_EQ(LogErrors(), errors + 1);
    EXPECT_EQ(ActiveScene().Name(), "Stage1");
}

TEST_F(World, ScenesThatGoTogetherAreAllSwitchedOffBeforeOneEnds) {
    RegisterScene("Stage*", [](std::string_view name) { CreateObject(name).Add<Recorder>().Label = name; });
    LoadScene("Stage1");
    LoadSceneBeside("Stage2");
    StepFrame();
    EXPECT_TRUE(WasSceneJustLoaded());  // its components start only in the next frame
    LoadScene("Stage3");
    // The first step carries out the load, the second starts the new components, after which the
    // scene no longer counts as just loaded.
    StepFrame();
    StepFrame();
    EXPECT_FALSE(WasSceneJustLoaded());
    // Searches for a part of the text, since the callbacks from the first load come before it.
    EXPECT_NE(Taken().find("Stage1off Stage2off Stage1end Stage2end forgotten Stage3"), std::string::npos);
}

TEST_F(World, PathsAreFoundByTheirRules) {
    Object& a = CreateObject("A (1)");
    Object& b = CreateObject("B", &a);
    Object& c = CreateObject("C", &b);
    EXPECT_EQ(Find("A (1)/B/C"), &c);
    // A path may begin at any depth, but its parts must follow each other directly.
    EXPECT_EQ(Find("B/C"), &c);
    b.SetActive(false);
    EXPECT_EQ(Find("A (1)/B/C"), nullptr);
    // Finds what lies below a root that is active, even if an object on the way is switched off.
    EXPECT_EQ(FindBelowActive("A (1)/B/C"), &c);
    EXPECT_EQ(a.Find("B/C"), &c);
    // Starts at the object's direct children and does not search deeper.
    EXPECT_EQ(a.Find("C"), nullptr);
    c.Add<Recorder>();
    EXPECT_EQ(FindFirst<Recorder>(), nullptr);
    // With `true` it also looks at inactive objects, and a base class finds the components derived
    // from it.
    EXPECT_EQ(FindFirst<Component>(true), c.Get<Recorder>());
}

TEST_F(World, PhysicsStepsFollowTheGamesTime) {
    int steps = 0;
    AddStep(Stage::Physics, [&](float) { ++steps; });
    for (int i = 0; i < 60; ++i) {
        StepFrame();
    }
    // 60 frames make about one second, and a step is 0.02 seconds long. Rounding may cost or add
    // one step.
    EXPECT_NEAR(steps, 50, 1);
    SetTimeScale(0, "test");
    steps = 0;
    StepFrame();
    EXPECT_EQ(steps, 0);
    EXPECT_EQ(Time().Delta, 0);
}

TEST_F(World, TheSlowestHolderOfTimeCountsUntilASceneComesAlone) {
    struct Case {
        std::string_view Holder;
        float Held, Scale, Step;
    };
    // The smallest scale counts, and holding 1 means letting go, or `keys` could not reach 4. The
    // step is 0.02 times the scale, so 0.1 gives 0.002, but it does not grow above 0.02. At scale
    // 0 it keeps its last value, as both rows of `page` with 0 show.
    constexpr Case kCases[] = {
        {"dodge", 0.1f, 0.1f, 0.002f}, {"page", 0, 0, 0.002f},        {"dodge", 1, 0, 0.002f},
        {"question", 0, 0, 0.002f},    {"question", 1, 0, 0.002f},    {"page", 1, 1, 0.02f},
        {"keys", 4, 4, 0.02f},         {"script", 0.5f, 0.5f, 0.01f}, {"page", 0, 0, 0.01f},
    };
    for (const Case& now : kCases) {
        SetTimeScale(now.Held, now.Holder);
        StepFrame();
        EXPECT_EQ(TimeScale(), now.Scale) << now.Holder;
        EXPECT_FLOAT_EQ(Time().FixedDelta, now.Step) << now.Holder;
    }
    RegisterScene("Next", [](std::string_view) {});
    LoadSceneBeside("Next");
    StepFrame();
    // `page` still holds at 0, and a scene that is loaded beside the others changes nothing about
    // that.
    EXPECT_EQ(TimeScale(), 0);
    LoadScene("Next");
    StepFrame();
    // A scene that comes alone drops all holders at once, here `page`, `script` and `keys`.
    EXPECT_EQ(TimeScale(), 1);
}

}  // namespace
}  // namespace host
