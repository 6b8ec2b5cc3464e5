/*
 * Places the hero and the view by hand to check which camera tunnel a stage picks and how far the
 * camera's room reaches. Tunnels are added first, `Bind` ties them to the stage, and `Go` then
 * moves hero and camera together and updates the stage for that place. The results are read from
 * `CurrentCameraTunnel` and the static `CameraPrisoner::TheActive`. The last test does without a
 * stage and lets a timeline script narrow a room.
 */
#include "scene/camera_tunnels.h"

#include <set>

#include "dialogue/dialogues2.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "scene/scene_data.h"
#include "stand_ins.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

struct Saved : StandInGame {
    std::set<const Dialogues2*> Heard;
    // Compares addresses, so a dialogue counts as talked only if that very object is in `Heard`.
    bool IsTalked(const Dialogues2& dialogue) const override { return Heard.contains(&dialogue); }
};

// A camera of 8 by 4.5 units that has the hero in its middle.
class CameraTunnels : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        ISavedGame::Instance = &Game;
        IHero::Instance = Hero = CreateObject("Hero").Add<StandInHero>();
        Camera = CreateObject("Camera").Add<ClampHeroInsideCamera>();
        const std::pair<Ref<Object>*, Vec2> corners[] = {{&Camera->TopRightMarker, {4, 2.25f}},
                                                         {&Camera->LeftBotMarker, {-4, -2.25f}}};
        // The markers are children of the camera with local places, so the corners of the view
        // move along with it.
        for (const auto& [marker, place] : corners) {
            *marker = CreateObject("Corner", &Camera->Owner());
            (*marker)->SetLocalPosition(place);
        }
        Run(1);
    }
    void TearDown() override {
        ISavedGame::Instance = nullptr;
        HostTest::TearDown();
    }

    // A tunnel takes its area from a sprite, which is scaled here to reach from `left` to `right`.
    void AddTunnel(CameraTunnelNodeData data, float left, float right) {
        auto& marker = CreateObject(data.Path).Add<Sprite>();
        marker.Show("prop/key_cap");
        // Read before the scaling, since it is the divisor: a sprite 2 units wide that must reach
        // from 15 to 40 gets the x scale 12.5.
        const Vec2 size = marker.Bounds().Size();
        marker.Owner().SetLocalScale({(right - left) / size.x, 10 / size.y, 1});
        // Puts the lower left corner of the scaled sprite at (`left`, 0). With its height of 10,
        // the hero's y of 5 lies in the middle.
        marker.Owner().SetPosition(marker.Owner().Position().XY() + Vec2{left, 0} - marker.Bounds().min);
        Stage.CameraTunnel.push_back(std::move(data));
    }
    void Stand(float x) {
        Hero->Owner().SetPosition({x, 5, 0});
        Camera->Owner().SetPosition({x, 5, 0});
        Camera->Refresh();
    }
    void Go(float x) {
        Stand(x);
        Stage.CameraTunnelUpdate({x, 5});
    }
    std::string_view Current() const {
        return Stage.CurrentCameraTunnel ? Stage.CurrentCameraTunnel->Data->Path : std::string_view();
    }

    Saved Game;
    SceneData Stage;
    Ref<StandInHero> Hero;
    Ref<ClampHeroInsideCamera> Camera;
};

TEST_F(CameraTunnels, TheLastOneHasPriorityWhereTheStoryAllowsIt) {
    Dialogues2 heard;
    Game.Heard = {&heard};
    AddTunnel({.Path = "Hall", .Left = {.IsOpen = true}}, 0, 20);
    AddTunnel({.Path = "Cellar", .NoReturn = true}, 15, 40);
    // Last in the list and wide enough for 16 and 5, but its dialogue has been heard, so it is
    // passed over.
    AddTunnel({.Path = "Ruin", .DisableAfter = &heard}, 0, 40);
    Stand(16);
    Stage.Bind();
    EXPECT_EQ(Current(), "Hall");
    EXPECT_FALSE(CameraPrisoner::TheActive);  // until the first frame
    Go(16);
    EXPECT_EQ(Current(), "Cellar");
    // 5 lies outside 15 to 40, yet `NoReturn` holds the hero in the cellar until `Free`.
    Go(5);
    EXPECT_EQ(Current(), "Cellar");
    Stage.Free();
    Go(5);
    EXPECT_EQ(Current(), "Hall");
    // The open left side begins at 0 and still holds at 3 units outside, but no longer at 3.1.
    Go(-3);
    EXPECT_EQ(Current(), "Hall");
    Go(-3.1f);
    EXPECT_EQ(Current(), "");
    EXPECT_FALSE(CameraPrisoner::TheActive);
}

TEST_F(CameraTunnels, TheRoomClosesWithTheViewAndNeverOpens) {
    AddTunnel({.Path = "Hall"}, 0, 20);
    Stand(21);
    Stage.Bind();
    // The view reaches 4 units to the right of the hero. Going from 21 to 20 pulls the edge from
    // 25 to 24; going back to 21 does not push it out again, and 15 leaves it at 24.
    for (const auto& [hero, edge] : {std::pair(21.0f, 25.0f), {20, 24}, {21, 24}, {15, 24}}) {
        Go(hero);
        EXPECT_EQ(CameraPrisoner::TheActive->TopRight.x, edge);
    }
}

TEST_F(CameraTunnels, AScriptThatIsReplacedLetsTheCameraGo) {
    auto& room = CreateObject("Room").Add<CameraPrisoner>();
    room.TopRight = {40, 10};
    auto& arena = CreateObject("Arena").Add<BoxCollider>();
    arena.Size = {10, 6};
    Timeline runner;
    runner.Start({{"", std::make_shared<DetainCamera>()}, {"", std::make_shared<WaitForSeconds2>(9.0f)}},
                 &arena.Owner(), nullptr);
    runner.UpdateWith(0.1f, nullptr);
    // The arena is 10 wide around x 0, so its right side is at 5.
    EXPECT_NEAR(room.TopRight.x, 5, 0.05f);
    // No update follows: the replacement itself must undo what the unfinished script did to the
    // room.
    runner.Start({{"", std::make_shared<WaitForSeconds2>(1.0f)}}, nullptr, nullptr);
    EXPECT_EQ(room.TopRight, Vec2(40, 10));
}

}  // namespace
}  // namespace pellorin
