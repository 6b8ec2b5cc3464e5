/*
 * Checks that the state of older scenes survives a saved game. Values set in `Game.UserData` are
 * written to text and read back into the same object, after which they are compared. For the
 * forest, the stage manager's `Save` first takes the state of its grounds into the user data, and
 * a newly built stage must show that state again.
 */
#include "world/older_scenes.h"

#include "host_fixture.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

class OlderScenes : public host::HostTest {
protected:
    QSManager Game;

    void SetUp() override {
        HostTest::SetUp();
        // Called by hand, since the manager is a plain member here and not a component of an
        // object.
        Game.OnEnable();
    }
    // Writes and reads the game as a save slot does.
    void SaveAndLoad() {
        const std::string file = Game.UserData.Write();
        // Reads into the object that was written, so references such as `told` stay valid across a
        // load.
        ASSERT_TRUE(UserData::Read(file, Game.UserData));
    }
};

TEST_F(OlderScenes, SimmersStoryIsInTheSavedGame) {
    Simmer& told = Game.UserData.Simmer;
    // Three of the six entries are given; the others become false, as the comparison after loading
    // expects.
    told.Intro6 = {true, false, true};
    told.NanLinnerStory = MainStory::NangRenPot;
    Game.UserData.NanRenMt1.SimmerLadder = true;
    Game.UserData.SetTrigger("stage:door");
    SaveAndLoad();
    // The second round writes what the first one read, so a value that is lost or shifted in
    // either direction shows up.
    SaveAndLoad();
    EXPECT_EQ(told.Intro6, (std::array{true, false, true, false, false, false}));
    EXPECT_EQ(told.NanLinnerStory, MainStory::NangRenPot);
    EXPECT_TRUE(Game.UserData.NanRenMt1.SimmerLadder);
    EXPECT_FALSE(told.BeACook);
    EXPECT_TRUE(Game.UserData.HasTrigger("stage:door"));
}

TEST_F(OlderScenes, TheForestRemembersAnyNumberOfGrounds) {
    constexpr int kGrounds = 5;
    // Each call makes a fresh stage with new grounds, so what they show after the step can only
    // come from the saved data.
    auto build = [&]() -> StarterForestManager& {
        Object& stage = CreateObject("Stage");
        stage.Add<SceneManager>();
        auto& forest = stage.Add<StarterForestManager>();
        for (int i = 0; i < kGrounds; ++i) {
            auto& ground = CreateObject("Ground").Add<GroundFuckyou>();
            ground._ground = CreateObject("Planks");
            ground._fx = CreateObject("Dust").Add<Fx>();
            forest._groundFuckyou.emplace_back(ground);
        }
        // The list is complete before the first frame, so a callback that waits for it finds all
        // five grounds.
        StepFrame();
        return forest;
    };
    StarterForestManager& before = build();
    EXPECT_EQ(ScenesUtility::SceneDataManager(), &before);
    // The last of the five, so an index beyond the first few must be saved too. Ground 3 is the
    // check that its neighbour stays.
    before._groundFuckyou[4]->SetAvailable(false);
    before.Save();
    SaveAndLoad();
    StarterForestManager& after = build();
    EXPECT_FALSE(after._groundFuckyou[4]->Showing());
    EXPECT_TRUE(after._groundFuckyou[3]->Showing());
    // Switches the planks directly, past `SetAvailable`: `Save` must take what is really shown.
    after._groundFuckyou[4]->_ground->SetActive(true);
    after.Save();
    EXPECT_TRUE(build()._groundFuckyou[4]->Showing());
}

}  // namespace
}  // namespace redev::quastel
