/*
 * Checks when an exit leads on and which scene it leads to. `Execute` marks the exit as pending,
 * `Update` counts its time, and the frames stepped afterwards carry out the load. Scenes are
 * registered beforehand with small builders, so that a load by name finds something.
 */
#include "scene/exits.h"

#include <gtest/gtest.h>

#include "framework/game_side.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "stand_ins.h"

namespace pellorin {
namespace {

TEST(Exits, LeadOnOneSecondAfterTheirUse) {
    StartHost();
    RegisterScene("Cave", [](std::string_view) { CreateObject("Mouth"); });
    {
        ExitTo exit("Cave", "Mouth");
        exit.Execute();
        exit.Update(0.4f);
        // 0.8 seconds have passed by now, so the exit is still waiting; the third update makes it
        // 1.2 and lets it go.
        exit.Update(0.4f);
        StepFrame();
        EXPECT_EQ(ExitTo::Pending, &exit);
        EXPECT_FALSE(FindScene("Cave"));
        exit.Update(0.4f);
        EXPECT_EQ(ExitTo::Pending, nullptr);
        for (int i = 0; i < 5; ++i) {
            StepFrame();
        }
        EXPECT_TRUE(FindScene("Cave"));
    }
    EndWorld();
}

// The answers come from plain fields at the moment of the call, so a test can change the game
// between two uses of one exit.
struct Saved : StandInGame {
    int Counter = 0;
    bool Beaten = false, Easy = false, Again = false;
    int Difficulty() const override { return Counter; }
    bool EasyMode() const override { return Easy; }
    bool NewGamePlus() const override { return Again; }
    bool VineBossDefeated() const override { return Beaten; }
};

TEST(Exits, TheVineRoomIsChosenAtEachUse) {
    StartHost();
    for (const char* room : {"VineGolemBossRoom", "VineGolemBossRoom_Hard"}) {
        RegisterScene(room, [](std::string_view) {});
    }
    Saved game;
    ISavedGame::Instance = &game;
    // One exit serves for the whole table. A room chosen in the constructor or kept from the first
    // use would fail in the later rows.
    ExitTo exit("VineGolemBossRoom", "FakeExit");
    // The hard room needs a boss that is not beaten, no easy mode, and either a difficulty above 0
    // or a repeated game. The last row has both of the latter, but the beaten boss outweighs them.
    const struct {
        int Difficulty;
        bool Beaten, Easy, Again;
        const char* Room;
    } cases[] = {{2, false, false, false, "VineGolemBossRoom_Hard"},
                 {1, false, true, true, "VineGolemBossRoom"},
                 {0, false, false, false, "VineGolemBossRoom"},  // a first journey
                 {0, false, false, true, "VineGolemBossRoom_Hard"},
                 {2, true, false, true, "VineGolemBossRoom"}};
    for (const auto& use : cases) {
        game.Counter = use.Difficulty;
        game.Beaten = use.Beaten;
        game.Easy = use.Easy;
        game.Again = use.Again;
        exit.Execute();
        // 2 seconds are more than the wait of one second, so a single update is enough.
        exit.Update(2);
        for (int i = 0; i < 3; ++i) {
            StepFrame();
        }
        EXPECT_EQ(ActiveScene().Name(), use.Room);
    }
    // `game` is a local object, so the global pointer must not outlive it.
    ISavedGame::Instance = nullptr;
    EndWorld();
}

}  // namespace
}  // namespace pellorin
