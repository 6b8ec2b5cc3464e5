#include <gtest/gtest.h>

#include "components/script_conditions.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace redev {
namespace {

std::string done;  // the letters of the actions that have run

class Letter : public RedevHVSAction {
public:
    char letter = 'A';

protected:
    void _execute() override { done += letter; }
};

class Scripts : public testing::Test {
protected:
    void SetUp() override {
        done.clear();
        StartHost();
        _object = &CreateObject("Scripted");
        _object->SetActive(false);
    }
    void TearDown() override { EndWorld(); }

    Letter& Add(char letter, float delay = 0) {
        auto& action = _object->Add<Letter>();
        action.letter = letter;
        action.delay = delay;
        return action;
    }
    void AddWait(float seconds) { _object->Add<RedevHVSYieldSeconds>().seconds = seconds; }
    static std::string After(float seconds) {
        for (int i = 0; i < std::lround(seconds / kFrameSeconds); ++i) {
            StepFrame();
        }
        return done;
    }

    Object* _object;
};

TEST_F(Scripts, RunInSectionsAndStopWhenSwitchedOff) {
    auto& condition = _object->Add<RedevHVSConditionEnable>();
    Add('A');
    Add('B').SetEnabled(false);
    AddWait(1);
    AddWait(1);
    Add('C');
    _object->SetActive(true);
    EXPECT_EQ(done, "A");
    EXPECT_EQ(After(1.9f), "A");
    EXPECT_EQ(After(0.2f), "AC");

    condition.send();
    After(1);
    _object->SetActive(false);
    EXPECT_EQ(After(2), "ACA");

    condition.cancelInvokeOnDisable = false;
    _object->SetActive(true);
    _object->SetActive(false);
    EXPECT_EQ(After(2.1f), "ACAAC");
}

TEST_F(Scripts, FiredAgainDuringAWaitTheOlderWaitLeadsOn) {
    auto& condition = _object->Add<RedevHVSCondition>();
    Add('A');
    AddWait(2);
    Add('C');
    _object->SetActive(true);
    condition.send();
    After(1);
    condition.send();
    EXPECT_EQ(After(0.9f), "AA");
    EXPECT_EQ(After(0.2f), "AAC");
    EXPECT_EQ(After(2), "AAC");
}

TEST_F(Scripts, ADelayedActionAskedTwiceActsOnce) {
    Letter& action = Add('A', 2);
    _object->SetActive(true);
    action.execute();
    After(1);
    action.execute();
    EXPECT_EQ(After(1.9f), "");
    EXPECT_EQ(After(2), "A");
}

TEST_F(Scripts, ARepeaterFiresSoOftenAndNoMoreOnceSwitchedOff) {
    auto& condition = _object->Add<RedevHVSConditionRepeater>();
    condition.length = 3;
    Add('A');
    AddWait(0.5f);
    Add('B');
    _object->SetActive(true);
    EXPECT_EQ(After(0.9f), "");
    EXPECT_EQ(After(4), "ABABAB");
    _object->SetActive(false);
    _object->SetActive(true);
    After(1.1f);
    _object->SetActive(false);
    EXPECT_EQ(After(2), "ABABABA");
}

TEST_F(Scripts, AContactCountsByItsName) {
    auto& condition = _object->Add<RedevHVSConditionColliderEnter>();
    condition.mustInclude = {"Hero"};
    int touched = 0;
    condition.onCollided.push_back([&](RedevHVSCondition&, Collider&) { ++touched; });
    _object->Add<BoxCollider>().IsTrigger = true;
    Add('A');
    _object->SetActive(true);
    for (const char* name : {"A Monster", "TheHero2"}) {
        Object& visitor = CreateObject(name);
        visitor.Add<BoxCollider>();
        visitor.Add<Body>().GravityScale = 0;
    }
    EXPECT_EQ(After(0.1f), "A");
    EXPECT_EQ(touched, 2);
    EXPECT_EQ(condition.col()->Owner().Name(), "TheHero2");
}

TEST_F(Scripts, ALookFindsWhatLiesAheadEachFrame) {
    constexpr int kGround = 3;
    auto& condition = _object->Add<RedevHVSConditionPhysicsCast>();
    condition.probe = {.distance = 5, .radius = 0.5f, .layermask = 1u << kGround};
    condition.filter = true;
    condition.include = {"Wall", "all"};
    Add('A');
    Letter& miss = Add('-');
    miss.SetEnabled(false);
    condition.onHitNot = miss;
    Object& wall = CreateObject("Wall");
    wall.Layer = kGround;
    wall.SetPosition({4, 0, 0});
    wall.Add<BoxCollider>();
    _object->SetAngles({0, 90, 0});  // looks to the right
    _object->SetActive(true);
    EXPECT_EQ(done, "A");
    EXPECT_EQ(condition.colliders().size(), 2u);
    wall.SetPosition({-4, 0, 0});
    miss.SetEnabled(true);
    StepFrame();
    EXPECT_EQ(done, "A-");
}

}  // namespace
}  // namespace redev
