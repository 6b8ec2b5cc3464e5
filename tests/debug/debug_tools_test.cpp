/*
 * Checks the debug marks, the components that show objects in beta or debug mode, and the key
 * sequence that switches things on. The fixture gives each test a camera; Seen() counts the
 * visible renderers and Press() plays a key. Results are read after Run(), since marks, modes and
 * keys take effect as frames pass.
 */
#include "components/game/gizmos.h"
#include "debug/support_components.h"
#include "host/drawing/camera.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/game_manager.h"

namespace pellorin {
namespace {

using host::CreateObject;
using host::KeyCode;

class DebugTools : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        CreateObject("Camera").Add<Camera>();
    }
    static int Seen() {
        std::vector<Renderer*> all;
        CollectAll(all);
        return static_cast<int>(std::ranges::count_if(all, &Renderer::IsVisible));
    }
    // The key is down for one frame and up for one, so equal keys in a row, such as UpArrow twice,
    // arrive as two presses.
    static void Press(KeyCode key) {
        Devices().Key(key, true);
        Run(1);
        Devices().Key(key, false);
        Run(1);
    }
};

TEST_F(DebugTools, CommonMarksShowForOneFrameAndAreMadeOnce) {
    GizmosPipi& gizmos = GizmosPipi::Instance();
    gizmos.Clear();
    gizmos.Init();
    Run(1);
    EXPECT_EQ(Seen(), 0);
    // Counted after the first Init(), so that a second one which made the marks again would show
    // as extra objects.
    const int objects = ObjectCount();
    gizmos.Init();
    EXPECT_EQ(ObjectCount(), objects);

    gizmos.Draw({0.5f, 0});
    gizmos.Draw("here", {0, 0.5f});
    Run(1);
    EXPECT_EQ(Seen(), 2);
    gizmos.Clear();
    Run(1);
    EXPECT_EQ(Seen(), 0);
}

TEST_F(DebugTools, OwnMarksAreMadeWhenTheyAreNeededAndKeepTheirColour) {
    constexpr Color kRed{1, 0, 0}, kGreen{0, 1, 0};
    Ref<GizmosMark> mark;
    GizmosPipi::DrawIf(mark, false, {}, {1, 1}, kRed);
    EXPECT_FALSE(mark);
    GizmosPipi::DrawIf(mark, true, {0.5f, 0}, {1, 1}, kRed);
    // The mark exists by now, so this call reuses it: the size becomes {2, 1}, while the tint
    // stays the red it was made with.
    GizmosPipi::DrawIf(mark, true, {0.5f, 0}, {2, 1}, kGreen);
    Run(1);
    EXPECT_EQ(mark->Tint, kRed);
    EXPECT_EQ(mark->Size, (Vec2{2, 1}));
    EXPECT_TRUE(mark->IsVisible());
    // A false condition hides an existing mark but still passes on the size, here {3, 1}.
    GizmosPipi::DrawIf(mark, false, {0.5f, 0}, {3, 1}, kRed);
    Run(1);
    EXPECT_FALSE(mark->IsVisible());
    EXPECT_EQ(mark->Size, (Vec2{3, 1}));
}

TEST_F(DebugTools, ShowObjectsInTheirModeAlone) {
    Object& beta = CreateObject("Beta");
    Object& debug = CreateObject("Debug");
    beta.Add<quastel::ui::BetaOnly>();
    debug.Add<quastel::ui::DebugOnly>();
    // Starts inactive, so that being active later proves that the updater also reaches objects
    // that are switched off.
    debug.SetActive(false);
    CreateObject("Updater").Add<quastel::ui::BetaOnlyUpdater>();
    Run(4);
    EXPECT_FALSE(beta.ActiveSelf()) << "there is no game that could be a beta version";

    QSManager game;
    game.Beta = game.DebugMode = true;
    QSManager::Instance = &game;
    Run(1);
    EXPECT_TRUE(beta.ActiveSelf() && debug.ActiveSelf());
    game.DebugMode = false;
    Run(1);
    EXPECT_FALSE(debug.ActiveSelf());
}

TEST_F(DebugTools, TenKeysInARowActivate) {
    using enum KeyCode;
    auto& activator = CreateObject("Activator").Add<RedevDebugActivator>();
    Object& hidden = CreateObject("Hidden");
    hidden.SetActive(false);
    auto& camera = CreateObject("Other").Add<Camera>();
    activator.goes = {hidden};
    activator.behaviours = {camera};
    const auto type = [](std::initializer_list<KeyCode> keys) {
        for (KeyCode key : keys) {
            Press(key);
        }
    };
    // Eleven keys: the A between the two LeftArrows breaks the row, so nothing may be activated.
    type({UpArrow, UpArrow, DownArrow, DownArrow, LeftArrow, A, LeftArrow, RightArrow, RightArrow, R, D});
    EXPECT_FALSE(hidden.ActiveSelf());
    type({UpArrow, UpArrow, DownArrow, DownArrow, LeftArrow, LeftArrow, RightArrow, RightArrow, R, D});
    EXPECT_TRUE(hidden.ActiveSelf());
    EXPECT_FALSE(camera.Enabled());
    // Break switches the behaviours on again and leaves the objects in goes active.
    Press(Break);
    EXPECT_TRUE(hidden.ActiveSelf() && camera.Enabled());
}

}  // namespace
}  // namespace pellorin
