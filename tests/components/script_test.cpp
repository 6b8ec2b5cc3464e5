/*
 * Builds small scripts out of components on one object and reads off which actions ran, as a
 * string of letters. A condition starts the actions added after it in their order, and a wait
 * between them puts off what follows. SetUp leaves the object switched off, so a test can add and
 * adjust its parts before SetActive(true) brings them to life. Since done keeps growing within a
 * test, expected strings hold the letters of earlier steps too.
 */
#include <gtest/gtest.h>

#include "components/script_actions.h"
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
        // Rounded, as the quotient may fall just below a whole number, and cutting it off would
        // lose a frame.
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
    // Two waits in a row add up to 2 seconds: C is missing after 1.9 and there after 2.1. The
    // disabled B is passed over.
    AddWait(1);
    AddWait(1);
    Add('C');
    _object->SetActive(true);
    EXPECT_EQ(done, "A");
    EXPECT_EQ(After(1.9f), "A");
    EXPECT_EQ(After(0.2f), "AC");

    // This run writes its A at once and is cut off during the waits, so its C doesn't come.
    condition.send();
    After(1);
    _object->SetActive(false);
    EXPECT_EQ(After(2), "ACA");

    // With this flag off, a wait outlives the switching off: activation writes A, and C follows 2
    // seconds later although the object is inactive.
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
    // The first wait ends at second 2, and one begun here would end at 3. C comes at about 2 and
    // no other follows by 4.1, so this call neither restarts the wait nor adds a second C.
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
    // Asking again starts the 2 seconds anew: the action is now due at second 3, so nothing has
    // run at 2.9.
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
    // Switching on again starts a fresh series. Its first A has come by now, but B, due half a
    // second after it, is lost when the object goes off.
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
    // The callback hears of both visitors, but only the one whose name contains "Hero" runs the
    // actions and is kept as col().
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
    // The letter for a miss lies on the same object, so while enabled it would also run as an
    // ordinary action after A.
    miss.SetEnabled(false);
    condition.onHitNot = miss;
    Object& wall = CreateObject("Wall");
    wall.Layer = kGround;
    wall.SetPosition({4, 0, 0});
    wall.Add<BoxCollider>();
    _object->SetAngles({0, 90, 0});  // looks to the right
    _object->SetActive(true);
    EXPECT_EQ(done, "A");
    // There is one collider but two entries, as the name "Wall" contains both "Wall" and "all".
    EXPECT_EQ(condition.colliders().size(), 2u);
    wall.SetPosition({-4, 0, 0});
    miss.SetEnabled(true);
    StepFrame();
    EXPECT_EQ(done, "A-");
}

// --- Actions that reach further ---

TEST_F(Scripts, WavesEndAndAWaitDiesWithItsObject) {
    auto fires = [&](char letter) {
        Object& other = CreateObject("Other");
        other.SetActive(false);
        auto& condition = other.Add<RedevHVSCondition>();
        other.Add<Letter>().letter = letter;
        other.SetActive(true);
        return &condition;
    };
    auto& repeater = _object->Add<RedevHVSActionRepeater>();
    repeater.length = 2;
    repeater.onWave = fires('w');
    repeater.onEnd = fires('e');
    auto& wait = _object->Add<RedevHVSActionWait>();
    wait.onTimesUp = fires('t');
    _object->SetActive(true);
    repeater.execute();
    wait.execute();
    EXPECT_EQ(After(0.9f), "");
    // The repeater was started before the wait, so its first wave precedes the t. The end is told
    // after the second wave.
    EXPECT_EQ(After(3), "wtwe");
    wait.execute();
    _object->SetActive(false);
    EXPECT_EQ(After(2), "wtwe");
}

TEST_F(Scripts, AMoverGoesOnUntilDisabled) {
    auto& mover = _object->Add<RedevHVSActionPositionAdd>();
    mover.tra = *_object;
    mover.add = {1, 0, 0};
    _object->SetActive(true);
    mover.execute();
    EXPECT_EQ(_object->Position().x, 1);  // without a delay it moves once
    mover.delay = 1;
    mover.execute();
    // With a delay the mover keeps repeating: three moves in 3.1 seconds take x from 1 to 4.
    After(3.1f);
    EXPECT_EQ(_object->Position().x, 4);
    mover.SetEnabled(false);
    After(3);
    EXPECT_EQ(_object->Position().x, 5);  // the last call was under way
}

TEST_F(Scripts, CopiesStandWhereTheyAreToldAndTheMissingOneFails) {
    auto& maker = _object->Add<RedevHVSActionInstantiate>();
    Object& prefab = CreateTemplate("Leaf");
    prefab.SetPosition({5, 5, 0});
    maker.prefab = prefab;
    maker.beChild = true;
    maker.life = 1;
    _object->SetPosition({1, 2, 0});
    _object->SetActive(true);
    maker.execute();
    EXPECT_EQ(maker.instantiated()->Parent(), _object);
    EXPECT_EQ(maker.instantiated()->Position(), (Vec3{1, 2, 0}));
    // Without positionFit the copy keeps the prefab's own place; the first copy was put at the
    // maker's.
    maker.positionFit = maker.beChild = false;
    maker.execute();
    EXPECT_EQ(maker.instantiated()->Position(), (Vec3{5, 5, 0}));
    After(1.1f);
    EXPECT_FALSE(maker.instantiated());
    auto& other = CreateObject("Other").Add<RedevHVSCondition>();
    maker.onFail = other;
    maker.prefab = nullptr;
    int fails = 0;
    other.callback.push_back([&](RedevHVSCondition&) { ++fails; });
    maker.execute();
    EXPECT_EQ(fails, 1);
}

TEST_F(Scripts, ALookTakesTheNearest) {
    auto& look = _object->Add<RedevHVSActionPhysicsCast>();
    // With distance 0 the look covers a radius of 10 around the object. The things are 7, 3 and 5
    // away, so the nearest two are those at -3 and 5, in that order.
    look.probe = {.distance = 0, .radius = 10, .layermask = kAllLayers};
    look.take = 2;
    for (float x : {7.0f, -3.0f, 5.0f}) {
        Object& thing = CreateObject("Thing");
        thing.SetPosition({x, 0, 0});
        thing.Add<CircleCollider>();
    }
    _object->SetActive(true);
    look.execute();
    ASSERT_EQ(look.colliders().size(), 2u);
    EXPECT_EQ(look.colliders()[0]->Owner().Position().x, -3);
    EXPECT_EQ(look.colliders()[1]->Owner().Position().x, 5);
    look.take = 0;
    look.probe = {.distance = 2, .layermask = kAllLayers};
    look.execute();
    EXPECT_FALSE(look.isHit());
    // A miss leaves one empty entry instead of an empty list, so the size doesn't tell whether
    // something was hit; isHit() does.
    EXPECT_EQ(look.colliders().size(), 1u);
    EXPECT_FALSE(look.colliders()[0]);
}

}  // namespace
}  // namespace redev
