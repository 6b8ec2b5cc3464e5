/*
 * Checks the order of events in a battle, from the start of a stage to the awaking of the next
 * scene. Small scripts and objects each add a word to the shared list told, and the test compares
 * it with the expected sequence, clearing it between the phases. The stage is tied to a scene name
 * through SceneEvent::Initialize before that scene is loaded.
 */
#include "scene/battle_runtime.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "content/game.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/title/main_title_manager.h"
#include "scene/battle_area.h"
#include "scene/scene_event.h"

namespace pellorin {
namespace {

std::vector<std::string> told;

struct Stage : SceneEvent {
    Routine Init(BattleManager2Component&) override {
        told.push_back("starts");
        co_return;
    }
    void Update(float) override { told.push_back("stage"); }
    void Destroy() override { told.push_back("ends"); }
};

struct Late : IUpdate {
    void Update(float) override { told.push_back("late"); }
};
struct Early : IUpdate {
    void Update(float) override {
        told.push_back("early");
        // Adds to the list while it is being gone through, and only if it is alone there, so later
        // frames don't add a second Late.
        if (BattleManager2Component::UpdateList.size() == 1) {
            BattleManager2Component::UpdateList.push_back(std::make_shared<Late>());
        }
    }
};

struct Awaking : Component {
    void Awake() override { told.push_back("next awakes"); }
};

class BattleRuntimeTest : public HostTest {
protected:
    static void RunUntil(const std::function<bool()>& holds) {
        // Gives up after 600 frames. A failed assertion leaves only this function; the test that
        // called it goes on.
        for (int frames = 0; frames < 600 && !holds(); ++frames) {
            StepFrame();
        }
        ASSERT_TRUE(holds());
    }
};

// The stage's script is updated before the objects that joined the battle, and these may add others in the
// same frame. The stage has ended before anything of the next scene awakes.
TEST_F(BattleRuntimeTest, AStageRunsInItsOrderAndIsOverBeforeTheNext) {
    content::BeginGame();
    RunUntil(redev::MainTitleManager::IsLoaded);
    StepFrame();
    RegisterScene("Field", [](auto) {
        const content::StageMap map("....\n.@..\n####");
        content::BuildGround(map, content::FindRegion("forest"));
        content::BuildStageBase(map.Mark('@'), map.Bounds());
    });
    RegisterScene("Next", [](auto) { CreateObject("Sleeper").Add<Awaking>(); });
    Stage stage;
    const SceneEvent::Named events[] = {{"Field", &stage}};
    SceneEvent::Initialize(events);
    told.clear();

    LoadScene("Field");
    // Two entries are the start and the first update, so the wait ends with the first frame that
    // the stage runs.
    RunUntil([] { return told.size() > 1; });
    EXPECT_EQ(told, (std::vector<std::string>{"starts", "stage"}));
    told.clear();
    BattleManager2Component::UpdateList.push_back(std::make_shared<Early>());
    StepFrame();
    EXPECT_EQ(told, (std::vector<std::string>{"stage", "early", "late"}));

    LoadScene("Next");
    StepFrame();
    // The stage may be updated once more before it ends, so what comes before "ends" is dropped.
    // If "ends" were missing, everything would be erased and the comparison would fail.
    told.erase(told.begin(), std::ranges::find(told, "ends"));
    EXPECT_EQ(told, (std::vector<std::string>{"ends", "next awakes"}));
    EXPECT_TRUE(BattleManager2Component::UpdateList.empty());
    EXPECT_EQ(BattleManager2Component::Instance(), nullptr);
    // The stage is a local variable, so the static pointers to it must be gone before the test
    // returns.
    SceneEvent::Current = nullptr;
    SceneEvent::Initialize({});
    BattleArea::DownLeft = -BattleArea::kHalfSize;  // the camera had moved it
    BattleArea::UpRight = BattleArea::kHalfSize;
}

}  // namespace
}  // namespace pellorin
