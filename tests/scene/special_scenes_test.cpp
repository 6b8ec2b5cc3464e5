/*
 * Plays the ending's opening by hand: a white overlay fades over 10 seconds, and only then does
 * the ending's script begin.
 */
#include "scene/special_scenes.h"

#include "../engine/engine_fixture.h"
#include "host/ui/canvas.h"
#include "scene/battle_runtime.h"
#include "scene/script_nodes.h"

namespace pellorin {
namespace {

using SpecialScenes = Engine;

TEST_F(SpecialScenes, TheEndAppearsOutOfWhiteBeforeItsScript) {
    // Empty scenes under these names, so that loading them by name does not fail.
    for (const char* scene : {"uiScene", "Fx"}) {
        RegisterScene(scene, [](std::string_view) {});
    }
    Object& canvas = CreateCanvas("White").Owner();
    auto& white = CreateRect("WhiteOverlay", &canvas).Owner().Add<Image>();
    Object& ship = CreateObject("Ship");
    BattleManager2Component runtime(*engine().AssetManager, ship);
    SceneDataEndingArk ending;
    ending.Timeline = {{"", std::make_shared<HideTheObject>("Ship")},
                       {"", std::make_shared<WaitForSeconds2>(1.0f)}};
    StartLastingRoutine([&] { return ending.Init(runtime); });
    // Checked without a frame in between, so this must happen before the routine's first wait. The
    // group itself is not added by the test.
    EXPECT_FALSE(canvas.Get<CanvasGroup>()->BlocksPointer);

    ending.Update(5);
    // Half of the 10 seconds: 1 - 5 / 10 = 0.5. The ship stays, since the script waits for the end
    // of the fade.
    EXPECT_FLOAT_EQ(white.Tint.a, 0.5f);
    EXPECT_TRUE(ship.ActiveSelf());
    ending.Update(5);
    EXPECT_EQ(white.Tint.a, 0);
    // The update that ends the fade also runs the first step of the script.
    EXPECT_FALSE(ship.ActiveSelf());
    // The script is still in its wait of one second while these frames pass.
    for (int i = 0; i < 5; ++i) {
        StepFrame();
    }
}

}  // namespace
}  // namespace pellorin
