/*
 * Moves a hero with a collider between boxes on the x axis and checks what `Interactables` enters,
 * leaves, unlocks and shows. `Go` is the path for every touch: it sets the place, steps a frame
 * and then lets the stage compare the hero's collider with its areas. Areas come in either by
 * `Add` or by a search for objects with a tag in their names. The places lie 10 or more units
 * apart, so the hero touches one at a time.
 */
#include "scene/interactables.h"

#include <gtest/gtest.h>

#include "engine/main_engine.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/teleport_stops.h"
#include "progress/user_status.h"
#include "stand_ins.h"

namespace pellorin {
namespace {

struct Visitor : StandInHero {
    // Returns the collider of the hero's own object, which `Box` adds before the hero component is
    // attached.
    Collider* Trigger() const override { return Owner().Get<Collider>(); }
};

// Counts its calls, so that a repeated or a missing `Enter` or `Exit` shows.
struct Sign : IInteractable {
    int Entered = 0, Left = 0;
    void Enter(MainEngine&) override { ++Entered; }
    void Exit() override { ++Left; }
    void Interact(MainEngine&) override {}
    std::string_view Verb() const override { return {}; }
};

class InteractablesTest : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        Object& hero = Box("Hero", 0);
        IHero::Instance = &hero.Add<Visitor>();
    }
    void TearDown() override {
        IHero::Instance = nullptr;
        EndWorld();
    }
    static Object& Box(std::string_view name, float x) {
        Object& object = CreateObject(name);
        object.SetPosition({x, 0, 0});
        object.Add<BoxCollider>();
        return object;
    }
    void Go(float x) {
        IHero::Instance->Trigger()->Owner().SetPosition({x, 0, 0});
        // The frame lies between the move and the check, so that the check sees the colliders at
        // their new places.
        StepFrame();
        Stage.CheckInteracable(Engine);
    }

    MainEngine Engine;
    Interactables Stage;
};

TEST_F(InteractablesTest, OneThingAtATimeIsTouched) {
    Sign left, right;
    Collider& leftArea = *Box("Left", 10).Get<Collider>();
    Stage.Add(leftArea, left);
    Stage.Add(*Box("Right", 20).Get<Collider>(), right);
    EXPECT_TRUE(leftArea.IsTrigger);

    Go(10);
    // A small move inside the same area must not enter it a second time.
    Go(10.1f);
    EXPECT_EQ(left.Entered, 1);
    Go(20);
    EXPECT_EQ(left.Left, 1);
    EXPECT_EQ(Stage.LastInteractable(), &right);
    // Nothing is at 0: the last thing is left and none takes its place.
    Go(0);
    EXPECT_EQ(right.Left, 1);
    EXPECT_EQ(Stage.LastInteractable(), nullptr);

    Stage.Remove(leftArea);
    Go(10);
    EXPECT_EQ(left.Entered, 1);
}

TEST_F(InteractablesTest, ATeleportStopIsKnownByItsNameAndUnlockedByTouch) {
    TelportingStopData::Init(nullptr, nullptr);
    // The part after the bracketed tag is the key, here `Lake`.
    Box("[TelportingStop]Lake", 10);
    Stage.CollectStopsAndTalkers();
    TelportingStopData* lake = TelportingStopData::FindByKey("Lake");
    ASSERT_TRUE(lake && lake->IsLocked());
    Go(10);
    EXPECT_FALSE(lake->IsLocked());
    // The touch changed the state of the current user, which does not belong to this fixture, so
    // it is reset for the tests that follow.
    UserStatus::Current().StartAnew();
}

TEST_F(InteractablesTest, StationsAreFoundByNameAndShowTheirHints) {
    Object& station = CreateObject("Pot [CuisineUIOpener]");
    station.SetPosition({10, 0, 0});
    // This station brings its own place for the hint, 2 units up, which must be kept. The rack has
    // none and must still get a hint.
    Object& place = CreateObject("InteracteeHint", &station);
    place.SetLocalPosition({0, 2, 0});
    // A child of the pot, yet placed in world coordinates, so it is 20 units away from it. Being
    // touched there must not show the pot's hint.
    CreateObject("Rack [WeaponUIOpener]", Find("Pot [CuisineUIOpener]")).SetPosition({30, 0, 0});
    Stage.CollectOpeners();
    StepFrame();

    Object* hint = station.Find("InteracteeHint");
    ASSERT_TRUE(hint);
    EXPECT_EQ(hint->LocalPosition().y, 2);
    EXPECT_TRUE(hint->Find("Hint")->Get<Sprite>());
    EXPECT_FALSE(hint->ActiveSelf());
    Go(10);
    EXPECT_TRUE(hint->ActiveSelf());
    Go(30);
    EXPECT_FALSE(hint->ActiveSelf());
    EXPECT_TRUE(station.Find("Rack [WeaponUIOpener]/InteracteeHint")->ActiveSelf());

    // The mark for something new depends on the flag that is passed in, not on where the hero
    // stands.
    Stage.UpdateOpeners(true);
    EXPECT_TRUE(station.Find("NewHint")->ActiveSelf());
    Stage.UpdateOpeners(false);
    EXPECT_FALSE(station.Find("NewHint")->ActiveSelf());
}

}  // namespace
}  // namespace pellorin
