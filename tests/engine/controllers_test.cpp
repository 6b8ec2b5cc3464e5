/*
 * Tests how the engine tells controllers apart and which button pictures it shows for them. Pads
 * are plugged into simulated devices, and a frame is stepped after each change so that the engine
 * reads it. The second test walks through the page on which a player's button presses decide the
 * kind of controller, and then checks that a held button or a step back decides it too.
 */
#include "engine/asset_manager.h"
#include "engine/hero_control_state.h"
#include "engine/input_manager.h"
#include "engine/joystick_detection.h"
#include "engine/ui.h"
#include "engine_fixture.h"
#include "host/ui/graphics.h"

namespace pellorin {
namespace {

// The name of the picture's file, or "" for null.
std::string NameOf(const Picture* glyph) {
    // Without a slash, rfind gives npos, and adding 1 wraps it to 0, so the whole name is kept.
    return glyph ? glyph->Name().substr(glyph->Name().rfind('/') + 1) : "";
}

TEST_F(Engine, GlyphsFollowTheControllerInHand) {
    const JoyStickButtons& buttons = AssetManager::Instance->joystickButtons;
    EXPECT_FALSE(buttons.GetInteractButton()) << "the keyboard is in use";

    for (auto [name, make, interact, jump, eighth] :
         {std::tuple{"XBOX 360 Pad", PadMake::Xbox, "xbox_b", "xbox_a", ""},
          std::tuple{"Wireless Controller", PadMake::PlayStation, "playstation_circle", "playstation_cross",
                     "playstation_share"}}) {
        int pad = Devices().PlugIn(name, make);
        StepFrame();
        EXPECT_EQ(NameOf(buttons.GetInteractButton()), interact);
        EXPECT_EQ(NameOf(buttons.GetSprite(InputName::Jump)), jump);
        EXPECT_EQ(NameOf(buttons.GetSprite(ButtonCode(8))), eighth);
        EXPECT_FALSE(buttons.GetSprite(InputName::Up)) << "a cross of directions has no picture";
        EXPECT_FALSE(buttons.GetSprite(KeyConfigPlaystation::PadPress));
        Devices().PlugOut(pad);
        // The frame lets the engine notice that the pad is gone before the next one is plugged in.
        StepFrame();
    }
    // No pad is connected any more; the configured code alone decides which picture is shown.
    SaveUniversal::Current.keyboardKeyConfigs = {static_cast<int>(KeyConfigPlaystation::L1)};
    EXPECT_EQ(NameOf(buttons.GetSprite(InputName::MainAttack)), "playstation_l1") << "a configured key";
}

TEST_F(Engine, AControllerIsRecognisedByItsButtons) {
    int pad = Devices().PlugIn("Xbox Pad", PadMake::Xbox);
    StepFrame();
    std::shared_ptr<JoystickDetecive> page = engine().Ui->JoystickDetective;
    // A reference to the page's own text, so it shows each new message without being fetched
    // again.
    const std::string& words = page->Root->GetBelow<Text>(true)->Words;
    // Returns the first word of the message after the press, which is enough to tell the steps of
    // the page apart.
    auto press = [&](KeyCode button) {
        Press(button);
        return words.substr(0, words.find(' '));
    };
    engine().SetNextInputState(page);
    StepFrame();
    EXPECT_TRUE(page->Root->IsActive());
    EXPECT_NE(words.find("Xbox Pad"), std::string::npos) << words;

    EXPECT_EQ(press(KeyConfigPlaystation::Confirm), "Now");
    EXPECT_TRUE(Joystick::IsPlayStation());
    EXPECT_EQ(press(KeyCode::Space), "Controller") << "a step back";
    EXPECT_EQ(press(KeyConfigXbox::Confirm), "Now");
    EXPECT_FALSE(Joystick::IsPlayStation());
    // The page asks for a confirming button, then a denying one, then the first again. Another
    // confirming button at the end leads back to "Now", so the denying one has to be pressed once
    // more.
    EXPECT_EQ(press(KeyConfigXbox::Deny), "And");
    EXPECT_EQ(press(KeyConfigPlaystation::Confirm), "Now") << "not the same as before";
    press(KeyConfigXbox::Deny);
    EXPECT_EQ(press(KeyConfigXbox::Confirm), "Done.");
    Press(KeyCode::Space);
    EXPECT_EQ(engine().CurrentState(), engine().HeroControlState);
    EXPECT_FALSE(page->Root->IsActive());

    // The component decides as soon as it is added, by the button held down at that moment, so the
    // press needs a frame to be read first.
    Devices().Key(KeyConfigPlaystation::Confirm, true);
    StepFrame();
    CreateObject("In a scene").Add<JoystickScenarioDeciderOnEnable>();
    EXPECT_TRUE(Joystick::IsPlayStation());
    Devices().Key(KeyConfigPlaystation::Confirm, false);

    engine().SetNextInputState(page);
    StepFrame();
    // Leaving the page this way keeps the pad connected but not in use.
    Press(KeyCode::Escape);
    EXPECT_TRUE(Joystick::IsConnected());
    EXPECT_FALSE(Joystick::IsUsing());
    Devices().PlugOut(pad);
}

}  // namespace
}  // namespace pellorin
