/*
 * Tests the older menus: the volume and screen rows of the settings, a list of buttons, and the
 * guard that notices an idle player. Each widget is created on its own and given its parts before
 * the first frame runs. Volume and window belong to the whole program, so these tests set them to
 * a known value first.
 */
#include <gtest/gtest.h>

#include "components/fx_manager.h"
#include "components/game/music.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "ui/chapter/older/arcade.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/chapter/older/settings_rows.h"

namespace redev::quastel {
namespace {

class OlderMenus : public HostTest {
protected:
    template <class T>
    static T& Make(std::string_view name) {
        return CreateRect(name, nullptr).Owner().Add<T>();
    }
};

TEST_F(OlderMenus, AVolumeStaysWithinItsRange) {
    auto& row = Make<UINavigationMusicSlider>("Music");
    row.Slider = Make<Slider>("Slider");
    row.Text = Make<Text>("Text");
    BGMManager::SetBGMUserVolume(100);
    Run(1);
    row.NextPage();
    EXPECT_EQ(row.Text->Words, "100");
    // The fraction is cut off, not rounded: 42.7 gives 42.
    row.Slider->SetValue(42.7f);
    EXPECT_EQ(BGMManager::BGMUserVolume(), 42);
    // After Use and a step down the row shows 0 and not less. Use at 0 then goes to 100, not back
    // to 42.
    row.Use();
    row.PrePage();
    EXPECT_EQ(row.Text->Words, "0");
    row.Use();
    EXPECT_EQ(BGMManager::BGMUserVolume(), 100);
}

TEST_F(OlderMenus, AShapeOffersItsSizes) {
    SetWindow({1280, 720}, WindowMode::Window);
    auto& row = Make<UINavigationResolution>("Screen");
    row.Ratio = Make<Text>("Ratio");
    row.Scaler = Make<Text>("Scaler");
    for (Ref<Button>* button : {&row.FullScren, &row.RatioButton, &row.ScalerButton}) {
        *button = Make<Button>("Button");
    }
    row.FullScrenCheckmark = CreateObject("Check");
    Run(1);
    EXPECT_EQ(row.Ratio->Words + " " + row.Scaler->Words, "16:9 1280x720");
    row.ScalerButton->Press();
    // Pressing a button also moves the row's cursor to it; the size button is the third, index 2.
    EXPECT_EQ(row.Index(), 2);
    EXPECT_NE(row.Scaler->Words, "1280x720");
    EXPECT_EQ(row.Scaler->Words,
              std::to_string(WindowSize().Width) + "x" + std::to_string(WindowSize().Height));
    row.FullScren->Press();
    EXPECT_TRUE(row.FullScrenCheckmark->ActiveSelf());
    // Returns the window to its size for the tests that follow.
    SetWindow({1280, 720}, WindowMode::Window);
}

TEST_F(OlderMenus, KeysPassButtonsThatDontWork) {
    auto& menu = Make<ButtonsNavigation>("Menu");
    std::string pressed;
    for (const char* name : {"a", "b", "c"}) {
        auto& button = CreateRect(name, &menu.Owner()).Owner().Add<Button>();
        button.Clicked = {[&pressed, name] { pressed += name; }};
        button.Interactable = name[0] != 'b';
    }
    menu.CollectButtons();
    // The list is now: empty place, a, b, c. Refresh drops b, which can't be pressed, and keeps
    // the empty place, so the last index is 2.
    menu.Buttons.emplace(menu.Buttons.begin());
    menu.Refresh();
    EXPECT_EQ(menu.Max(), 2) << "a place without a button stays";
    menu.Use();
    EXPECT_EQ(pressed, "");
    // Use on the empty place pressed nothing. Close moves the cursor to the last button, so the
    // next Use presses c.
    menu.Close();
    menu.Use();
    EXPECT_EQ(pressed, "c");
}

TEST_F(OlderMenus, WhoIsAwayForLongIsTold) {
    auto& hint = CreateObject("Hint").Add<FxManager>();
    auto& guard = Make<IdleReturn>("Guard");
    guard.Cooldown = 2;
    guard.HintCountDown = 1;
    guard.IdleHint = hint;
    Run(1);
    EXPECT_FALSE(guard.Enabled());
    guard.SetEnabled(true);
    // The hint must still be off 30 frames after the guard is enabled, and on after 70.
    Run(30);
    EXPECT_FALSE(hint.OnOff);
    Run(40);
    EXPECT_TRUE(hint.OnOff);
}

}  // namespace
}  // namespace redev::quastel
