/*
 * Checks how triggers run scripts, remember that they are done and choose between two actions. A
 * trigger gets its key and its collider first; `Enter` or `Interact` then starts its work, and
 * scripts go on in the fixture's `Runner`, which the tests update by hand. Whether a trigger is
 * over is kept in the saved game under its key.
 */
#include "scene/scene_triggers.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/main_engine.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "stand_ins.h"

namespace pellorin {
namespace {

struct Saved : StandInGame {
    // `std::less<>` allows a look-up by `string_view` without building a string. A key that is
    // saved twice is kept once.
    std::set<std::string, std::less<>> Triggered;
    bool HasTriggered(std::string_view key) const override { return Triggered.contains(key); }
    void SaveTriggered(std::string_view key) override { Triggered.emplace(key); }
};

class SceneTriggersTest : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        ISavedGame::Instance = &Game;
        Area = &CreateObject("Area").Add<BoxCollider>();
    }
    void TearDown() override {
        ISavedGame::Instance = nullptr;
        EndWorld();
    }

    Saved Game;
    MainEngine Engine;
    Interactables Stage;
    Timeline Runner;
    Ref<Collider> Area;
};

TEST_F(SceneTriggersTest, AScriptMayEndItsTriggerForGood) {
    Trigger trigger;
    trigger.Add(std::make_shared<WaitForSeconds2>(1.0f));
    // Stands behind the wait, so the trigger is marked once the script gets that far and not when
    // it is entered.
    trigger.Add(std::make_shared<MarkThisTriggerHasBeenTriggered>());
    trigger.SetKey("Stage:Area");
    trigger.SetCollider(*Area);
    EXPECT_FALSE(trigger.IsDisabled());

    trigger.Enter(Engine);
    Runner.UpdateWith(0.5f, &Engine);
    EXPECT_FALSE(trigger.IsDisabled());
    // 2 more seconds, well beyond the rest of the wait, leave room for the step that comes after
    // it.
    for (int i = 0; i < 4; ++i) {
        Runner.UpdateWith(0.5f, &Engine);
    }
    EXPECT_TRUE(trigger.IsDisabled());
}

TEST_F(SceneTriggersTest, AConditionIsAskedAtEachUse) {
    bool open = false;
    // Captures `open` by reference, so the later changes reach the condition.
    IF choice([&](const IF&) { return open; });
    auto script = std::make_shared<Trigger>();
    script->Add(std::make_shared<WaitForSeconds2>(1.0f));
    choice.Then = std::make_shared<TriggerStatement>(script);
    // Without a path it acts on the area of the choice that runs it, as the check after `Interact`
    // shows.
    auto hide = std::make_shared<SetActive>();
    hide->OnOff = false;
    choice.Else = hide;
    choice.SetKey("Stage:Area");
    choice.SetCollider(*Area);

    choice.Enter(Engine);  // the area is only hidden once the key is pressed
    EXPECT_FALSE(choice.Verb().empty());
    EXPECT_TRUE(Area->Owner().ActiveSelf());
    choice.Interact(Engine);
    EXPECT_FALSE(Area->Owner().ActiveSelf());
    open = true;
    choice.Enter(Engine);  // a script begins without the key
    EXPECT_TRUE(choice.Verb().empty());
    EXPECT_FALSE(Runner.IsDone());
    // The inner script was given no key of its own; it runs under that of the choice.
    EXPECT_EQ(Trigger::Current->Key(), "Stage:Area");

    // A path that leads nowhere is an error at the time of use, not something to pass over in
    // silence.
    hide->Path = "Nowhere";
    open = false;
    EXPECT_THROW(choice.Interact(Engine), std::runtime_error);
}

}  // namespace
}  // namespace pellorin
