/*
 * Tests what a stage's script does around its scene: fading its music, being found by scene name,
 * pulling in further scenes and looking up monsters. The scenes are tiny ones registered on the
 * spot, and Run gives the loading routines the frames they need. SceneEvent keeps its table and
 * the current stage in statics, so a test that fills them has to empty them again.
 */
#include "scene/scene_event.h"

#include <gtest/gtest.h>

#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace pellorin {
namespace {

struct Stage : SceneEvent {
    Routine Init(BattleManager2Component&) override { co_return; }
    float Volume() const { return _bgm.Volume(); }
    bool IsPlaying() const { return _bgm.IsPlaying(); }
};

class SceneEvents : public HostTest {};

TEST_F(SceneEvents, TheMusicFadesInAndStops) {
    Stage stage;
    stage.CrossFadeBgm("event:/BGM/Camp", 2);
    stage.BGMFadeIn();
    // The fade takes one second: four updates of 0.25 s each add 0.25 to the volume.
    for (float volume : {0.25f, 0.5f, 0.75f, 1.0f}) {
        stage.Update(0.25f);
        EXPECT_FLOAT_EQ(stage.Volume(), volume);
    }
    stage.CrossFadeBgm("", 2);
    EXPECT_FALSE(stage.IsPlaying());
    // The name of the last piece stays even though nothing is playing any more.
    EXPECT_EQ(stage.CurrentBGMEvent(), "event:/BGM/Camp");
}

TEST_F(SceneEvents, AStageTakesInWhatItWantsAndFindsItsMonsters) {
    static const Clip walk("Walk");
    RegisterScene("_1_Cave", [](auto) { CreateObject("Ground"); });
    // Named after the stage with "_MonsterAsset" added. No list mentions it, yet the onion in it
    // is found below. Its children "Prefab" and "Move" fill the fields of the same names.
    RegisterScene("_1_Cave_MonsterAsset", [](auto) {
        Object& monster = CreateObject("Onion");
        monster.Add<Sprite>().Image = FindPicture("monster/onion");
        CreateObject("Prefab", &monster);
        CreateObject("Move", &monster).Add<Clips>().Array = {&walk};
    });
    RegisterScene("Furniture", [](auto) { CreateObject("Stove"); });
    Stage cave, other;
    cave.RequiredScenes = {"Furniture"};
    SceneEvent::Initialize(std::vector<SceneEvent::Named>{{"_1_Cave", &cave}, {"_2_Other", &other}});
    EXPECT_EQ(SceneEvent::FindBy("_2_Other"), &other);
    EXPECT_EQ(SceneEvent::FindBy("_3_Nowhere"), nullptr);
    // One scene name can't belong to two stages.
    EXPECT_THROW(
        SceneEvent::Initialize(std::vector<SceneEvent::Named>{{"_1_Cave", &cave}, {"_1_Cave", &other}}),
        std::invalid_argument);
    LoadScene("_1_Cave");
    Run(1);
    StartLastingRoutine([&] { return cave.LoadRequiredScenes(); });
    Run(8);
    EXPECT_EQ(SceneEvent::Current, &cave);
    // The stove comes from the Furniture scene but must end up in the active one, as a part of the
    // stage.
    EXPECT_EQ(&Find("Stove")->InScene(), &ActiveScene());
    MonsterAsset onion = cave.FindBySprite(FindPicture("monster/onion"));
    EXPECT_EQ(onion.ID, "Onion");
    EXPECT_EQ(onion.Move, &walk);
    EXPECT_TRUE(onion.Prefab);
    // An unknown id gives a record with an empty ID instead of an exception, so callers have to
    // look at the ID.
    EXPECT_EQ(cave.FindById("Nobody").ID, "");
    SceneEvent::Current = nullptr;
    SceneEvent::Initialize({});
}

}  // namespace
}  // namespace pellorin
